import { EquipMainType, EquipSubType, ItemIndex } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { baseStrengthAt } from '../../src/items/forging/steps.ts';
import type { GearRow } from '../../src/items/model/rows.ts';
import { vocations } from './characters.ts';
import { type GearKind, gearKindByName, gearKinds } from './gear-kinds.ts';
import { goods } from './items.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

const { pteEquipBag, bodyEquip1, bodyEquip2 } = ItemIndex;
const { CLOTH, LEATHER, MAIL, PLATE, SHIELD } = EquipSubType;

/** Properties that decide everything else about a piece of gear. */
export interface GearMake {
  set: number;
  lv: number;
  quality: number;
  kind: GearKind;
}

/** Factor for the worth of gear, by quality. */
const QUALITY_FACTORS = [1, 1.15, 1.35, 1.6, 1.9, 2.25];
/** Tier of the model in a character's hand, by quality, from plain to splendid. */
const MODEL_TIERS = [1, 2, 2, 3, 4, 4];
export const levels = [1, 10, 20, 30, 40, 50, 60] as const;
/** Returns the highest level of gear that a character can wear. */
export const gearLevelAt = (lv: number): number => levels.findLast((one) => one <= lv) ?? levels[0];
/** Level from which there is adventure gear. */
export const MIN_ADVENTURE_LEVEL = 20;
export const GearQuality = { NORMAL: 0, UNCOMMON: 1, RARE: 2, EPIC: 3, LEGEND: 4, MYTHIC: 5 } as const;

/** Words for the origin of gear, by set and level. */
const origins: Readonly<Record<number, readonly string[]>> = {
  [bodyEquip1]: ['Recruit', 'Fernhollow', 'Drowned', 'Barrow', 'Glass', 'Slag', 'Starwell'],
  [bodyEquip2]: ['', '', 'Wanderer', 'Highgate', 'Duskmoor', 'Frostpeak', 'Starfall'],
};
const ranks = ['Worn', 'Sturdy', 'Fine', 'Gleaming', 'Storied', 'Starborn'];

/** Worth of a piece of gear, from which all its values follow. */
const worthOf = ({ lv, quality, kind }: GearMake): number =>
  baseStrengthAt(lv) * QUALITY_FACTORS[quality]! * kind.weight;

/** Ids of attributes, and their values. */
type Attributes = readonly (readonly [id: string, value: number])[];

const takesBothHands = (mainType: number): boolean =>
  mainType === EquipMainType.BOTH_HANDS || mainType === EquipMainType.RANGED;

/** Armour for each unit of worth, by type of armour. The constants below do the same for other attributes. */
const ARMOUR_RATES: Readonly<Record<number, number>> = {
  [CLOTH]: 1.5,
  [LEATHER]: 1.6,
  [MAIL]: 1.7,
  [PLATE]: 1.8,
  [SHIELD]: 2,
};
const ATTACK_RATE = 0.55;
const SCORE_RATE = 5;
const SPREAD = 0.12;
const HEALTH_RATE = 4;
const RATING_RATE = 0.6;

/** Returns the rating that a piece of gear with a score has. */
export const ratingFor = (score: number): number => Math.max(1, Math.round((RATING_RATE * score) / SCORE_RATE));

/**
 * Returns the basic attributes of gear. Weapons give attack, armour protects, jewellery gives ratings; gear for the
 * other hand does two of these.
 */
export function basicAttributes(make: GearMake) {
  const worth = worthOf(make);
  const { subType, delay, mainType } = make.kind;
  const attack = Math.max(1, Math.round(worth * ATTACK_RATE));
  const hardness = ARMOUR_RATES[subType];
  const protection: Attributes = hardness
    ? [['defenseVal', Math.round(worth * hardness)]]
    : [['hpVal', Math.round(worth * HEALTH_RATE)]];
  const damage: Attributes = [
    ['minAttackVal', Math.round(attack * (1 - SPREAD))],
    ['maxAttackVal', Math.round(attack * (1 + SPREAD))],
  ];
  return {
    main: delay ? damage : protection,
    specific: (mainType === EquipMainType.OFF_HAND ? [['attackStrenVal', attack]] : []) satisfies Attributes,
  };
}

