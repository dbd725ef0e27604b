/*
 * Checks how total points from the server turn into a level, when an embassy counts as ready for
 * the next one, and when it is open. The points go through the real message handler, which is why
 * `register` is imported for its side effects. Tables and bag are set up again before each test.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import { ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { ItemManager } from '../../items/model/item-manager';
import type { ItemInfo } from '../../items/model/piece';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { canRaiseEmbassy, contributionInBag, embassyOf, isEmbassyOpen } from './embassies';
import { packPoints } from './progress';
import './register';

beforeEach(() => {
  setTable(DataFileName.Item, [...['a', 'b'].map((tempId) => ({ tempId, packageType: ItemIndex.pBag, quality: 1 }))]);
  setTable(DataFileName.DaShiGuanItemData, [
    { id: 'a', contribution: 10 },
    { id: 'b', contribution: 25 },
  ]);
  // Gives the keys "11" to "14": embassy 1 with the levels 1 to 4, where the 0 marks the last one.
  setTable(
    DataFileName.DaShiGuanUpLvData,
    [50, 100, 120, 0].map((need, i) => ({ key: `1${i + 1}`, need })),
  );
  const stack = (tempId: string, count: number, currIndexY: number) =>
    ({ tempId, uuid: tempId, count, currIndexY }) as ItemInfo;
  ItemManager.initItemInfo({ weidu: ItemIndex.pBag, items: [stack('a', 3, 0), stack('b', 2, 1)] });
});

// 80 points are 50 for level 1 and 30 left at level 2, so 70 are missing and the bag's 80 suffice.
// With 69 points, 19 are left and 81 are missing, one too many. 150 pays exactly for two levels,
// 270 for three.
test.each([
  ['what he has is enough', 80, 2, 30, true],
  ['it is not', 69, 2, 19, false],
  ['several levels at once', 150, 3, 0, false],
  ['there is no further level', 270, 4, 0, false],
])('%s', (_case, points, lv, domate, ready) => {
  // 3 × 10 + 2 × 25 = 80.
  expect(contributionInBag()).toBe(80);
  messages.deliver(MsgId.S2C_480, { it: packPoints('1', points) });
  expect(embassyOf('1')).toEqual({ id: '1', lv, domate });
  expect(canRaiseEmbassy('1')).toBe(ready);
});

// The bag would cover the 50 points of level 1, so the `false` comes from the missing stored
// embassy alone.
test("an embassy without donations is at level 1, although the server doesn't send it", () => {
  GlobalData.playerData.daShiGuanData = {};
  expect([embassyOf('1'), canRaiseEmbassy('1')]).toEqual([{ id: '1', lv: 1, domate: 0 }, false]);
});

// The level must reach the value, so 20 is enough for 20. −1 closes the embassy, although 20 is
// greater.
test.each([
  [[], [], true],
  [['lv'], [20], true],
  [['lv'], [21], false],
  [['lv'], [-1], false],
])('conditions %j %j are met: %s', (condtion, condtionPar, opens) => {
  GlobalData.playerData.level = 20;
  expect(isEmbassyOpen({ condtion, condtionPar })).toBe(opens);
});
