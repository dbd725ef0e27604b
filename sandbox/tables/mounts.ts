/*
 * Turns one table of mounts into system rows, a pack for the legendary mount and an item for each
 * mount. `kinds` is the source of it all: `rows` is mapped from it in the same order, and the
 * items read both by index, so neither may be sorted or filtered on its own. The second half
 * computes the levels of the stable from their numbers. Everything is registered while the module
 * loads, so importing it is enough.
 */
import { COST_MONEY_TYPE } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { PackList } from '../../src/core/tables/packs.ts';
import { MountSource, type MountSystemRow, type StableRow } from '../../src/growth/mounts/mount-tables.ts';
import { allDungeons } from './dungeons/all-dungeons.ts';
import { addGoods, goods } from './items.ts';
import { addPacks } from './packs.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

/**
 * These values are both the `source` of a kind and the keys of `ways`. A new source needs an entry
 * there as well, or its items get `undefined` as their ways.
 */
const { dungeon, store, legend, event: feast } = MountSource;

/** Bones on which the layers hang. The rider sits behind the mount's neck, so part of the mount is drawn over him. */
const saddle = [
  ['player', 'root/body/seat'],
  ['mount', 'root/body'],
] as const;

/**
 * Columns are read by position, also in `kinds[i]![2]` below, so a new one belongs at the end.
 * `look` decides more than the picture: it is compared with `STATUES`, and "wolf" or "boar" in it
 * lowers the plate from 40 to 32. For dungeon mounts, `from` is the dungeon's name without "Heroic
 * ".
 */
type MountKind = readonly [
  id: number,
  look: string,
  quality: number,
  name: string,
  source: number,
  from: string,
  desc: string,
];

// biome-ignore format: a table, one row to a line
const kinds: readonly MountKind[] = [
  [1001, 'river_unicorn', 2, 'River Unicorn', store, 'Shop', 'It drinks first, and then it listens.'],
  [1002, 'amber_unicorn', 2, 'Amber Unicorn', store, 'Shop', 'Warm to the touch, even in winter.'],
  [1003, 'moss_boar', 1, 'Moss Boar', dungeon, 'Drowned Mill', 'It knows every mushroom between here and the sea.'],
  [1004, 'glass_unicorn', 3, 'Glass Unicorn', store, 'Shop', 'Nobody rides it. It might break.'],
  [1005, 'rose_boar', 1, 'Rose Boar', dungeon, 'Drowned Mill', 'Smells of roses. Nobody dares to ask why.'],
  [1006, 'dune_wolf', 3, 'Dune Wolf', dungeon, 'Slag Kitchens', 'Runs as if the ground were hot.'],
  [1007, 'ash_wolf', 2, 'Ash Wolf', dungeon, 'Slag Kitchens', 'It was grey before the fire, too.'],
  [1008, 'moon_stag', 3, 'Moon Stag', dungeon, 'Starwell', 'Walks only where the moon has been before.'],
  [1009, 'ember_stag', 3, 'Ember Stag', dungeon, 'Slag Kitchens', 'Keep it away from hay.'],
  [1010, 'frost_wolf', 3, 'Frost Wolf', dungeon, 'Glass Stair', 'Leaves no tracks but a little ice.'],
  [1011, 'iron_boar', 2, 'Iron Boar', store, 'Shop', 'Somebody forged it. Then it ran away.'],
  [1012, 'meadow_unicorn', 1, 'Meadow Unicorn', store, 'Shop', 'Eats the flowers, never the grass.'],
  [1013, 'thorn_stag', 2, 'Thorn Stag', dungeon, 'Silent Barrow', 'Its antlers bloom in spring.'],
  [1014, 'dusk_wolf', 4, 'Dusk Wolf', dungeon, 'Abyss', 'You only see it when you look away.'],
  [1015, 'marble_stag', 4, 'Marble Stag', store, 'Shop', 'Stands in your stable, and has never moved.'],
  [1016, 'dawn_winged_unicorn', 5, 'Dawn Pegasus', legend, 'Legendary pack', 'Born of the first light over Sunspire.'],
  [1017, 'ember_boar', 4, 'Lantern Boar', feast, 'Spring', 'Runs towards the drums while all others run away.'],
];

/** Mounts that are statues: players can look at them, but not ride them. */
const STATUES = ['glass_unicorn', 'marble_stag'];

/**
 * Replaces the empty gift columns of mounts whose source is `legend`. `price` is the store's form
 * of the 15 that the pack below costs, as `prices` pairs them, so change both together.
 */
const LEGENDARY_MOUNT = {
  giftId: 60101,
  price: '14.99',
  rewards: [
    [goods.refineStone, '50'],
    [goods.runeTicket, '10'],
  ],
} as const;

/** Returns the heroic dungeon of that name, as mounts only drop in heroic dungeons. */
const heroicDungeon = (from: string) => [...allDungeons.values()].find(({ name }) => name === `Heroic ${from}`);

/**
 * Names and values of attributes are paired by index. Quality 1 has the two basic ones, quality 2
 * adds a high one chosen by number % 3, and quality 4 a special one. Dusk Wolf, 1014 with quality
 * 4, gets 16 and 240, `baoJiVal` 12 (1014 % 3 is 0) and `defenseVal` 32. The legendary columns
 * must be spread after the empty defaults, or those would win; for other mounts, spreading `false`
 * adds nothing.
 */
