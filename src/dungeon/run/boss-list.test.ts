/*
 * Checks that an unfolded `BossList` stays where the player has scrolled it, although each new
 * list of bosses replaces all rows.
 */
import { beforeAll, expect, test } from 'vitest';
import '../../core/feature';
import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { loadScene } from '../../engine/scenes';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { shownNodes } from '../../engine/shown';
import { runSeconds, swipe } from '../../engine/testing/finger';
import '../../ui/kit/icons-in-game';
import { BossList } from './boss-list';

beforeAll(() => loadScene('main'));

test('a long list of bosses keeps its scroll position when a boss dies', () => {
  const list = make(BossList, {});
  const tell = (fallen: number) => {
    // Twelve bosses are more than the seven rows that fit, so the rows go into the scrolling list.
    // The first `fallen` of them are dead.
    list.bosses = Array.from({ length: 12 }, (_, i) => ({ id: `${i}`, isDead: i < fallen }));
    runSeconds(0.1);
  };
  stage.addChild(list.node);
  list.setUnfolded(true);
  tell(1);
  const offset = () => shownNodes(list.node).flatMap((node) => node.getComponent(ScrollView)?.offset ?? [])[0];
  swipe(200, 400, { y: -200 });
  // Gives the swipe time to run out, so that the offset no longer changes by itself.
  runSeconds(3);
  const before = offset();
  expect(before).toBeGreaterThan(100);
  tell(2);
  expect(offset()).toBe(before);
});
