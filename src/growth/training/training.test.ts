/*
 * Tests the training camp on made-up tables of 30 grades and six classes. The first tests call the
 * calculations directly; the later ones open the camp, tap like a player and answer the sent
 * requests by hand. Before each test the tables, scene and server are prepared and `setOut` gives
 * the player a default state, which tests override where they need to.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import { ITEM_ID, ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { Component } from '../../engine/component';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { QuietGains } from '../../hud/gains/quiet-gains';
import { ItemManager } from '../../items/model/item-manager';
import type { ItemInfo } from '../../items/model/piece';
import '../../items/widgets/register';
import { MsgId } from '../../net/message-proto';
import { sentRequests, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import './register';
import {
  checkXunlianyingRed,
  currentTotals,
  nextStep,
  rowIndexToShow,
  rowProgress,
  rowsOfGrades,
  stepName,
} from './training';

const { BlueCrystal, RedCrystal } = ITEM_ID;
const { tap, see } = player;

/**
 * `count(3)` gives [1, 2, 3].
 */
const count = (list: number) => Array.from({ length: list }, (_, i) => i + 1);

/**
 * The defaults leave nothing in the way: bonfire level 6 is the highest that a grade below asks
 * for, and 999 crystals pay for any step. So a test names only what it changes.
 */
function setOut({ grade = 0, rank = 0, bonfire = 6, blue = 999, red = 999 } = {}): void {
  const stack = (tempId: string, count: number, i: number) =>
    ({ tempId, uuid: tempId, count, currIndexY: i }) as ItemInfo;
  ItemManager.initItemInfo({
    weidu: ItemIndex.pBag,
    items: [stack(BlueCrystal, blue, 0), stack(RedCrystal, red, 1)],
  });
  Object.assign(GlobalData.playerData, {
    level: 30,
    xunlianGrade: grade,
    xunlianClass: rank,
    bonfireData: { gouHuoExp: 0, gouhuoLv: bonfire, gouhuoSkill: [] },
  });
}

beforeEach(async () => {
  setTable(
    DataFileName.Item,
    [BlueCrystal, RedCrystal].map((tempId) => ({ tempId, packageType: ItemIndex.pBag, quality: 1 })),
  );
  setTable(DataFileName.ItemAttData, [{ id: 'hpVal', name: 'Health' }]);
  const step = { iconId: 'star', magicAttrs1: ['hpVal'], describe: '' };
  // Grade 7, for example, stands second in row 2, needs bonfire level 2 and gives 7 Health. Only
  // the last grade of a row names a class: grade 10 names class 2.
  setTable(
    DataFileName.XunlianData1,
    count(30).map((lv) => ({
      lv,
      showLv: Math.ceil(lv / 5),
      row: ((lv - 1) % 5) + 1,
      campfireLevel: Math.ceil(lv / 5),
      ...step,
      magicAttrsPars1: [lv],
      cost: [BlueCrystal, '10'],
      showDengjiId: lv % 5 ? null : lv / 5,
    })),
  );
  // Class 2, for example, needs grade 10, stands beside row 2, gives 200 Health and costs two red
  // crystals.
  setTable(
    DataFileName.XunlianData2,
    count(6).map((rankLv) => ({
      rankLv,
      name: `Class ${rankLv}`,
      trainingLevel: 5 * rankLv,
      sIndex: rankLv,
      ...step,
      magicAttrsPars1: [100 * rankLv],
      cost: [RedCrystal, '2'],
    })),
  );
  setTable(DataFileName.XunlianTaskData, []);
  await loadScene('main');
  await server.open();
  setOut();
});

// The second row holds grades 6 to 10, and a grade is done only when the player is beyond it. At
// grade 8, grades 6 and 7 are done, and the line reaches (2 - 1) / 3 of 543, which is 181. At
// grade 10 four are done and the line is full already.
test.each([
  [5, 0, 0],
  [6, 0, 0],
  [7, 1, 0],
  [8, 2, 181],
  [9, 3, 362],
  [10, 4, 543],
  [11, 5, 543],
  [30, 5, 543],
])('with grade %i, %i grades of the second row are done and its line is filled up to %i', (grade, lit, high) => {
  setOut({ grade });
  const { lines, height } = rowProgress(rowsOfGrades()[1]!);
  expect([lines.filter(Boolean).length, height]).toEqual([lit, high]);
});

