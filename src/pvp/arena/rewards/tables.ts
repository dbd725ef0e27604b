import { DataFileName } from '../../../core/tables/data-file-name';
import { table } from '../../../core/tables/table';
import type { RewardEntry } from '../../../ui/rewards/reward-entry';
import type { Band } from '../../prizes/rank-prizes';
import type { Arena } from '../arenas';

export const dayRankTable = table<Band>(DataFileName.arenaDayRankData);
const weekRankTable = table<Band>(DataFileName.arenaWeekRankData);
/** They depend on how many servers play together. */
const crossWeekRankTable = table<Band & { servers: readonly [from: number, to: number] }>(
  DataFileName.arenaKuaFuWeekRankData,
);

/** With this the servers are asked for that play together. */
export const SERVERS = 1;

/** The tabs of the rewards. */
export const RewardTab = { day: 0, week: 1, career: 2, grand: 3 } as const;
export const weekTabOf = ({ team }: Pick<Arena, 'team'>): number => (team === 1 ? RewardTab.week : RewardTab.grand);

/** What a week pays. Until the number of servers is known, it is that for the fewest. */
export function weekBands({ team }: Pick<Arena, 'team'>, count: number): readonly Band[] {
  if (team === 1) return weekRankTable.all();
  const rows = crossWeekRankTable.all();
  const fitting = rows.filter(({ servers: [from, to] }) => from <= count && count <= to);
  return fitting.length ? fitting : rows.filter(({ servers }) => servers[0] === rows[0]?.servers[0]);
}

/** Points that somebody has to have had once. No id is in both tables. */
interface CareerRow {
  id: string;
  score: number;
  rewards: readonly RewardEntry[];
}
export const careerTable = table<CareerRow>(DataFileName.arenaShengYaData);
export const crossCareerTable = table<CareerRow>(DataFileName.crossArenaShengYaData);
