import type { EventType } from '../../../core/events/event-type';
import type { DialogName } from '../../../ui/dialogs/dialog-name';
import type { CountedArticle } from '../buy-count';
import type { MessageWith, RedDotName, TabBase, Table } from '../feast';

/** Tab with the stall, which takes the event's currency and stays open for some days after the event. */
export interface StallTab extends TabBase {
  kind: 'stall';
  dot: RedDotName;
  state?: MessageWith<'none', 'NewYearInfo'>;
  claim?: MessageWith<'IntStrMsg', 'none'>;
  table: Table;
  buy: DialogName;
  /** Kind of shop for the dialog `buy`, if that serves several stalls. */
  counter?: CountedArticle['type'];
  /** Whether the player also chooses the number of free articles. Otherwise all of them are taken at once. */
  countsFree?: true;
  /** Key of the constant with the daily number of exchanges. */
  most?: string;
  /** Name of the currency, and the message for players who have too little of it. */
  tip: string;
  short: string;
  /** Event that is sent after an exchange. */
  refresh: Extract<keyof typeof EventType, `${string}_EXCHANGE_REFRESH` | 'NEW_YEAR_REFRESH' | 'QRJ_REFRESH'>;
  /** Key of the constant that says where players get the currency. */
  hint?: string;
}

declare module '../feast' {
  interface TabsByKind {
    stall: StallTab;
  }
}