/** Columns for a list of attributes. All rows have the same columns. */
const attributeColumns = (name: string, list: Attributes, count: number) =>
  Object.fromEntries(
    Array.from({ length: count }, (_, i) => list[i] ?? (['', null] as const)).flatMap(([id, value], i) => [
      [`${name}_${i}`, id],
      [`${name}_${i}Pars`, value],
    ]),
  );

const iconOf = ({ set, lv, quality, kind }: GearMake): string => `${kind.icon}${set}${lv + quality}`;

/**
 * Type that decides what a rank adds: weapons, armour and jewellery differ, and two-handed weapons get twice as much.
 */
function rankType({ delay, mainType, subType }: GearKind): string {
  if (delay) return takesBothHands(mainType) ? '4' : '1';
  return ARMOUR_RATES[subType] ? '2' : '3';
}

/** Columns for the smith: dungeon gear can be refined, and adventure gear can rise in rank. */
function forgingColumns({ set, lv, quality, kind }: GearMake) {
  const isForDungeons = set === bodyEquip1;
  const isLast = lv === levels.at(-1);
  const isRolled = quality >= GearQuality.RARE;
  const canRise = !isForDungeons && isLast && isRolled ? 1 : 0;
  const isSplendid = isForDungeons && isLast && quality >= GearQuality.EPIC ? 1 : 0;
  return {
    jingZao: isForDungeons && isRolled ? 1 : 0,
    upgrade: canRise,
    maxUpgradeJieji: 10 * canRise,
    refine: canRise,
    maxRefineJieji: 10 * canRise,
    equipMainType: rankType(kind),
    tzupgrade: isSplendid,
    isTransformSy: isSplendid,
    syEquipmentLv: [
      [60, 67],
      [68, 80],
    ],
    syTransformCost: [
      [goods.abyssShard, '10'],
      [goods.abyssShard, '20'],
    ],
  };
}

/** Columns in which a piece differs from others of its kind. */
type Named = Pick<GearRow, 'tempId' | 'name'> & Partial<GearRow>;

export function rowOf(make: GearMake, { tempId, name, ...own }: Named): GearRow {
  const { set, lv, quality, kind } = make;
  const { main, specific } = basicAttributes(make);
  const vocation = own.vocation ?? kind.vocation;
  const zhanli = Math.round(worthOf(make) * SCORE_RATE);
  return {
    tempId,
    name,
    iconId: iconOf(make),
    name1: '',
    namebuluo: '',
    iconbuluo: '',
    quality,
    mainType: kind.mainType,
    subType: kind.subType,
    packageType: pteEquipBag,
    needLv: lv,
    modelId: kind.model && `${kind.model}${MODEL_TIERS[quality]}`,
    pType: set,
    place: kind.place,
    otherPlace: takesBothHands(kind.mainType) ? 1 : 0,
    vocation,
    needVocation: vocation.map((number) => capitalize(vocations[number - 1]!)).join(', '),
    dmjNeedLv: 0,
    itemLv: lv,
    zhanli,
    // From Rare on each piece has random attributes.
    random: quality >= GearQuality.RARE ? 1 : 0,
    delay: kind.delay || null,
    equipType1: kind.hands,
    equipType2: kind.type,
    effectDesc: '',
    suitID: '',
    // The rarest gear is bound to the player who finds it, all other gear to the first one who wears it.
    binding: quality === GearQuality.MYTHIC || own.suitID ? 1 : 2,
    sole: quality === GearQuality.MYTHIC ? 1 : 0,
    mutexId: [],
    guildPrice1: Math.ceil(zhanli / 3),
    guildPrice2: Math.ceil(zhanli / 2),
    donate: lv * (quality + 1),
    ...forgingColumns(make),
    ...attributeColumns('mainAttr', main, 2),
    ...attributeColumns('specific', specific, 1),
    ...own,
  };
}

const capitalize = (word: string): string => word[0]!.toUpperCase() + word.slice(1);

/** Id of a piece of gear: "E", the set, the level, the quality, and the position of its kind in the list. */
export const gearId = ({ set, lv, quality, kind }: GearMake): string =>
  `E${set}${`${lv}`.padStart(2, '0')}${quality}${`${gearKinds.indexOf(kind)}`.padStart(3, '0')}`;

export const originOf = (set: number, lv: number): string =>
  origins[set]![levels.indexOf(lv as (typeof levels)[number])]!;

const nameOf = ({ set, lv, quality, kind }: GearMake): string => `${ranks[quality]} ${originOf(set, lv)} ${kind.name}`;

