/*
 * Shows the gear orders of one faction at a time and turns taps on their cards into server
 * requests. Orders from the server go into the `OrderBook`; `draw` then hands them from the book
 * to the merchant and to three order places that are built once and reused. Each answer to a
 * search, a replacement or a delivery changes the book first and the page after it. Tabs count
 * from 0, while factions in the book and in requests count from 1, so keep the two apart. Which
 * pieces fit is worked out again at each redraw and before each delivery, because the bag can
 * change in between.
 */
import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { HtmlUtils } from '../../core/html-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { ConfigManager } from '../../core/tables/config-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { make } from '../../engine/make';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { sendRequest } from '../../net/send-request';
import { ownedAmount } from '../../ui/currencies/currencies';
import { offerMoreCurrency } from '../../ui/currencies/sources';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { Button } from '../../ui/kit/button';
import { DialogFrame } from '../../ui/kit/frame';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { Tab } from '../../ui/widgets/tab';
import { findPiece } from '../model/owned-items';
import { confirmGivingAway } from '../model/valuable-items';
import { itemServices } from '../services';
import type { ChoiceRequest } from './choose-equip-dlg';
import { factions } from './factions';
import { Merchant } from './merchant';
import { type Order, OrderBook } from './order-book';
import type { OrderCard } from './order-card';
import { itemsForOrder, leastValuableFirst, neededItemCount } from './order-pieces';
import { OrderPlace } from './order-place';
import { orderTable } from './order-tables';

/**
 * Also the step between the ad numbers of neighbouring tabs, so another value would shift the ad
 * ids of the later tabs. `OrderBook` fills unknown factions with its own constant of the same
 * size.
 */
const ORDERS_PER_FACTION = 3;
/**
 * Sent as `intValue` of `C2S_502`, which serves both for replacing an order and for giving it up,
 * so the numbers must stay as the server knows them.
 */
const [REPLACE_FOR_AD, REPLACE_FOR_DIAMONDS, GIVE_UP] = [0, 1, 2];
/** Number in the id of the first video ad. Each order on each tab has its own ad. */
const FIRST_AD_NUMBER = 10008;
/**
 * Both arguments count from 0: tab 1 and place 2 give 10008 + 3 · 1 + 2, so `GGFL10013`.
 */
const adIdOf = (tab: number, place: number): string => `GGFL${FIRST_AD_NUMBER + ORDERS_PER_FACTION * tab + place}`;

const adTable = table<{ id: string; times: number }>(DataFileName.advertData);

/** Dialog with gear orders: merchants ask for items, and pay well for them. */
export class HuozhanDlg extends BaseDialog {
  private readonly book = new OrderBook();
  private readonly tab = make(Tab, { tabs: factions.map(({ name }) => name) });
  private readonly person = new Merchant();
  private readonly list = Array.from({ length: ORDERS_PER_FACTION }, (_, place) => this.makeOrderPlace(place));
  /**
   * The row of the very first ad sets the limit for the orders on every tab; without that row it
   * is 3.
   */
  private readonly ADMax = adTable.get(adIdOf(0, 0))?.times ?? 3;

