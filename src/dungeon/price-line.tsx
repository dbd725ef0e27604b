import { EventType } from '../core/events/event-type';
import type { Node } from '../engine/node';
import { pricesOf } from '../items/widgets/prices';
import { Row } from '../ui/kit/box';
import { CostLine } from '../ui/kit/cost';
import { drawnBy } from '../ui/widgets/drawn-by';
import { fill } from '../ui/widgets/fill';

/** Row with a price and the amount that the player has. Updated whenever that amount changes. */
export class PriceLine extends Row {
  private shown: Parameters<typeof pricesOf>[0] = [];

  constructor(node?: Node) {
    super(node);
    this.justify = 'center';
  }

  onLoad(): void {
    drawnBy(this, () => this.draw(), { on: [EventType.ITEM_CHANGE], money: true });
  }

  set amounts(amounts: Parameters<typeof pricesOf>[0]) {
    this.shown = amounts;
    this.draw();
  }

  private draw(): void {
    fill(this, pricesOf(this.shown), (costs) => <CostLine text="Cost:" costs={costs} />);
  }
}
