/*
 * Decides by chance whether a character finds one of a boss's own drops, puts the find into the
 * bags and returns it, or returns an empty list.
 */
import { ownDropsOf } from '../../../tables/dungeons/own-drops.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { type Item, makeItem } from '../../items/goods.ts';
import { below, pick } from '../../items/luck.ts';

/** One in so many finds something that he shares with nobody. */
const LUCK = 10;

export function findOwn(role: Role, bossId: string): Item[] {
  const drops = ownDropsOf(bossId);
  if (!drops.length || below(LUCK)) return [];
  const item = makeItem(pick(drops));
  bagsOf(role).change((draft) => draft.give(item.tempId));
  return [item];
}
