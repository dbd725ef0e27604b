import { weekRewardTable } from '../realm/tables';

/**
 * Returns the index of the reward row in whose range a rank lies, or -1. `percent`: the rank as a percentage of all
 * players.
 */
export const rewardRangeIndex = (percent: number): number =>
  weekRewardTable
    .all()
    .findIndex(({ rewardRange: [lowest, highest] }) => Number(lowest) <= percent && percent <= Number(highest));

const rewardRangeAt = (percent: number) => weekRewardTable.all()[rewardRangeIndex(percent)]?.rewardRange.map(Number);

/** Rounds to two decimals. */
const roundPercent = (percent: number): number => Math.round(percent * 100) / 100;

export const percentText = (percent: number): string => {
  if (!percent || percent > 100) return 'Not Listed';
  return roundPercent(percent) === percent ? `${percent}%` : `${percent.toFixed(2)}%`;
};

/** Returns the range of ranks that get the same reward as a heading, such as "Top 5%". Empty if there is none. */
export function topPercentText(percent: number): string {
  const [, highest] = rewardRangeAt(percent) ?? [];
  if (highest === undefined) return '';
  return percent ? `Top ${highest}%` : 'None';
}

/** Returns the range of ranks that get the same reward, such as "1%~5%". Empty if there is none. */
export function rewardRangeText(percent: number): string {
  const [lowest = 0, highest] = rewardRangeAt(percent) ?? [];
  if (highest === undefined) return '';
  return lowest > 0 ? `${lowest}%~${highest}%` : `${highest}%`;
}
