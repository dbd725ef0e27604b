/*
 * Defines the three tiers of the first top-up, at prices of 1, 5 and 10, with rewards for three
 * days each. One list feeds two tables: the packs get the id and price of each tier, and the
 * reward table gets the rest. Both are filled on import, and the shared id links a pack to its
 * rewards.
 */
import { ItemIndex } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { type FirstChargeRow, PackList } from '../../src/core/tables/packs.ts';
import { GearQuality, gearId } from './gear.ts';
import { gearKindByName } from './gear-kinds.ts';
import { goods } from './items.ts';
import { addPacks } from './packs.ts';
import { addRows } from './tables.ts';

/** Tier that any top-up unlocks as well. */
export const FIRST_TIER = '401';

/** Weapons. Each player gets the first one that his class can use. */
const weaponIds = ['Greatsword', 'Staff', 'Dagger', 'Bow'].map((name) =>
  gearId({ set: ItemIndex.bodyEquip1, lv: 10, quality: GearQuality.RARE, kind: gearKindByName(name) }),
);
/**
 * The same outfit as `feastThings.newbie.outfit`, so `isSingle` holds for it.
 */
const SAILOR = 'I0053102';
const MOON_STAG = 'I0071008';

/** Tiers of the first top-up, with one reward a day. */
const tiers: readonly (FirstChargeRow & { price: number })[] = [
  {
    id: FIRST_TIER,
    price: 1,
    day1: weaponIds.map((tempId) => [tempId, '1'] as const),
    day2: [[goods.refineStone, '20']],
    day3: [[goods.dungeonTicket, '5']],
  },
  {
    id: '402',
    price: 5,
    day1: [
      [SAILOR, '1'],
      [goods.refineStone, '20'],
    ],
    day2: [
      [goods.soulEssence, '10'],
      [goods.luckyCoin, '5'],
    ],
    day3: [
      [goods.runeTicket, '5'],
      [goods.dungeonTicket, '5'],
    ],
  },
  {
    id: '403',
    price: 10,
    day1: [
      [MOON_STAG, '1'],
      [goods.refineStone, '40'],
    ],
    day2: [
      [goods.luckyCoin, '10'],
      [goods.soulEssence, '20'],
    ],
    day3: [
      [goods.runeTicket, '10'],
      [goods.raidTicket, '3'],
    ],
  },
];

// `goods` stays empty because the rewards are in the daily lists of the tier with the same id.
// Items added here would come on top of them.
addPacks(
  tiers.map(({ id, price }) => ({
    id,
    price,
    type: PackList.FIRST_CHARGE,
    name: 'First Buy',
    limit: '1' as const,
    goods: [],
  })),
);
/**
 * Takes out `price`, which belongs to the pack, so that the rows hold only the fields of
 * `FirstChargeRow`.
 */
export const firstCharges: readonly FirstChargeRow[] = tiers.map(({ price: _, ...row }) => row);
addRows<FirstChargeRow>(DataFileName.RechargeActiveData, firstCharges);
