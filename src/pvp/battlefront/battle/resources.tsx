/*
 * Shows how far one side has come: its flag, a running number, the goal and a progress bar. The
 * constructor lays these out once, mirrored for the side on the right, and `show` then feeds every
 * new score into the same widgets.
 */
import { withCommas } from '../../../core/my-utils';
import { make } from '../../../engine/make';
import { swell } from '../../../ui/kit/animations';
import { ProgressBar } from '../../../ui/kit/bar';
import { Column, Row } from '../../../ui/kit/box';
import { Counter } from '../../../ui/kit/counter';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { type Side, sides } from '../sides';

/** Resources with which a side is about to win. */
const NEARLY_WON_AMOUNT = 1400;
const AMOUNT_FONT_SIZE = 30;

/** Resources of one side, with a bar towards the amount that wins. */
export class Resources extends Row {
  private readonly amount = Object.assign(new Counter(), { format: withCommas, size: AMOUNT_FONT_SIZE });
  private readonly goal = make(Label, { look: 'small', color: textColor.ink.muted });
  private readonly bar = make(ProgressBar, {});
  private shown = 0;

  constructor(side: Side) {
    super();
    const { flag, bar, at } = sides[side];
    const isRight = at === 'right';
    this.grow = 1;
    this.gap = 8;
    // The flag comes first among the children, so reversing the row puts it at the right end.
    this.style = { flexDirection: isRight ? 'row-reverse' : 'row' };
    Object.assign(this.bar, { kind: bar, mirrored: isRight });
    this.append([
      <Icon icon={flag} size={62} />,
      <Column grow={1} gap={3}>
        <Row gap={6} justify={isRight ? 'flex-end' : 'flex-start'} style={{ height: 36 }}>
          {[this.amount, this.goal]}
        </Row>
        {this.bar}
      </Column>,
    ]);
  }

  /**
   * `most` must be above zero, as it divides the amount: 500 of 2000 fills a quarter of the bar.
   */
  show(amount: number, most: number): void {
    this.amount.runTo(amount);
    this.goal.text = `/ ${withCommas(most)}`;
    this.bar.runTo(amount / most);
    // Swells on each change from 1400 up: 1390 doesn't, 1400 does, a second 1400 doesn't, 1410
    // does again. `shown` is updated only afterwards, or the comparison would never find a change.
    if (amount >= NEARLY_WON_AMOUNT && amount !== this.shown) swell(this.amount.node, this);
    this.shown = amount;
  }
}
