import type { ItemRecord } from '../services';

/** What arrives: an item, or a pair of its id and how many there are. */
export type RewardEntry = ItemRecord | readonly [tempId: string | number, count: string | number];

export const toItem = (entry: RewardEntry): ItemRecord =>
  'tempId' in entry ? entry : { tempId: `${entry[0]}`, count: Number(entry[1]) };
