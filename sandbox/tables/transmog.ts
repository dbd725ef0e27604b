/*
 * Builds the looks that players can give their gear, and the plans, gift boxes and prices around
 * them. Each piece of the four courts becomes a gear row that shows it and a look that either a
 * pattern or dungeon gear unlocks. Weapon looks need no gear rows of their own, as they show
 * existing gear. Plans and gift boxes then pick from these lists by name or index, so the order of
 * the courts and their pieces decides ids and rewards. The rows are registered step by step while
 * the module loads.
 */
import { ItemIndex } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { HuanIdx2Parts } from '../../src/growth/transmog/look-rules.ts';
import type {
  CollectionRewardRow,
  LookRow,
  TransmogCostRow,
  TransmogSetRow,
} from '../../src/growth/transmog/tables.ts';
import type { GearRow } from '../../src/items/model/rows.ts';
import { GearQuality, gearId, levels, rowOf } from './gear.ts';
import { type GearKind, gearKindByName, gearKinds } from './gear-kinds.ts';
import { addGoods, goods, itemSources } from './items.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

const { bodyEquip1 } = ItemIndex;
const { EPIC, LEGEND, MYTHIC } = GearQuality;
/**
 * The goods entry at the end writes this id out again, so both have to change together.
 */
export const TRANSMOG_COIN = '10023';

/**
 * Keeps the ids at one length: 7 becomes 07. From 100 on, they would grow by a digit.
 */
const twoDigits = (number: number): string => `${number}`.padStart(2, '0');

// Clothes. Each court has a piece for all six slots. Its model has the name of the piece's drawing

interface ClothesSet {
  /**
   * Also the key by which the plans gather their pieces, so two courts cannot share a name.
   */
  name: string;
  /**
   * Quality of the pieces themselves. It can differ from the gear that unlocks them: the Court of
   * Embers is MYTHIC, but LEGEND gear unlocks it.
   */
  quality: number;
  colour: string;
  source: string;
  /** Quality of the gear that unlocks the pieces. `undefined`: players need patterns. */
  gear?: number;
  /** Name and model of the piece for each slot. */
  pieces: readonly (readonly [name: string, model: string])[];
}

// biome-ignore format: a table, one row to a line
const courts: readonly ClothesSet[] = [
  { name: 'Court of Thrones', quality: LEGEND, colour: 'gold', source: 'Patterns that bosses drop',
    pieces: [['Borrowed Crown', 'crown'], ['Ermine Collar', 'ermine'], ['Brocade Coat', 'brocade'], ['Lace Cuffs', 'lace'], ['Sash of Office', 'sash'], ['Buckled Shoes', 'buckles']] },
  { name: 'Court of Leaves', quality: EPIC, colour: 'leaf', source: 'Epic armor for dungeons', gear: EPIC,
    pieces: [['Antlers of the Stag', 'antlers'], ['Mantle of Leaves', 'leaves'], ['Coat of Bark', 'bark'], ['Mossy Mittens', 'moss'], ['Skirt of Ferns', 'ferns'], ['Rooted Boots', 'roots']] },
  { name: 'Court of Tides', quality: EPIC, colour: 'ice', source: 'Patterns that bosses drop',
    pieces: [['Hat from the Deep', 'shell'], ['Fins', 'fins'], ['String of Pearls', 'pearls'], ['Webbed Gloves', 'webs'], ['Trousers of Waves', 'waves'], ['Flippers', 'flippers']] },
  { name: 'Court of Embers', quality: MYTHIC, colour: 'fire', source: 'Legendary armor for dungeons', gear: LEGEND,
    pieces: [['Horns of the Wyrm', 'horns'], ['Spiked Shoulders', 'spikes'], ['Coat of Scales', 'scales'], ['Dragon Claws', 'claws'], ['Plated Skirt', 'plates'], ['Talons', 'talons']] },
];
/**
 * Parts of the icon names, in the same order as the pieces of a court and the slots in clothed.
 */
const iconWords = ['helm', 'shoulder', 'armor', 'glove', 'pants', 'boot'];
const clothed = HuanIdx2Parts.slice(0, iconWords.length);

/** Ids of all dungeon armour of a quality for a slot. */
const gearFor = (place: number, quality: number): string[] =>
  gearKinds
    .filter((kind) => kind.place[0] === place)
    .flatMap((kind) => levels.map((lv) => gearId({ set: bodyEquip1, lv, quality, kind })));

