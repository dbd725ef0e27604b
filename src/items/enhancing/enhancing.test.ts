/*
 * Tests the rules of enhancement and the page that applies them, on small tables made up here and
 * a test server. Before each test the player is set to level 20 with all slots at level 0 and
 * enough stones and gold for a step. The first tests call the functions for levels and growths
 * directly. The later ones open the page, tap its buttons and compare the slots named in the sent
 * requests, which the tests answer or refuse themselves.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import { COST_MONEY_TYPE, ITEM_ID, ItemIndex } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { GlobalData } from '../../core/record/global-data';
import { SetManager } from '../../core/set-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { loadScene } from '../../engine/scenes';
import { runSeconds } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { ItemManager } from '../model/item-manager';
import type { ItemInfo } from '../model/piece';
import '../widgets/register';
import { chainGrowths } from './growths';
import { checkStrengthenRed, checkStrengthSuitRed, findNumByData, findSuitNum, lowestSlot } from './slot-levels';
import './register';

const { bodyEquip1, pBag } = ItemIndex;
const { PubStrengthen, SelfStrengthen } = ITEM_ID;
const { tap, see } = player;
const { instance: events } = EventCenter;

const all = Array.from({ length: 16 }, (_, place) => place);
/**
 * Builds the columns `part0` to `part15` of a table row, all with the same value.
 */
const forEach = (part: unknown) => Object.fromEntries(all.map((place) => [`part${place}`, part]));

/**
 * Requests to enhance a slot, the oldest first; `buwei` in the body is the slot.
 */
const steps = () => sentRequestsOf(MsgId.C2S_53);
const places = () => steps().map(({ body }) => body.buwei);

/** Answers a request: the slot rises by a level. */
function answerStep({ body: { buwei }, answer }: ReturnType<typeof steps>[number]): void {
  // The new level comes from the client's own record at this moment: a slot at 2 is answered with
  // 3, and one without a level with 1.
  answer({ buwei, lv: (GlobalData.playerData.getEquipStrengthLv(buwei) ?? 0) + 1 });
}

/** Sets the levels of the slots as the login sends them. The last level counts for all slots without one. */
function setLevels(...levels: number[]): void {
  // setLevels(3, 1) puts slot 0 at level 3 and the other fifteen at 1. At least one level must be
  // given, or there is no last one to fall back on.
  const lvs = all.map((it1) => ({ it1, it2: levels[it1] ?? levels.at(-1)! }));
  GlobalData.playerData.initOther({ zbStrengLvs: [{ weidu: bodyEquip1, lvs }], zbStrengSuits: [] });
}

/**
 * Fills the bag with one stack of each kind of stone. With a single stack per kind, the tempId can
 * serve as the uuid too.
 */
function carry(own: number, others: number, gold = 100): void {
  const stack = (tempId: string, count: number, i: number) =>
    ({ tempId, uuid: tempId, count, currIndexY: i }) as ItemInfo;
  ItemManager.initItemInfo({ weidu: pBag, items: [stack(SelfStrengthen, own, 0), stack(PubStrengthen, others, 1)] });
  GlobalData.playerData.netData.setValue(COST_MONEY_TYPE.MONEY_B, gold);
}

beforeEach(async () => {
  setTable(
    DataFileName.Item,
    [PubStrengthen, SelfStrengthen].map((tempId) => ({ tempId, packageType: pBag, quality: 1 })),
  );
  setTable(DataFileName.ItemAttData, [
    { id: 'hpVal', name: 'Health' },
    { id: 'attackStrenVal', name: 'Attack' },
  ]);
  setTable(
    DataFileName.StrenPlaceData,
    all.map((strengPosition) => ({ strengPosition, attributeId: ['hpVal'] })),
  );
  // The 601 rows are the levels 0 to 600, so 600 is the last one. At level n each slot gives 10 *
  // n health.
  setTable(
    DataFileName.StrenLvData,
    Array.from({ length: 601 }, (_, Lv) => ({ Lv, ...forEach([10 * Lv]) })),
  );
  // Each step costs 50 gold and 7 stones at any level. The required player level is a tenth of the
  // slot's level, so a slot at 201 needs 20.1, just more than the player's 20.
  setTable(
    DataFileName.StrenExpendLvData,
    Array.from({ length: 601 }, (_, Lv) => ({ Lv, needLv: Lv / 10, gold: 50, ...forEach([PubStrengthen, '7']) })),
  );
  // The second tier brings an attribute that the first one lacks and a share with a fraction of a
  // percent, so both cases show up in the compared growths.
  setTable(DataFileName.StrenTaoZhuangData, [
    { suitLv: 1, strengLv: 10, magics: ['hpVal'], magicsPars: [100], strengVal: [0.05] },
    { suitLv: 2, strengLv: 20, magics: ['hpVal', 'attackStrenVal'], magicsPars: [250, 4], strengVal: [0.0525] },
  ]);
  await loadScene('main');
  await server.open();
  GlobalData.playerData.level = 20;
  setLevels(0);
  carry(0, 900);
});

// In the first case slots 1 and 2 share the lowest level, and the earlier one wins. In the last
// case slot 4 alone is at 0, since the slots after the list take its last level, 4.
test.each([
  [[3, 1, 1, 2], 1],
  [[5], 0],
  [[4, 4, 4, 4, 0, 4], 4],
])('of slots at the levels %j the lowest is %i', (levels, lowest) => {
  setLevels(...levels);
  expect(lowestSlot()).toBe(lowest);
});

