import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import type { Contender } from '../fights/fight.ts';

/** Character or team that takes part in an arena. */
export interface Contestant {
  readonly id: string;
  readonly serverId: string;
  readonly lv: number;
  /** Fighters of the contestant. Simulated fighters are created when this is first read. */
  readonly fighters: readonly Contender[];
  points: number;
  /**
   * Decides between contestants with equal points: the smaller number has had the points for longer, and ranks higher.
   */
  since: number;
}

export const powerOf = ({ fighters }: Pick<Contestant, 'fighters'>): number =>
  fighters.reduce((sum, { role }) => sum + role.netData.getNumber(NET_ATT.net_zhanli), 0);

/** Points with which each week begins. */
export const FIRST_POINTS = 1000;

/** Points for a victory: against an equal opponent (`usual`), at least and at most. */
const VICTORY_POINTS = { usual: 20, least: 5, most: 35 };
/** Difference in points that makes a victory worth one more or one less. */
const POINTS_PER_STEP = 20;

let changeCount = 0;

/** Updates the points of both contestants. The loser loses half of what the winner gains. */
export function updatePoints(winner: Contestant, loser: Contestant): void {
  const worth = VICTORY_POINTS.usual + Math.round((loser.points - winner.points) / POINTS_PER_STEP);
  const gain = Math.min(VICTORY_POINTS.most, Math.max(VICTORY_POINTS.least, worth));
  const since = ++changeCount;
  Object.assign(winner, { points: winner.points + gain, since });
  Object.assign(loser, { points: Math.max(0, loser.points - Math.floor(gain / 2)), since });
}
