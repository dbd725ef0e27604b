/*
 * Delivers server messages to the handlers of the imported register module and checks what
 * SkillManager, CDManager and the player data hold afterwards. Before each test the singletons and
 * the player data are destroyed, then a small skill table and a first list of skills are loaded.
 * Times are compared exactly, which needs a server clock that stands still between calls.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { DIR, SkillType } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { SingletonManager } from '../../core/start/singleton';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { CDManager } from './cd-manager';
import './register';
import { SkillManager } from './skill-manager';

const { SHUNFUA, YINGCHANG, YINDAO2 } = SkillType;
const tell = (id: string, lv = 1, type = 1, cdLeft = 0) => ({ id, lv, exp: 0, type, releaseNum: 1, cdLeft });

// The list delivered before each test contains skill 99999, which has no row, so storing it logs a
// warning.
vi.spyOn(MyLog, 'warn').mockReturnValue();

beforeEach(() => {
  SingletonManager.destroyAllInstances();
  GlobalData.destroy();
  const rows = [
    { id: 10001, skillType: SHUNFUA, vocation: ['1'], distance: 12 },
    { id: 20001, skillType: YINGCHANG, vocation: ['2'] },
    { id: 50003, skillType: YINDAO2, vocation: ['5'] },
    { id: 60021, skillType: YINDAO2, vocation: ['6'] },
  ];
  // The rows must be set before the list is delivered, as a skill without a row isn't stored.
  setTable(
    DataFileName.SkillData,
    rows.flatMap((row) => [1, 2].map((lv) => ({ realId: `${row.id}00${lv}`, lv, ...row }))),
  );
  messages.deliver(MsgId.S2C_193, { list: [tell('20001'), tell('10001', 1, 0, 3000), tell('99999')] });
});

test('keeps the learned skills and their remaining cooldowns', () => {
  expect(SkillManager.getSkill(10001)?.cdEndTime).toBe(SvrTimeUtils.getSvrTime() + 3000);
  expect([SkillManager.getSkill(50003), SkillManager.getSkill(99999)]).toEqual([null, null]);
});

test('a new skill is cast first; a skill that levels up keeps its position and its object', () => {
  const { playerData } = GlobalData;
  const held = SkillManager.getSkill(20001);
  // 50003 is unknown, so it goes to the front of the list and into newSkillIds. 20001 is known and
  // keeps its place.
  for (const taught of [tell('50003'), tell('20001', 2)]) messages.deliver(MsgId.S2C_181, taught);
  expect([playerData.autoSkillList, SkillManager.getInstance().newSkillIds]).toEqual([['50003', '20001'], [50003]]);
  expect([held?.lv, held?.model.realId]).toEqual([2, '20001002']);
  messages.deliver(MsgId.S2C_181, tell('50003', 1, 0));
  expect(playerData.autoSkillList).toEqual(['20001']);
});

test('walking interrupts casts with a duration, but hunters shoot while running', () => {
  // 50003 and 60021 have the same skill type, so only their class decides. 99999 has no row and
  // counts as not breakable.
  const levels = ['10001001', '20001001', '50003001', '60021001', '99999001'];
  expect(levels.map(SkillManager.skillCanBreak)).toEqual([false, true, false, true, false]);
});

test('a skill without a target takes effect at its full range, on the side that the character faces', () => {
  const from = { x: 330, y: 330 };
  // The range of 12 moves x from 330 to 210, 10 pixels per unit; y stays, as up-left counts as
  // left. Skill 20001 has no distance, so its point is the starting point.
  expect(SkillManager.resetTargetPos(10001, from, DIR.DIR_UP_LEFT)).toEqual({ x: 210, y: 330 });
  expect(SkillManager.resetTargetPos(20001, from, DIR.DIR_LEFT)).toEqual(from);
});

test('the server changes or resets cooldowns, also of skills outside the quick bar', () => {
  // Spying starts after the setup, so the SKILL_CHANGE_UP of the first list isn't among the calls.
  const emit = vi.spyOn(EventCenter.instance, 'emit');
  const left = () => SkillManager.getSkill(10001)!.cdEndTime - SvrTimeUtils.getSvrTime();
  messages.deliver(MsgId.S2C_116, { strValue: '10001', intValue: -500 });
  expect(left()).toBe(2500);
  messages.deliver(MsgId.S2C_119, { strValue: '10001', intValue: 0 });
  expect(left()).toBe(0);
  expect(emit.mock.calls).toEqual([
    ['SKILL_CDCHNAGE', 10001, -500],
    ['SKILL_RESETCD', 10001],
  ]);
  expect(CDManager.getInstance().cdIsReseted(10001)).toBe(true);
});

test('items of a group share their cooldown', () => {
  const cooldowns = CDManager.getInstance();
  cooldowns.setCd('potions', 500);
  // A group without a stored cooldown counts as ended, since its end defaults to 0.
  expect([cooldowns.isEnd('potions'), cooldowns.isEnd('food')]).toEqual([false, true]);
  SvrTimeUtils.onFrame(0.5);
  expect([cooldowns.isEnd('potions'), cooldowns.getLeftTime('potions')]).toEqual([true, 0]);
});
