/*
 * Outfits the test account "ava". It puts on a full set first, then builds a list of gear for the
 * role's class and adds it to the bags together with a fixed list of goods, all in one inventory
 * change.
 */
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { fitsVocation } from '../../../src/items/model/wearing.ts';
import { GearQuality, gearId } from '../../tables/gear.ts';
import { gearKinds } from '../../tables/gear-kinds.ts';
import { suitOf } from '../../tables/gear-suits.ts';
import { INK, THREAD, WAX } from '../../tables/looks.ts';
import { accountOutfitters } from '../characters/test-accounts.ts';
import { bagsOf } from './bags.ts';
import { gearSetIds, wearFullSet } from './gear-sets.ts';
import type { Item } from './item.ts';

const { bodyEquip1, bodyEquip2 } = ItemIndex;
const { NORMAL, UNCOMMON, RARE, EPIC, LEGEND, MYTHIC } = GearQuality;

/** Item in a bag, and the fields in which the item differs from a new one. */
type Piece = readonly [tempId: string, more?: Partial<Item>];

/**
 * These need no fields of their own, so an id and a count are enough, unlike for a `Piece`.
 */
const goods: readonly (readonly [tempId: string, count: number])[] = [
  ['I0010001', 24],
  ['I0010011', 6],
  ['I0010002', 12],
  ['I0010003', 5],
  ['I0010004', 8],
  ['I0020005', 40],
  ['I0020030', 12],
  ['I0020012', 3],
  ['I0020031', 4],
  ['I0020032', 2],
  ['I0020033', 3],
  ['I0020034', 2],
  ['I0020035', 1],
  ['I0020036', 1],
  ['I0030001', 17],
  ['I0030002', 9],
  ['I0030040', 120],
  [INK, 60],
  [WAX, 20],
  [THREAD, 40],
  ['I0051102', 1],
  ['I0052104', 1],
  ['I0053102', 1],
  ['I0053107', 1],
];

/** Test account "ava", with worn gear, and with items in the bags that show every mark a slot can have. */
accountOutfitters.ava = (role) => {
  const { vocation } = role.record;
  // The worn set is uncommon and of level 10, so the bag pieces below include both better and
  // worse ones to compare with it.
  wearFullSet(role, 10, UNCOMMON);
  // Turns places of a gear set into pieces without extra fields. A place that is named twice gives
  // two pieces, as 12 does in the rare row below; rows that need a mark map the ids to new pieces
  // with fields.
  const own = (lv: number, quality: number, set: number, ...places: number[]): Piece[] =>
    places.map((place) => [gearSetIds(vocation, lv, quality, set)[place]!]);
  // The class can't wear these kinds. The first eleven are used with quality `i % 4`, so the
  // qualities run 0, 1, 2, 3 and start again, and the last one (`i` = 10) has quality 2.
  const ofOthers = gearKinds.filter((kind) => !fitsVocation({ row: kind }, vocation));
  const suit = suitOf(vocation, 20)!;
  const pieces: readonly Piece[] = [
    ...own(10, EPIC, bodyEquip1, 0, 2, 5, 12),
    ...own(10, RARE, bodyEquip1, 0, 3, 8, 10, 12, 12, 14),
    ...own(10, NORMAL, bodyEquip1, 7, 9, 11),
    ...own(1, MYTHIC, bodyEquip1, 4, 6).map(([id]): Piece => [id, { upgradeEquipLv: 2, upgradeJieji: 1 }]),
    ...own(1, EPIC, bodyEquip1, 2, 11).map(([id]): Piece => [id, { source: 1 }]),
    ...own(10, UNCOMMON, bodyEquip1, 5).map(([id]): Piece => [id, { isLock: 1 }]),
    ...own(10, RARE, bodyEquip1, 0).map(([id]): Piece => [id, { huanHEquipId: suit.pieces[0]!.tempId }]),
    ...own(20, RARE, bodyEquip2, 0, 2, 5, 8),
    ...suit.pieces.slice(0, 4).map(({ tempId }): Piece => [tempId]),
    ...own(20, LEGEND, bodyEquip1, 0),
    ...ofOthers.slice(0, 11).map((kind, i): Piece => [gearId({ set: bodyEquip1, lv: 10, quality: i % 4, kind })]),
  ];
  bagsOf(role).change((draft) => {
    // Gear is given one by one because each piece can have its own fields.
    for (const [tempId, more] of pieces) draft.give(tempId, 1, more);
    for (const [tempId, count] of goods) draft.give(tempId, count);
  });
};
