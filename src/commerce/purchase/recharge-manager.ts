import { FAKE_ITEM, ITEM_ID } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import { type GiftRow, giftTable, PackList, type RechargeRow, rechargeTable } from '../../core/tables/packs';
import {
  getShouChongRedPoint,
  isCheckAllBuy,
  isCheckAllGetShouChong,
  isGiftUnpaid,
} from '../../hud/offers/first-recharge';
import { getAllItemCountById } from '../../items/model/owned-items';
import { NativeManager } from '../../login/platform/native-manager';
import { PlatformManager } from '../../login/platform/platform-manager';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { showAnswerLost, showAnswerLostLater } from '../../net/refusals';
import { type RequestSender, sendRequest, unboundSender } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /**
     * A purchase has been delivered. `isAgain`: the server has reported the same order before, and nothing new was
     * delivered.
     */
    RECHARGE_SUCCESS: [purchase: Purchase, isFirstCharge: boolean, isAgain: boolean];
    /** A day of the first top-up gifts has changed. */
    RECHARGE_SHOUCHONG_CHANGE: [];
    SHOUCHONG_RED: [];
  }
}

type Id = string | number;

/** Delivered purchase: `intValue` is the pack or 0, `strValue` the purchase id, `strValue2` the order. */
export type Purchase = Body<'IntStr2Msg'>;

/** Choice that the player has made inside a pack. */
export interface PackChoice {
  id?: string;
  subid?: string;
}

/** Purchase that can be paid with items instead of money. The dialogs that offer this show it. */
export interface PaymentOffer {
  recharge_id: Id;
  gift_id?: Id | null;
  rechargeInfo?: PackChoice | null;
  rmb: number;
}

/** Items that can pay for a purchase instead of money, by their number in messages. */
export const PaymentItem = { VOUCHERS: 1, CRYSTALS: 2 } as const;
export type PaymentItem = (typeof PaymentItem)[keyof typeof PaymentItem];

/** Id of the purchase whose price is for one piece. Such an order carries the count in place of a pack. */
const COUNTED_PURCHASE_ID = '99900';
/** `phoneType` of purchases that bring a pack. */
const PACK_PURCHASE_TYPE = 2;
/** States of the three days of a first top-up gift that has just been bought: the first day can be claimed. */
const FIRST_DAY_STATES = [1, 0, 0];

/** Text for an order whose answer was lost: such an order is never paid. */
const UNPAID_TEXT = 'The connection was lost, and nothing was paid. Please try again.';

const events = EventCenter.instance;

/** Part of the request that is the same for payment with money and with items. */
const orderRequestBody = (rechargeId: Id, giftId?: Id | null, choice?: PackChoice | null) => ({
  intValue: Number(rechargeId),
  intValue2: Number(giftId ?? 0),
  strValue: choice?.id ?? '',
  strValue2: choice?.subid ?? '',
});

/** Manages all purchases for real money: orders, payment, and what the server delivers. */
export class RechargeManager extends Singleton {
  /** Ids of purchases whose first-time bonus the player has had; `undefined` until the server has sent them. */
  rechargeGiftStatus?: readonly string[];
  /** Orders that are being paid and haven't been delivered yet. An order that the player gives up stays here. */
  readonly underWay = new Set<string>();
  /** Orders that have been delivered. */
  private readonly deliveredOrders = new Set<string>();
  private readonly _giftMap = new Map<string, Readonly<GiftRow>>();

  override _init(): void {
    for (const gift of giftTable.all()) this._giftMap.set(`${gift.goodId}`, gift);
    this.on.handleMessage(MsgId.S2C_475, (purchase) => this.handlePurchase(purchase));
    this.on.handleMessage(MsgId.S2C_478, (day) => this.handleFirstChargeDay(day));
    this.on.handleMessage(MsgId.S2C_479, ({ strs }) => {
      this.rechargeGiftStatus = strs;
    });
  }

  // Purchases and their packs

  static getRechargeDataById(goodId: Id): Readonly<RechargeRow> | null {
    const isIt = (row: RechargeRow) => Number(row.phoneType) === PACK_PURCHASE_TYPE && `${row.goodId}` === `${goodId}`;
    return rechargeTable.all().find(isIt) ?? null;
  }

  static getFirstRechargeGift(): Readonly<GiftRow> | null {
    return giftTable.all().find(({ type }) => Number(type) === PackList.FIRST_CHARGE) ?? null;
  }

  static readonly getShouChongRedPoint = getShouChongRedPoint;
  static readonly isCheckAllGetShouChong = isCheckAllGetShouChong;
  static readonly isCheckAllBuy = isCheckAllBuy;

  getRechargeGiftStateById(rechargeId: Id): boolean {
    return this.rechargeGiftStatus?.includes(`${rechargeId}`) ?? false;
  }

  getGiftDataById(goodId: Id): Readonly<GiftRow> | null {
    return this._giftMap.get(`${goodId}`) ?? null;
  }

  // Buying. The tapped button stays busy until the payment page opens.

