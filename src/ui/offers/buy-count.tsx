import { EventType } from '../../core/events/event-type';
import { MyUtils } from '../../core/my-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Coin } from '../currencies/coin';
import { ownedAmount } from '../currencies/currencies';
import { Column, Row } from '../kit/box';
import type { Button } from '../kit/button';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';
import { findItem } from '../rewards/find-item';
import { drawnBy } from '../widgets/drawn-by';
import { NumberStepper } from '../widgets/number-stepper';
import { showPayable } from './buy-button';
import { Rebate } from './rebate';
import { StruckPrice } from './struck-price';

export interface SaleUnit {
  /** Currency, or an item that is used as one. */
  money: number | string;
  price: number;
  /** Price of a single piece without a discount. */
  fullPrice?: number;
  /** Maximum number at once. The player's money may allow fewer. */
  most: number;
}

const COIN_SIZE = 42;
/** Space for a line of text in a popup. */
const TEXT_WIDTH = 550;
const { good, bad, muted } = textColor.vellum;

/** Lets the player choose a number of something, and shows what it costs in total. */
export class BuyCount extends Column {
  /** Button that buys the chosen number. Disabled while the player can't pay. */
  button?: Button;
  private readonly stepper = make(NumberStepper, { showMax: true });
  private readonly coin = make(Coin, { style: { width: COIN_SIZE, height: COIN_SIZE } });
  private readonly total = make(Label, { name: 'total', look: 'step' });
  private readonly fullTotal = new StruckPrice();
  private readonly rebate = new Rebate();
  private readonly purse = make(Label, { fit: true, style: { maxWidth: TEXT_WIDTH } });
  private unit: SaleUnit = { money: 0, price: 0, most: 1 };

  constructor(node?: Node) {
    super(node);
    this.align = 'center';
    this.gap = 18;
  }

  view = () => [
    this.stepper,
    <Column align="center" gap={6}>
      <Row gap={8}>
        <Label color={muted} text="Cost:" />
        {[this.coin, this.fullTotal, this.total, this.rebate]}
      </Row>
      {this.purse}
    </Column>,
  ];

  onLoad(): void {
    this.stepper.resgiterCallBack(() => this.updateTotal());
    drawnBy(this, () => this.updateTotal(), { on: [EventType.ITEM_CHANGE], money: true });
  }

  /** Shows or hides the choice of a number: some things are sold one at a time. */
  set hasChoice(hasChoice: boolean) {
    this.stepper.visible = hasChoice;
  }

  /** Sets what is sold, and the number to one. */
  init(unit: SaleUnit): void {
    this.stepper.setText(1);
    this.changeUnit(unit);
  }

  /** Sets what is sold. The chosen number stays, if it is still possible. */
  changeUnit(unit: SaleUnit): void {
    this.unit = unit;
    this.coin.money = unit.money;
    this.updateTotal();
  }

  get value(): number {
    return Math.max(1, Math.min(Math.floor(this.stepper.value), this.maxCount));
  }

  /** Number to buy, limited to what the player can have. */
  set value(count: number) {
    this.stepper.setText(count);
    this.updateTotal();
  }

  private get maxCount(): number {
    const { money, price, most } = this.unit;
    const all = price ? Math.min(most, Math.floor(ownedAmount(money) / price)) : most;
    return Number.isFinite(all) ? Math.max(1, all) : 1;
  }

  private updateTotal(): void {
    const { money, price, fullPrice = price } = this.unit;
    const { value, maxCount } = this;
    if (value !== this.stepper.value) this.stepper.setText(value);
    this.stepper.init(maxCount, 1, 1);
    const have = ownedAmount(money);
    const isShort = have < price;
    this.total.text = MyUtils.formatNum2(price * value);
    this.fullTotal.visible = price < fullPrice;
    this.fullTotal.text = MyUtils.formatNum2(fullPrice * value);
    this.rebate.show(price, fullPrice);
    this.total.color = isShort ? bad : good;
    const name = findItem(`${money}`)?.name;
    const title = [isShort && 'Insufficient', name].filter(Boolean).join(' ');
    this.purse.text = `${title ? `${title}: you` : 'You'} have ${MyUtils.formatNum2(have)}`;
    this.purse.color = isShort ? bad : muted;
    if (this.button) showPayable(this.button, money, price);
  }
}
