import type { EventProxy } from '../../../core/events/event-proxy';
import { TicketState } from '../ticket-state';
import type { BoardInfo } from './board';

export class BoardState extends TicketState<'board', BoardInfo> {
  override subscribe(on: EventProxy): void {
    on.handleMessage(this.tab.state, (info) => this.updateInfo(info));
  }

  /** Applies a change that the player has just made. */
  applyChange(news: Partial<BoardInfo>): void {
    if (this.info) this.updateInfo({ ...this.info, ...news });
  }
}
