import { services } from '../../core/services';
import type { TabKind } from './feast';
import { TabState } from './tab-state';

/** A game that costs tickets: it calls whoever has one. */
export class TicketState<Kind extends TabKind = TabKind, Info = unknown> extends TabState<Kind, Info> {
  override isLit(): boolean {
    return services.getAllItemCountById(this.manager.costOf()[0]) > 0;
  }
}
