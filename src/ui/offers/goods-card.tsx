/*
 * Shows one article for sale and keeps its buy button in step with what the player owns. Assigning
 * `goods` fills the parts of the card and stores price, state and refusal in `offer`, which later
 * redraws and taps read. `onLoad` registers `updateButton` for item and money changes, so the
 * button follows the purse without a new assignment. A tap on the active button goes to `onBuy`,
 * and a refused one to `explainRefusal`.
 */
import { EventType } from '../../core/events/event-type';
import { MyUtils } from '../../core/my-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Coin } from '../currencies/coin';
import { ownedAmount } from '../currencies/currencies';
import { Box, Column, Row } from '../kit/box';
import { Button } from '../kit/button';
import { Label } from '../kit/label';
import { Seal } from '../kit/seal';
import { type QualityId, qualities, textColor } from '../kit/theme';
import { MsgManager } from '../messages/msg-manager';
import { type ItemOptions, type ItemRecord, uiServices } from '../services';
import '../rewards/skins';
import { drawnBy } from '../widgets/drawn-by';
import { Rebate } from './rebate';
import { Stamp } from './stamp';
import { StruckPrice } from './struck-price';

export interface Goods {
  id: string;
  name: string;
  quality: QualityId;
  item: ItemRecord;
  /** Further options for the item's cell. */
  options?: ItemOptions;
  /** Id of the item that stands for the currency. */
  money: number | string;
  price: number;
  /** Price without a discount. */
  fullPrice?: number;
  /** Says how many are left, or why the article can't be bought. */
  status: string;
  /**
   * Either value blocks buying and turns the status line red, but only `soldOut` dims the cell and
   * shows the stamp.
   */
  state?: 'closed' | 'soldOut';
  /** Reason why the article can't be bought, if `status` doesn't say it. */
  refusal?: string;
  isNew?: boolean;
}

const { good, bad } = textColor.vellum;
const CELL_SIZE = 96;
const COIN_SIZE = 34;
const CARD_HEIGHT = 254;
const LINE_HEIGHT = 26;

/** Card for an article in a shop, with its price on the button. Three stand side by side. */
export class GoodsCard extends Column {
  onBuy?: (button: Button) => void;
  private readonly cell = uiServices.createItemCell(CELL_SIZE);
  private readonly title = make(Label, { look: 'heavy', fit: true, style: { marginHorizontal: -8 } });
  private readonly status = make(Label, { look: 'small', fit: true });
  private readonly coin = make(Coin, { style: { width: COIN_SIZE, height: COIN_SIZE } });
  private readonly fullPrice = new StruckPrice();
  /**
   * Fields are initialised in order, so `coin` and `fullPrice` have to be declared above the
   * button that takes them as children. The handlers look up `onBuy` and `offer` at the tap, so
   * both may be set later.
   */
  private readonly btnBuy = make(Button, {
    name: 'btnBuy',
    size: 'small',
    gap: 6,
    children: [this.coin, this.fullPrice],
    onTap: (button) => this.onBuy?.(button),
    onRefuse: () => this.explainRefusal(),
  });
  private offer: Pick<Goods, 'money' | 'price' | 'state' | 'refusal'> = { money: 0, price: 0 };
  private readonly stamp = make(Stamp, { text: 'Sold out', style: { position: 'absolute', left: 44, top: 88 } });
  private readonly rebate = make(Rebate, { style: { position: 'absolute', right: 12, top: 42 } });
  private readonly line = make(Row, {
    justify: 'center',
    children: this.status,
    style: { height: LINE_HEIGHT, alignSelf: 'stretch', marginHorizontal: -8 },
  });
  private readonly seal = make(Seal, { right: -4, top: -5 });

  constructor(node?: Node) {
    super(node);
    this.skin = 'card';
    this.style = { width: 211, height: CARD_HEIGHT, padding: 12, paddingTop: 13, alignItems: 'center' };
  }

  view = () => [
    this.title,
    <Box style={{ marginTop: 8, marginBottom: 5 }}>{this.cell}</Box>,
    this.line,
    <Column style={{ marginTop: 'auto', alignSelf: 'stretch' }}>{this.btnBuy}</Column>,
    this.stamp,
    this.rebate,
    this.seal,
  ];

  onLoad(): void {
    drawnBy(this, () => this.updateButton(), { on: [EventType.ITEM_CHANGE], money: true });
  }

  /** Leaves space for two lines about the limits. */
  set isTall(isTall: boolean) {
    // The second line of text takes 22 more pixels, which card and status row both gain: 254
    // becomes 276, and 26 becomes 48.
    const more = isTall ? LINE_HEIGHT - 4 : 0;
    this.style = { height: CARD_HEIGHT + more };
    this.line.style = { height: LINE_HEIGHT + more };
    // A tall card wraps its status onto two lines instead of fitting it into one.
    Object.assign(this.status, { fit: !isTall, wrap: isTall, maxLines: 2, align: 'center' });
  }

  /**
   * Without `fullPrice` the price stands for it, so nothing is struck out. With a price of 80 and
   * a full price of 100, the 100 appears struck out.
   */
  set goods({
    id,
    name,
    quality,
    item,
    options,
    money,
    price,
    fullPrice = price,
    status,
    state,
    refusal = status,
    isNew = false,
  }: Goods) {
    this.name = id;
    this.title.text = name;
    this.title.color = qualities[quality].onVellum;
    this.cell.init(item, options);
    this.cell.node.alpha = state === 'soldOut' ? 0.5 : 1;
    this.status.text = status;
    this.status.color = state ? bad : good;
    this.coin.money = money;
    this.coin.visible = !!price;
    this.btnBuy.text = price ? MyUtils.formatNum2(price) : 'Free';
    // Has to be stored before `updateButton` runs, which reads the offer and not the arguments.
    this.offer = { money, price, state, refusal };
    this.updateButton();
    this.stamp.visible = state === 'soldOut';
    this.rebate.show(price, fullPrice);
    this.fullPrice.visible = price < fullPrice;
    this.fullPrice.text = `${fullPrice}`;
    this.seal.visible = isNew;
  }

  private updateButton(): void {
    const { money, price, state } = this.offer;
    // A state blocks even free goods. A price of 0 skips the check of the purse; at a price of 80,
    // owning 79 disables the button and 80 enables it.
    this.btnBuy.active = !state && (!price || ownedAmount(money) >= price);
  }

  /**
   * Says why the article can't be bought. If the player only has too little, the shop's `onBuy` offers more of the
   * currency.
   */
  private explainRefusal(): void {
    // With no state set, the refusal can only come from a lack of money.
    if (this.offer.state) MsgManager.showText(this.offer.refusal ?? '');
    else this.onBuy?.(this.btnBuy);
  }
}
