import { COST_MONEY_TYPE, FAKE_ITEM } from '../../core/constants/codes';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ownedAmount } from '../currencies/currencies';
import { Column, Row } from '../kit/box';
import type { Button } from '../kit/button';
import { Label } from '../kit/label';
import { RichText } from '../kit/rich-text';
import { textColor } from '../kit/theme';
import { priceText } from '../popups/price-text';
import { uiServices } from '../services';
import { drawnBy } from '../widgets/drawn-by';
import { NumberStepper } from '../widgets/number-stepper';
import { showPayable } from './buy-button';
import type { RungRow } from './rungs';

const { good, muted } = textColor.vellum;

/** Lets the player buy the points that are missing to higher levels of a pass, for a bound diamond each. */
export class BuyPoints extends Column {
  button?: Button;
  private readonly itemCell = uiServices.createItemCell(88);
  private readonly curVit = make(Label, { name: 'curVit', look: 'heading' });
  private readonly vitVal = make(Label, { name: 'vitVal', color: good });
  private readonly price = make(RichText, { look: 'heading', align: 'center' });
  private readonly numberStepper = make(NumberStepper, { showMax: true });
  private count = 0;
  /** Points that each of the next levels requires. */
  private ahead: readonly number[] = [];

  constructor(node?: Node) {
    super(node);
    this.align = 'center';
    this.gap = 20;
  }

  view = () => [
    <Row gap={18}>
      {this.itemCell}
      <Column gap={6}>{[this.curVit, this.vitVal]}</Column>
    </Row>,
    <Row gap={12}>
      <Label color={muted} text="Lv:" />
      {this.numberStepper}
    </Row>,
    this.price,
  ];

  onLoad(): void {
    this.itemCell.init({ tempId: FAKE_ITEM.PASSPOINTS });
    this.numberStepper.resgiterCallBack(() => this.updateTexts());
    drawnBy(this, () => this.updateTexts(), { money: true });
  }

  /** Selects the next level. At the highest level there is nothing to buy. */
  show(rows: readonly RungRow[], count: number): void {
    this.count = count;
    this.ahead = rows.map(({ conditionPara }) => Number(conditionPara)).filter((need) => need > count);
    const payable = this.ahead.filter((need) => need - count <= ownedAmount(COST_MONEY_TYPE.GOLD_B)).length;
    this.numberStepper.setText(1);
    this.numberStepper.init(Math.max(1, payable), 1, 1);
    this.updateTexts();
  }

  /** Number of points to buy, and also their price in bound diamonds. */
  get pointsToBuy(): number {
    return Math.max(0, this.pointsForLevel - this.count);
  }

  /** Number of levels that the pass gains with the points. */
  private get levelsToGain(): number {
    return Math.min(Math.max(1, Math.floor(this.numberStepper.value)), this.ahead.length);
  }

  private get pointsForLevel(): number {
    return this.ahead[this.levelsToGain - 1] ?? 0;
  }

  private updateTexts(): void {
    this.curVit.text = `Current: ${this.count}/${this.pointsForLevel} points`;
    this.vitVal.text = `Purchase: ${this.pointsToBuy} points, +${this.levelsToGain} Lv`;
    this.price.text = priceText({ tempId: `${COST_MONEY_TYPE.GOLD_B}`, count: this.pointsToBuy });
    if (this.button) showPayable(this.button, COST_MONEY_TYPE.GOLD_B, this.pointsToBuy);
  }
}
