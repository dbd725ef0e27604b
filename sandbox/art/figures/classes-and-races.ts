import type { Hex } from '../draw/colour.ts';
import type { Palette } from '../draw/outline.ts';
import type { Pair } from '../rig/rig.ts';
import type { EARS, MARKS } from './outlines.ts';
import type { Pose } from './poses.ts';
import type { wardrobe } from './wardrobe.ts';

type Wardrobe = typeof wardrobe;
type Weapon = keyof Wardrobe['weapons'];

/** Look of a character class or of a costume. */
export interface ClassLook {
  colours: Palette<'cloth' | 'cloth2' | 'metal' | 'trim' | 'boot' | 'leg'>;
  hat: keyof Wardrobe['hats'];
  chest: keyof Wardrobe['chests'];
  skirt: keyof Wardrobe['skirts'];
  back?: keyof Wardrobe['backs'];
  shoulderPlate?: true;
  mainHand?: Weapon;
  offHand?: Weapon;
  shield?: Weapon;
  bow?: true;
  /** The clothes are white: they take little of the tint by which figures of the same class differ. */
  white?: true;
  /** Colour of the figure's additional skin, `rage`. */
  rage?: Hex;
  /** Poses at rest. The figure's name decides which one it has. */
  stances: readonly Partial<Pose>[];
}

// biome-ignore format: a table, one key or row to a line
export const CLASS_LOOKS = {
  warrior: {
    colours: { cloth: '#c2473f', cloth2: '#8c3342', metal: '#a9b6c8', trim: '#e8b552', boot: '#6f4a3c',
      leg: '#575070' },
    hat: 'helm', chest: 'plate', skirt: 'strips', shoulderPlate: true, mainHand: 'sword', shield: 'round',
    rage: '#ffb49c',
    stances: [{}, { nearArm: [-24, 20], weapon: -150, farArm: [30, 70] }],
  },
  mage: {
    colours: { cloth: '#4f55b8', cloth2: '#7d6fdc', metal: '#c7b8e8', trim: '#f4c95d', boot: '#5a3d6a',
      leg: '#3d3a78' },
    hat: 'wizard', chest: 'robe', skirt: 'robe', mainHand: 'staff',
    stances: [{}, { nearArm: [-40, 20], weapon: 30, farArm: [40, 90] }],
  },
  priest: {
    colours: { cloth: '#f1e8d6', cloth2: '#4fa596', metal: '#e9c263', trim: '#dca53e', boot: '#a9815a',
      leg: '#c9bca8' },
    hat: 'veil', chest: 'robe', skirt: 'robe', mainHand: 'mace', white: true,
    stances: [{}, { nearArm: [-40, 20], weapon: 30, farArm: [30, 100] }, { weapon: 14, farArm: [-4, 20] }],
  },
  rogue: {
    colours: { cloth: '#4f7a80', cloth2: '#41507c', metal: '#c3ccd6', trim: '#d8894a', boot: '#5a4450',
      leg: '#48506c' },
    hat: 'hood', chest: 'strap', skirt: 'tails', mainHand: 'dagger', offHand: 'dagger',
    stances: [{}, { nearArm: [-30, 10], weapon: -165, farArm: [10, 20], offHand: -160 },
      { hip: [0, -6], nearLeg: [18, -44], farLeg: [36, -44], spine: [-14, 10], nearArm: [-46, 60], farArm: [40, 40],
        weapon: -60, offHand: -70 }],
  },
  hunter: {
    colours: { cloth: '#7c9a45', cloth2: '#a5673b', metal: '#d6c28a', trim: '#f0dc9a', boot: '#7d4f35',
      leg: '#8a6a4a' },
    hat: 'feather', chest: 'strap', skirt: 'tails', back: 'quiver', bow: true,
    stances: [{}, { farArm: [4, 14], offHand: 70 }, { farArm: [40, 30], offHand: -52 },
      { farArm: [-14, 20], offHand: 100 }],
  },
  paladin: {
    colours: { cloth: '#3f74bd', cloth2: '#2f4f95', metal: '#f2ecdc', trim: '#e7b348', boot: '#d8cfbe',
      leg: '#8a93ac' },
    hat: 'wings', chest: 'plate', skirt: 'strips', back: 'cape', shoulderPlate: true, mainHand: 'hammer',
    shield: 'kite', white: true,
    stances: [{}, { nearArm: [24, 20], weapon: 178, farArm: [10, 40] }],
  },
} satisfies Record<string, ClassLook>;

interface RaceLook {
  skins: readonly Hex[];
  ears: keyof typeof EARS;
  mark?: keyof typeof MARKS;
  /** Width and height of the body compared to a human's. */
  build: Pair;
}

export const RACES = {
  human: { skins: ['#f2c39c', '#d99a70', '#a9694a'], ears: 'round', build: [1, 1] },
  sylvan: { skins: ['#f6dcc0', '#dfc1a8', '#c8d0a0'], ears: 'long', build: [0.96, 1.04] },
  dwarf: { skins: ['#eab48c', '#c98d66', '#8f5a42'], ears: 'round', mark: 'beard', build: [1.1, 0.86] },
  tinker: { skins: ['#f4cfae', '#e0a888', '#b98a72'], ears: 'long', mark: 'goggles', build: [0.94, 0.82] },
  ashborn: { skins: ['#8f8a99', '#a89c9e', '#6f6b80'], ears: 'round', mark: 'embers', build: [1.02, 1.02] },
  fenfolk: { skins: ['#9cc07a', '#7fae8c', '#b6c486'], ears: 'long', mark: 'fins', build: [0.98, 0.98] },
  stonehorn: { skins: ['#b9a2cc', '#8fb3b8', '#c98a80'], ears: 'long', mark: 'horns', build: [1.08, 1.05] },
} satisfies Record<string, RaceLook>;

type ClassName = keyof typeof CLASS_LOOKS;
type RaceName = keyof typeof RACES;
export const classLook = (name: ClassName): ClassLook => CLASS_LOOKS[name];
export const raceLook = (name: RaceName): RaceLook => RACES[name];

export const HAIR_COLOURS: readonly Hex[] = [
  '#3d2b3a',
  '#6b4231',
  '#a8643a',
  '#e0a94a',
  '#f2dfb0',
  '#c8503c',
  '#8fa3b8',
  '#5a4a8a',
];
export const EYE_COLOURS: readonly Hex[] = ['#5a8fd0', '#5aa878', '#b07a4a', '#9a6ad0'];
export const TINTS: readonly Hex[] = ['#e8a040', '#4a6ad0', '#40a078', '#b04a90'];
