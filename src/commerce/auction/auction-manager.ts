import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { isPteBagFull } from '../../items/model/holdings';
import { getItemRichName } from '../../items/model/item-rows';
import { type Asker, anybody, ask } from '../../net/ask';
import type { Body } from '../../net/bodies';
import { look } from '../../net/look';
import { type AnswerBody, MsgId, type RequestBody } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { ANY, anything, type Category, type Choice, EquipSubTypeName, wordsOf } from './filter';

/** All offers of one item at one item level. */
export type Ware = Body<'PMUnion'>;
/** One piece that somebody sells. Its times are instants of the server's clock, in milliseconds, or 0. */
export type Offer = Body<'PMOffer'>;
export type Trade = Body<'PMRecord'>;

/** Of which item the single offers are wanted. */
export interface Wish {
  name?: string;
  itemId?: string;
  type?: number;
  lv?: number;
}

type Search = { -readonly [Field in keyof Body<'PMSearch'>]: Body<'PMSearch'>[Field] };

const EVERYTHING = {
  quality: ANY,
  orderBy2: 0,
  name: '',
  mainType: [],
  subType: ANY,
  lvs: '',
  itemId: '',
  sellType: ANY,
} satisfies Omit<Search, 'currencyType'>;

const toInstant = (seconds: number): number => (seconds > 0 ? seconds * 1000 + SvrTimeUtils.svrCurTime : seconds);

const withInstants = (offers: readonly Offer[]): Offer[] =>
  offers.map((offer) => ({ ...offer, GSdate: toInstant(offer.GSdate), date: toInstant(offer.date) }));

/** What the player looks for in the auction, and what the server has answered last. */
export class AuctionManager extends Singleton {
  readonly lowestQuality = 2;
  readonly buyInfoPageNum = 6;
  readonly singleBuyInfoPageNum = 6;

  filterSearch: Search = { currencyType: 0, ...EVERYTHING };
  leftLv = ANY;
  rightLv = ANY;
  topTabText = '';
  mainTypeTxt = '';
  subTypeTxt = '';
  /** What the filter dialog opens on. */
  filterItemData?: Category;
  /** The filter was cleared beside the dialog, which then begins anew. */
  isCleaned = false;

  buyInfoList: readonly Ware[] = [];
  /** Of the result, the one in view. */
  buyInfoPage = 0;
  singleBuyInfoList: readonly Offer[] = [];
  sellInfoList: readonly Offer[] = [];
  recordInfoList: readonly Trade[] = [];

  /** Whose offers are wanted: the line that was tapped last. */
  wish?: Wish;

  resetBuyInfoData(): void {
    this.filterSearch = { currencyType: this.filterSearch.currencyType, ...EVERYTHING };
    this.leftLv = this.rightLv = ANY;
    this.topTabText = this.mainTypeTxt = this.subTypeTxt = '';
    this.filterItemData = undefined;
  }

  get choice(): Choice {
    if (this.isCleaned) return anything;
    const { subType, quality } = this.filterSearch;
    return { ...this.filterItemData, subType, quality, low: this.leftLv, high: this.rightLv };
  }

  set choice({ kind, part, subType, low, high, quality }: Choice) {
    this.isCleaned = false;
    this.filterItemData = { kind, part, subType };
    this.leftLv = low;
    this.rightLv = high;
    const mainType = part ? [part.id] : (kind?.mainTypes ?? []);
    Object.assign(this.filterSearch, { mainType, subType, quality });
    this.topTabText = kind?.mainTypes.length ? wordsOf(kind.name) : '';
    this.mainTypeTxt = part ? wordsOf(part.name) : '';
    this.subTypeTxt = subType === ANY ? '' : EquipSubTypeName(subType);
    EventCenter.instance.emit(EventType.AUCTION_FILTER_INFO_UP);
  }

  buyInfoReq(): void {
    const { leftLv, rightLv, filterSearch } = this;
    filterSearch.lvs = leftLv === ANY || rightLv === ANY ? '' : `${leftLv},${rightLv}`;
    look(this, MsgId.C2S_163, filterSearch, ({ pmUnionList }) => {
      this.buyInfoList = pmUnionList;
      EventCenter.instance.emit(EventType.AUCTION_BUY_INFO_LIST);
    });
  }

  /** The answer opens the dialog, unless the player wants something else by then. */
  singleBuyInfoReq(wish: Wish): void {
    this.wish = wish;
    this.askForOffers(wish, () => LayerManager.showDlgById(DialogName.AuctionBuyDlgUI, this.singleBuyInfoList));
  }

  /** The dialog is open, and wants to know what is still there. */
  refreshSingleBuyInfo(): void {
    if (this.wish) this.askForOffers(this.wish);
  }

  private askForOffers(wish: Wish, hear?: () => void): void {
    const { name = '', itemId = '', type: currencyType = 0, lv = '' } = wish;
    const search = { ...EVERYTHING, currencyType, name, lvs: `${lv}`, itemId };
    look(this, MsgId.C2S_171, search, ({ pmList }) => {
      if (wish !== this.wish) return;
      this.singleBuyInfoList = withInstants(pmList);
      hear?.();
    });
  }

  isOwn({ id }: Offer): boolean {
    return this.sellInfoList.some((own) => own.id === id);
  }

  hearOwn({ pmList }: AnswerBody<166>): void {
    this.sellInfoList = withInstants(pmList);
    EventCenter.instance.emit(EventType.AUCTION_SELL_INFO_LIST);
  }

  hearRecords(body: AnswerBody<169>): void {
    this.recordInfoList = body.recordsList;
    EventCenter.instance.emit(EventType.AUCTION_RECORD_INFO_LIST, body);
  }

  static sellInfoReq(): void {
    look(AuctionManager.getInstance(), MsgId.C2S_166, { it: 1 });
  }

  static recordInfoReq(): void {
    NetClient.sendMsg(MsgId.C2S_169);
  }

  static sellReq(body: RequestBody<164>, asker: Asker = anybody, done?: () => void): void {
    ask(asker, MsgId.C2S_164, body, done);
  }

  static sellShowReq(viewer: object, key: string, show: (prices: AnswerBody<170>) => void): void {
    look(viewer, MsgId.C2S_170, { str: key }, show);
  }

  static sellItemDown(id: string, asker: Asker = anybody): void {
    // Somebody may have bought it: then it isn't there any more.
    ask(asker, MsgId.C2S_161, { str: id }, undefined, AuctionManager.sellInfoReq);
  }

  /** At the price that the player has seen. */
  static buyReq({ id, price, type, item }: Offer, asker: Asker = anybody): void {
    // When it is refused, what is shown is out of date.
    const lookAgain = () => {
      AuctionManager.getInstance().refreshSingleBuyInfo();
      AuctionManager.getInstance().buyInfoReq();
    };
    // Where it goes otherwise is told by the server, and mustn't be pushed out by this.
    const hasRoom = !isPteBagFull();
    const thank = () => {
      if (hasRoom) MsgManager.showText(`${getItemRichName(item?.tempId ?? '')} is in your bag now`);
      EventCenter.instance.emit(EventType.PAIMAI_BUY);
    };
    ask(asker, MsgId.C2S_162, { id, price, type }, thank, lookAgain);
  }
}
