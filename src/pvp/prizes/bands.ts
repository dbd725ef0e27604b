import type { RewardEntry } from '../../ui/rewards/reward-entry';

/** What the places from one to another get. */
export interface Band {
  rank: readonly [from: number, to: number];
  rewards: readonly RewardEntry[];
  /** How many servers play together where this is paid; nothing: any number. */
  servers?: readonly [from: number, to: number];
}

/** What is paid among so many servers. Until their number is known, it is that for the fewest. */
export function bandsAmong<Paid extends Pick<Band, 'servers'>>(count: number, rows: readonly Paid[]): readonly Paid[] {
  const fitting = rows.filter(({ servers }) => !servers || (servers[0] <= count && count <= servers[1]));
  return fitting.length ? fitting : rows.filter(({ servers }) => servers?.[0] === rows[0]?.servers?.[0]);
}
