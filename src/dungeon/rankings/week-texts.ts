import { weekRewardTable } from '../realm/tables';

/** Returns the index of the first reward row whose range contains the percentage, or -1. */
export const bandIndex = (percent: number): number =>
  weekRewardTable
    .all()
    .findIndex(({ rewardRange: [lowest, highest] }) => Number(lowest) <= percent && percent <= Number(highest));

const rangeAt = (percent: number) => weekRewardTable.all()[bandIndex(percent)]?.rewardRange.map(Number);

/** Rounds to two decimals. */
const roundPercent = (percent: number): number => Math.round(percent * 100) / 100;

export const percentText = (percent: number): string => {
  if (!percent || percent > 100) return 'Not Listed';
  return roundPercent(percent) === percent ? `${percent}%` : `${percent.toFixed(2)}%`;
};

/** Returns the range of a percentage as a heading, such as "Top 5%". Empty if there is none. */
export function topText(percent: number): string {
  const [, highest] = rangeAt(percent) ?? [];
  if (highest === undefined) return '';
  return percent ? `Top ${highest}%` : 'None';
}

/** Returns the range of a percentage with both ends. Empty if there is none. */
export function bandText(percent: number): string {
  const [lowest = 0, highest] = rangeAt(percent) ?? [];
  if (highest === undefined) return '';
  return lowest > 0 ? `${lowest}%~${highest}%` : `${highest}%`;
}
