import { EquipMainType, EquipSubType, VOCATION } from '../../src/core/constants/codes.ts';

const { WARRIOR, MAGE, PRIEST, ROGUE, HUNTER, PALADIN } = VOCATION;
const { BOTH_HANDS, ONE_HAND, MAIN_HAND, OFF_HAND, RANGED, FINGER, TRINKET } = EquipMainType;
const { SWORD, AXE, MACE, POLEARM, BOW, CROSSBOW, GUN, STAFF, DAGGER, FIST, WAND, SHIELD, RELIC } = EquipSubType;

/** Kind of gear. It is the same at every level and in every quality. */
export interface GearKind {
  name: string;
  /** Word that chooses the icon, and word that chooses the model in a character's hand. */
  icon: string;
  model: string;
  mainType: number;
  subType: number;
  place: readonly number[];
  /** Classes that can wear the gear. Empty: all classes. */
  vocation: readonly number[];
  /** Part of a character's gear that this kind is worth. */
  weight: number;
  /** Milliseconds between two attacks. */
  delay: number;
  /** Label for the slot, such as "One-Hand", and label for the type. */
  hands: string;
  type: string;
}

/** Gear slots of the main hand and of the other hand. */
const [MAIN, OFF] = [0, 1];

type WeaponKind = readonly [
  name: string,
  icon: string,
  model: string,
  mainType: number,
  subType: number,
  vocation: readonly number[],
  delay: number,
];

// biome-ignore format: a table, one row to a line
const arms: readonly WeaponKind[] = [
  ['Greatsword', 'blade', 'sword', BOTH_HANDS, SWORD, [WARRIOR, PALADIN], 2600],
  ['Sword', 'sword', 'sword', ONE_HAND, SWORD, [WARRIOR, ROGUE, PALADIN], 1800],
  ['Axe', 'axe', 'axe', ONE_HAND, AXE, [WARRIOR, ROGUE], 2000],
  ['Mace', 'mace', 'mace', MAIN_HAND, MACE, [PRIEST, PALADIN], 2000],
  ['Polearm', 'halberd', 'spear', BOTH_HANDS, POLEARM, [WARRIOR, HUNTER], 2500],
  ['Bow', 'bow', 'bow', RANGED, BOW, [HUNTER], 2200],
  ['Crossbow', 'crossbow', 'crossbow', RANGED, CROSSBOW, [HUNTER], 2600],
  ['Rifle', 'rifle', 'gun', RANGED, GUN, [HUNTER], 2800],
  ['Staff', 'staff', 'staff', BOTH_HANDS, STAFF, [MAGE, PRIEST], 2400],
  ['Dagger', 'dagger', 'dagger', ONE_HAND, DAGGER, [MAGE, ROGUE], 1400],
  ['Claws', 'claw', 'fist', ONE_HAND, FIST, [ROGUE], 1400],
  ['Wand', 'wand', 'wand', MAIN_HAND, WAND, [MAGE, PRIEST], 1800],
  ['Shield', 'shield', 'kite', OFF_HAND, SHIELD, [WARRIOR, PALADIN], 0],
  ['Relic', 'book', 'relic', OFF_HAND, RELIC, [MAGE, PRIEST], 0],
];

const handsOf: Readonly<Record<number, readonly [place: readonly number[], weight: number, words: string]>> = {
  [BOTH_HANDS]: [[MAIN], 4, 'Two-Hand'],
  [RANGED]: [[MAIN], 4, 'Ranged'],
  [ONE_HAND]: [[MAIN, OFF], 2, 'One-Hand'],
  [MAIN_HAND]: [[MAIN], 3.2, 'Main Hand'],
  [OFF_HAND]: [[OFF], 1.3, 'Off Hand'],
};

const weapons = arms.map(([name, icon, model, mainType, subType, vocation, delay]): GearKind => {
  const [place, weight, hands] = handsOf[mainType]!;
  return { name, icon, model, mainType, subType, place, vocation, weight, delay, hands, type: name };
});

