import { type Hex, lighter, mixColours } from '../draw/colour.ts';
import type { Palette } from '../draw/outline.ts';
import { Random } from '../draw/random.ts';
import { wordIn } from '../draw/tables.ts';
import { greatFeatures } from './great-monsters.ts';
import type { MonsterRole } from './outlines.ts';

type CoatColours = readonly [main: Hex, belly: Hex, accent: Hex, stone?: Hex];

const COATS: readonly CoatColours[] = [
  ['#79c267', '#dcf0a4', '#f2a64a'],
  ['#5ab4c6', '#c9f1e5', '#f27a7a'],
  ['#e0785a', '#ffdcae', '#6a4fa0'],
  ['#9a80d8', '#e6d4f8', '#f4c95d'],
  ['#e2a54a', '#fdecbc', '#4f9a8a'],
  ['#d96f8e', '#ffd9d2', '#5a7fd0'],
  ['#8791a8', '#d8dee6', '#e8604a'],
  ['#a5774e', '#ecd4aa', '#7cc46a'],
];
/** Colours of monsters whose names hold a material or a kind. */
const OWN_COATS: Readonly<Record<string, CoatColours>> = {
  barrow: ['#8c98a0', '#ccd6d0', '#58a898'],
  candle: ['#f4e2c0', '#fffaf0', '#f4a640'],
  child: ['#a98aca', '#f0dcf2', '#f0a468'],
  coal: ['#4a4250', '#7c5a58', '#ff8a3a'],
  crown: ['#7f8ca4', '#c4cedc', '#e3b34e'],
  glass: ['#a4d0ea', '#f0fafe', '#5f78c0'],
  cider: ['#f0b93c', '#fff0b4', '#4a3448'],
  grave: ['#8f9a9c', '#d8e0d4', '#6fb8a4'],
  footnote: ['#4a5a9c', '#d8def4', '#d0403c'],
  guest: ['#8a76c4', '#f2e2fa', '#f29ab4'],
  gull: ['#eef2f4', '#ffffff', '#8496ac'],
  lantern: ['#4f62a0', '#f8e0a0', '#f4b848'],
  leaf: ['#f2e6c6', '#fffaf0', '#8a76b4'],
  librarian: ['#c49a70', '#f0dcb4', '#ffc45a', '#c8a888'],
  mill: ['#9a8470', '#e4d4bc', '#c46a5a'],
  mirror: ['#b4c4da', '#f4f8fc', '#7a98dc'],
  pale: ['#e8ecf6', '#ffffff', '#9fb0d8'],
  pippin: ['#c4503e', '#fbe0a0', '#f2b43c', '#b86a52'],
  press: ['#b8603e', '#f6d8a0', '#e0a83c'],
  pup: ['#e2d8ca', '#fbf6ea', '#8a6a4a'],
  sack: ['#cdb088', '#f2e6c8', '#8a5f48'],
  scullion: ['#d08a70', '#fbe4cc', '#f2ead8'],
  spark: ['#7fb4f4', '#f2faff', '#c8e8ff'],
  splinter: ['#bcdcf2', '#ffffff', '#62aee6'],
  stable: ['#5a5f98', '#d8dcf4', '#e8c878'],
  windfall: ['#c98a4c', '#fbe8b4', '#f2b83a'],
  tide: ['#e2704e', '#ffe2bc', '#f2965c'],
};
const TINTS: readonly Hex[] = ['#ffe2a0', '#4a5ac0', '#c04a6a'];
const STONES: readonly Hex[] = ['#7a80a4', '#9a8070', '#7f8f80', '#a07a80'];

type TintTowards = readonly [to: Hex, amount: number];

/**
 * Returns the colours of a monster by its name, and one of three looks at random. `leaning`: a colour towards which the
 * main one is shifted.
 */
export function coatOf(name: string, leaning?: TintTowards): { palette: Palette<MonsterRole>; look: number } {
  const random = new Random(name);
  const [main, belly, accent] = random.pick(COATS);
  const tint = random.pick(TINTS);
  const strength = random.between(0, 0.18);
  const look = random.below(3);
  const stone = random.pick(STONES);
  const kind = wordIn(name, OWN_COATS);
  const own = greatFeatures(name)?.coat ?? (kind && OWN_COATS[kind]);
  if (own) return { look, palette: paletteOf(own[0], own[1], own[2], own[3] ?? stone) };
  const palette = paletteOf(mixColours(main, tint, strength), mixColours(belly, tint, strength / 2), accent, stone);
  return { look, palette: leaning ? shiftPalette(palette, ...leaning) : palette };
}

/** Hide and mane of mounts that are named after something. */
const NAMED_HIDES = {
  amber: ['#f0c27c', '#b85c2c'],
  ash: ['#8b8894', '#4a4560'],
  dawn: ['#ffe6d2', '#f39a52'],
  dune: ['#dfbb82', '#a8623a'],
  dusk: ['#7a69a8', '#e8839c'],
  ember: ['#b9503a', '#ffb04a'],
  frost: ['#cde6f6', '#4f97da'],
  glass: ['#c4eef0', '#86aef2'],
  iron: ['#8593a8', '#466a9c'],
  marble: ['#efecf0', '#b59cc6'],
  meadow: ['#f6ecd0', '#69ab48'],
  moon: ['#bcc6e8', '#5b63ba'],
  moss: ['#7f934c', '#c98a3c'],
  pale: ['#f0f3fa', '#9fb0d8'],
  river: ['#e4edf2', '#2f86bf'],
  rose: ['#d8879e', '#9c2f55'],
  thorn: ['#96694a', '#589644'],
} as const satisfies Record<string, readonly [hide: Hex, mane: Hex]>;

/**
 * Returns the colours of a mount. Unless its name holds a known word, they are shifted towards the natural colour of
 * such animals.
 */
export function hideOf(name: string, usual: TintTowards): Palette<MonsterRole> {
  const { palette } = coatOf(name, usual);
  const namesake = wordIn(name, NAMED_HIDES);
  if (!namesake) return palette;
  const [hide, mane] = NAMED_HIDES[namesake];
  return paletteOf(hide, lighter(hide, 0.6), mane, palette.stone);
}

/** Shifts the main colour of a palette towards another one. */
const shiftPalette = ({ main, belly, accent, stone }: Palette<MonsterRole>, to: Hex, amount: number) =>
  paletteOf(mixColours(main, to, amount), belly, accent, stone);

const paletteOf = (main: Hex, belly: Hex, accent: Hex, stone: Hex): Palette<MonsterRole> => ({
  main,
  belly,
  accent,
  muzzle: mixColours(main, belly, 0.5),
  stone: mixColours(stone, main, 0.12),
});
