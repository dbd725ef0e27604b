import type { ItemRecord } from '../services';

/** Reward as tables and messages hold it: an item, or a pair of its id and number. */
export type RewardEntry = ItemRecord | readonly [tempId: string | number, count: string | number];

export const toItem = (entry: RewardEntry): ItemRecord =>
  'tempId' in entry ? entry : { tempId: `${entry[0]}`, count: Number(entry[1]) };

/** Adds up rewards from several sources, so that each item occurs only once. */
export function sumRewards(entries: readonly RewardEntry[]): ItemRecord[] {
  const sums = new Map<string, ItemRecord>();
  for (const item of entries.map(toItem)) {
    const before = sums.get(item.tempId);
    sums.set(item.tempId, before ? { ...before, count: (before.count ?? 1) + (item.count ?? 1) } : item);
  }
  return [...sums.values()];
}
