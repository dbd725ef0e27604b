import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { FirstNameRow, SecondNameRow } from '../../src/core/tables/rows.ts';
import type { RaceTraitRow } from '../../src/login/roles/tables.ts';
import { addRows } from './tables.ts';

/** Races by their numbers, from 1. */
export const races = ['human', 'sylvan', 'dwarf', 'tinker', 'ashborn', 'fenfolk', 'stonehorn'] as const;
export const vocations = ['warrior', 'mage', 'priest', 'rogue', 'hunter', 'paladin'] as const;

export const racialAbilities = {
  human: ['Second Wind', 'The first time you die in a fight, you revive.'],
  sylvan: ['Light Steps', 'You move 25% faster.'],
  dwarf: ['Stone Skin', 'The first hit you take in a fight does no damage.'],
  tinker: ['Spare Parts', 'You sometimes find two ores or crystals at once.'],
  ashborn: ['Ember Heart', 'Fire hurts you half as much.'],
  fenfolk: ['Deep Breath', 'Food, herbs and potions heal a third more.'],
  stonehorn: ['Broad Back', 'Your bag has ten more slots.'],
} as const satisfies Record<(typeof races)[number], readonly [title: string, text: string]>;

addRows<RaceTraitRow>(
  DataFileName.CreatePlayerData,
  races.map((people, index) => ({
    race: String(index + 1),
    zhanshiRes: `${people}_warrior`,
    fashiRes: `${people}_mage`,
    mushiRes: `${people}_priest`,
    daozeiRes: `${people}_rogue`,
    lierenRes: `${people}_hunter`,
    shengqiRes: `${people}_paladin`,
    raceGiftTitle: racialAbilities[people][0],
    raceGift: racialAbilities[people][1],
  })),
);

const wordsOf = (text: string): readonly string[] => text.trim().split(/\s+/);

// Names have at most five letters: a beginning of two, and an end of up to three.
const beginnings = wordsOf('Be Bo Ca Da Fa Gi Jo Ka Le Li Lo Ma Mi Ne Pe Ra Ro Sa Sy Ta Te Ty Ve Wi');
const maleEnds = wordsOf('ric ren las vor nor lin dan mas bin dor');
const femaleEnds = wordsOf('lia wen nna ra lle rin via la nya sa');

addRows<FirstNameRow>(
  DataFileName.UserName1Data,
  beginnings.map((firstName, index) => ({ firstName, man: maleEnds[index] ?? '', woman: femaleEnds[index] ?? '' })),
);

// Names that no character in the sandbox has
const neutralNames = wordsOf(`
  Robin Ash Sedge Quill Lark Sage Ember Flint Reed Birch Storm Vale Finch Heron Wick Aspen Briar Cedar
  Clove Cove Dale Dune Dusk Fable Fjord Frost Glen Haven Holly Indie Jade Juno Kit Lake Leaf
  Lotus Maple Marsh Merle Mist Myrrh North Oak Onyx Opal Pine Rain Raven Ridge River Rook Rune Rush Sable
  Shade Slate Snow Sorin Spark Sprig Swift Tarn Teal Thorn Tide Umber`);
const maleNames = wordsOf(`
  Tobin Perin Jory Alder Colm Edric Ivor Rufus Anson Arlo Basil Benno Caleb Cyril Darby Deric Eamon Egon
  Elric Fabio Felix Garth Giles Hugo Ivo Jonas Kurt Lars Leif Linus Milo Nils Odo Oskar Pavel Piers
  Quinn Ralf Silas Soren Theo Ulric Viggo Wolf Zeno`);
const femaleNames = wordsOf(`
  Isla Maeve Elsie Greta Hazel Linna Mabel Thea Ada Agnes Alma Anya Aster Bess Cleo Cora Dora Edda Elin
  Erna Esme Fay Flora Freya Gwen Heidi Hilda Ida Ines Iris Jutta Karin Lena Lotte Luna Magda Mara
  Nell Nora Olga Petra Rhea Runa Selma Signe Ursel Vera Wilma Ylva Zora`);

addRows<SecondNameRow>(
  DataFileName.UserName2Data,
  neutralNames.map((name, index) => ({ common: name, man: maleNames[index] ?? '', woman: femaleNames[index] ?? '' })),
);

const namesWith = (...ends: readonly string[]): readonly string[] =>
  beginnings.flatMap((beginning) => ends.map((end) => beginning + end));

/** Names of simulated players whom players meet. They have six letters or more, so no player can choose them. */
export const simulatedNames = namesWith('mond', 'dric', 'leth', 'mira', 'wina', 'bert', 'gard', 'lind', 'rosa', 'vane');
/** Returns one of some thousand other names, for simulated players who only appear in lists. */
export function listedName(index: number): string {
  const { length } = beginnings;
  // Consecutive names don't sound alike, and none occurs twice.
  const place = (index * 2377) % (length ** 2 * farEnds.length);
  const middle = beginnings[Math.floor(place / length) % length]!.toLowerCase();
  return beginnings[place % length]! + middle + farEnds[Math.floor(place / length ** 2)]!;
}
const farEnds = wordsOf('lo ry ka va mi to do li ga be');

/** Names of simulated players who appear only once. */
export const passersBy = namesWith('holt', 'mere', 'wick', 'dell');
