/*
 * Outfits the smith character with two worn sets and with bags of gear in many states of forging.
 * Each row of the table gives a kind, a set and a quality, then optionally a level and a list of
 * works. make creates a plain item from the row and applies the works from left to right, each to
 * the result of the one before. The works call the step functions directly, without asking for a
 * price.
 */
import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { brokenThrough, rankedUp, tempered } from '../../../../src/items/forging/steps.ts';
import { fullLevelOf, levelOf, type OwnPiece } from '../../../../src/items/model/piece.ts';
import { ranks, tempers } from '../../../tables/forging.ts';
import { GearQuality, gearId } from '../../../tables/gear.ts';
import { kindOf } from '../../../tables/gear-kinds.ts';
import { luggage } from '../../characters/veterans.ts';
import { bagsOf } from '../bags.ts';
import { type Item, makeItem, pieceOf } from '../goods.ts';
import { dress } from '../outfits.ts';
import { RED, refined } from './lines.ts';
import { supply } from './orders.ts';

const { bodyEquip1, bodyEquip2 } = ItemIndex;
const { RARE, EPIC, LEGEND, MYTHIC } = GearQuality;

/** Something that was done to a piece before. */
type Work = (piece: OwnPiece) => Partial<Item>;

/**
 * Ignores the piece and sets fixed values, for states that no repeated step has to produce.
 */
const having =
  (values: Partial<Item>): Work =>
  () =>
    values;

/** The same again, so many times. */
const times =
  (count: number, work: (piece: OwnPiece, step: number) => Partial<Item>): Work =>
  ({ row, item }) => {
    let worked = item;
    // Each turn works on the result of the turn before, while the row stays the same. Steps count
    // from 0, and a count of 0 returns the item unchanged.
    for (let i = 0; i < count; i++) worked = { ...worked, ...work({ row, item: worked }, i) };
    return worked;
  };

/**
 * ranked(3) uses ranks[0], ranks[1] and ranks[2] whatever rank the piece has, so it belongs on a
 * piece that hasn't been ranked up yet. The table needs at least as many rows as the count.
 */
const ranked = (count: number) => times(count, ({ row, item }, i) => rankedUp(item, row, ranks[i]!));
const temperedBy = (count: number) => times(count, ({ item }, i) => tempered(item, tempers[i]!));
/**
 * The full level is worked out again before each breakthrough, from the piece as the earlier ones
 * left it.
 */
const brokenThroughBy = (count: number) => times(count, (piece) => brokenThrough(piece.item, fullLevelOf(piece)));

/** Each time luck is full, and what is red already stays. */
const withReds = (count: number): Work =>
  times(count, (piece) => {
    const { row, item } = piece;
    // Collects positions, not lines, because refined expects locks in that form: qualities 5, 1, 5
    // give [0, 2], as RED is 5.
    const reds = item.forgeAttr.flatMap(({ quality }, i) => (quality === RED ? [i] : []));
    // Each turn adds 40 stones, so withReds(3) leaves the piece with 120 more than it had.
    return { ...refined(row, levelOf(piece), item.forgeAttr, reds, true), stone: item.stone + 40 };
  });

/**
 * Works come after the level, so a row that has works must state its level even when it is the
 * usual 60.
 */
type Workpiece = readonly [kind: string, set: number, quality: number, lv?: number, ...works: Work[]];

/** One in each of the last stages: whatever he wears finds an heir. */
const heirs = ['Sword', 'Shield', 'Helm', 'Breastplate', 'Greaves', 'Ring'].flatMap((kind) =>
  [61, 66, 71].map((itemLv): Workpiece => [kind, bodyEquip1, EPIC, 60, having({ itemLv })]),
);

// biome-ignore format: a table, one piece to a line
const workpieces: readonly Workpiece[] = [
  ...heirs,
  ['Relic', bodyEquip1, EPIC],
  ['Relic', bodyEquip1, EPIC],
  ['Greatsword', bodyEquip1, EPIC],
  ['Polearm', bodyEquip1, LEGEND],
  ['Bow', bodyEquip1, EPIC],
  ['Sword', bodyEquip1, LEGEND],
  ['Necklace', bodyEquip1, MYTHIC],
  ['Gauntlets', bodyEquip1, RARE],
  ['Sword', bodyEquip1, EPIC, 40],
  ['Cloak', bodyEquip1, EPIC, 60, having({ itemLv: 67, source: 1 })],
  ['Charm', bodyEquip1, LEGEND, 60, having({ itemLv: 70, source: 1 })],
  ['Pauldrons', bodyEquip1, EPIC, 60, withReds(3)],
  ['Vambraces', bodyEquip1, EPIC, 60, having({ lucky: 96 })],
  ['Waistguard', bodyEquip1, EPIC, 60, having({ itemLv: 64 }), brokenThroughBy(5)],
  ['Sabatons', bodyEquip1, EPIC, 60, having({ isLock: 1 })],

  ['Sword', bodyEquip2, EPIC],
  ['Sword', bodyEquip2, LEGEND, 60, ranked(9)],
  ['Shield', bodyEquip2, EPIC, 60, ranked(10)],
  ['Relic', bodyEquip2, EPIC],
  ['Greatsword', bodyEquip2, EPIC, 60, ranked(3)],
  ['Bow', bodyEquip2, LEGEND],
  ['Helm', bodyEquip2, EPIC, 60, temperedBy(1)],
  ['Breastplate', bodyEquip2, EPIC, 60, temperedBy(9)],
  ['Greaves', bodyEquip2, EPIC, 60, ranked(5), temperedBy(10)],
  ['Ring', bodyEquip2, EPIC, 60, having({ isLock: 1 })],
  ['Ring', bodyEquip2, MYTHIC],
  ['Necklace', bodyEquip2, RARE],
  ['Cloak', bodyEquip2, EPIC],
  ['Charm', bodyEquip2, EPIC],
  ['Sword', bodyEquip2, EPIC, 50],
  ['Gauntlets', bodyEquip2, LEGEND],
  ['Sabatons', bodyEquip2, EPIC],
];

function make([name, set, quality, lv = 60, ...works]: Workpiece): Item {
  let item = makeItem(gearId({ set, lv, quality, kind: kindOf(name) }));
  // pieceOf is called again for each work, so that later works see the earlier changes: the
  // Waistguard has its itemLv of 64 before its five breakthroughs are worked out.
  for (const work of works) item = { ...item, ...work(pieceOf(item)!) };
  return item;
}

/** A piece for everything that a smith can do, and for everything that he refuses. */
luggage.smith = (role) => {
  dress(role, 60, EPIC);
  dress(role, 60, EPIC, bodyEquip2);
  bagsOf(role).change((draft) => {
    // Each row is made separately, so the two equal Relic rows give two items.
    draft.add(...workpieces.map(make));
    supply(draft, role);
  });
};