  /** Buys a pack, or a purchase without a pack, by its id. */
  static sendRechargeById(id: Id, choice: PackChoice | null = null, button: RequestSender = unboundSender): void {
    const gift = giftTable.get(id);
    const row = gift ? RechargeManager.getRechargeDataById(gift.goodId) : rechargeTable.get(id);
    if (row) RechargeManager.sendRecharge(row.id, gift ? id : null, choice, button);
    else refusePurchase(id);
  }

  /** Buys a purchase. If the player has enough crystals or vouchers, a dialog offers to pay with them. */
  static sendRecharge(
    rechargeId: Id,
    giftId: Id | null = null,
    choice: PackChoice | null = null,
    button = unboundSender,
  ): void {
    const row = rechargeTable.get(rechargeId);
    if (!row) {
      refusePurchase(rechargeId);
      return;
    }
    const { rmb, canUseYuanJing } = row;
    const offer: PaymentOffer = { recharge_id: rechargeId, gift_id: giftId, rechargeInfo: choice, rmb };
    const has = (means: string) => getAllItemCountById(means) >= rmb;
    if (Number(canUseYuanJing) === 1 && has(FAKE_ITEM.YUANJING))
      LayerManager.showDlgById(DialogName.YuanjingRechargePopDlg, offer);
    else if (has(ITEM_ID.RMB_ITEM_ID)) LayerManager.showDlgById(DialogName.RechargePopDlg, offer);
    else RechargeManager.sendRechargeMsg(rechargeId, giftId, choice, button);
  }

  /** Orders a purchase and opens the payment with money. */
  static sendRechargeMsg(
    rechargeId: Id,
    giftId?: Id | null,
    choice: PackChoice | null = null,
    button = unboundSender,
  ): void {
    const wish = { ...orderRequestBody(rechargeId, giftId, choice), strValue3: PlatformManager.host.version ?? '' };
    const pay = (answer?: { str: string }) => {
      if (answer?.str) RechargeManager.getInstance().pay(answer.str, rechargeId, giftId);
    };
    sendRequest(button, MsgId.C2S_474, wish, pay, undefined, () =>
      (NetClient.isOpen ? showAnswerLost : showAnswerLostLater)(UNPAID_TEXT),
    );
  }

  /** Pays for a purchase with items from the bag. */
  static buyWith(
    means: PaymentItem,
    { recharge_id, gift_id, rechargeInfo }: PaymentOffer,
    button: RequestSender,
  ): void {
    sendRequest(button, MsgId.C2S_476, { ...orderRequestBody(recharge_id, gift_id, rechargeInfo), intValue3: means });
  }

  private pay(text: string, rechargeId: Id, giftId?: Id | null): void {
    const row = rechargeTable.get(rechargeId);
    if (!row) return;
    const [id = '', extra1 = '', extra2 = ''] = text.split(',');
    this.underWay.add(id);
    if (PlatformManager.host.isNative) {
      const price = row.rmb * (`${rechargeId}` === COUNTED_PURCHASE_ID ? Number(giftId) : 1);
      NativeManager.pay(text, id, row, price, (row.money > 0 ? row.money : row.gold) || 1);
    } else {
      PlatformManager.doPay(id, extra1, giftId ?? undefined, row, extra2, LayerManager.showDlgById);
    }
  }

  // Messages from the server

  private handlePurchase(purchase: Purchase): void {
    const { intValue: giftId, strValue: rechargeId, strValue2: order } = purchase;
    const isAgain = !!order && this.deliveredOrders.has(order);
    this.deliveredOrders.add(order);
    this.underWay.delete(order);
    const isFirstCharge = giftId !== 0 && Number(giftTable.get(giftId)?.type) === PackList.FIRST_CHARGE;
    // The days may have been claimed already if the server reports the purchase again.
    const gifts = isFirstCharge ? (GlobalData.playerData.shouChongStatus ?? []) : [];
    for (const gift of gifts) if (gift.str === `${giftId}` && isGiftUnpaid(gift)) gift.ints = [...FIRST_DAY_STATES];
    events.emit(EventType.RECHARGE_SUCCESS, purchase, isFirstCharge, isAgain);
    // Counts at once: if two purchases arrive together, only the first one brings the bonus.
    this.rechargeGiftStatus = this.rechargeGiftStatus?.concat(rechargeId);
    if (isFirstCharge) events.emit(EventType.SHOUCHONG_RED);
  }

  private handleFirstChargeDay({ strValue, intValue: day, intValue2: state }: Body<'Int2StrMsg'>): void {
    for (const gift of GlobalData.playerData.shouChongStatus ?? []) if (gift.str === strValue) gift.ints[day] = state;
    events.emit(EventType.RECHARGE_SHOUCHONG_CHANGE);
    events.emit(EventType.SHOUCHONG_RED);
  }
}

function refusePurchase(id: Id): void {
  MyLog.warn('no such purchase:', id);
  MsgManager.showErrorText('Feature not available');
}
