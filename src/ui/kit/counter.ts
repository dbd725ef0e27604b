import { MyUtils } from '../../core/my-utils';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { BitmapLabel } from '../../engine/texts/bitmap-label';
import { swell } from './animations';
import { motion } from './appear';
import { PLATE_NUMBER_FONT } from './number';
import { textColor } from './theme';

const COUNT_SECONDS = 0.5;

/** Number on a dark ground that counts up to its new value, such as money or power. */
export class Counter extends BitmapLabel {
  /** Formats the number. By default, large numbers are shortened. */
  format: (amount: number) => string = MyUtils.formatNum2;
  private count = 0;

  constructor(node?: Node) {
    super(node);
    this.glyphs = PLATE_NUMBER_FONT;
    this.color = textColor.ink.text;
  }

  get amount(): number {
    return this.count;
  }

  /** Sets the number at once, without counting. */
  set amount(amount: number) {
    this.count = amount;
    this.text = this.format(Math.round(amount));
  }

  runTo(amount: number): void {
    stopMotions(this);
    if (motion.isReduced) {
      this.amount = amount;
      return;
    }
    animate<Counter>(this)
      .to(COUNT_SECONDS, { amount }, 'cubicOut')
      .call(() => swell(this.node))
      .start();
  }
}
