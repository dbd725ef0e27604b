import { FAKE_ITEM, ITEM_ID } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import { type GiftRow, giftTable, PackList, type RechargeRow, rechargeTable } from '../../core/tables/packs';
import { getShouChongRedPoint, isCheckAllBuy, isCheckAllGetShouChong, isUnpaid } from '../../hud/offers/first-recharge';
import { getAllItemCountById } from '../../items/model/holdings';
import { NativeManager } from '../../login/platform/native-manager';
import { PlatformManager } from '../../login/platform/platform-manager';
import { type Asker, anybody, ask } from '../../net/ask';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { tellLoss, tellLossLater } from '../../net/refusals';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The server has said that something was bought; `isAgain`: it has said so before, and nothing new has come. */
    RECHARGE_SUCCESS: [purchase: Purchase, isFirstCharge: boolean, isAgain: boolean];
    RECHARGE_SHOUCHONG_CHANGE: [];
    SHOUCHONG_RED: [];
  }
}

type Id = string | number;

/** Of which pack or 0, by which row, and in which order. */
export type Purchase = Body<'IntStr2Msg'>;

/** Of something that can be chosen in what is bought. */
export interface Choice {
  id?: string;
  subid?: string;
}

/** What may pay in place of money: the confirmations show it. */
export interface Offer {
  recharge_id: Id;
  gift_id?: Id | null;
  rechargeInfo?: Choice | null;
  rmb: number;
}

/** Means in the bag, as the server calls them. */
export const Means = { VOUCHERS: 1, CRYSTALS: 2 } as const;
export type Means = (typeof Means)[keyof typeof Means];

/** Its price is for one; its order carries a count in place of a pack. */
const BY_COUNT = '99900';
/** Packs are bought by such rows. */
const FOR_PACKS = 2;
/** A gift has just been bought: its first day can be claimed. */
const FIRST_DAY = [1, 0, 0];

/** An order whose answer is lost is never paid. */
const UNPAID = 'The connection was lost, and nothing was paid. Please try again.';

const events = EventCenter.instance;

/** What the orders of packs and of all else have in common. */
const wishFor = (rechargeId: Id, giftId?: Id | null, choice?: Choice | null) => ({
  intValue: Number(rechargeId),
  intValue2: Number(giftId ?? 0),
  strValue: choice?.id ?? '',
  strValue2: choice?.subid ?? '',
});

/** The way of everything that is bought for real money: how it is paid, and what the server says of it. */
export class RechargeManager extends Singleton {
  /** The purchases that have brought their bonus. */
  rechargeGiftStatus?: readonly string[];
  /** The orders that are paid with money and haven't come yet. One that was given up stays. */
  readonly underWay = new Set<string>();
  /** The orders that have come. */
  private readonly heard = new Set<string>();
  private readonly _giftMap = new Map<string, Readonly<GiftRow>>();

  override _init(): void {
    for (const gift of giftTable.all()) this._giftMap.set(`${gift.goodId}`, gift);
    this.on.hear(MsgId.S2C_475, (purchase) => this.hearPurchase(purchase));
    this.on.hear(MsgId.S2C_478, (day) => this.hearDay(day));
    this.on.hear(MsgId.S2C_479, ({ strs }) => {
      this.rechargeGiftStatus = strs;
    });
  }

  // What can be bought

