/*
 * The tests tap through the dialogs for chests, gear orders, storage and bank, and check the texts
 * on the stage and the requests that leave. Before each test the tables are filled, the main scene
 * is loaded, the test server is opened and the player gets chests and a score. From then on a test
 * plays both sides: it taps as the player, then settles the latest request with `answer` or
 * `refuse`, or pushes a message. Timed steps pass only through `runSeconds`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import { ItemIndex } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { loadScene } from '../../engine/scenes';
import { runSeconds } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { shownTexts } from '../../engine/testing/shown-texts';
import { MsgId } from '../../net/message-proto';
import { sentRequests, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { PopManager } from '../../ui/popups/pop-manager';
import { QuestionRow } from '../../ui/turns/question-row';
import { ItemManager } from '../model/item-manager';
import type { ItemInfo } from '../model/piece';
import { chosenPieces } from '../tips/chosen-pieces';
import '../widgets/register';
import { ORDER_TYPE_GEAR, type OrderRow } from './order-tables';
import './register';

const { pteEquipBag, storage } = ItemIndex;
const { tap, see, gone } = player;
/**
 * Passes no chest id, so the vault picks the selection itself. Tests that need a certain chest
 * call `showDlg` with its id.
 */
const open = (name: DialogName) => LayerManager.instance!.showDlg(name);

const RING = {
  tempId: 'E1',
  name: 'Ring',
  quality: 1,
  mainType: 16,
  itemLv: 10,
  zhanli: 5,
  pType: ItemIndex.bodyEquip1,
  place: [12, 13],
  vocation: [],
  mutexId: [],
};

beforeEach(async () => {
  // Ids run from 1 to 8, four for each grade: grade 0 has 1 to 4 and grade 1 has 5 to 8. So id 6
  // is 1 * 4 + 2, the second Bronze Lockbox.
  const chests = [0, 1].flatMap((grade) =>
    [1, 2, 3, 4].map((index) => {
      // The name depends on the grade alone. The 'Rare' that a test sees before 'Wooden Chest' for
      // id 2 isn't in this table.
      const kind = ['Wooden Chest', 'Bronze Lockbox'][grade]!;
      return { id: `${grade * 4 + index}`, grade, index, name: kind, resId: '', common: `no. ${index}` };
    }),
  );
  setTable(DataFileName.baoXiangData, chests);
  setTable(DataFileName.baoXiangLvData, [
    { index: 1, grade: 0, score: 100, resId: 'baoku_small_1', lootId: 'first' },
    { index: 2, grade: 0, score: 200, resId: 'baoku_small_1', lootId: 'second' },
  ]);
  setTable(DataFileName.Equip, [RING]);
  await loadScene('main');
  await server.open();
  GlobalData.playerData.boxs = [{ key: '1', value: 25 }];
  GlobalData.playerData.boxjf = [{ uuid: '0', index: 1, num: 120, status: 1 }];
});

/**
 * Settles the newest request only, so call it before another one is sent. It throws if nothing has
 * been sent yet.
 */
const answer = (body?: object) => sentRequests.at(-1)!.answer(body);
const refuse = () => sentRequests.at(-1)!.refuse();

test('the answer updates the number of chests, even if the dialog is closed', async () => {
  open(DialogName.BaoKuDlg);
  await tap('Open 10 chests');
  expect(sentRequests.at(-1)).toMatchObject({ id: MsgId.C2S_102, body: { str: '1' } });
  // The count is what remains, not what was opened: 25 - 10 = 15.
  answer({ id: '1', count: 15, boxRewards: [] });
  await tap('againBtn');
  await gone('You have received');
  // The next chests are opened a moment later.
  runSeconds(1);
  // One request for the first ten chests and one for the repeat.
  expect(sentRequests).toHaveLength(2);
  // With fewer than ten left, the button offers the remaining 3.
  answer({ id: '1', count: 3, boxRewards: [] });
  await see('againBtn');
  await tap('Tap to close');
  await see('Open 3 chests');
  await tap('Open 3 chests');
  // The dialog is closed while the request is still open. The 0 in the answer must reach the
  // player's data without it, or the reopened vault would still offer 3 chests.
  LayerManager.instance!.closeDlg(DialogName.BaoKuDlg);
  answer({ id: '1', count: 0, boxRewards: [] });
  open(DialogName.BaoKuDlg);
  await see('Empty');
});

test("a chest that is found during an opening doesn't count as one that stayed closed because of a full bag", async () => {
  GlobalData.playerData.boxs = [{ key: '2', value: 25 }];
  LayerManager.instance!.showDlg(DialogName.BaoKuDlg, '2');
  await tap('Open 10 chests');
  // The find raises 25 to 26 before the answer, which then leaves 26 - 10 = 16. Measured against
  // the old 25, only 9 chests would seem opened and the text about a full bag would appear.
  server.push(MsgId.S2C_102, { id: '2', count: 26 });
  answer({ id: '2', count: 16, boxRewards: [] });
  await see('Rare Wooden Chest × 10');
  await gone('txtFull');
});

