import type { EventType } from '../../../core/events/event-type';
import type { DialogName } from '../../../ui/dialogs/dialog-name';
import type { CountedArticle } from '../buy-count';
import type { Asking, Dot, TabBase, Table } from '../feast';

/** Takes what the feast has left in everybody's bags, for some days more. */
export interface StallTab extends TabBase {
  kind: 'stall';
  dot: Dot;
  state?: Asking<'none', 'NewYearInfo'>;
  claim?: Asking<'IntStrMsg', 'none'>;
  table: Table;
  buy: DialogName;
  /** What `buy` calls it, where that serves several stalls. */
  counter?: CountedArticle['type'];
  /** What is free is counted there, too. Elsewhere it is taken at once. */
  countsFree?: true;
  /** The constant that says how many exchanges there are a day. */
  most?: string;
  /** What its currency is called, and what is said when he has none. */
  tip: string;
  short: string;
  /** Told after an exchange. */
  refresh: Extract<keyof typeof EventType, `${string}_EXCHANGE_REFRESH` | 'NEW_YEAR_REFRESH' | 'QRJ_REFRESH'>;
  /** A constant of the feast: where the currency comes from. */
  hint?: string;
}

declare module '../feast' {
  interface Tabs {
    stall: StallTab;
  }
}
