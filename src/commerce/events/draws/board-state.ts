import type { EventProxy } from '../../../core/events/event-proxy';
import { TicketState } from '../ticket-state';
import type { BoardInfo } from './board';

export class BoardState extends TicketState<'board', BoardInfo> {
  override follow(on: EventProxy): void {
    on.hear(this.tab.state, (info) => this.hear(info));
  }

  /** By what he has just done. */
  change(news: Partial<BoardInfo>): void {
    if (this.info) this.hear({ ...this.info, ...news });
  }
}
