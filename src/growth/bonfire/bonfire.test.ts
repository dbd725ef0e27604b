/*
 * Tests the bonfire by delivering server messages and checking the stored data, the events and the
 * dialogs that follow. Each test starts from small tables and a level 1 bonfire set up in
 * `beforeEach`, so changes made by one test don't reach the next.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalConfig } from '../../core/global-config';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { BonfireManager } from './bonfire-manager';
import { type BonfireSkill, effectTexts, skillsOf } from './bonfire-skills';
import { BASIC_SKILL_TYPE, SPECIAL_SKILL_TYPE } from './bonfire-tables';
import './register';

const manager = () => BonfireManager.getInstance();
/**
 * The stub records requests for dialogs without opening them. `mockClear` below forgets the calls
 * but keeps the stub.
 */
const opened = vi.spyOn(LayerManager, 'showDlgById').mockImplementation(() => {});

beforeEach(() => {
  opened.mockClear();
  setTable(DataFileName.ConstantData, [{ key: 'gouhuoExp_JiaCheng', value: '1,3' }]);
  setTable(DataFileName.bonfireData, [
    { id: '1', lv: 1, exper: 300 },
    { id: '2', lv: 2, exper: 0 },
  ]);
  // The positions '10' and '9' sort differently as text and as numbers, which shows whether
  // `skillsOf` compares them as numbers.
  const row = (id: string, lv: number, type: number, tempId: string) => ({ key: `${id}_${lv}`, id, lv, type, tempId });
  setTable(DataFileName.bonfireData2, [
    ...[1, 2].flatMap((lv) => [
      row('1', lv, BASIC_SKILL_TYPE, '10'),
      row('2', lv, BASIC_SKILL_TYPE, '9'),
      row('3', lv, SPECIAL_SKILL_TYPE, '1'),
    ]),
  ]);
  const skill = (skillId: string) => ({ skillId, skillLv: 1, loot: 5 });
  // The skill 'unknown' has a record but no table row, so `skillsOf` has to leave it out.
  GlobalData.playerData.bonfireData = {
    gouHuoExp: 0,
    gouhuoLv: 1,
    gouhuoSkill: ['1', '2', '3', 'unknown'].map(skill),
  };
});

// Experience must exceed the 300 of the table, so exactly 300 isn't enough. Level 2 needs 0, which
// marks the last level, and level 9 has no row.
test.each([
  [1, 300, false],
  [1, 301, true],
  [2, 5000, false],
  [9, 5000, false],
])('a bonfire at level %i with %i experience can be upgraded: %s', (gouhuoLv, it, canGrow) => {
  GlobalData.playerData.bonfireData!.gouhuoLv = gouhuoLv;
  messages.deliver(MsgId.S2C_573, { it });
  expect(manager().isCheckUpgrade()).toBe(canGrow);
});

test('bonfire data follow the server, and only a special skill opens the popup about changes', () => {
  const heard = vi.fn();
  const end = EventCenter.instance.on(EventType.BONFIRE_UP_TESHU, heard);
  // This must come first: the popup needs a bonfire above level 1, and the setup starts at 1. The
  // upgrade copies levels but not `loot`, and skips 'new', which has no record.
  messages.deliver(MsgId.S2C_571, {
    gouHuoExp: 7,
    gouhuoLv: 2,
    gouhuoSkill: [
      { skillId: '1', skillLv: 2, loot: 99 },
      { skillId: 'new', skillLv: 1, loot: 0 },
    ],
  });
  messages.deliver(MsgId.S2C_572, { strValue: '2', intValue: 8 });
  // The level does change here, but the skill is basic, so neither event nor popup follows.
  messages.deliver(MsgId.S2C_574, { skillId: '2', skillLv: 2, loot: 9 });
  expect(heard).not.toHaveBeenCalled();
  messages.deliver(MsgId.S2C_574, { skillId: '3', skillLv: 2, loot: 1 });
  expect(heard).toHaveBeenCalledOnce();
  expect(opened.mock.calls).toEqual([[DialogName.BonFireUpdateDlgUI, expect.objectContaining({ hideTitle: true })]]);
  // Skill 1 keeps its `loot` of 5 despite the 99 in the upgrade. Skill 2 has the 9 of the later
  // message, not the 8 before it.
  expect(skillsOf(BASIC_SKILL_TYPE).map(({ id, lv, loot }) => [id, lv, loot])).toEqual([
    ['2', 2, 9],
    ['1', 2, 5],
  ]);
  expect(skillsOf(SPECIAL_SKILL_TYPE)).toHaveLength(1);
  end();
});

test.each([
  ['10000', "Songs of the fire's best: +s%", ["Songs of the fire's best: +<color=#00FF00>40.00</color>%"]],
  ['10000', 'Learns %s more', ['Learns <color=#00FF00>40.00</color> more']],
  ['70000', 'One@Two', ['One', 'Two']],
  ['1', 'Warms ', ['Warms <color=#FFFF00>(Current 5)</color>']],
])('description of bonfire skill %s: %s', (id, desc, said) => {
  // The gap of 10 levels gives a factor of 10 * 1 * 0.1 + 1 = 2, within the range 1 to 3, and 0.2
  // * 2 is 40.00 percent.
  GlobalData.playerData.level = 20;
  GlobalConfig.selectedRoleList = [{ lv: 30 }] as unknown as typeof GlobalConfig.selectedRoleList;
  expect(effectTexts({ id, desc, loot: 5, skillAttrPars: [0.2] } as unknown as BonfireSkill)).toEqual(said);
});
