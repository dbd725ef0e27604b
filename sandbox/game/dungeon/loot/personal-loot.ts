/*
 * Rolls for a boss's personal drop, which goes straight into the player's bags; the returned list
 * only reports it.
 */
import { ownDropsOf } from '../../../tables/dungeons/own-drops.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { type Item, makeItem } from '../../items/item.ts';
import { pickRandom, randomBelow } from '../../items/random.ts';

/** One in this many players gets a personal item from a boss. */
const PLAYERS_PER_FIND = 10;

export function findPersonalLoot(role: Role, bossId: string): Item[] {
  const drops = ownDropsOf(bossId);
  // Of the rolls 0 to 9 only 0 leads to a find.
  if (!drops.length || randomBelow(PLAYERS_PER_FIND)) return [];
  const item = makeItem(pickRandom(drops));
  bagsOf(role).change((draft) => draft.give(item.tempId));
  return [item];
}
