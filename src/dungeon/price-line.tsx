/*
 * Draws a centred row of costs with the help of `pricesOfAmounts`. The `amounts` setter stores the
 * amounts before it draws, so a later change of items or money can price the same amounts again.
 * Until the setter runs, the stored list is empty.
 */
import { EventType } from '../core/events/event-type';
import type { Node } from '../engine/node';
import { pricesOfAmounts } from '../items/widgets/prices';
import { Row } from '../ui/kit/box';
import { CostLine } from '../ui/kit/cost';
import { drawnBy } from '../ui/widgets/drawn-by';
import { fillIfChanged } from '../ui/widgets/fill';

/** Row with a price and the amount that the player has. Updated whenever that amount changes. */
export class PriceLine extends Row {
  private shown: Parameters<typeof pricesOfAmounts>[0] = [];

  constructor(node?: Node) {
    super(node);
    this.justify = 'center';
  }

  onLoad(): void {
    drawnBy(this, () => this.draw(), { on: [EventType.ITEM_CHANGE], money: true });
  }

  set amounts(amounts: Parameters<typeof pricesOfAmounts>[0]) {
    this.shown = amounts;
    this.draw();
  }

  private draw(): void {
    fillIfChanged(this, pricesOfAmounts(this.shown), (costs) => <CostLine text="Cost:" costs={costs} />);
  }
}
