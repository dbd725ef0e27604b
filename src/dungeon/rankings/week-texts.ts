import { weekRewardTable } from '../realm/tables';

/** The first band in which a percentage lies. */
export const bandIndex = (percent: number): number =>
  weekRewardTable
    .all()
    .findIndex(({ rewardRange: [lowest, highest] }) => Number(lowest) <= percent && percent <= Number(highest));

const rangeAt = (percent: number) => weekRewardTable.all()[bandIndex(percent)]?.rewardRange.map(Number);

/** Two decimals are enough. */
const short = (percent: number): number => Math.round(percent * 100) / 100;

export const percentText = (percent: number): string => {
  if (!percent || percent > 100) return 'Not Listed';
  return short(percent) === percent ? `${percent}%` : `${percent.toFixed(2)}%`;
};

/** The band as a heading; empty: there is none. */
export function topText(percent: number): string {
  const [, highest] = rangeAt(percent) ?? [];
  if (highest === undefined) return '';
  return percent ? `Top ${highest}%` : 'None';
}

/** The band from one end to the other; empty: there is none. */
export function bandText(percent: number): string {
  const [lowest = 0, highest] = rangeAt(percent) ?? [];
  if (highest === undefined) return '';
  return lowest > 0 ? `${lowest}%~${highest}%` : `${highest}%`;
}
