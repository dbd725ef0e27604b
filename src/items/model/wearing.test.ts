/*
 * Checks where a found piece would be better, whether it may be held beside the worn weapons, and
 * the average gear level. Short tuples are turned into pieces by `piece`, and worn sets are
 * written as records from slot to tuple, which each test expands into an array with gaps.
 */
import { expect, test } from 'vitest';
import { EquipMainType, VOCATION } from '../../core/constants/codes';
import type { Piece } from './piece';
import type { GearRow } from './rows';
import { averageGearLevel, betterSlot, canHoldWithWornWeapons } from './wearing';

const { BOTH_HANDS, ONE_HAND, MAIN_HAND, OFF_HAND, FINGER } = EquipMainType;
/**
 * `otherPlace: 1` is what makes a piece two-handed. Slots 0 and 1 are the hands; a shield fits
 * only slot 1.
 */
const kinds = {
  staff: { mainType: BOTH_HANDS, place: [0], otherPlace: 1 },
  blade: { mainType: ONE_HAND, place: [0, 1], otherPlace: 0 },
  mace: { mainType: MAIN_HAND, place: [0], otherPlace: 0 },
  shield: { mainType: OFF_HAND, place: [1], otherPlace: 0 },
  ring: { mainType: FINGER, place: [12, 13], otherPlace: 0 },
} as const;

type Short = readonly [kind: keyof typeof kinds, score: number, needLv?: number, refined?: number];
/**
 * An empty `vocation` fits everyone, and `refined` is repeated for each vocation, so the wearer's
 * vocation doesn't affect the results.
 */
const piece = ([kind, zhanli, needLv = 1, refined = 0]: Short): Piece => ({
  row: { ...kinds[kind], zhanli, needLv, itemLv: 48, vocation: [], dmjNeedLv: 0 } as unknown as GearRow,
  item: { tempId: kind, forgeScore: VOCATIONS.map(() => refined) },
});

/**
 * Enough for the default level 1, too low for the mace that needs 30.
 */
const LEVEL = 20;
const VOCATIONS = [1, 2, 3, 4, 5, 6];

/** A piece, the worn pieces by slot, and the slot in which the piece is better. `false`: only at a higher level. */
// biome-ignore format: a table, one case to a line
const cases: readonly (readonly [string, Short, Readonly<Record<number, Short>>, number | false | undefined])[] = [
  ['a staff for empty hands', ['staff', 10], {}, 0],
  ['a staff that beats sword and shield together', ['staff', 10], { 0: ['blade', 4], 1: ['shield', 5] }, 0],
  ['a staff that only beats each of them', ['staff', 8], { 0: ['blade', 4], 1: ['shield', 5] }, undefined],
  ['a blade worth more than half a staff', ['blade', 6], { 0: ['staff', 10] }, 0],
  ['a shield worth half a staff', ['shield', 5], { 0: ['staff', 10] }, undefined],
  ['a blade for the free hand', ['blade', 1], { 0: ['blade', 9] }, 1],
  ['a ring better than the second one', ['ring', 5], { 12: ['ring', 9], 13: ['ring', 4] }, 13],
  ['a ring no better than either', ['ring', 4], { 12: ['ring', 4], 13: ['ring', 4] }, undefined],
  ['a ring that refining has made better', ['ring', 4, 1, 3], { 12: ['ring', 9], 13: ['ring', 5, 1, 1] }, 13],
  ['a mace for later', ['mace', 9, 30], {}, false],
];

test.each(cases)('%s', (_what, found, worn, place) => {
  // A staff must beat both hands together: 10 > 4 + 5 passes, 8 doesn't. Against a worn staff, a
  // one-handed score is doubled: 2 × 6 > 10 passes, but 2 × 5 only ties, and a tie isn't better.
  // The refined ring loses on plain scores, 4 to 5, so it has to win on the scores with
  // refinement.
  const slots = Array.from({ length: 16 }, (_, i) => (worn[i] ? piece(worn[i]) : undefined));
  const better = betterSlot(piece(found), { vocation: VOCATION.MAGE, level: LEVEL, ease: 0, worn: slots });
  // Keeps three outcomes apart: `undefined` if no slot is better, `false` if the level is too low,
  // otherwise the slot. Slot 0 is a valid result, so it mustn't be tested for truthiness.
  expect(better && (better.isHighEnough ? better.place : false)).toBe(place);
});

// biome-ignore format: a table, one case to a line
test.each([
  ['staff', 0, { 1: ['shield', 1] }, false],
  ['staff', 0, { 1: ['blade', 1] }, true],
  ['shield', 1, { 0: ['staff', 1] }, false],
  ['blade', 1, { 1: ['shield', 1] }, false],
  ['blade', 0, { 1: ['shield', 1] }, true],
  ['ring', 12, { 0: ['staff', 1] }, true],
] as const)('a %s at place %i beside %o may be offered: %s', (kind, place, worn, isAllowed) => {
  // Two slots are enough, as only the hands are looked at.
  const slots = Array.from({ length: 2 }, (_, i) => {
    const held = (worn as Readonly<Record<number, Short>>)[i];
    return held && piece(held);
  });
  expect(canHoldWithWornWeapons(piece([kind, 5]), place, slots)).toBe(isAllowed);
});

test('the gear level includes upgrades from the forge, and counts a staff for both hands', () => {
  const [staff, ring] = [piece(['staff', 1]), piece(['ring', 1])];
  const grown = { ...ring, item: { ...ring.item!, upgradeEquipLv: 10, leapEquipLv: 6 } };
  // The staff counts twice: (2 × 48 + 48) / 16 = 9. Empty slots still count in the divisor. Forge
  // upgrades add 10 + 6 levels to the ring, which makes 160 / 16 = 10.
  expect(averageGearLevel([staff, undefined, ring])).toBe(9);
  expect(averageGearLevel([staff, undefined, grown])).toBe(10);
});