/**
 * Keeps the gear row, the look and the facts for the pattern of a piece together, so the later
 * steps filter one list and cannot mix up pieces.
 */
const clothes = courts.flatMap(({ name: court, quality, colour, gear, pieces }, row) =>
  pieces.map(([name, modelId], i) => {
    const place = clothed[i]!;
    // Pieces are counted through all courts, from 1 to 24. Row 2 with i = 2 gives 15, and so the
    // look 115, the gear E0040015 and the pattern I0054015. New courts belong at the end, or the
    // ids of later pieces move.
    const number = row * pieces.length + i + 1;
    const kind = gearKinds.find((one) => one.place[0] === place)!;
    // Only a first piece with the model crown gets a crown icon, here gold_crown2. All other
    // pieces use the word of their slot, such as leaf_helm3 for the antlers.
    const iconId = `${colour}_${i || modelId !== 'crown' ? iconWords[i] : 'crown'}${row + 2}`;
    const gearRow = rowOf(
      { set: bodyEquip1, lv: 1, quality, kind },
      { tempId: `E00400${twoDigits(number)}`, name, iconId, modelId, vocation: [], equipType2: court, random: 0 },
    );
    // Court gear and patterns exclude each other: with a gear quality, itemId stays empty and
    // tempIds lists the gear; without one, itemId names the pattern. The filter for the patterns
    // relies on that empty itemId.
    const look: LookRow = {
      huanHuaId: `${100 + number}`,
      showEquipId: gearRow.tempId,
      itemId: gear ? '' : `I00540${twoDigits(number)}`,
      tempIds: gear ? gearFor(place, gear) : [],
      place: [place],
      vocation: [0],
      ignore: 0,
    };
    return { court, name, quality, iconId, gearRow, look };
  }),
);
addRows<GearRow>(
  DataFileName.Equip,
  clothes.map(({ gearRow }) => gearRow),
);

/** Patterns, the items that unlock pieces of clothing. */
const patterns = clothes.filter(({ look }) => look.itemId);
/**
 * Holds the six patterns of the Court of Thrones, then the six of the Court of Tides. The gift
 * boxes read it by index.
 */
export const patternIds = patterns.map(({ look }) => look.itemId);
addGoods(
  patterns.map(({ look: { itemId }, name, quality, iconId }) => [
    itemId,
    quality,
    `Pattern: ${name}`,
    iconId,
    {
      mainType: 8,
      mainTypeName: 'Pattern',
      canBatch: 0,
      desc: 'Unlocks this look for your Gear.',
      ways: [itemSources.bosses],
    },
  ]),
);

// Weapons. Each kind has a splendid look, and most also a fine one. Players who find such a weapon get its look

const arms = gearKinds.filter(({ model }) => model);
/**
 * The order here sets the ids from 301 on, so a new kind belongs at the end.
 */
const fineOnes = 'Greatsword Sword Axe Mace Polearm Bow Staff Dagger Wand Shield'.split(' ').map(gearKindByName);

function lookOfArm(kind: GearKind, qualities: readonly number[], huanHuaId: number): LookRow {
  // Levels form the outer loop and qualities the inner one, so the last id has the last level and
  // the last quality given. That piece is the one shown: a MYTHIC one for the splendid looks, an
  // EPIC one for the fine looks.
  const all = levels.flatMap((lv) => qualities.map((quality) => gearId({ set: bodyEquip1, lv, quality, kind })));
  return {
    huanHuaId: `${huanHuaId}`,
    showEquipId: all.at(-1)!,
    itemId: '',
    tempIds: all,
    place: kind.place,
    vocation: kind.vocation,
    ignore: 0,
  };
}

/** Look of the gear itself. */
const own: LookRow = {
  huanHuaId: '0',
  showEquipId: '',
  itemId: '',
  tempIds: [],
  place: HuanIdx2Parts,
  vocation: [0],
  ignore: 0,
};

/**
 * Clothes have the ids 101 to 124, splendid weapons start at 201 and fine ones at 301. Each group
 * has to stay below the start of the next.
 */
export const looks: readonly LookRow[] = [
  ...clothes.map(({ look }) => look),
  ...arms.map((kind, i) => lookOfArm(kind, [LEGEND, MYTHIC], 201 + i)),
  ...fineOnes.map((kind, i) => lookOfArm(kind, [EPIC], 301 + i)),
];
// The look with the id 0 goes into the table only. Modules that import looks get just the ones to
// unlock.
addRows<LookRow>(DataFileName.HuanhuaData, [own, ...looks]);

