/*
 * Checks where the rows of the guide lead and when they are offered. Commands, error messages,
 * dialogs and walking are replaced by mocks that write into one shared log, so a test can compare
 * both the destination and the order of the steps. Tables and player data are set up again before
 * each test, and the set of open features decides what is unlocked.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { CmdUtils } from '../../core/cmd-utils';
import { provideServices } from '../../core/declare-services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { TASK_TYPE } from '../../core/record/quests';
import { services } from '../../core/services';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PlayerControl } from '../../world/player/player-control';
import { itemCountText } from './bianqiang-guide-item';
import { canGuideRowHelp, runCommandOf } from './guide-actions';
import type { GuideRow } from './guide-table';

const log: string[] = [];
const note = (...what: unknown[]) => void log.push(what.join(' '));
const open = new Set<string>();
// The mocked services read the set on each call, so a test can unlock a feature halfway through.
// Apples are the only item the player owns.
provideServices(services, { isOpenById: (id) => open.has(id), getAllItemCountById: (id) => (id === 'apple' ? 7 : 0) });

const row = (tiaozhuan: readonly string[], more: Partial<GuideRow> = {}): GuideRow => ({
  id: 'way',
  system: '',
  icon: '',
  wenben: '',
  type: '',
  typeValue: '',
  remainItem: '',
  pingfenType: '',
  tiaozhuan,
  tiaozhuan1: [],
  ...more,
});

/**
 * Makes a main quest the last finished one; its monsterPoint names a row of the hunting grounds,
 * or none if empty.
 */
function finish(monsterPoint: string): void {
  setTable(DataFileName.Task, [{ id: 'last', type: TASK_TYPE.TASK_MAINLINE, order: 1, monsterPoint }]);
  GlobalData.playerData.finishTaskList.set('last', true);
}

beforeEach(() => {
  // The array is emptied in place because note and the tests hold the same constant.
  log.length = 0;
  open.clear();
  GlobalData.destroy();
  setTable(DataFileName.TuiJianGuaJiData, [{ id: 'spot', zuobiao: ['m1', '4', '5'] }]);
  // Each row holds from its needLv up to that of the next row. The two NPC columns differ by race.
  setTable(DataFileName.ZhanDouZhiYinData2, [
    { needLv: 5, npcId: 'hale', npcId1: 'garra' },
    { needLv: 10, npcId: 'pip', npcId1: 'asa' },
  ]);
  vi.spyOn(CmdUtils, 'doCmdOption').mockImplementation((command) => note(...(command as string[])));
  vi.spyOn(MsgManager, 'showErrorText').mockImplementation(note);
  vi.spyOn(LayerManager, 'showDlgById').mockImplementation(note);
  // Only the map and the two coordinates are logged, so further arguments don't matter to the
  // tests. Returning true reports that the walk has begun.
  vi.spyOn(PlayerControl, 'startAutoMoveToMap').mockImplementation((...to) => {
    note('walk', ...to.slice(0, 3));
    return true;
  });
});

test.each([
  ['the hunting ground of the last main quest', 'spot', ['leave', 'walk m1 4 5']],
  ['a last main quest without one', '', ['leave', 'No rec. AFK spots']],
])('to %s', (_, spot, told) => {
  finish(spot);
  // Logging leave as well proves that it runs before the walk or the error message.
  runCommandOf(row(['goto']), () => note('leave'));
  expect(log).toEqual(told);
});

test('to the dialog of the hunting grounds, once it is unlocked', () => {
  dialogs.add(DialogName.TuiJianGuaJi, () => new BaseDialog());
  // With the feature open the same command shows the dialog, and no finished quest is needed.
  open.add('so_tuijianguaji');
  runCommandOf(row(['goto']), () => {});
  expect(log).toEqual([DialogName.TuiJianGuaJi]);
});

// Level 1 lies below the first needLv of 5 and still gets the first row. Level 9 stays there, and
// 10 reaches the second row exactly. Race 5 takes its NPC from npcId1, so level 60 gives asa
// instead of pip.
test.each([
  [1, 1, 'hale'],
  [9, 1, 'hale'],
  [10, 1, 'pip'],
  [60, 5, 'asa'],
])('level %i, race %i: the teacher is %s', (level, race, teacher) => {
  Object.assign(GlobalData.playerData, { level, race });
  // The row has no command of its own; its id selects the teacher.
  runCommandOf(row([], { id: 'zhiyin005' }), () => {});
  expect(log).toEqual([`npc ${teacher}`]);
});

test('to a page of a tab, but only if it exists', () => {
  const seen = vi.fn();
  const end = EventCenter.instance.on(EventType.SWITCH_MAIN_VIEW, seen);
  const role = row(['switch', '1', '2'], { system: 'so_juese' });
  // The row needs both an open feature and a registered dialog, and the checks add them one by
  // one. The dialog must be registered last, since nothing here removes it again.
  expect(canGuideRowHelp(role)).toBe(false);
  open.add('so_juese');
  expect(canGuideRowHelp(role)).toBe(false);
  dialogs.add(DialogName.RoleInfoView, () => new BaseDialog());
  expect(canGuideRowHelp(role)).toBe(true);
  runCommandOf(role, () => {});
  // The command holds its indexes as text, but the event carries them as numbers.
  expect(seen).toHaveBeenCalledWith({ index: 1, parIndex: 2 });
  end();
});

// An item count of 0 is red, while the count of gear is green even at 0.
test.each([
  ['checkBagNumber', 'apple', 'Remaining: <color=#2eef15>7</color>'],
  ['checkBagNumber', 'pear', 'Remaining: <color=#ff7878>0</color>'],
  ['checkBagItemType', 'zhuangbei', 'Donated Gear: <color=#2eef15>0</color>'],
  ['', '', ''],
])('%s %s: "%s"', (type, typeValue, text) => {
  expect(itemCountText(row([], { type, typeValue, remainItem: 'apple' }))).toContain(text);
  // Without remainItem nothing is counted, whatever the type says.
  expect(itemCountText(row([], { type, typeValue }))).toBe('');
});
