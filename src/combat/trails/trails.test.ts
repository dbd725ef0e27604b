/*
 * Checks the trail through the nodes that it leaves in the scene: where ghosts stand, what they
 * play, wear and show, and when they disappear. The setup adds one entity, waits for its model,
 * starts the trail and waits again for the ghosts' models. Time passes only through `passSeconds`,
 * so delays can be checked exactly.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ActionType } from '../../core/constants/action-type';
import { SkinType } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { stage } from '../../engine/game';
import { waitForFiles } from '../../engine/testing/files';
import { SpineComponent } from '../../ui/model/spine-component';
import { Weapons } from '../../ui/model/weapons';
import { createNetData, openWorld, passSeconds, serveModels } from '../../world/things/testing';
import type { Thing } from '../../world/things/thing';
import { MovingGhost } from './moving-ghost';
import { SkillTrailEffect } from './skill-trail-effect';

let thing: Thing;

beforeEach(async () => {
  // A ghost takes the name after the slash in the entity's model path and loads it from `effect/`
  // with `_yc` added, so each figure needs a second model.
  serveModels('player/figure', 'effect/figure_yc', 'effect/cat_yc');
  thing = openWorld().add(createNetData('1', { [NET_ATT.net_x]: 10, [NET_ATT.net_y]: 10 })) as Thing;
  await waitForFiles();
  SkillTrailEffect.playEff('1');
  await waitForFiles();
  passSeconds(0.1);
});

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

const ghosts = () => thing.home.scene.thingNode.nodes.filter((node) => node.getComponent(MovingGhost));
const modelOf = (node: ReturnType<typeof ghosts>[number]) => node.nodes[0]!.getComponent(SpineComponent)!;

// Ghosts trail by 8 pixels times their place in the row, against the direction of the walk.
// Walking up moves them by nothing sideways.
it.each([
  ['to the right', 2, 300, [-8, -16, -24]],
  ['to the left', 6, -300, [8, 16, 24]],
  ['straight up', 0, 0, [0, 0, 0]],
])('ghosts follow an entity that walks %s, and stand where it stands', (_, dir, way, places) => {
  const offsets = () => ghosts().map(({ x }) => Math.round(x - thing.node.x));
  const { x, y } = thing.node;
  thing.notifyWalk(dir, { x: 0, y: 0 }, { x: x + way, y: y + (way ? 0 : -300) });
  passSeconds(0.3);
  // Both lists go through the same sort, so the order of the nodes in the scene doesn't matter.
  expect(offsets().sort()).toEqual([...places].sort());
  passSeconds(2);
  expect(offsets()).toEqual([0, 0, 0]);
});

it('each ghost repeats the entity’s actions a little later', () => {
  thing.doForceAction(thing.actions.createAction(ActionType.SPELL));
  const acting = () => ghosts().filter((node) => modelOf(node).action === ActionType.SPELL).length;
  // Ghosts start after 70, 140 and 210 milliseconds. The checks come at 50, 90, 160 and 230, so
  // each one after the first finds one more ghost acting.
  const seen = [0.05, 0.04, 0.07, 0.07].map((seconds) => {
    passSeconds(seconds);
    return acting();
  });
  expect(seen).toEqual([0, 1, 2, 3]);
});

it('ghosts hold the same weapons as the entity', () => {
  thing.getData().setValue(NET_ATT.net_skin_type, SkinType.Default);
  // The mock only counts calls: one for the entity and one for each ghost.
  const wear = vi.spyOn(Weapons.prototype, 'wear').mockReturnValue();
  thing.setAttValue(NET_ATT.net_weapon, { zhu: 'sword', fu: '' });
  expect(wear).toHaveBeenCalledTimes(1 + ghosts().length);
});

it('ghosts look like the entity, and vanish when it hides or dies', async () => {
  thing.getData().setValue(NET_ATT.net_resData, 'player/cat');
  EventCenter.instance.emit(EventType.SKIN_CHANGED, '1');
  expect(ghosts().map((node) => modelOf(node).resId)).toEqual(Array(3).fill('effect/cat_yc'));
  // A ghost hides its model but keeps its node, so counting nodes wouldn't show whether it can be
  // seen.
  const seen = () => ghosts().filter((node) => modelOf(node).visible && node.filterArea?.width).length;
  thing.isShown = false;
  passSeconds(0.1);
  expect(seen()).toBe(0);
  thing.isShown = true;
  passSeconds(0.1);
  expect(seen()).toBe(3);
  thing.doForceAction(thing.actions.createAction(ActionType.DIE));
  expect(ghosts()).toEqual([]);
});
