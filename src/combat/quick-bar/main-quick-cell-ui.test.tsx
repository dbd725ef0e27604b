/*
 * Drives the whole skill bar with a simulated finger and checks what it casts, which slots change
 * and how charges return. Before each test, the skill table, the slots and the learned skills are
 * filled, and a fresh bar is put on the main scene. Touches and time are then played by hand.
 * Casting and the network are replaced by spies, so results are read from the cast spy and the
 * player's data.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import { SkillStatus } from '../../core/constants/codes';
import { provideServices } from '../../core/declare-services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { Main } from '../../core/start/main';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { stage, touches } from '../../engine/game';
import { loadScene } from '../../engine/scenes';
import { FRAME_SECONDS, lift, press, runSeconds } from '../../engine/testing/finger';
import { nodeAt } from '../../engine/touch/touch';
import { NetClient } from '../../net/net-client';
import { SkillControl } from '../casting/skill-control';
import { combatServices } from '../services';
import '../skills/register';
import { SkillManager } from '../skills/skill-manager';
import { MainQuickCellUI } from './main-quick-cell-ui';

const [BLOW, SWEEP] = [10001, 10002];
const row = {
  cd: 4000,
  waitPCD: 1,
  pCD: 1000,
  skillType: 2,
  motivation: 1,
  colour: 'Attack',
  expend: [],
  skillImg: '',
};

const cast = vi.spyOn(SkillControl, 'manaulUseSkill').mockReturnValue(undefined);
// No request is ever answered here, so the slots hold what the player's action set at once.
vi.spyOn(NetClient, 'sendMsgCallBack').mockReturnValue();

let bar: MainQuickCellUI;
const middleOf = (name: string) => {
  const node = bar.node.find(name)!;
  return node.toGlobal({ x: node.width / 2, y: node.height / 2 });
};
/**
 * The map lists slots in the order they were added, so the tests sort the result before they
 * compare it.
 */
const slots = () => [...GlobalData.playerData.skillQuickMap.values()].map((slot) => `${slot.index}:${slot.skillId}`);

// The data has to be there before the bar is shown, because its first refresh looks up the skill
// of each slot.
beforeEach(async () => {
  touches.cancelAll();
  GlobalData.destroy();
  setTable(
    DataFileName.SkillData,
    [BLOW, SWEEP].map((id) => ({ realId: `${id}001`, id, ...row })),
  );
  await loadScene('main');
  for (const [index, id] of [BLOW, SWEEP].entries())
    GlobalData.playerData.skillQuickMap.set(index, { index, skillId: `${id}` });
  const taught = { lv: 1, exp: 0, type: 1, releaseNum: 1, cdLeft: 0 };
  SkillManager.getInstance().setSkills([BLOW, SWEEP].map((id) => ({ id: `${id}`, ...taught }) as never));
  bar = new MainQuickCellUI();
  Main.instance!.layers.CenterLayer.children = bar;
  runSeconds(FRAME_SECONDS);
  // The spy is shared by the tests in this file; without this, casts of earlier ones would count
  // too.
  cast.mockClear();
});

/** Presses a slot for the time `hold`, moves the finger and lifts it. */
function carry(from: string, hold: number, way: { to?: string; by?: number }): void {
  const start = middleOf(from);
  const end = way.to ? middleOf(way.to) : { x: start.x - (way.by ?? 0), y: start.y };
  press(start.x, start.y);
  runSeconds(hold);
  // A stop halfway gives the drag a path instead of one jump. With `by: 0` both moves stay on the
  // spot, so the press still counts as held still.
  touches.move(1, (start.x + end.x) / 2, (start.y + end.y) / 2);
  touches.move(1, end.x, end.y);
  lift(end.x, end.y);
}

// A skill lifts after 0.5 s, and a still press is a tap for less than 1 s. So 0.7 s lifts and
// still casts, 1.1 s is too long to cast, and 0.3 s with a slide of 300 is too short to lift and
// too far for a tap.
test.each([
  { what: 'a tap casts', hold: 0.05, way: { by: 0 }, casts: 1 },
  { what: 'a tap that has lifted the cell casts, too', hold: 0.7, way: { by: 0 }, casts: 1 },
  { what: 'a long press does nothing', hold: 1.1, way: { by: 0 } },
  { what: 'a thumb that slides off the slot drags nothing', hold: 0.3, way: { by: 300 } },
  { what: 'a held skill can be swapped with another', hold: 0.6, way: { to: 'skill1' }, left: ['0:10002', '1:10001'] },
  {
    what: 'a held skill can be moved to an empty slot',
    hold: 0.6,
    way: { to: 'skill7' },
    left: ['1:10002', '7:10001'],
  },
  { what: 'a held skill can be dragged off the bar', hold: 0.6, way: { by: 420 }, left: ['1:10002'] },
])('$what', ({ hold, way, casts = 0, left = ['0:10001', '1:10002'] }) => {
  carry('skill0', hold, way);
  expect(cast).toHaveBeenCalledTimes(casts);
  expect(slots().sort()).toEqual(left);
});

test('touches on an empty slot go to the ground, unless a skill is being dragged', () => {
  const { x, y } = middleOf('skill7');
  const takes = () => nodeAt(stage, { x, y })?.label === 'skill7';
  expect(takes()).toBe(false);
  press(middleOf('skill0').x, middleOf('skill0').y);
  // Longer than the half second needed to lift the skill; from then on, the bar's update lets
  // empty slots take touches.
  runSeconds(0.6);
  expect(takes()).toBe(true);
  lift(x, y);
  // The bar's update decides whether a slot takes touches, so the result of the drop needs one
  // more frame.
  runSeconds(FRAME_SECONDS);
  expect([takes(), slots().sort()]).toEqual([true, ['1:10002', '7:10001']]);
});

test('a tap on the potion drinks it', () => {
  const drink = vi.fn();
  provideServices(combatServices, { useItem: drink });
  GlobalData.playerData.itemBarMap.set('potion', { value: 'potion' });
  EventCenter.instance.emit(EventType.SKILL_CHANGE_UP);
  runSeconds(FRAME_SECONDS);
  carry('quickItem', 0.05, { by: 0 });
  expect(drink.mock.calls).toEqual([['potion']]);
});

test('charges come back while the bar is hidden', () => {
  const skill = SkillManager.getSkill(BLOW)!;
  provideServices(combatServices, { talentChange: (_, key) => (key === 'skillCount' ? 2 : 0) });
  EventCenter.instance.emit(EventType.VOCATION_TALENT_UPGRADE, '1');
  runSeconds(FRAME_SECONDS);
  // One charge of its own and two from the talent.
  expect(skill.releaseNum).toBe(3);
  Object.assign(skill, { releaseNum: 1, cdEndTime: SvrTimeUtils.getSvrTime() + 4000 });
  EventCenter.instance.emit(EventType.SKILL_CDSHOW, BLOW, 1000, SkillStatus.Normal);
  bar.visible = false;
  // The first charge is due after 4 s and the next one 4 s later, by the `cd` of the row, so 4.1 s
  // bring one charge and 8.1 s bring both.
  runSeconds(4.1);
  expect(skill.releaseNum).toBe(2);
  runSeconds(4);
  expect(skill.releaseNum).toBe(3);
});