// 3 own and 4 other stones make exactly the 7 that a step costs, and 50 is exactly its gold; one
// less of either is refused.
test.each([
  ['both kinds of stones count together', 12, 3, 4, 50, true],
  ['a stone is missing', 12, 3, 3, 50, false],
  ['gold is missing', 12, 3, 4, 49, false],
  ['his level is too low', 201, 9, 9, 50, false],
  ['it is the last level', 600, 9, 9, 50, false],
  ['there is no such level', 601, 9, 9, 50, false],
])('whether a slot can be enhanced: %s', (_, level, own, others, gold, canRise) => {
  // Level 600 requires a player of level 60. With the usual 20, that case would be refused for the
  // player's level and prove nothing about the last level.
  if (level > 500) GlobalData.playerData.level = 60;
  carry(own, others, gold);
  expect(checkStrengthenRed(level, 3)).toBe(canRise);
});

test('the popup about the enhancement chain shows the reached tier and the next one', () => {
  const setTier = (tier: number) => GlobalData.playerData.zbStrengSuitsMap.set(bodyEquip1, tier);
  // Five slots are at 12 and the other eleven at 9, so five have reached the goal of 10.
  setLevels(12, 12, 12, 12, 12, 9);
  expect([findNumByData(), findSuitNum(10), checkStrengthSuitRed()]).toEqual([10, 5, false]);
  expect(chainGrowths()).toEqual([
    { name: 'Health', now: 'N/A', next: '100' },
    { name: 'Enhance Bonus', now: 'N/A', next: '5%' },
  ]);
  setLevels(20);
  setTier(1);
  expect([findNumByData(), checkStrengthSuitRed()]).toEqual([20, true]);
  // Attack counts from 0 because tier 1 is reached but doesn't give it; "N/A" stands only where no
  // tier is reached. The bonus rises by 5.25% - 5% = 0.25%.
  expect(chainGrowths()).toEqual([
    { name: 'Health', now: '100', next: '250', gain: '150' },
    { name: 'Attack', now: '0', next: '4', gain: '4' },
    { name: 'Enhance Bonus', now: '5%', next: '5.25%', gain: '0.25%' },
  ]);
  // After the last tier the goal stays at 20, and there is nothing to show as next.
  setTier(2);
  expect([findNumByData(), checkStrengthSuitRed()]).toEqual([20, false]);
  expect(chainGrowths().map(({ now, next }) => [now, next])).toEqual([
    ['250', undefined],
    ['4', undefined],
    ['5.25%', undefined],
  ]);
});

/** Opens the enhancement page in an empty dialog. */
function openPage(): BaseDialog {
  const host = new BaseDialog();
  stage.addChild(host.node);
  host.showSubView(DialogName.RoleQiangHuaView, host, 1);
  return host;
}

test('auto-enhance continues with the lowest slot until a step is refused', async () => {
  openPage();
  await tap('btnAutoQianghua');
  await see('Cancel');
  // Each answer lifts the lowest slot from 0 to 1, so the next request goes to the slot after it.
  // The clock has to run on for that request to be sent.
  for (let i = 0; i < 3; i++) {
    answerStep(steps()[i]!);
    runSeconds(0.2);
  }
  steps()[3]!.refuse();
  await see('Auto-Enhance');
  // Leaves time for a fifth request, which must not come after the refusal.
  runSeconds(1);
  expect(places()).toEqual([0, 1, 2, 3]);
});

test.each<[how: string, end: (page: BaseDialog) => unknown]>([
  ['the connection is lost', () => server.loseAndReconnect()],
  ['the answer never comes', () => server.open()],
  ['he taps "Enhance"', () => tap('btnQianghua')],
  ['he looks at the chain', () => tap('btnLianSuo')],
  ['he leaves the page', (page) => page.hideSubView(DialogName.RoleQiangHuaView)],
])('auto-enhance ends when %s', async (_, end) => {
  const page = openPage();
  await tap('btnAutoQianghua');
  answerStep(steps()[0]!);
  runSeconds(0.2);
  await end(page);
  // The second request was still open when auto-enhance ended. Its late answer must not start the
  // loop again, so the count stays at two, also after a tap on "Enhance".
  answerStep(steps()[1]!);
  runSeconds(1);
  expect(places()).toHaveLength(2);
  // One of the cases has hidden the page, so it is shown again before the button's text is
  // checked.
  page.showSubView(DialogName.RoleQiangHuaView, page, 1);
  await see('Auto-Enhance');
});

test('each tap enhances the chosen slot, or the slot that is the lowest now', async () => {
  SetManager.setConfig('autoGoQiangHua', 0);
  openPage();
  await tap('equip5');
  // No tap is answered here, so all slots stay at level 0 and the chosen slot 5 is requested three
  // times.
  for (let i = 0; i < 3; i++) await tap('btnQianghua');
  await tap('checkbox');
  expect(SetManager.getConfigVal('autoGoQiangHua')).toBe(1);
  // Slot 2 is now the lowest, with level 2 against 9 everywhere else.
  setLevels(9, 9, 2, 9);
  events.emit(MsgId.S2C_4, 0, undefined);
  await tap('btnQianghua');
  expect(places()).toEqual([5, 5, 5, 2]);
  answerStep(steps()[3]!);
  // The answer raises slot 2 from 2 to 3, so the page names 4 as its next level.
  await see('+4');
});
