import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { GearQuality, gearLevelAt } from '../../../tables/gear.ts';
import type { Role } from '../../characters/role.ts';
import { makeItem, makePieceAt } from '../../items/goods.ts';
import { anyPiece } from '../../items/loot.ts';
import { pick } from '../../items/luck.ts';
import { Group } from './group.ts';
import type { Mode } from './modes.ts';

const { EPIC, LEGEND } = GearQuality;
const HEADS = 2;

/** What a boss of a place of that level leaves to those who have beaten him: each piece suits one of them. */
export function makeGroups({ groups, prices, isExact }: Mode, lv: number, members: readonly Role[]): Group[] {
  const makePiece = (_: unknown, row: number) => {
    const make = { set: ItemIndex.bodyEquip1, lv: gearLevelAt(lv), quality: row ? LEGEND : EPIC };
    const piece = anyPiece(pick(members), make);
    return isExact ? makePieceAt(lv, piece) : makeItem(piece);
  };
  return Array.from({ length: groups ?? Math.ceil(members.length / HEADS) }, () => new Group(prices.map(makePiece)));
}
