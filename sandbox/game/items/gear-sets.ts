import { ItemIndex, VOCATION } from '../../../src/core/constants/codes.ts';
import { fitsVocation } from '../../../src/items/model/wearing.ts';
import { GearQuality, gearId, gearLevelAt } from '../../tables/gear.ts';
import { type GearKind, gearKindByName, gearKinds } from '../../tables/gear-kinds.ts';
import { suitOf } from '../../tables/gear-suits.ts';
import type { Role } from '../characters/role.ts';
import { bagsOf } from './bags.ts';
import { makeItem, makePieceAt } from './item.ts';

/** Kinds of weapons that each class holds, main hand first. */
const weaponKinds: Readonly<Record<number, readonly string[]>> = {
  [VOCATION.WARRIOR]: ['Sword', 'Shield'],
  [VOCATION.MAGE]: ['Staff'],
  [VOCATION.PRIEST]: ['Mace', 'Relic'],
  [VOCATION.ROGUE]: ['Dagger', 'Dagger'],
  [VOCATION.HUNTER]: ['Bow'],
  [VOCATION.PALADIN]: ['Mace', 'Shield'],
};

/** Returns the ids of a full set of gear for a class, by slot. An empty id means that nothing fits into the slot. */
export function gearSetIds(
  vocation: number,
  lv: number,
  quality: number,
  set: number = ItemIndex.bodyEquip1,
): string[] {
  const [mainHand, offHand] = weaponKinds[vocation]!.map(gearKindByName);
  const clothes = (place: number): GearKind | undefined =>
    gearKinds.find((kind) => kind.place.includes(place) && fitsVocation({ row: kind }, vocation));
  const worn = [mainHand, offHand, ...Array.from({ length: 14 }, (_, i) => clothes(i + 2))];
  const suit = quality === GearQuality.LEGEND && set === ItemIndex.bodyEquip1 ? suitOf(vocation, lv) : undefined;
  const ofSuit = (place: number) => suit?.pieces.find((piece) => piece.place.includes(place))?.tempId;
  return worn.map((kind, place) => ofSuit(place) ?? (kind ? gearId({ set, lv, quality, kind }) : ''));
}

/** Makes a character wear a full set of gear. If no row has this level, the level of the pieces is changed. */
export function wearFullSet(role: Role, lv: number, quality: number, set: number = ItemIndex.bodyEquip1): void {
  bagsOf(role).change((draft) => {
    const isOwn = lv !== gearLevelAt(lv);
    for (const [place, tempId] of gearSetIds(role.vocation, gearLevelAt(lv), quality, set).entries()) {
      const worn = draft.itemAt(set, place);
      if (worn) draft.remove(worn);
      if (tempId) draft.put({ ...(isOwn ? makePieceAt(lv, tempId) : makeItem(tempId)), isBind: 1 }, set, place);
    }
  });
}
