import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import type { Dungeon } from '../../../tables/dungeons/all-dungeons.ts';
import { GearQuality, gearLevelAt } from '../../../tables/gear.ts';
import type { Role } from '../../characters/role.ts';
import { type Item, makeItem, makePieceAt } from '../../items/item.ts';
import { randomPieceFor } from '../../items/loot.ts';
import { pickRandom } from '../../items/random.ts';
import { Group } from './group.ts';
import type { Mode } from './modes.ts';

const { EPIC, LEGEND } = GearQuality;
const MEMBERS_PER_GROUP = 2;

/** Mark on gear from the abyss, which tells such gear from other gear. */
export const markOf = ({ raid }: Dungeon): Partial<Item> => ({ source: Number(raid?.isAbyss ?? false) });

/** Makes the groups of pieces that a boss leaves. Each piece suits one member. */
export function makeGroups(
  { heads = MEMBERS_PER_GROUP, prices, isExact }: Mode,
  lv: number,
  members: readonly Role[],
  mark: Partial<Item> = {},
): Group[] {
  const makeItems = () => {
    // All pieces of a group are different: nobody should pay more for the same piece.
    const pieces = new Set<string>();
    while (pieces.size < prices.length) {
      const make = { set: ItemIndex.bodyEquip1, lv: gearLevelAt(lv), quality: pieces.size ? LEGEND : EPIC };
      pieces.add(randomPieceFor(pickRandom(members), make));
    }
    return Array.from(pieces, (piece) => (isExact ? makePieceAt(lv, piece) : makeItem(piece, 1, mark)));
  };
  return Array.from({ length: Math.ceil(members.length / heads) }, () => new Group(makeItems()));
}
