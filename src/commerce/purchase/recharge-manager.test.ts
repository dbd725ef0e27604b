/*
 * Tests the path of a purchase through RechargeManager: choosing the means of payment, sending the
 * order, handing the answer to the platform, and booking what the server reports. Small tables
 * replace the game's data, a test server records requests and pushes messages, and spies stand in
 * for dialogs and payment. Each test starts with a fresh connection and manager, because the
 * manager remembers delivered orders and used bonuses.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { FAKE_ITEM, ITEM_ID } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { SingletonManager } from '../../core/start/singleton';
import { DataFileName } from '../../core/tables/data-file-name';
import { PackList, rechargeTable } from '../../core/tables/packs';
import { setTable } from '../../core/tables/testing';
import * as holdings from '../../items/model/owned-items';
import { NativeManager } from '../../login/platform/native-manager';
import { PlatformManager } from '../../login/platform/platform-manager';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { purchaseRewards } from './amounts';
import { onBought } from './on-bought';
import { RechargeManager } from './recharge-manager';

const FOR_PACKS = { phoneType: 2 };
/**
 * Nested like magicPars, whose first entry firstPurchaseBonus reads as item and count: here 60 of
 * item 10003.
 */
const bonus = [[[10003, 60]]];
// Each row takes another branch: 1 is plain diamonds, 2 brings a pack and accepts crystals, 3 has
// both money and gold, 4 is crystals, and 99900 is priced per piece.
setTable(DataFileName.RechargeData, [
  { id: '1', rmb: 5, gold: 300, goodsType: 1, magicPars: bonus },
  { id: '2', rmb: 5, canUseYuanJing: 1, goodId: 'pack', ...FOR_PACKS },
  { id: '3', rmb: 5, money: 30, gold: 300 },
  { id: '4', rmb: 1, goodId: 'crystals', goodsType: 17, magicPars: bonus },
  { id: '99900', rmb: 6 },
]);
// Pack 51 points to a goodId that no purchase has, so it exists but can't be bought.
setTable(DataFileName.GiftData, [
  { id: '50', goodId: 'pack', type: PackList.FIRST_CHARGE, itemId: [] },
  { id: '51', goodId: 'lost', itemId: [] },
  { id: '52', goodId: 'crystals', itemId: [['11003', '1']] },
]);

const purse: Record<string, number> = {};
const { host } = PlatformManager;
beforeEach(async () => {
  // Looks the count up at call time, so a test can fill the purse after this spy is set.
  vi.spyOn(holdings, 'getAllItemCountById').mockImplementation((id) => purse[id] ?? 0);
  vi.spyOn(MyLog, 'warn').mockReturnValue();
  await server.open();
  // Creating the manager registers its message handlers, so this must come before a test pushes
  // anything.
  RechargeManager.getInstance();
});
afterEach(() => {
  // A test assigns a new host directly, which restoreAllMocks doesn't undo.
  PlatformManager.host = host;
  SingletonManager.destroyAllInstances();
  vi.restoreAllMocks();
});

const { RechargePopDlg, YuanjingRechargePopDlg } = DialogName;
// The price is 5, so a count of 4 is too few and 5 is just enough. Crystals are checked before
// vouchers, and only for rows with canUseYuanJing. In the last case 5 crystals would cover
// purchase 1, but the row doesn't accept them, and 4 vouchers fall short.
test.each<[what: string, id: string, crystals: number, vouchers: number, asked: DialogName | undefined]>([
  ['without crystals and vouchers the player pays money', '2', 4, 4, undefined],
  ['crystals come first', '2', 5, 5, YuanjingRechargePopDlg],
  ['vouchers pay for everything', '1', 5, 5, RechargePopDlg],
  ['crystals don’t pay for everything', '1', 5, 4, undefined],
])('%s', (_what, id, crystals, vouchers, dialog) => {
  Object.assign(purse, { [FAKE_ITEM.YUANJING]: crystals, [ITEM_ID.RMB_ITEM_ID]: vouchers });
  const show = vi.spyOn(LayerManager, 'showDlgById').mockReturnValue();
  RechargeManager.sendRecharge(id, '50', { id: 'a' });
  const offer = { recharge_id: id, gift_id: '50', rechargeInfo: { id: 'a' }, rmb: 5 };
  expect(show.mock.calls).toEqual(dialog ? [[dialog, offer]] : []);
  expect(sentRequestsOf(MsgId.C2S_474).map(({ body }) => body)).toMatchObject(
    dialog ? [] : [{ intValue: Number(id), intValue2: 50, strValue: 'a', strValue2: '' }],
  );
});

// The answer is split at commas into order, page and more. Parts that are absent become empty
// strings, and a null gift reaches doPay as undefined.
test.each<[id: string, gift: number | null, text: string, paid: unknown[]]>([
  ['1', null, 'order', ['order', '', undefined, '']],
  ['1', 7, 'order,page,more', ['order', 'page', 7, 'more']],
])('mini games pay an order for %s with %s', (id, gift, text, [order, page, giftId, more]) => {
  const pay = vi.spyOn(PlatformManager, 'doPay').mockReturnValue();
  RechargeManager.sendRechargeMsg(id, gift);
  sentRequestsOf(MsgId.C2S_474)[0]!.answer({ str: text });
  expect(pay).toHaveBeenCalledWith(order, page, giftId, expect.objectContaining({ id }), more, expect.any(Function));
});

