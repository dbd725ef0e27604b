import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { getItemRichName } from '../../items/model/item-rows';
import { isPteBagFull } from '../../items/model/owned-items';
import type { Body } from '../../net/bodies';
import { type AnswerBody, MsgId, type RequestBody } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { queryServer } from '../../net/query-server';
import { type RequestSender, sendRequest, unboundSender } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { ANY, type Category, EquipSubTypeName, type FilterSettings, NO_FILTER, textByKey } from './filter';

/** All offers of one item at one item level. */
export type OfferGroup = Body<'PMUnion'>;
/**
 * One item that a player sells. `GSdate` (start of the sale) and `date` (its end) are server times in milliseconds, or
 * 0.
 */
export type Offer = Body<'PMOffer'>;
export type Trade = Body<'PMRecord'>;

/** Item whose single offers are requested. */
export interface WantedItem {
  name?: string;
  itemId?: string;
  type?: number;
  lv?: number;
}

type SearchRequest = { -readonly [Field in keyof Body<'PMSearch'>]: Body<'PMSearch'>[Field] };

const EMPTY_SEARCH = {
  quality: ANY,
  orderBy2: 0,
  name: '',
  mainType: [],
  subType: ANY,
  lvs: '',
  itemId: '',
  sellType: ANY,
} satisfies Omit<SearchRequest, 'currencyType'>;

const toServerTime = (seconds: number): number => (seconds > 0 ? seconds * 1000 + SvrTimeUtils.svrCurTime : seconds);

const withServerTimes = (offers: readonly Offer[]): Offer[] =>
  offers.map((offer) => ({ ...offer, GSdate: toServerTime(offer.GSdate), date: toServerTime(offer.date) }));

/** Filter settings of the auction, and the last answers of the server. */
export class AuctionManager extends Singleton {
  readonly lowestQuality = 2;
  readonly buyInfoPageNum = 6;
  readonly singleBuyInfoPageNum = 6;

  filterSearch: SearchRequest = { currencyType: 0, ...EMPTY_SEARCH };
  leftLv = ANY;
  rightLv = ANY;
  topTabText = '';
  mainTypeTxt = '';
  subTypeTxt = '';
  /** Category that the filter dialog shows when it opens. */
  filterItemData?: Category;
  /** Whether the filter was cleared outside the filter dialog, which then opens without any choices. */
  isCleaned = false;

  buyInfoList: readonly OfferGroup[] = [];
  /** Shown page of `buyInfoList`, from 0. */
  buyInfoPage = 0;
  singleBuyInfoList: readonly Offer[] = [];
  sellInfoList: readonly Offer[] = [];
  recordInfoList: readonly Trade[] = [];

  /** Item whose offers were requested last; `undefined`: their dialog isn't wanted any more. */
  wantedItem?: WantedItem;

  resetBuyInfoData(): void {
    this.filterSearch = { currencyType: this.filterSearch.currencyType, ...EMPTY_SEARCH };
    this.leftLv = this.rightLv = ANY;
    this.topTabText = this.mainTypeTxt = this.subTypeTxt = '';
    this.filterItemData = undefined;
  }

  get filterChoice(): FilterSettings {
    if (this.isCleaned) return NO_FILTER;
    const { subType, quality } = this.filterSearch;
    return { ...this.filterItemData, subType, quality, low: this.leftLv, high: this.rightLv };
  }

  set filterChoice({ kind, part, subType, low, high, quality }: FilterSettings) {
    this.isCleaned = false;
    this.filterItemData = { kind, part, subType };
    this.leftLv = low;
    this.rightLv = high;
    const mainType = part ? [part.id] : (kind?.mainTypes ?? []);
    Object.assign(this.filterSearch, { mainType, subType, quality });
    this.topTabText = kind?.mainTypes.length ? textByKey(kind.name) : '';
    this.mainTypeTxt = part ? textByKey(part.name) : '';
    this.subTypeTxt = subType === ANY ? '' : EquipSubTypeName(subType);
    EventCenter.instance.emit(EventType.AUCTION_FILTER_INFO_UP);
  }

