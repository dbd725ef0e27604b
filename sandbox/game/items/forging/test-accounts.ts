import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { changeByBreakthrough, changeByRankUp, changeByTempering } from '../../../../src/items/forging/steps.ts';
import { fullLevelOf, levelOf, type OwnPiece } from '../../../../src/items/model/piece.ts';
import { ranks, tempers } from '../../../tables/forging.ts';
import { GearQuality, gearId } from '../../../tables/gear.ts';
import { gearKindByName } from '../../../tables/gear-kinds.ts';
import { accountOutfitters } from '../../characters/test-accounts.ts';
import { bagsOf } from '../bags.ts';
import { wearFullSet } from '../gear-sets.ts';
import { type Item, makeItem, pieceOf } from '../item.ts';
import { giveForgingMaterials } from './gm-commands.ts';
import { RED_GRADE, rerollRefinedStats } from './roll-stats.ts';

const { bodyEquip1, bodyEquip2 } = ItemIndex;
const { RARE, EPIC, LEGEND, MYTHIC } = GearQuality;

/** Returns the fields of a piece that forging has changed. */
type ForgingWork = (piece: OwnPiece) => Partial<Item>;

const withValues =
  (values: Partial<Item>): ForgingWork =>
  () =>
    values;

/** Returns a function that repeats a forging step this many times. */
const repeated =
  (count: number, work: (piece: OwnPiece, step: number) => Partial<Item>): ForgingWork =>
  ({ row, item }) => {
    let worked = item;
    for (let i = 0; i < count; i++) worked = { ...worked, ...work({ row, item: worked }, i) };
    return worked;
  };

const rankedUpTimes = (count: number) => repeated(count, ({ row, item }, i) => changeByRankUp(item, row, ranks[i]!));
const temperedTimes = (count: number) => repeated(count, ({ item }, i) => changeByTempering(item, tempers[i]!));
const brokenThroughTimes = (count: number) =>
  repeated(count, (piece) => changeByBreakthrough(piece.item, fullLevelOf(piece)));

/**
 * Returns a function that refines a piece this many times with full luck. Each time, one more stat gets the best grade
 * (red) and stays locked.
 */
const withReds = (count: number): ForgingWork =>
  repeated(count, (piece) => {
    const { row, item } = piece;
    const reds = item.forgeAttr.flatMap(({ quality }, i) => (quality === RED_GRADE ? [i] : []));
    return { ...rerollRefinedStats(row, levelOf(piece), item.forgeAttr, reds, true), stone: item.stone + 40 };
  });

type Workpiece = readonly [kind: string, set: number, quality: number, lv?: number, ...works: ForgingWork[]];

/** Gear of the last three stages, so that each worn piece finds a partner for exchanging its refining. */
const heritagePartners = ['Sword', 'Shield', 'Helm', 'Breastplate', 'Greaves', 'Ring'].flatMap((kind) =>
  [61, 66, 71].map((itemLv): Workpiece => [kind, bodyEquip1, EPIC, 60, withValues({ itemLv })]),
);

// biome-ignore format: a table, one piece to a line
const workpieces: readonly Workpiece[] = [
  ...heritagePartners,
  ['Relic', bodyEquip1, EPIC],
  ['Relic', bodyEquip1, EPIC],
  ['Greatsword', bodyEquip1, EPIC],
  ['Polearm', bodyEquip1, LEGEND],
  ['Bow', bodyEquip1, EPIC],
  ['Sword', bodyEquip1, LEGEND],
  ['Necklace', bodyEquip1, MYTHIC],
  ['Gauntlets', bodyEquip1, RARE],
  ['Sword', bodyEquip1, EPIC, 40],
  ['Cloak', bodyEquip1, EPIC, 60, withValues({ itemLv: 67, source: 1 })],
  ['Charm', bodyEquip1, LEGEND, 60, withValues({ itemLv: 70, source: 1 })],
  ['Pauldrons', bodyEquip1, EPIC, 60, withReds(3)],
  ['Vambraces', bodyEquip1, EPIC, 60, withValues({ lucky: 96 })],
  ['Waistguard', bodyEquip1, EPIC, 60, withValues({ itemLv: 64 }), brokenThroughTimes(5)],
  ['Sabatons', bodyEquip1, EPIC, 60, withValues({ isLock: 1 })],

  ['Sword', bodyEquip2, EPIC],
  ['Sword', bodyEquip2, LEGEND, 60, rankedUpTimes(9)],
  ['Shield', bodyEquip2, EPIC, 60, rankedUpTimes(10)],
  ['Relic', bodyEquip2, EPIC],
  ['Greatsword', bodyEquip2, EPIC, 60, rankedUpTimes(3)],
  ['Bow', bodyEquip2, LEGEND],
  ['Helm', bodyEquip2, EPIC, 60, temperedTimes(1)],
  ['Breastplate', bodyEquip2, EPIC, 60, temperedTimes(9)],
  ['Greaves', bodyEquip2, EPIC, 60, rankedUpTimes(5), temperedTimes(10)],
  ['Ring', bodyEquip2, EPIC, 60, withValues({ isLock: 1 })],
  ['Ring', bodyEquip2, MYTHIC],
  ['Necklace', bodyEquip2, RARE],
  ['Cloak', bodyEquip2, EPIC],
  ['Charm', bodyEquip2, EPIC],
  ['Sword', bodyEquip2, EPIC, 50],
  ['Gauntlets', bodyEquip2, LEGEND],
  ['Sabatons', bodyEquip2, EPIC],
];

function makeWorkpiece([name, set, quality, lv = 60, ...works]: Workpiece): Item {
  let item = makeItem(gearId({ set, lv, quality, kind: gearKindByName(name) }));
  for (const work of works) item = { ...item, ...work(pieceOf(item)!) };
  return item;
}

/**
 * Test account "smith", with a piece of gear for everything that the smith can do, and for everything that the smith
 * refuses.
 */
accountOutfitters.smith = (role) => {
  wearFullSet(role, 60, EPIC);
  wearFullSet(role, 60, EPIC, bodyEquip2);
  bagsOf(role).change((draft) => {
    draft.add(...workpieces.map(makeWorkpiece));
    giveForgingMaterials(draft, role);
  });
};
