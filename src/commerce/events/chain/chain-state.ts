/*
 * Keeps the links of a chain of packs as the server last reported them, and lights the tab when
 * the next pack costs nothing.
 */
import type { EventProxy } from '../../../core/events/event-proxy';
import { table } from '../../../core/tables/table';
import type { Body } from '../../../net/bodies';
import { NetClient } from '../../../net/net-client';
import { TabState } from '../tab-state';
import type { ChainRow } from '../tables';
import { nextPackIndex } from './shown-packs';

export class ChainState extends TabState<'chain'> {
  links: Body<'Accepttask'>['list'] = [];

  override subscribe(on: EventProxy): void {
    on.handleMessage(this.tab.state, ({ list }) => {
      // An empty list is ignored, so the links known so far remain.
      if (!list.length) return;
      this.links = list;
      this.manager.emitChange();
    });
  }

  override requestState(): void {
    NetClient.sendMsg(this.tab.state);
  }

  /** Whether the next pack is free. */
  override isLit(): boolean {
    // There may be no row at this index, so the result is checked below.
    const next = table<ChainRow>(this.tab.table).all()[nextPackIndex(this.links)];
    return this.links.length > 0 && !!next && !Number(next.currPrice);
  }
}
