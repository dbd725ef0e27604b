import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { NumberStepper } from '../../ui/widgets/number-stepper';

const QUICK_BUTTON_ITEM_COUNT = 10;

/** Selector for a number of items: steps, a text field, and buttons for common numbers. */
export class HowMany extends Column {
  private readonly stepper = make(NumberStepper, { justify: 'center' });
  private readonly jumps = make(Row, { gap: 10 });

  constructor(node?: Node) {
    super(node);
    this.gap = 12;
    this.append([this.stepper, this.jumps]);
  }

  /** `all`: the maximum; `first`: the number at the beginning. */
  init(all: number, first: number): void {
    this.stepper.init(all, 1, 1);
    this.stepper.setText(first);
    const jump = (text: string, count: number) => (
      <Button name={`jump${count}`} size="small" text={text} grow={1} onTap={() => this.stepper.setText(count)} />
    );
    this.jumps.replaceChildren([
      jump('1', 1),
      all > QUICK_BUTTON_ITEM_COUNT && jump(`${QUICK_BUTTON_ITEM_COUNT}`, QUICK_BUTTON_ITEM_COUNT),
      all > 1 && jump(`All ${all}`, all),
    ]);
  }

  /** Number that was entered, limited to `all`. */
  readCount(all: number): number {
    return Math.max(1, Math.min(all, Math.floor(this.stepper.value) || 1));
  }
}