test('the vault selects the chest with which it was opened', async () => {
  // Id 6 belongs to the second grade and is the only chest owned, so the button can offer 1 chest
  // only if that grade and quality are selected.
  GlobalData.playerData.boxs = [{ key: '6', value: 1 }];
  LayerManager.instance!.showDlg(DialogName.BaoKuDlg, '6');
  await see('Open 1 chest');
});

test('an offer to open the vault that expired unseen is repeated with the next chest, and only once', async () => {
  GlobalData.playerData.boxs = [];
  const find = (count: number) => server.push(MsgId.S2C_102, { id: '1', count });
  find(1);
  // No question row is on the stage yet, so the offer runs out without having been shown.
  runSeconds(130);
  stage.find('main/CenterLayer')!.addChild(new QuestionRow().node);
  runSeconds(1);
  expect(shownTexts()).not.toContain('Wooden Chest');
  find(2);
  // The tap needs the repeated offer on the screen, so it also proves that the second chest
  // brought it back. After the refusal, the third chest must raise no question.
  await tap('btnDecline');
  find(3);
  runSeconds(2);
  expect(QuestionRow.instance!.question).toBeUndefined();
});

test("the offer for a single chest doesn't replace a waiting offer for ten", () => {
  server.push(MsgId.S2C_102, { id: '2', count: 10 });
  // Id 5 is a Bronze Lockbox and id 2 a Wooden Chest, so the name in the question tells which
  // offer was kept.
  server.push(MsgId.S2C_102, { id: '5', count: 1 });
  stage.find('main/CenterLayer')!.addChild(new QuestionRow().node);
  runSeconds(1);
  expect(QuestionRow.instance!.question?.name).toBe('Wooden Chest');
});

test('the vault selects the first quality of which the player has a chest', async () => {
  GlobalData.playerData.boxs = [{ key: '2', value: 1 }];
  open(DialogName.BaoKuDlg);
  await see('Open 1 chest');
});

test('a reward is shown only after the answer, and is the one that was claimed', async () => {
  // The panel is replaced by a stub, so that it doesn't open over the vault and its arguments can
  // be compared.
  const shown = vi.spyOn(PopManager, 'showRewardPanel').mockReturnValue();
  open(DialogName.BaoKuDlg);
  await see('120/100');
  await tap('Claim');
  refuse();
  expect(shown).not.toHaveBeenCalled();
  // The second tap also shows that a refusal leaves the reward claimable.
  await tap('Claim');
  // The answer already names step 2, with a goal of 200. The reward must come from step 1, which
  // was claimed: 'first', not 'second'.
  answer({ uuid: '0', index: 2, num: 120, status: 0 });
  expect(shown.mock.calls).toEqual([[[{ tempId: 'first', count: 1 }]]]);
  await see('120/200');
  // The server hasn't sent a score for this kind: the bar and the button don't keep the old one.
  await tap('Bronze Lockbox');
  await gone('120/200');
  await see('Score Insufficient');
});

/**
 * The uuid doubles as the slot number in the bag, so it must be a numeric string. The ring is
 * bound, which the bank test relies on.
 */
const ring = (uuid: string, isLock = 0): ItemInfo =>
  ({ tempId: 'E1', uuid, count: 1, isLock, isBind: 1, currIndexX: pteEquipBag, currIndexY: Number(uuid) }) as ItemInfo;
/**
 * Replaces the whole content of the bag, so a piece that is left out counts as lost. The event
 * carries empty lists of changes, so what a dialog shows next has to come from the bag itself.
 */
const carry = (...items: ItemInfo[]) => {
  ItemManager.initItemInfo({ weidu: pteEquipBag, items });
  EventCenter.instance.emit(EventType.ITEM_CHANGE, new Map(), -1, new Map(), false, {
    bagDelItems: [],
    bagChangeItems: [],
  });
};

const order: OrderRow = {
  id: 'rings',
  name: 'Rings',
  explain: '',
  classify: 1,
  quality: 1,
  award: [],
  bindGoldConsume: 5,
  icon: 'E1',
  type: ORDER_TYPE_GEAR,
  param: [['1', '10'], ['1', '4'], ['16'], ['1']],
};
/**
 * The table must be set before the dialog opens. Opening it sends a request, which is answered
 * here with one free search, no ad refreshes and one order, 'o1', from the row 'rings'.
 */
const openOrders = () => {
  setTable(DataFileName.HuozhanData, [order]);
  open(DialogName.HuozhanDlg);
  answer({
    leftRefreshCount: [{ it1: 1, it2: 0 }],
    goodOrders: [],
    orderInfos: [{ type: 1, infos: [{ intValue: 3, strValue: 'rings', strValue2: 'o1' }] }],
  });
};

test("'Quick Select' takes the least valuable piece", async () => {
  setTable(DataFileName.Equip, [RING, { ...RING, tempId: 'E2', name: 'Epic Ring', quality: 4 }]);
  // The epic ring lies in the first slot, so simply taking the first fitting piece would fail the
  // test.
  carry({ ...ring('0'), tempId: 'E2' }, ring('1'));
  openOrders();
  await tap('bodyIcon');
  await tap('Quick Select');
  await tap('btn1');
  await tap('Complete Order');
  await see('Hand in Ring?');
});