const rows = kinds.map(
  ([number, resId, quality, zuoQiName, source, from, zuoQiDescribe]): MountSystemRow => ({
    id: `${number}`,
    tempId: `I007${number}`,
    resId,
    zuoQiName,
    zuoQiDescribe,
    huoQuDesc: heroicDungeon(from)?.name ?? from,
    source,
    isRide: STATUES.includes(resId) ? 0 : 1,
    sockets: saddle,
    zuoQiAttrs: ['attackStrenVal', 'hpVal'],
    zuoQiAttrsPars: [4 * quality, 60 * quality],
    highAttr: quality > 1 ? [['baoJiVal', 'jiSuVal', 'quanNengVal'][number % 3]!] : [],
    highAttrPars: quality > 1 ? [3 * quality] : [],
    specialAttrShow: quality > 3 ? ['defenseVal'] : [],
    specialAttrParsShow: quality > 3 ? [8 * quality] : [],
    zuoQiRepGet: [COST_MONEY_TYPE.GOLD_B, 40 * quality],
    giftId: 0,
    price: '',
    rewards: [],
    ...(source === legend && LEGENDARY_MOUNT),
    plateHeight: /wolf|boar/.test(resId) ? 32 : 40,
  }),
);

/** Name of the dungeon or shop from which each mount comes, by the mount's id. */
export const mountSources: ReadonlyMap<string, string> = new Map(kinds.map(([id, , , , , from]) => [`${id}`, from]));
/** Mounts by their ids. */
export const mounts: ReadonlyMap<string, MountSystemRow> = new Map(rows.map((row) => [row.id, row]));
addRows<MountSystemRow>(DataFileName.MountSystemData, rows);
// A `giftId` of 0 means that the mount has no pack. A second legendary mount would need a gift id
// of its own, because `addPacks` throws when an id is already taken.
addPacks(
  rows
    .filter(({ giftId }) => giftId)
    .map(({ giftId, zuoQiName: name, rewards }) => ({
      id: `${giftId}`,
      type: PackList.LEGENDS,
      name,
      price: 15,
      limit: '1' as const,
      goods: rewards,
    })),
);

/**
 * Expects the plain name from `mountSources`. `huoQuDesc` may already start with "Heroic ", and
 * the lookup would then add it twice and find nothing.
 */
function commandToDungeon(from: string): readonly string[] {
  const place = heroicDungeon(from);
  // A name without a heroic dungeon leads to the raids instead, so a misspelt one ends there too,
  // without an error.
  return place
    ? [place.name, 'mainbottom', '0', '0', place.id]
    : ['Raids in the Abyss', 'mainbottom', '0', '2', 'tuanben'];
}

const ways = {
  [store]: [['Shop', 'open', 'ShopDlg']],
  [legend]: [['Legendary Mount', 'open', 'ChuanShuoMountDlg']],
  [feast]: [['Spring', 'open', 'SpringDlg']],
};
// `kinds[i]` supplies the quality, which the system rows don't keep. Dungeon mounts each get a
// command for their own place, while the others share one by source.
addGoods(
  rows.map(
    ({ id, tempId, resId, zuoQiName, source }, i) =>
      [
        tempId,
        kinds[i]![2],
        zuoQiName,
        `mount_${resId}`,
        {
          mainType: 16,
          subType: 12,
          mainTypeName: 'Mount',
          canUse: 1,
          desc: 'Unlocks this mount for all your characters on this server. It likes you.',
          ways: source === dungeon ? [commandToDungeon(mountSources.get(id)!)] : ways[source as keyof typeof ways],
        },
      ] as const,
  ),
);

// The stable

const MAX_STABLE_LEVEL = 20;
const HIDE = 'I0030002';
/**
 * Level n gives n - 1 times the base values: nothing at level 1, and 57, 760, 76 and 38 at level
 * 20. Level 1 is also free and open from player level 1. Level 2 needs player level 14, 2 hides
 * and 300 of the currency; level 20 needs 50, 20 hides and 3000.
 */
const stable = Array.from({ length: MAX_STABLE_LEVEL }, (_, i): StableRow => {
  const lv = i + 1;
  return {
    lv,
    magics: ['attackStrenVal', 'hpVal', 'defenseVal', 'baoJiVal'],
    magicsPars: [3, 40, 4, 2].map((value) => value * i),
    playerLv: lv === 1 ? 1 : 10 + 2 * lv,
    costItem: lv === 1 ? [] : [HIDE, `${lv}`],
    costCurrency: lv === 1 ? [] : [`${COST_MONEY_TYPE.MONEY_B}`, `${150 * lv}`],
  };
});
/** Levels of the stable, by their numbers. */
export const stableLevels: ReadonlyMap<number, StableRow> = new Map(stable.map((row) => [row.lv, row]));
addRows<StableRow>(DataFileName.maJiuLvData, stable);

addHelpText('zuoqi', 'Mounts', [
  'When you have the item of a mount, tap <color=#2EEF15>Activate</color>: the mount then makes all your characters on this server stronger.',
  'Tap <color=#2EEF15>Ride</color> to choose the mount that carries you between fights. Some carry nobody: they are there to be admired.',
  'Bound Gold and Thick Hides raise the level of your stable. Its bonus is for all your characters, too.',
]);