// Plans, boxes and prices

const courtPlans = courts.map(({ name, source }, i): TransmogSetRow => {
  const pieces = clothes.filter(({ court }) => court === name);
  const huanHuaSuit = pieces.map(({ look }) => [look.huanHuaId, `${look.place[0]}`]);
  return { id: `${i + 1}`, name, type: 1, vocation: 0, ignore: 0, huanHuaSuit, source };
});
/**
 * Its id follows the plans of the four courts, which count from 1. A fifth court would take the
 * same id.
 */
const masquerade: TransmogSetRow = {
  id: '5',
  name: 'Masquerade',
  type: 1,
  vocation: 0,
  ignore: 0,
  source: 'A little of every court',
  huanHuaSuit: clothed.map((place, i) => {
    // Moves on by one court with each slot and starts again after the fourth. The indexes are 0,
    // 7, 14, 21, 4 and 11, from the Borrowed Crown and the Mantle of Leaves to the Rooted Boots.
    // This works only while each court has one piece for every clothed slot.
    const { look } = clothes[(i % courts.length) * clothed.length + i]!;
    return [look.huanHuaId, `${place}`];
  }),
};
addRows<TransmogSetRow>(DataFileName.HuanHuaPlanData, [...courtPlans, masquerade]);

/**
 * Counts rise from box to box. Pattern 8 is the String of Pearls and pattern 0 the Borrowed Crown;
 * both change if a court with patterns is moved.
 */
export const boxes: readonly CollectionRewardRow[] = [
  { id: '1', count: 1, rewards: [[TRANSMOG_COIN, '60']] },
  {
    id: '2',
    count: 5,
    rewards: [
      [TRANSMOG_COIN, '120'],
      [goods.boundGold, '2000'],
    ],
  },
  {
    id: '3',
    count: 10,
    rewards: [
      [patternIds[8]!, '1'],
      [goods.boundDiamonds, '50'],
    ],
  },
  {
    id: '4',
    count: 18,
    rewards: [
      [patternIds[0]!, '1'],
      [TRANSMOG_COIN, '200'],
    ],
  },
  {
    id: '5',
    count: 30,
    rewards: [
      [goods.boundDiamonds, '200'],
      [TRANSMOG_COIN, '300'],
    ],
  },
  {
    id: '6',
    count: 48,
    rewards: [
      [goods.boundDiamonds, '800'],
      [goods.luckyCoin, '20'],
    ],
  },
];
addRows<CollectionRewardRow>(DataFileName.HuanhuaBoxData, boxes);

/** Prices by slot. Slots that everybody sees cost most. */
export const costs: readonly TransmogCostRow[] = HuanIdx2Parts.map((place) => {
  const isLarge = [0, 1, 2, 5].includes(place);
  return { place, coin: isLarge ? 40 : 20, money: isLarge ? 1500 : 800 };
});
addRows<TransmogCostRow>(DataFileName.HuanhuaCostData, costs);

addHelpText('huanhua', 'Appearance', [
  '<color=#F1FF57>Try on and put on</color>',
  'Transmog changes how your Gear looks, not its stats. Trying on is free. <color=#2EEF15>Transmog</color> saves all new looks for the price shown there.',
  'A look belongs to its slot: it stays when you put on better Gear.',
  '',
  '<color=#F1FF57>Unlock</color>',
  'To unlock a look, you need <color=#2EEF15>Transmog coins</color>, and its pattern or a piece of Gear that looks like that. The piece is used up, and you keep the look.',
  'Once you are Lv 18, monsters drop Transmog coins. Bosses drop more of them, and patterns.',
  '',
  '<color=#F1FF57>Collect</color>',
  'The more looks you have, the more gift boxes you can open.',
  '',
  '<color=#F1FF57>Personal</color>',
  'Every avatar, title and outfit that you have makes you stronger, even those you don’t wear.',
  '',
  '<color=#F1FF57>Heirlooms</color>',
  'All your characters on this server share the looks and their bonuses.',
]);

// biome-ignore format: a table, one row to a line
addGoods([
  ['10023', 2, 'Transmog coin', 'magic_coin2', { desc: 'Spend these to unlock new looks for your Gear. Monsters drop them.' }],
]);