test('a chosen piece that the player has lost no longer counts for the order', async () => {
  carry(ring('0'), ring('1'));
  openOrders();
  await tap('bodyIcon');
  await tap('Quick Select');
  await see('Chosen for this order: 1/1');
  // Both rings are equal, so the test looks up which one was taken instead of assuming an order.
  const lost = chosenPieces.has('0') ? '0' : '1';
  carry(ring(lost === '0' ? '1' : '0'));
  await see('Chosen for this order: 0/1');
});

test('only the chosen piece is handed in', async () => {
  // The third ring is locked and doesn't count, hence 2/1 and not 3/1 below.
  carry(ring('0'), ring('1'), ring('2', 1));
  openOrders();
  await see('2/1');
  await tap('btnR0');
  await see('No ad refreshes left!');
  // Emits the selection event for each uuid in place of taps on the pieces, then confirms with
  // `btn1`.
  const choose = async (...uuids: string[]) => {
    await tap('bodyIcon');
    await see('Choose Gear');
    for (const uuid of uuids) EventCenter.instance.emit(EventType.HUOZHAN_SELECTED, uuid);
    await tap('btn1');
  };
  await choose('0', '1');
  await see('Required: 1');
  // Selecting a chosen piece again drops it, so only ring 1 remains, as the request below shows.
  EventCenter.instance.emit(EventType.HUOZHAN_SELECTED, '0');
  await tap('btn1');
  // A redraw keeps the choice.
  carry(ring('0'), ring('1'), ring('2', 1));
  await tap('Complete Order');
  // The ring is better than what the player wears, which is nothing.
  await see('Hand in Ring?');
  await tap('Confirm');
  expect(sentRequests.at(-1)).toMatchObject({ id: MsgId.C2S_503, body: { id: 'o1', strs: ['1'] } });
  refuse();
  // The piece was locked meanwhile, so that all fitting pieces count again.
  carry(ring('0'), ring('1', 1));
  await see('1/1');
  await tap('Complete Order');
  await tap('Confirm');
  // Ring 0 was never chosen again. It is sent because it is the only unlocked ring left.
  expect(sentRequests.at(-1)!.body).toEqual({ id: 'o1', strs: ['0'] });
  // The connection was lost before the answer came, but the server has handled the request.
  EventCenter.instance.emit(MsgId.S2C_4, 0, undefined);
  // Answers the request that follows the reconnection. The order's place is now empty, so its
  // button must go.
  answer({
    leftRefreshCount: [{ it1: 1, it2: 0 }],
    goodOrders: [],
    orderInfos: [{ type: 1, infos: [{ intValue: 0, strValue: '', strValue2: '' }] }],
  });
  await see('Free Remaining: 1');
  await gone('Complete Order');
});

test('the last free search counts once: a quick tap on the next one asks whether to pay', async () => {
  setTable(DataFileName.ConstantData, [{ key: 'XSCostBGold', value: '10' }]);
  GlobalData.playerData.netData.setValue(NET_ATT.net_bind_gold, 10);
  openOrders();
  await tap('order1/btnSearch');
  // The first search has no answer yet, but the single free one must already count as used. The
  // second tap therefore opens a question and sends nothing.
  await tap('order2/btnSearch');
  await see('Find another order');
  expect(sentRequests.filter(({ id }) => id === MsgId.C2S_501)).toHaveLength(1);
});

test('several pieces can be moved at once, and refused ones return', async () => {
  setTable(DataFileName.ConstantData, [
    { key: 'storageInit', value: '40' },
    { key: 'storageMax', value: '40' },
    { key: 'pteBagInit', value: '60' },
    { key: 'bagMax', value: '60' },
    { key: 'bankLattice', value: '60' },
  ]);
  ItemManager.initItemInfo({ weidu: storage, items: [] });
  carry(ring('0'), ring('1'));
  open(DialogName.CangkuDlg);
  await see('2/60');
  await tap('Bag/item_E1');
  // The second move starts before the first is answered. Slot 0 is already taken by the piece on
  // its way, so this one aims at slot 1.
  await tap('Bag/item_E1');
  expect(sentRequests.map(({ body }) => body)).toMatchObject([
    { Id: '0', tarIndexX: storage, tarIndexY: 0 },
    { Id: '1', tarIndexX: storage, tarIndexY: 1 },
  ]);
  // Refuses the latest move, that of ring 1. The move of ring 0 stays open until after the dialog
  // is closed.
  refuse();
  await see('Bag/item_E1');
  LayerManager.instance!.closeDlg(DialogName.CangkuDlg);
  // A refusal that comes after the dialog is closed moves nothing.
  runSeconds(1);
  sentRequests[0]!.refuse();
  // The bank never takes bound pieces: the piece doesn't even start, and the server says why.
  carry(ring('3'));
  open(DialogName.BankDlg);
  await tap('Bag/item_E1');
  expect(sentRequests.at(-1)).toMatchObject({ id: MsgId.C2S_551, body: { id: '3', type: 0 } });
  await see('Bag/item_E1');
});
