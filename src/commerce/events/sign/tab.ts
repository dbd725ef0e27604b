import type { Asking, Dot, TabBase, Table } from '../feast';

/** Each day brings something; in a calendar days are known by their number, and some of them together bring more. */
export interface SignTab extends TabBase {
  kind: 'sign';
  dot: Dot;
  state?: Asking<'none', 'QDInfo'>;
  claim?: Asking<'IntStrMsg', 'IntStrs'>;
  table: Table;
  sums?: Table;
}

declare module '../feast' {
  interface Tabs {
    sign: SignTab;
  }
}