// The amount is money if above 0, else gold, else 1: purchase 3 gives 30 rather than 300, and the
// pack gives 1. For 99900 the gift argument is a count, so the price is 6 × 5 = 30.
test.each<[id: string, gift: number | null, price: number, amount: number]>([
  ['1', null, 5, 300],
  ['2', null, 5, 1],
  ['3', null, 5, 30],
  ['99900', 5, 30, 1],
])('the app store gets the price and amount of purchase %s', (id, gift, price, amount) => {
  PlatformManager.host = { ...host, isNative: true };
  const pay = vi.spyOn(NativeManager, 'pay').mockReturnValue();
  RechargeManager.sendRechargeMsg(id, gift);
  sentRequestsOf(MsgId.C2S_474)[0]!.answer({ str: 'order,page,' });
  expect(pay).toHaveBeenCalledWith('order,page,', 'order', expect.objectContaining({ id }), price, amount);
});

test('buying something that isn’t sold shows an error', () => {
  const say = vi.spyOn(MsgManager, 'showErrorText').mockReturnValue();
  // Pack 51 has no purchase, and 'nothing' is neither a pack nor a purchase. With the direct call
  // below, that makes three errors and no request.
  for (const id of ['51', 'nothing']) RechargeManager.sendRechargeById(id);
  RechargeManager.sendRecharge('nothing');
  expect([say.mock.calls.length, sentRequestsOf(MsgId.C2S_474)]).toEqual([3, []]);
});

test('after a connection that is lost during an order, the player reads that nothing was paid', () => {
  const say = vi.spyOn(MsgManager, 'showErrorText').mockReturnValue();
  RechargeManager.sendRechargeMsg('1');
  server.close();
  expect(say).not.toHaveBeenCalled();
  // Runs once per character, so the event is emitted three times. The text must still appear once,
  // and not before the first reconnect.
  for (const _ of 'two') EventCenter.instance.emit(EventType.SOCKET_RECONNECT_SUCCEED);
  expect(say.mock.calls).toEqual([[expect.stringContaining('nothing was paid')]]);
});

test('a purchase that is reported twice counts once, and claimed days stay claimed', () => {
  const { playerData } = GlobalData;
  playerData.shouChongStatus = [{ str: '50', ints: [-1, -1, -1] }];
  const seen: unknown[] = [];
  const manager = RechargeManager.getInstance();
  // Copies the states, because a later day message changes the same array in place and would alter
  // what was recorded here.
  EventCenter.instance.on(EventType.RECHARGE_SUCCESS, (_purchase, isFirst) =>
    seen.push([isFirst, [...playerData.shouChongStatus![0]!.ints]]),
  );
  const thank = vi.fn();
  onBought(manager, ['2'], thank);
  const tell = (strValue2: string) => server.push(MsgId.S2C_475, { intValue: 50, strValue: '2', strValue2 });
  tell('a');
  // Sets day 0 of gift 50 to state 2. The repeated report that follows must not reset it to 1.
  server.push(MsgId.S2C_478, { strValue: '50', intValue: 0, intValue2: 2 });
  tell('a');
  expect(seen).toEqual([
    [true, [1, 0, 0]],
    [true, [2, 0, 0]],
  ]);
  expect(thank).toHaveBeenCalledTimes(1);
  // The same purchase can be bought again, also after an order that was given up.
  for (const order of ['given up', 'b']) {
    // The answer to each request puts its order under way. Only 'b' is reported as delivered, so
    // 'given up' remains in the set, and the second report of 'b' brings no further thanks.
    RechargeManager.sendRechargeMsg('2');
    sentRequestsOf(MsgId.C2S_474).at(-1)!.answer({ str: order });
  }
  tell('b');
  tell('b');
  expect([thank.mock.calls.length, [...manager.underWay]]).toEqual([2, ['given up']]);
});

test('the bonus of an amount is shown until its first purchase', () => {
  const gains = () =>
    ['1', '4'].map((id) => purchaseRewards(rechargeTable.get(id)!).map(({ tempId, count }) => [tempId, count]));
  // Purchase 1 adds the bonus to its diamonds, 300 + 60 = 360. Purchase 4 lists the 60 diamonds
  // apart from the crystal in its pack.
  expect(gains()).toEqual([
    [['10003', 360]],
    [
      ['10003', 60],
      ['11003', 1],
    ],
  ]);
  // Besides ending the bonus of purchase 4, this gives the manager its list. Until then the list
  // is undefined, and a delivered purchase can't be added to it, so the last check depends on this
  // step.
  server.push(MsgId.S2C_479, { strs: ['4'] });
  expect(gains()).toEqual([[['10003', 360]], [['11003', 1]]]);
  // The next purchase may arrive before the server reports that the bonus is used up.
  server.push(MsgId.S2C_475, { strValue: '1', strValue2: 'a' });
  expect(gains()[0]).toEqual([['10003', 300]]);
});
