import type { MessageWith, RedDotName, TabBase, Table } from '../feast';

/** Tab with packs that can be taken one after the other. */
export interface ChainTab extends TabBase {
  kind: 'chain';
  dot: RedDotName;
  state: MessageWith<'none', 'Accepttask'>;
  claim: MessageWith<'IntMsg', 'IntMsg'>;
  table: Table;
}

declare module '../feast' {
  interface TabsByKind {
    chain: ChainTab;
  }
}
