import type { MessageWith, RedDotName, TabBase, Table } from '../feast';

/**
 * Tab with a reward for each day. With `sums` it is a calendar: days are known by number, and there are milestones for
 * several days.
 */
export interface SignTab extends TabBase {
  kind: 'sign';
  dot: RedDotName;
  state?: MessageWith<'none', 'QDInfo'>;
  claim?: MessageWith<'IntStrMsg', 'IntStrs'>;
  table: Table;
  sums?: Table;
}

declare module '../feast' {
  interface TabsByKind {
    sign: SignTab;
  }
}
