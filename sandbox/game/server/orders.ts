import type { NetData } from '../../../src/core/record/net-data.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import type { GmRow } from '../../../src/ui/gm/gm-dlg.tsx';
import { addRows } from '../../tables/tables.ts';
import type { Account } from '../login/accounts.ts';

/** What the server tells without being asked: the number of a message and its body. */
export interface Push {
  id: number;
  body: object;
}

/** The character of whoever gives the order. */
export interface Giver {
  readonly serverId: string;
  readonly netData: Pick<NetData, 'getNumber'>;
  /** "1" for each activity with something to claim. */
  readonly activityStatus: readonly string[];
  /** His connection; the gallery's character has none. */
  readonly player?: { account?: Account; delay: number; jitter: number; kick(forgets?: boolean): void };
}

type Order = (args: readonly string[], giver: Giver) => Push[];

const orders = new Map<string, Order>();

/**
 * An order for the GM dialog, so that a feature can be tried out: it says what follows from it. `row` is how the dialog
 * offers it.
 */
export function addOrder(row: GmRow, order: Order): void {
  orders.set(row.cmd, order);
  addRows<GmRow>(DataFileName.GameData, [row]);
}

export const isOrder = (text: string): boolean => orders.has(wordOf(text));

const wordOf = (text: string): string => text.split(',')[0]!.trim();

/** Carries out what the dialog sends: a word and what belongs to it, joined by commas. */
export function giveOrder(text: string, giver: Giver): Push[] {
  const [, ...args] = text.split(',').map((part) => part.trim());
  return orders.get(wordOf(text))?.(args, giver) ?? [];
}

/** The first row of the dialog, for whole orders: the client sends only what is written there. */
addOrder({ cmd: 'zr', name: 'Any order', desc: 'Such as "addmoney,250"' }, () => []);
/** The client carries it out by itself. */
addOrder({ cmd: 'openAllSys', name: 'All functions', desc: 'Nothing is locked until you enter anew' }, () => []);