/** Types of armour, and the classes that can wear them. */
const cloths = [
  [
    'Cloth',
    EquipSubType.CLOTH,
    [MAGE, PRIEST],
    ['Hood', 'Mantle', 'Robe', 'Cuffs', 'Gloves', 'Sash', 'Trousers', 'Slippers'],
  ],
  [
    'Leather',
    EquipSubType.LEATHER,
    [ROGUE],
    ['Cap', 'Shoulders', 'Jerkin', 'Wraps', 'Grips', 'Belt', 'Breeches', 'Boots'],
  ],
  [
    'Mail',
    EquipSubType.MAIL,
    [HUNTER],
    ['Coif', 'Spaulders', 'Hauberk', 'Bracers', 'Mitts', 'Girdle', 'Chausses', 'Treads'],
  ],
  [
    'Plate',
    EquipSubType.PLATE,
    [WARRIOR, PALADIN],
    ['Helm', 'Pauldrons', 'Breastplate', 'Vambraces', 'Gauntlets', 'Waistguard', 'Greaves', 'Sabatons'],
  ],
] as const;

/** Pieces of armour, in the order of the names above. */
// biome-ignore format: a table, one row to a line
const parts = [
  { mainType: 6, place: 2, weight: 1.2, hands: 'Head', icon: 'helm' },
  { mainType: 7, place: 3, weight: 1, hands: 'Shoulder', icon: 'shoulder' },
  { mainType: 9, place: 5, weight: 1.5, hands: 'Chest', icon: 'armor' },
  { mainType: 11, place: 7, weight: 0.7, hands: 'Wrist', icon: 'bracer' },
  { mainType: 12, place: 8, weight: 0.9, hands: 'Hands', icon: 'glove' },
  { mainType: 13, place: 9, weight: 0.8, hands: 'Waist', icon: 'belt' },
  { mainType: 14, place: 10, weight: 1.2, hands: 'Legs', icon: 'pants' },
  { mainType: 15, place: 11, weight: 0.9, hands: 'Feet', icon: 'boot' },
] as const;

const nowhere = { model: '', delay: 0 };

const armour = cloths.flatMap(([type, subType, vocation, names]) =>
  parts.map(({ place, icon, ...part }, i): GearKind => {
    const word = type === 'Cloth' && icon === 'armor' ? 'robe' : type === 'Cloth' && icon === 'helm' ? 'hood' : icon;
    return { ...part, ...nowhere, name: names[i]!, icon: word, place: [place], subType, vocation, type };
  }),
);

// biome-ignore format: a table, one row to a line
const jewels: readonly GearKind[] = [
  { ...nowhere, name: 'Cloak', icon: 'cloak', mainType: 10, subType: EquipSubType.CLOTH, place: [6], vocation: [], weight: 0.8, hands: 'Back', type: 'Cloak' },
  { ...nowhere, name: 'Necklace', icon: 'necklace', mainType: 8, subType: EquipSubType.NECKLACE, place: [4], vocation: [], weight: 0.8, hands: 'Neck', type: 'Necklace' },
  { ...nowhere, name: 'Ring', icon: 'ring', mainType: FINGER, subType: EquipSubType.RING, place: [12, 13], vocation: [], weight: 0.7, hands: 'Ring', type: 'Ring' },
  { ...nowhere, name: 'Charm', icon: 'gold_horseshoe', mainType: TRINKET, subType: EquipSubType.TRINKET, place: [14, 15], vocation: [], weight: 0.8, hands: 'Trinket', type: 'Trinket' },
];

/** All kinds of gear. The ids of gear contain the position in this list, so new kinds come last. */
export const gearKinds: readonly GearKind[] = [...weapons, ...armour, ...jewels];

export const gearKindByName = (name: string): GearKind => gearKinds.find((kind) => kind.name === name)!;