  static getRechargeDataById(goodId: Id): Readonly<RechargeRow> | null {
    const isIt = (row: RechargeRow) => Number(row.phoneType) === FOR_PACKS && `${row.goodId}` === `${goodId}`;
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

  // Buying. The button that was tapped rests until the next page is there.

  /** A pack, or what has no pack. */
  static sendRechargeById(id: Id, choice: Choice | null = null, button: Asker = anybody): void {
    const gift = giftTable.get(id);
    const row = gift ? RechargeManager.getRechargeDataById(gift.goodId) : rechargeTable.get(id);
    if (row) RechargeManager.sendRecharge(row.id, gift ? id : null, choice, button);
    else refuse(id);
  }

  /** Whoever has crystals or vouchers for it is asked whether he wants to pay with them. */
  static sendRecharge(rechargeId: Id, giftId: Id | null = null, choice: Choice | null = null, button = anybody): void {
    const row = rechargeTable.get(rechargeId);
    if (!row) {
      refuse(rechargeId);
      return;
    }
    const { rmb, canUseYuanJing } = row;
    const offer: Offer = { recharge_id: rechargeId, gift_id: giftId, rechargeInfo: choice, rmb };
    const has = (means: string) => getAllItemCountById(means) >= rmb;
    if (Number(canUseYuanJing) === 1 && has(FAKE_ITEM.YUANJING))
      LayerManager.showDlgById(DialogName.YuanjingRechargePopDlg, offer);
    else if (has(ITEM_ID.RMB_ITEM_ID)) LayerManager.showDlgById(DialogName.RechargePopDlg, offer);
    else RechargeManager.sendRechargeMsg(rechargeId, giftId, choice, button);
  }

  /** Orders it for money. */
  static sendRechargeMsg(rechargeId: Id, giftId?: Id | null, choice: Choice | null = null, button = anybody): void {
    const wish = { ...wishFor(rechargeId, giftId, choice), strValue3: PlatformManager.host.version ?? '' };
    const pay = (answer?: { str: string }) => {
      if (answer?.str) RechargeManager.getInstance().pay(answer.str, rechargeId, giftId);
    };
    ask(button, MsgId.C2S_474, wish, pay, undefined, () => (NetClient.isOpen ? tellLoss : tellLossLater)(UNPAID));
  }

  /** Pays with what is in the bag. */
  static buyWith(means: Means, { recharge_id, gift_id, rechargeInfo }: Offer, button: Asker): void {
    ask(button, MsgId.C2S_476, { ...wishFor(recharge_id, gift_id, rechargeInfo), intValue3: means });
  }

  private pay(text: string, rechargeId: Id, giftId?: Id | null): void {
    const row = rechargeTable.get(rechargeId);
    if (!row) return;
    const [id = '', extra1 = '', extra2 = ''] = text.split(',');
    this.underWay.add(id);
    if (PlatformManager.host.isNative) {
      const price = row.rmb * (`${rechargeId}` === BY_COUNT ? Number(giftId) : 1);
      NativeManager.pay(text, id, row, price, (row.money > 0 ? row.money : row.gold) || 1);
    } else {
      PlatformManager.doPay(id, extra1, giftId ?? undefined, row, extra2, LayerManager.showDlgById);
    }
  }

  // What the server says

  private hearPurchase(purchase: Purchase): void {
    const { intValue: giftId, strValue: rechargeId, strValue2: order } = purchase;
    const isAgain = !!order && this.heard.has(order);
    this.heard.add(order);
    this.underWay.delete(order);
    const isFirstCharge = giftId !== 0 && Number(giftTable.get(giftId)?.type) === PackList.FIRST_CHARGE;
    // When it is told again, days may be claimed already.
    const gifts = isFirstCharge ? (GlobalData.playerData.shouChongStatus ?? []) : [];
    for (const gift of gifts) if (gift.str === `${giftId}` && isUnpaid(gift)) gift.ints = [...FIRST_DAY];
    events.emit(EventType.RECHARGE_SUCCESS, purchase, isFirstCharge, isAgain);
    // Of two that come at once only the first one brings it.
    this.rechargeGiftStatus = this.rechargeGiftStatus?.concat(rechargeId);
    if (isFirstCharge) events.emit(EventType.SHOUCHONG_RED);
  }

  private hearDay({ strValue, intValue: day, intValue2: state }: Body<'Int2StrMsg'>): void {
    for (const gift of GlobalData.playerData.shouChongStatus ?? []) if (gift.str === strValue) gift.ints[day] = state;
    events.emit(EventType.RECHARGE_SHOUCHONG_CHANGE);
    events.emit(EventType.SHOUCHONG_RED);
  }
}

function refuse(id: Id): void {
  MyLog.warn('nobody sells', id);
  MsgManager.showErrorText('Feature not available');
}
