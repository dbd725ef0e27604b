import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import type { Contender } from '../fights/fight.ts';

/** Whoever takes part in an arena: a single character, or a team. */
export interface Contestant {
  readonly id: string;
  readonly serverId: string;
  readonly lv: number;
  /** Whom nobody has met yet is only made now. */
  readonly fighters: readonly Contender[];
  points: number;
  /** Of equals, whoever had his points first stands higher. */
  since: number;
}

export const powerOf = ({ fighters }: Pick<Contestant, 'fighters'>): number =>
  fighters.reduce((sum, { role }) => sum + role.netData.getNumber(NET_ATT.net_zhanli), 0);

/** With which everybody begins his week. */
export const FIRST_POINTS = 1000;

/** What a victory brings, and what it may be worth against others. */
const VICTORY = { usual: 20, least: 5, most: 35 };
/** So many points above him make a victory worth one more. */
const CLIMB = 20;

let moves = 0;

/** The winner takes half of what he gains from the other. */
export function reckon(winner: Contestant, loser: Contestant): void {
  const worth = VICTORY.usual + Math.round((loser.points - winner.points) / CLIMB);
  const gain = Math.min(VICTORY.most, Math.max(VICTORY.least, worth));
  const since = ++moves;
  Object.assign(winner, { points: winner.points + gain, since });
  Object.assign(loser, { points: Math.max(0, loser.points - Math.floor(gain / 2)), since });
}