// Each case lists the state, the next step, the index of the row to show and whether the red dot
// is lit. At grade 12 with one red crystal, class 2 can't be paid for, so grade 13 is next, and
// the row is that of grade 12: the third, index 2.
test.each([
  ['at the beginning', {}, 'Grade 1', 0, true],
  ['a class that he can have comes first', { grade: 12, rank: 1 }, 'Class 2', 1, true],
  ['one that he can not pay for waits', { grade: 12, rank: 1, red: 1 }, 'Grade 13', 2, true],
  ['his bonfire is too small', { grade: 5, rank: 1, bonfire: 1 }, 'Grade 6', 0, false],
  ['he has too few crystals', { grade: 7, rank: 1, blue: 9 }, 'Grade 8', 1, false],
  ['only a class is left', { grade: 30, rank: 5, red: 0 }, 'Class 6', 5, false],
  ['nothing is left', { grade: 30, rank: 6 }, undefined, 5, false],
])('the next training step: %s', (_, state, name, row, isLit) => {
  setOut(state);
  const next = nextStep();
  expect([next && stepName(next), rowIndexToShow(), checkXunlianyingRed()]).toEqual([name, row, isLit]);
});

const openCamp = () => LayerManager.showDlgById(DialogName.XunlianDlg);
const isOpen = (name: DialogName) => LayerManager.instance!.isOpened(name);

test('messages about gains appear again once the training camp is closed, even if a page below it had hidden them', () => {
  const page = new Component();
  QuietGains.visibleScreens.add(page);
  openCamp();
  QuietGains.visibleScreens.delete(page);
  // The one entry left belongs to the camp, which has to hide the messages itself and not rely on
  // the page below.
  expect(QuietGains.visibleScreens.size).toBe(1);
  LayerManager.instance!.closeDlg(DialogName.XunlianDlg);
  expect(QuietGains.visibleScreens.size).toBe(0);
});

test('quick taps on any button activate a training step only once, and then the next one', async () => {
  openCamp();
  await tap('Activate');
  await tap('Activate');
  // The same step is now tried from its own dialog, which must not send a second request while the
  // first is unanswered.
  await tap('grade1');
  await tap('Activate');
  expect(sentRequests).toHaveLength(1);
  sentRequests[0]!.answer({ it: 1 });
  expect(isOpen(DialogName.XunlianUpDlg)).toBe(false);
  await see('Available: Grade 2');
  await tap('Activate');
  sentRequests[1]!.answer({ it: 2 });
  await see('Available: Grade 3');
  await tap('grade1');
  await see('Activated');
  // Grades 1 and 2 give 1 and 2 Health, together 3.
  expect([...currentTotals()]).toEqual([['hpVal', 3]]);
});

test.each<[how: string, end: () => unknown]>([
  ['it is refused', () => sentRequests[0]!.refuse(10_922)],
  ['its answer is lost', () => server.loseAndReconnect()],
])('when %s nothing has changed, and the player can try again', async (_, end) => {
  // Grade 5 is just what class 1 requires.
  setOut({ grade: 5 });
  openCamp();
  await tap('class1');
  await tap('Activate');
  await end();
  expect([GlobalData.playerData.xunlianClass, isOpen(DialogName.XunlianUpDlg)]).toEqual([0, true]);
  await tap('Activate');
  sentRequests[1]!.answer({ it: 1 });
  // The second request shows that the button works again after the failure.
  expect(sentRequests.map(({ id }) => id)).toEqual([MsgId.C2S_582, MsgId.C2S_582]);
  expect([GlobalData.playerData.xunlianClass, isOpen(DialogName.XunlianUpDlg)]).toEqual([1, false]);
});

// With class 1 done, class 2 still needs grade 10, so grade 6 is next, and it asks for bonfire
// level 2. In the other case grade 1 costs 10 blue crystals and the player has 9.
test.each([
  ['Bonfire Lv 2', { grade: 5, rank: 1, bonfire: 1 }],
  ['/ 10', { blue: 9 }],
])('a message says what is missing ("%s"), and no request is sent', async (text, state) => {
  setOut(state);
  openCamp();
  await see(text);
  await tap('Activate');
  expect(sentRequests).toEqual([]);
});
