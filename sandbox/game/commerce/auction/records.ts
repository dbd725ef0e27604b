/*
 * Keeps the trades of each character in memory, the latest first.
 */
import type { Body, PartialBody } from '../../../../src/net/bodies.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';

const MAX_TRADES = 50;

type Trade = PartialBody<Body<'PMRecord'>>;

/** Trades of a character, the latest first. */
export const tradesOf = oneForEach((_role: Role) => ({ list: [] as readonly Trade[] }));

export function addTrade(role: Role, trade: Trade): void {
  const trades = tradesOf(role);
  // Builds a new list, so one handed out earlier stays unchanged; the 51st trade pushes out the
  // oldest.
  trades.list = [trade, ...trades.list].slice(0, MAX_TRADES);
}
