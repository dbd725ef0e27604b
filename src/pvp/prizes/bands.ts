import type { RewardEntry } from '../../ui/rewards/reward-entry';

/** Rewards for a range of ranks. */
export interface RankBand {
  rank: readonly [from: number, to: number];
  rewards: readonly RewardEntry[];
  /** Range of server counts for which the rewards apply; undefined: any number of servers. */
  servers?: readonly [from: number, to: number];
}

/** Rewards that apply to a number of servers. While the number is unknown, returns those for the fewest servers. */
export function bandsForServers<Paid extends Pick<RankBand, 'servers'>>(
  count: number,
  rows: readonly Paid[],
): readonly Paid[] {
  const fitting = rows.filter(({ servers }) => !servers || (servers[0] <= count && count <= servers[1]));
  return fitting.length ? fitting : rows.filter(({ servers }) => servers?.[0] === rows[0]?.servers?.[0]);
}
