import type { Asking, Dot, TabBase, Table } from '../feast';

export interface PassTab extends TabBase {
  kind: 'pass';
  dot: Dot;
  state: Asking<'none', 'FundInfo'>;
  claim: Asking<'Int2Msg', 'IntStrs'>;
  /** Buys points. */
  points: Asking<'IntMsg', 'FundInfo'>;
  table: Table;
  /** What opens its second track. */
  rechargeId: string;
}

declare module '../feast' {
  interface Tabs {
    pass: PassTab;
  }
}
