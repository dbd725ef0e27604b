import { services } from '../../core/services';
import type { TabKind } from './feast';
import { TabState } from './tab-state';

/** A game that costs tickets: whoever has one can play. */
export class TicketState<Kind extends TabKind = TabKind, Info = unknown> extends TabState<Kind, Info> {
  override isLit(): boolean {
    return services.getAllItemCountById(this.manager.feast.ticket) > 0;
  }
}