  view = () => (
    <DialogFrame title="Gear Orders" tabs={this.tab} onClose={this.onClickCloseBtn} pageStyle={{ gap: 16 }}>
      {this.person}
      {this.list}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.tab.bindSelectHandler(() => this.draw());
    // Only the first faction gives orders here.
    for (const tab of factions.keys()) this.tab.setTabShowOrHide(tab, tab === 0);
    this.updateLocks();
    // The cards depend on the bag as well as on the book: a piece gained, sold or locked changes
    // the counts and may undo a choice, so they are drawn again even when no order has changed.
    drawnBy(this, () => this.drawPlaces(), { on: [EventType.ITEM_CHANGE], attributes: [NET_ATT.net_lv] });
    // After a lost connection the answers to earlier requests never come.
    this.on.addEvent(MsgId.S2C_4, () => this.requestOrders());
    this.on.addEvent(EventType.DAY_UPDATE, () => this.requestOrders());
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      if (changes[NET_ATT.net_lv]) this.updateLocks();
    });
  }

  override refresh(): void {
    // Draws at once from what the book already holds. Before the first answer this hides the order
    // places, as `isKnown` is still false.
    this.draw();
    this.requestOrders();
  }

  private requestOrders(): void {
    queryServer(this, MsgId.C2S_504, {}, (info) => {
      this.book.readOrders(info);
      // Nothing here calls `draw`: the page relies on the select handler bound in `onLoad`. Each
      // reload therefore also brings the player back to the first tab.
      this.tab.selectIndexWithNotify(0);
    });
  }

  /**
   * Key of the open tab in the book, counted from 1 like `classify` in the order table: tab 0 is
   * faction 1.
   */
  private get faction(): number {
    return this.tab.selectIndex + 1;
  }

  /** Locks the tabs of factions that give no orders at the player's level. */
  private updateLocks(): void {
    for (const [tab, { openLv }] of factions.entries()) {
      // A faction without `openLv`, such as the first, needs level 0 and so isn't held back by the
      // player's level.
      const level = openLv ? ConfigManager.getConstantIntVal(openLv) : 0;
      this.tab.setToggleEnbale(tab, GlobalData.playerData.level >= level, () =>
        MsgManager.showText(`Unlock at Lv ${level}`),
      );
    }
  }

  private makeOrderPlace(place: number): OrderPlace {
    const one = make(OrderPlace, { name: `order${place}`, onSearch: (button) => this.searchOrder(button, place) });
    // Wraps a card handler so that the order is looked up at the moment of the tap. The place
    // stays the same for good, but its order changes with the tab and with each answer; if the
    // place is empty, the tap does nothing.
    const about =
      <Args extends unknown[]>(run: (order: Order, ...args: Args) => void) =>
      (...args: Args) => {
        const order = this.book.ordersOf(this.faction)[place];
        if (order) run(order, ...args);
      };
    // The card reads its handlers only when tapped, so they can be set after it is built.
    // `satisfies` checks their names and signatures against `OrderCard`.
    Object.assign(one.card, {
      onChoose: about((order) => this.choosePieces(order, place)),
      onFinish: about((order, button: Button) => this.finishOrder(order, place, button)),
      onRefresh: about((order, button: Button, isPaid: boolean) =>
        isPaid ? this.payForAnother(order, place, button) : this.watchAd(order, place, button),
      ),
      onRemove: about((order) => this.giveUpOrder(order, place)),
    } satisfies Partial<OrderCard>);
    return one;
  }

  private draw(): void {
    this.person.show(this.tab.selectIndex, this.book.goodOrderMap.get(this.faction) ?? []);
    this.drawPlaces();
  }

  private drawPlaces(): void {
    const orders = this.book.ordersOf(this.faction);
    for (const [place, one] of this.list.entries()) {
      one.visible = this.book.isKnown;
      one.show(this.book, this.tab.selectIndex, orders[place], this.ADMax);
    }
  }

  private searchOrder(button: Button, place: number): void {
    const tab = this.tab.selectIndex;
    const search = () => {
      // The search is counted before the answer: the next one may cost more, and the player may start it before.
      this.book.countSearch(tab);
      // A newly found order starts with no ad refreshes used.
      const found = (answer: Body<'Str2Msg'>) => this.placeOrder(answer, place, 0);
      // `it1` is the faction, counted from 1, but `it2` is the place, counted from 0. The last
      // callback loads the orders again, so that the server's counts replace the one lowered ahead
      // of the answer.
      sendRequest(button, MsgId.C2S_501, { it1: tab + 1, it2: place }, found, () => this.requestOrders());
    };
    // A free search has no price, so `amount` is undefined and the search starts without a
    // question. A price of 0 is treated the same way.
    const [amount, currency = 0] = this.book.searchPrice(tab) ?? [];
    if (amount) this.confirmPayment('Find another order', currency, amount, search);
    else search();
  }

  private confirmPayment(what: string, currency: number, amount: number, pay: () => void): void {
    // Owning exactly the price is enough. With less, the player is offered more of the currency
    // instead of the question, and `pay` isn't passed on.
    if (ownedAmount(currency) < amount) offerMoreCurrency(currency, amount);
    else PopManager.showPop(`${what}, for ${HtmlUtils.addImg(GameUtils.getMoneyImg(currency))}${amount}?`, pay);
  }

  private placeOrder({ strValue, strValue2 }: Body<'Str2Msg'>, place: number, adCount: number): void {
    // The faction comes from the row in the answer, since the player may have changed tabs while
    // waiting. If the row is unknown, the open tab is used and `putOrder` empties the place.
    const faction = orderTable.get(strValue)?.classify ?? this.faction;
    this.book.putOrder(faction, place, strValue, strValue2, adCount);
    this.drawPlaces();
  }

  private watchAd(order: Order, place: number, button: Button): void {
    if (order.adCount >= this.ADMax) MsgManager.showText('No ad refreshes left!');
    else {
      // Worked out before the ad starts, so that it still names the ad of this order if another
      // tab is opened meanwhile.
      const advert = adIdOf(this.tab.selectIndex, place);
      itemServices.showAd(advert, () => this.replaceOrder(order, place, button, REPLACE_FOR_AD, advert));
    }
  }

  /** Asks for confirmation, as the button shows only a price. */
  private payForAnother(order: Order, place: number, button: Button): void {
    this.confirmPayment('Replace this order', COST_MONEY_TYPE.GOLD_B, order.cfg.bindGoldConsume, () =>
      this.replaceOrder(order, place, button, REPLACE_FOR_DIAMONDS),
    );
  }

  /** Replaces an order with another one. */
  private replaceOrder({ id, adCount }: Order, place: number, button: Button, way: number, advert = ''): void {
    sendRequest(button, MsgId.C2S_502, { intValue: way, strValue: id, strValue2: advert }, (answer) => {
      MsgManager.showText('Refresh Successful!');
      // The count of used ads passes on to the new order: from 1 it goes to 2 after an ad, but
      // stays 1 when diamonds were paid.
      this.placeOrder(answer, place, way === REPLACE_FOR_AD ? adCount + 1 : adCount);
    });
  }

  private giveUpOrder({ id, cfg }: Order, place: number): void {
    PopManager.showPop('Abandon this order? (Can search new orders after)', () =>
      sendRequest(this, MsgId.C2S_502, { intValue: GIVE_UP, strValue: id }, () => {
        // Uses the faction of the order itself, as the open tab may have changed since the
        // question was asked.
        this.book.removeOrder(cfg.classify, place);
        this.drawPlaces();
      }),
    );
  }

  private choosePieces({ id, cfg }: Order, place: number): void {
    const request: ChoiceRequest = {
      id,
      listIndex: place,
      type: cfg.classify,
      list: leastValuableFirst(itemsForOrder(cfg)),
      max: neededItemCount(cfg),
      // Closing with nothing chosen keeps the earlier choice. A new one is stored by order id, and
      // `choiceFor` drops it once a piece in it no longer fits.
      callback: (strs, _faction, order, max) => {
        if (!strs.length) return;
        this.book.setChoice(order, { strs, max });
        this.drawPlaces();
      },
    };
    LayerManager.instance?.showDlg(DialogName.ChooseEquipDlg, request);
  }

  /** Hands in the first of the chosen pieces. Asks first if the piece is valuable. */
  private finishOrder(order: Order, place: number, button: Button): void {
    // These are the player's own picks while they are all still valid, else all fitting pieces
    // with the least valuable first, so by default the cheapest one goes.
    const [uuid = ''] = this.book.choiceFor(order).strs;
    const item = findPiece(uuid);
    const handIn = () => this.handIn(order, place, button, uuid);
    if (item) confirmGivingAway(item, 'Hand in', handIn);
    else handIn();
  }

  /** Hands in the piece, unless it was sold or locked while the question was open. */
  private handIn(order: Order, place: number, button: Button, uuid: string): void {
    const { id, cfg } = order;
    // Read again rather than passed on from `finishOrder`, because the bag may have changed since.
    // If the piece is gone or too few are left, for example 1 of 2, nothing is sent and the cards
    // are only redrawn.
    const { strs, max } = this.book.choiceFor(order);
    if (!strs.includes(uuid) || strs.length < max) {
      this.drawPlaces();
      return;
    }
    sendRequest(button, MsgId.C2S_503, { id, strs: [uuid] }, () => {
      this.book.removeOrder(cfg.classify, place);
      // The book has already dropped the order, but the redraw waits in this callback so that the
      // card can stay in view for the seal.
      const reward = () => {
        this.drawPlaces();
        PopManager.showRewardPanel(cfg.award);
      };
      // The player may have opened the tab of another faction.
      if (cfg.classify === this.faction) this.list[place]!.playSeal(reward);
      else reward();
    });
  }
}