  buyInfoReq(): void {
    const { leftLv, rightLv, filterSearch } = this;
    filterSearch.lvs = leftLv === ANY || rightLv === ANY ? '' : `${leftLv},${rightLv}`;
    queryServer(this, MsgId.C2S_163, filterSearch, ({ pmUnionList }) => {
      this.buyInfoList = pmUnionList;
      EventCenter.instance.emit(EventType.AUCTION_BUY_INFO_LIST);
    });
  }

  /**
   * Requests the offers of an item and opens their dialog, unless the player has chosen another item before the answer.
   */
  singleBuyInfoReq(wish: WantedItem): void {
    this.wantedItem = wish;
    this.requestOffers(wish, () => LayerManager.showDlgById(DialogName.AuctionBuyDlgUI, this.singleBuyInfoList));
  }

  /** Requests the offers in the open dialog again. */
  refreshSingleBuyInfo(): void {
    if (this.wantedItem) this.requestOffers(this.wantedItem);
  }

  private requestOffers(wish: WantedItem, hear?: () => void): void {
    const { name = '', itemId = '', type: currencyType = 0, lv = '' } = wish;
    const search = { ...EMPTY_SEARCH, currencyType, name, lvs: `${lv}`, itemId };
    queryServer(this, MsgId.C2S_171, search, ({ pmList }) => {
      if (wish !== this.wantedItem) return;
      this.singleBuyInfoList = withServerTimes(pmList);
      hear?.();
    });
  }

  isOwn({ id }: Offer): boolean {
    return this.sellInfoList.some((own) => own.id === id);
  }

  handleOwnOffers({ pmList }: AnswerBody<166>): void {
    this.sellInfoList = withServerTimes(pmList);
    EventCenter.instance.emit(EventType.AUCTION_SELL_INFO_LIST);
  }

  handleRecords(body: AnswerBody<169>): void {
    this.recordInfoList = body.recordsList;
    EventCenter.instance.emit(EventType.AUCTION_RECORD_INFO_LIST, body);
  }

  static sellInfoReq(): void {
    queryServer(AuctionManager.getInstance(), MsgId.C2S_166, { it: 1 });
  }

  static recordInfoReq(): void {
    NetClient.sendMsg(MsgId.C2S_169);
  }

  static sellReq(body: RequestBody<164>, asker: RequestSender = unboundSender, done?: () => void): void {
    sendRequest(asker, MsgId.C2S_164, body, done);
  }

  static sellShowReq(viewer: object, key: string, show: (prices: AnswerBody<170>) => void): void {
    queryServer(viewer, MsgId.C2S_170, { str: key }, show);
  }

  static sellItemDown(id: string, asker: RequestSender = unboundSender): void {
    // Refused when the item has just been sold: then the list is requested again.
    sendRequest(asker, MsgId.C2S_161, { str: id }, undefined, AuctionManager.sellInfoReq);
  }

  /** Buys an item at the price that the player has seen. */
  static buyReq({ id, price, type, item }: Offer, asker: RequestSender = unboundSender): void {
    // A refusal means that the shown offers are out of date.
    const lookAgain = () => {
      AuctionManager.getInstance().refreshSingleBuyInfo();
      AuctionManager.getInstance().buyInfoReq();
    };
    // If the bag is full, the server tells the player where the item has gone. The text below mustn't replace that
    // message.
    const hasRoom = !isPteBagFull();
    const thank = () => {
      if (hasRoom) MsgManager.showText(`${getItemRichName(item?.tempId ?? '')} is in your bag now`);
      EventCenter.instance.emit(EventType.PAIMAI_BUY);
    };
    sendRequest(asker, MsgId.C2S_162, { id, price, type }, thank, lookAgain);
  }
}
