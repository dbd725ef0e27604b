import type { EventProxy } from '../../../core/events/event-proxy';
import { table } from '../../../core/tables/table';
import type { Body } from '../../../net/bodies';
import { NetClient } from '../../../net/net-client';
import { TabState } from '../tab-state';
import type { ChainRow } from '../tables';
import { nextOf } from './links';

export class ChainState extends TabState<'chain'> {
  links: Body<'Accepttask'>['list'] = [];

  override follow(on: EventProxy): void {
    on.hear(this.tab.state, ({ list }) => {
      if (!list.length) return;
      this.links = list;
      this.manager.tell();
    });
  }

  override ask(): void {
    NetClient.sendMsg(this.tab.state);
  }

  /** What comes next costs nothing. */
  override isLit(): boolean {
    const next = table<ChainRow>(this.tab.table).all()[nextOf(this.links)];
    return this.links.length > 0 && !!next && !Number(next.currPrice);
  }
}
