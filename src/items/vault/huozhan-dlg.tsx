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
import { ask } from '../../net/ask';
import type { Body } from '../../net/bodies';
import { look } from '../../net/look';
import { MsgId } from '../../net/message-proto';
import { amountOf } from '../../ui/currencies/currencies';
import { offerMore } from '../../ui/currencies/sources';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { Button } from '../../ui/kit/button';
import { DialogFrame } from '../../ui/kit/frame';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { Tab } from '../../ui/widgets/tab';
import { giveAway } from '../model/dear';
import { findPiece } from '../model/holdings';
import { itemServices } from '../services';
import type { ChoiceRequest } from './choose-equip-dlg';
import { factions } from './factions';
import { Merchant } from './merchant';
import { type Order, OrderBook } from './order-book';
import type { OrderCard } from './order-card';
import { fittingFor, leastFirst, neededFor } from './order-pieces';
import { OrderPlace } from './order-place';
import { orderTable } from './order-tables';

const PLACES = 3;
const [FOR_ADVERT, FOR_DIAMONDS, GIVE_UP] = [0, 1, 2];
/** The advertisement of each place has a number of its own. */
const FIRST_ADVERT = 10008;
const advertOf = (tab: number, place: number): string => `GGFL${FIRST_ADVERT + PLACES * tab + place}`;

const adverts = table<{ id: string; times: number }>(DataFileName.advertData);

/** Merchants ask for things, and pay well for them. */
export class HuozhanDlg extends BaseDialog {
  private readonly book = new OrderBook();
  private readonly tab = make(Tab, { tabs: factions.map(({ name }) => name) });
  private readonly person = new Merchant();
  private readonly list = Array.from({ length: PLACES }, (_, place) => this.makePlace(place));
  private readonly ADMax = adverts.get(advertOf(0, 0))?.times ?? 3;

