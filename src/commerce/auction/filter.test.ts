/*
 * Checks that one filter choice leads both to the right request and to the right line of text.
 * Each case lays its settings over `NO_FILTER`, lets the manager send its request, then compares
 * the latest message 163 and the description of the same manager.
 */
import { expect, test } from 'vitest';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { AuctionManager } from './auction-manager';
import { describeFilter, type FilterSettings, NO_FILTER, setLevelBound } from './filter';

const all = { id: 1, name: 'auction_9', mainTypes: [] };
const weapons = { id: 2, name: 'auction_10', mainTypes: [1, 2] };
const twoHanded = { id: 1, name: 'auction_mainType_1', subTypes: [1, 8] };
const swords = { kind: weapons, part: twoHanded, subType: 1 };

/**
 * Request fields when nothing is limited. A case names just the fields it changes, so a setting
 * that spills over into another field makes it fail.
 */
const nothing = { quality: -1, name: '', mainType: [], subType: -1, lvs: '', itemId: '', sellType: -1 };

// A minimum of 10 alone counts as no limit, since both ends are needed. `setLevelBound` fills in
// the missing end, which is why 40 gives 40-60.
test.each<[string, Partial<FilterSettings>, object]>([
  ['Filter: All', {}, {}],
  ['Filter: All', { kind: all }, {}],
  ['Filter: All', { low: 10 }, {}],
  ['Filter:[Item Lv] 10-30', { low: 10, high: 30 }, { lvs: '10,30' }],
  ['Filter:[Item Lv] 40-60', setLevelBound(NO_FILTER, 'low', 40), { lvs: '40,60' }],
  ['Filter:[Quality] Epic', { quality: 3 }, { quality: 3 }],
  ['Filter:【Weapon】', { kind: weapons }, { mainType: [1, 2] }],
  ['Filter:【Weapon】Two-Hand', { kind: weapons, part: twoHanded }, { mainType: [1] }],
  ['Filter:【Weapon】Two-Hand·Sword', swords, { mainType: [1], subType: 1 }],
  [
    'Filter:[Item Lv] 10-30 [Quality] Epic 【Weapon】Two-Hand·Sword',
    { ...swords, low: 10, high: 30, quality: 3 },
    { mainType: [1], subType: 1, lvs: '10,30', quality: 3 },
  ],
])('"%s": the filter %j requests %j', async (line, choice, wanted) => {
  await server.open();
  const manager = AuctionManager.getInstance();
  manager.resetBuyInfoData();
  manager.filterChoice = { ...NO_FILTER, ...choice };
  manager.buyInfoReq();
  expect(sentRequestsOf(MsgId.C2S_163).at(-1)!.body).toMatchObject({ ...nothing, ...wanted });
  // The colour tags are stripped, so that the cases compare the wording alone.
  expect(describeFilter(manager).replace(/<[^>]+>/g, '')).toBe(line);
});
