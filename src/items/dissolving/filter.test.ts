/*
 * Runs `isSelectedForDissolving` over a table of cases, each with a piece, a filter and the
 * expected result. `piece` builds a bound, unlocked item, and a case overrides just the fields it
 * is about. The two usefulness checks are stubs.
 */
import { expect, test } from 'vitest';
import type { ItemInfo } from '../model/piece';
import type { GearRow } from '../model/rows';
import { ANY_LEVEL, type BagPiece, type DissolveFilter, isSelectedForDissolving } from './filter';

const [NORMAL, UNCOMMON, RARE, EPIC, LEGEND, MYTHIC] = [0, 1, 2, 3, 4, 5];
/**
 * Uncommon goes at any level, Rare below 40, Epic and Legendary not at all.
 */
const rules: DissolveFilter = {
  levels: [ANY_LEVEL, 40, 0, 0],
  keepsBetter: false,
  keepsUnbound: false,
  keepsLooks: false,
};
/**
 * Nothing is held back by level or switch, so a piece that stays does so for its own properties.
 */
const all = { ...rules, levels: Array(4).fill(ANY_LEVEL) };

const piece = (quality: number, item: Partial<ItemInfo> = {}, itemLv = 30): BagPiece => ({
  row: { tempId: 'E1', quality, itemLv } as GearRow,
  item: { isBind: 1, isLock: 0, ...item } as ItemInfo,
});

// The limit itself is excluded: with 40, level 39 goes and 40 stays. Mythic looks up index 4 in
// four limits, gets 0, and no level here is below that.
test.each<[what: string, piece: BagPiece, filter: DissolveFilter, goes: boolean]>([
  ['Normal gear goes with what is Uncommon', piece(NORMAL), rules, true],
  ['and stays with it', piece(NORMAL), { ...all, levels: [0, 999, 999, 999] }, false],
  ['a quality that is on', piece(UNCOMMON), rules, true],
  ['one that is off', piece(EPIC), rules, false],
  ['a legend, when he wants it', piece(LEGEND), all, true],
  ['Mythic gear never goes', piece(MYTHIC), all, false],
  ['below its level', piece(RARE, {}, 39), rules, true],
  ['not below its level', piece(RARE, {}, 40), rules, false],
  ['its own level counts', piece(RARE, { isRandomAttr: 1, itemLv: 41 }, 39), rules, false],
  ['locked', piece(UNCOMMON, { isLock: 1 }), all, false],
  ['refined', piece(EPIC, { stone: 3 }), all, false],
  ['ranked', piece(EPIC, { upgradeJieji: 1 }), all, false],
  ['tempered', piece(EPIC, { refineJieji: 1 }), all, false],
  ['broken through', piece(EPIC, { leapEquipLv: 1 }), all, false],
  ['from the abyss', piece(EPIC, { source: 1 }), all, false],
  ['unbound', piece(UNCOMMON, { isBind: 0 }), all, true],
  ['unbound, and he keeps that', piece(UNCOMMON, { isBind: 0 }), { ...all, keepsUnbound: true }, false],
  ['bound, and he keeps what is not', piece(UNCOMMON), { ...all, keepsUnbound: true }, true],
  ['better than his own', piece(UNCOMMON, { uuid: 'better' }), { ...all, keepsBetter: true }, false],
  ['better, and he does not mind', piece(UNCOMMON, { uuid: 'better' }), all, true],
  ['with a look that he lacks', piece(UNCOMMON), { ...all, keepsLooks: true }, false],
])('%s', (_what, one, filter, isGone) => {
  // `hasNewLook` is true for any piece, which matters only where `keepsLooks` is on.
  const opinion = { isBetter: ({ item }: BagPiece) => item.uuid === 'better', hasNewLook: () => true };
  expect(isSelectedForDissolving(one, filter, opinion)).toBe(isGone);
});