const makes: readonly GearMake[] = [bodyEquip1, bodyEquip2].flatMap((set) =>
  levels
    .filter((lv) => set === bodyEquip1 || lv >= MIN_ADVENTURE_LEVEL)
    .flatMap((lv) => ranks.flatMap((_, quality) => gearKinds.map((kind) => ({ set, lv, quality, kind })))),
);

type Special = readonly [
  tempId: string,
  lv: number,
  quality: number,
  kind: string,
  name: string,
  iconId: string,
  modelId?: string,
];

/** Pieces of gear with names of their own. */
// biome-ignore format: a table, one row to a line
const specials: readonly Special[] = [
  ['E0010002', 1, 1, 'Cloak', 'Fernhollow Cloak', 'cloak'],
  ['E0010004', 1, 2, 'Boots', 'Boots of the Long Road', 'boots'],
  ['E0010009', 1, 2, 'Slippers', 'Slippers of the Long Road', 'boots'],
  ['E0010010', 1, 2, 'Treads', 'Treads of the Long Road', 'boots'],
  ['E0010011', 1, 2, 'Sabatons', 'Sabatons of the Long Road', 'boots'],
  ['E0010008', 10, 2, 'Boots', 'Boots of the Far Shore', 'boots'],
  ['E0010005', 20, 3, 'Helm', 'Moonwatch Helm', 'helm2'],
  ['E0010006', 20, 4, 'Hood', "Barrow King's Crown", 'crown'],
  ['F0010001', 1, 1, 'Jerkin', "Wanderer's Vest", 'leather_armor3'],
  ['F0010003', 1, 1, 'Robe', "Wanderer's Robe", 'robe'],
  ['F0010004', 1, 1, 'Hauberk', "Wanderer's Hauberk", 'armor'],
  ['F0010005', 1, 1, 'Breastplate', "Wanderer's Breastplate", 'armor'],
  ['F0010002', 10, 3, 'Ring', 'Sunfold Ring', 'ring'],

  ['E0010001', 1, 0, 'Bow', "Ranger's Bow", 'bow', 'bow2'],
  ['E0010003', 10, 2, 'Sword', 'Silverbrook Blade', 'sword', 'sword2'],
  ['E0010007', 60, 5, 'Staff', 'The Spiral Horn', 'gold_staff2', 'staff2'],

  ['E0030001', 1, 0, 'Sword', 'Recruit Sword', 'sword1', 'sword1'],
  ['E0030002', 1, 0, 'Shield', 'Recruit Shield', 'shield', 'round1'],
  ['E0030003', 1, 0, 'Staff', "Pupil's Staff", 'staff', 'staff1'],
  ['E0030004', 1, 0, 'Mace', "Novice's Mace", 'mace', 'mace1'],
  ['E0030005', 1, 0, 'Dagger', 'Plain Dagger', 'dagger', 'dagger1'],
  ['E0030006', 1, 0, 'Bow', 'Hunting Bow', 'bow1', 'bow1'],
  ['E0030007', 1, 0, 'Mace', "Squire's Hammer", 'hammer', 'hammer1'],
  ['E0030008', 1, 0, 'Shield', "Squire's Shield", 'shield1', 'kite1'],
];

const rows: readonly GearRow[] = [
  ...specials.map(([tempId, lv, quality, kind, name, iconId, modelId]) =>
    rowOf(
      { set: bodyEquip1, lv, quality, kind: gearKindByName(kind) },
      { tempId, name, iconId, ...(modelId && { modelId }) },
    ),
  ),
  ...makes.map((make) => rowOf(make, { tempId: gearId(make), name: nameOf(make) })),
];

addRows<GearRow>(DataFileName.Equip, rows);

addHelpText('zhuangbei', 'Gear', [
  'You have two sets of gear. <color=#2EEF15>Dungeon</color> is there from the start, <color=#2EEF15>Adventure</color> unlocks at Lv 20. Only the set with the tick counts in fights. Tap "Apply" to change it.',
  'A <color=#2EEF15>green arrow</color> marks Gear that makes you stronger. Dark pieces are for another class or a higher level.',
  'Tap a piece to compare it with yours, or to lock it. Locked Gear is never dissolved, donated or handed in.',
  'Use "Storage" for things that you want to keep for later.',
]);
