import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { NumberStepper } from '../../ui/widgets/number-stepper';

const TEN = 10;

/** Steps, writing, and jumps to the numbers that are mostly wanted. */
export class HowMany extends Column {
  private readonly stepper = make(NumberStepper, { justify: 'center' });
  private readonly jumps = make(Row, { gap: 10 });

  constructor(node?: Node) {
    super(node);
    this.gap = 12;
    this.append([this.stepper, this.jumps]);
  }

  /** Begins with `first` of so many. */
  init(all: number, first: number): void {
    this.stepper.init(all, 1, 1);
    this.stepper.setText(first);
    const jump = (text: string, count: number) => (
      <Button name={`jump${count}`} size="small" text={text} grow={1} onTap={() => this.stepper.setText(count)} />
    );
    this.jumps.refill([jump('1', 1), all > TEN && jump(`${TEN}`, TEN), all > 1 && jump(`All ${all}`, all)]);
  }

  /** What was written may be more than there is. */
  readIn(all: number): number {
    return Math.max(1, Math.min(all, Math.floor(this.stepper.value) || 1));
  }
}
