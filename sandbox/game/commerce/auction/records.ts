import type { Body, Given } from '../../../../src/net/bodies.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';

const KEPT = 50;

type Trade = Given<Body<'PMRecord'>>;

/** What somebody has bought and sold, the last trade first. */
export const tradesOf = oneForEach((_role: Role) => ({ list: [] as readonly Trade[] }));

export function note(role: Role, trade: Trade): void {
  const trades = tradesOf(role);
  trades.list = [trade, ...trades.list].slice(0, KEPT);
}
