import { services } from '../../core/services';
import type { TabKind } from './feast';
import { TabState } from './tab-state';

/** State of a tab whose game costs tickets. The red dot is lit while the player has a ticket. */
export class TicketState<Kind extends TabKind = TabKind, Info = unknown> extends TabState<Kind, Info> {
  override isLit(): boolean {
    return services.getAllItemCountById(this.manager.costOf()[0]) > 0;
  }
}
