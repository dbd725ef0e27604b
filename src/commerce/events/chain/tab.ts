import type { Asking, Dot, TabBase, Table } from '../feast';

/** Packs that come one after the other: each one that is taken brings the next. */
export interface ChainTab extends TabBase {
  kind: 'chain';
  dot: Dot;
  state: Asking<'none', 'Accepttask'>;
  claim: Asking<'IntMsg', 'IntMsg'>;
  table: Table;
}

declare module '../feast' {
  interface Tabs {
    chain: ChainTab;
  }
}
