/*
 * Guards the roster's economy with a list of 60 members in which one donation changes again and
 * again. It counts engine nodes and calls of the row's drawing method, so it fails if show()
 * starts to rebuild rows or to redraw unchanged ones.
 */
import { expect, test, vi } from 'vitest';
import { GongXianType } from '../../../core/constants/codes';
import { stage } from '../../../engine/game';
import { make } from '../../../engine/make';
import { Node } from '../../../engine/node';
import { runSeconds } from '../../../engine/testing/finger';
import { player } from '../../../engine/testing/player';
import { PersonRow } from '../../../ui/kit/person-row';
import type { Member } from '../guild-manager';
import './icons';
import { GuildRoster } from './guild-roster';

const member = (i: number, weekCount = 0) =>
  ({ id: `${i}`, name: `s1.Member${i}`, lv: 40, zhanDouLi: 900, weekCount, allCount: 0, status: 0, rank: 4 }) as Member;

test('a donation redraws only the row of the member who has made it', async () => {
  const roster = make(GuildRoster, { style: { width: 660, height: 900 } });
  stage.addChild(roster.node);
  const show = (given: number) =>
    roster.show(
      Array.from({ length: 60 }, (_, i) => member(i, i === 1 ? given : 0)),
      GongXianType.GONGXIAN_ZHOU,
    );
  show(0);
  // Lets the first drawing finish, so that neither the node count nor the spy below includes it.
  await runSeconds(1);
  const nodes = Node.count;
  const draw = vi.spyOn(PersonRow.prototype as unknown as { updateByDataSource(): void }, 'updateByDataSource');
  for (let given = 1; given <= 10; given++) {
    show(given * 10);
    await runSeconds(0.1);
  }
  await player.see('100');
  // The amounts 10, 20 and so on to 100 all differ from the one before, hence ten redraws of one
  // row and no new nodes.
  expect([Node.count - nodes, draw.mock.calls.length]).toEqual([0, 10]);
  roster.destroy();
});
