import type { MessageWith, RedDotName, TabBase, Table } from '../feast';

/** Tab with the pass of an event. */
export interface PassTab extends TabBase {
  kind: 'pass';
  dot: RedDotName;
  state: MessageWith<'none', 'FundInfo'>;
  claim: MessageWith<'Int2Msg', 'IntStrs'>;
  /** Buys points. */
  points: MessageWith<'IntMsg', 'FundInfo'>;
  table: Table;
  /** Id of the purchase that unlocks the second track of rewards. */
  rechargeId: string;
}

declare module '../feast' {
  interface TabsByKind {
    pass: PassTab;
  }
}