  view = () => (
    <DialogFrame title="Gear Orders" tabs={this.tab} onClose={this.onClickCloseBtn} pageStyle={{ gap: 16 }}>
      {this.person}
      {this.list}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.tab.bindSelectHandler(() => this.draw());
    // Only the first of them trades here.
    for (const tab of factions.keys()) this.tab.setTabShowOrHide(tab, tab === 0);
    this.lock();
    drawnBy(this, () => this.drawPlaces(), { on: [EventType.ITEM_CHANGE] });
    // After a lost connection nobody hears what became of what he had asked for.
    this.on.addEvent(MsgId.S2C_4, () => this.askForAll());
    this.on.addEvent(EventType.DAY_UPDATE, () => this.askForAll());
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      if (changes[NET_ATT.net_lv]) this.lock();
    });
  }

  override refresh(): void {
    this.draw();
    this.askForAll();
  }

  private askForAll(): void {
    look(this, MsgId.C2S_504, {}, (info) => {
      this.book.read(info);
      this.tab.selectIndexWithNotify(0);
    });
  }

  private get faction(): number {
    return this.tab.selectIndex + 1;
  }

  /** Some factions trade with nobody below a level. */
  private lock(): void {
    for (const [tab, { openLv }] of factions.entries()) {
      const level = openLv ? ConfigManager.getConstantIntVal(openLv) : 0;
      this.tab.setToggleEnbale(tab, GlobalData.playerData.level >= level, () =>
        MsgManager.showText(`Unlock at Lv ${level}`),
      );
    }
  }

  private makePlace(place: number): OrderPlace {
    const one = make(OrderPlace, { name: `order${place}`, onSearch: (button) => this.search(button, place) });
    const about =
      <Args extends unknown[]>(run: (order: Order, ...args: Args) => void) =>
      (...args: Args) => {
        const order = this.book.placesOf(this.faction)[place];
        if (order) run(order, ...args);
      };
    Object.assign(one.card, {
      onChoose: about((order) => this.choosePieces(order, place)),
      onFinish: about((order, button: Button) => this.finish(order, place, button)),
      onRefresh: about((order, button: Button, isPaid: boolean) =>
        isPaid ? this.payForAnother(order, place, button) : this.watch(order, place, button),
      ),
      onRemove: about((order) => this.giveUp(order, place)),
    } satisfies Partial<OrderCard>);
    return one;
  }

  private draw(): void {
    this.person.show(this.tab.selectIndex, this.book.goodOrderMap.get(this.faction) ?? []);
    this.drawPlaces();
  }

  private drawPlaces(): void {
    const orders = this.book.placesOf(this.faction);
    for (const [place, one] of this.list.entries()) {
      one.visible = this.book.isKnown;
      one.show(this.book, this.tab.selectIndex, orders[place], this.ADMax);
    }
  }

  private search(button: Button, place: number): void {
    const tab = this.tab.selectIndex;
    const search = () => {
      // The next one may cost more, and he may ask for it before this answer comes.
      this.book.countSearch(tab);
      const found = (answer: Body<'Str2Msg'>) => this.put(answer, place, 0);
      ask(button, MsgId.C2S_501, { it1: tab + 1, it2: place }, found, () => this.askForAll());
    };
    const [amount, currency = 0] = this.book.priceOf(tab) ?? [];
    if (amount) this.buy('Find another order', currency, amount, search);
    else search();
  }

  private buy(what: string, currency: number, amount: number, pay: () => void): void {
    if (amountOf(currency) < amount) offerMore(currency, amount);
    else PopManager.showPop(`${what}, for ${HtmlUtils.addImg(GameUtils.getMoneyImg(currency))}${amount}?`, pay);
  }

  private put({ strValue, strValue2 }: Body<'Str2Msg'>, place: number, adCount: number): void {
    const faction = orderTable.get(strValue)?.classify ?? this.faction;
    this.book.put(faction, place, strValue, strValue2, adCount);
    this.drawPlaces();
  }

  private watch(order: Order, place: number, button: Button): void {
    if (order.adCount >= this.ADMax) MsgManager.showText('No ad refreshes left!');
    else {
      const advert = advertOf(this.tab.selectIndex, place);
      itemServices.showAd(advert, () => this.exchange(order, place, button, FOR_ADVERT, advert));
    }
  }

  /** The button shows no more than a price. */
  private payForAnother(order: Order, place: number, button: Button): void {
    this.buy('Replace this order', COST_MONEY_TYPE.GOLD_B, order.cfg.bindGoldConsume, () =>
      this.exchange(order, place, button, FOR_DIAMONDS),
    );
  }

  /** Another order comes in the place of this one. */
  private exchange({ id, adCount }: Order, place: number, button: Button, way: number, advert = ''): void {
    ask(button, MsgId.C2S_502, { intValue: way, strValue: id, strValue2: advert }, (answer) => {
      MsgManager.showText('Refresh Successful!');
      this.put(answer, place, way === FOR_ADVERT ? adCount + 1 : adCount);
    });
  }

  private giveUp({ id, cfg }: Order, place: number): void {
    PopManager.showPop('Abandon this order? (Can search new orders after)', () =>
      ask(this, MsgId.C2S_502, { intValue: GIVE_UP, strValue: id }, () => {
        this.book.clear(cfg.classify, place);
        this.drawPlaces();
      }),
    );
  }

  private choosePieces({ id, cfg }: Order, place: number): void {
    const request: ChoiceRequest = {
      id,
      listIndex: place,
      type: cfg.classify,
      list: leastFirst(fittingFor(cfg)),
      max: neededFor(cfg),
      callback: (strs, _faction, order, max) => {
        if (!strs.length) return;
        this.book.choose(order, { strs, max });
        this.drawPlaces();
      },
    };
    LayerManager.instance?.showDlg(DialogName.ChooseEquipDlg, request);
  }

  /** The first piece of the choice goes away for good: he is asked when he would miss it. */
  private finish(order: Order, place: number, button: Button): void {
    const [uuid = ''] = this.book.choiceFor(order).strs;
    const item = findPiece(uuid);
    const handIn = () => this.handIn(order, place, button, uuid);
    if (item) giveAway(item, 'Hand in', handIn);
    else handIn();
  }

  /** It may have gone, or been locked, while he thought about it. */
  private handIn(order: Order, place: number, button: Button, uuid: string): void {
    const { id, cfg } = order;
    const { strs, max } = this.book.choiceFor(order);
    if (!strs.includes(uuid) || strs.length < max) {
      this.drawPlaces();
      return;
    }
    ask(button, MsgId.C2S_503, { id, strs: [uuid] }, () => {
      this.book.clear(cfg.classify, place);
      const reward = () => {
        this.drawPlaces();
        PopManager.showRewardPanel(cfg.award);
      };
      // He may look at another faction's orders by now.
      if (cfg.classify === this.faction) this.list[place]!.seal(reward);
      else reward();
    });
  }
}
