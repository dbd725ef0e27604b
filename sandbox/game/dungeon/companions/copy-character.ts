import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { nameWithoutPrefix } from '../../../../src/core/record/identity.ts';
import { WaiGuanType } from '../../../../src/growth/looks/look-rules.ts';
import { GearQuality, gearLevelAt } from '../../../tables/gear.ts';
import { newRole } from '../../characters/new-role.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { batchStrengthChanges, restoreHealth } from '../../characters/strength.ts';
import { fillSlots } from '../../combat/skill-sets.ts';
import { skillbookOf } from '../../combat/skillbook.ts';
import { looksOf } from '../../growth/looks.ts';
import { bagsOf } from '../../items/bags.ts';
import type { Slots } from '../../items/draft.ts';
import { gearSetIds } from '../../items/gear-sets.ts';
import { type Item, makeItem, pieceOf } from '../../items/item.ts';
import { characterData } from '../../login/character-data.ts';
import { fillTalentPage, unlockedPagesAt } from '../../social/talent-pages.ts';

const { bodyEquip1 } = ItemIndex;
const { RARE, EPIC } = GearQuality;

/** Skill sets that a character has arranged. */
export const plansOf = (original: Role) => characterData.skillSets(original).plans ?? [];

/** Returns the talent page of a skill set, or the first page while the set's page is locked. */
export function pageFor(original: Role, skillSet: number, lv: number): number {
  const open = unlockedPagesAt(lv);
  const page = plansOf(original)[skillSet]?.talentIdx || 1;
  return page <= open ? page : Math.min(1, open);
}

/**
 * Makes a copy of a character at another level, with one of the character's skill sets. The original isn't affected.
 */
export function copyCharacter(original: Role, id: string, lv: number, skillSet: number): Role {
  const { name, serverId, race, vocation } = original.record;
  const role = newRole({ id, serverId, name: nameWithoutPrefix(name), race, vocation, lv });
  const page = pageFor(original, skillSet, lv);
  batchStrengthChanges(role, () => {
    dressLike(role, original);
    if (page) fillTalentPage(role, page);
  });
  const arranged = plansOf(original)[skillSet]?.skillQuicks ?? [];
  const book = skillbookOf(role);
  const known = arranged.map(({ skillId = '' }) => skillId).filter((skill) => book.find(Number(skill)));
  // Skills that the original hasn't arranged come last.
  fillSlots(role, new Map([...new Set([...known, ...book.slots.values()])].entries()), page);
  restoreHealth(role);
  return role;
}

/** Gear that a character's copies have worn, so that a partner is as strong the next time. */
const wardrobeOf = oneForEach((_original: Role) => new Map<string, readonly (Item | undefined)[]>());

/** Gives the copy the looks of the original, with gear for the copy's level. */
function dressLike(role: Role, original: Role): void {
  const gear = bagsOf(original).slotsOf(bodyEquip1);
  const looks = Array.from(gear, (item) => item?.huanHEquipId || item?.tempId || '');
  const wardrobe = wardrobeOf(original);
  const key = `${role.record.lv} ${looks}`;
  const pieces = wardrobe.get(key) ?? choosePieces(role, gear, looks);
  wardrobe.set(key, pieces);
  bagsOf(role).change((draft) => {
    for (const [place, piece] of pieces.entries()) {
      const before = draft.itemAt(bodyEquip1, place);
      if (before) draft.remove(before);
      if (piece) draft.put(piece, bodyEquip1, place);
    }
  });
  for (const type of [WaiGuanType.TouXiang, WaiGuanType.ChengHao, WaiGuanType.Skin]) {
    const look = looksOf(original).wornLook(type);
    if (!look) continue;
    looksOf(role).addLook(look);
    looksOf(role).putOn(type, look);
  }
}

function choosePieces(role: Role, gear: Slots, looks: readonly string[]): (Item | undefined)[] {
  const { vocation, lv } = role.record;
  const best = Math.max(0, ...gear.flatMap((item) => pieceOf(item)?.row.quality ?? []));
  return gearSetIds(vocation, gearLevelAt(lv), Math.min(EPIC, Math.max(RARE, best))).map((tempId, place) =>
    tempId ? makeItem(tempId, 1, { isBind: 1, huanHEquipId: looks[place] ?? '' }) : undefined,
  );
}
