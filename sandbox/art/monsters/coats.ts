import { type Hex, mix } from '../draw/colour.ts';
import type { Palette } from '../draw/outline.ts';
import { Random } from '../draw/random.ts';
import type { MonsterRole } from './outlines.ts';

const COATS: readonly (readonly [main: Hex, belly: Hex, accent: Hex])[] = [
  ['#79c267', '#dcf0a4', '#f2a64a'],
  ['#5ab4c6', '#c9f1e5', '#f27a7a'],
  ['#e0785a', '#ffdcae', '#6a4fa0'],
  ['#9a80d8', '#e6d4f8', '#f4c95d'],
  ['#e2a54a', '#fdecbc', '#4f9a8a'],
  ['#d96f8e', '#ffd9d2', '#5a7fd0'],
  ['#8791a8', '#d8dee6', '#e8604a'],
  ['#a5774e', '#ecd4aa', '#7cc46a'],
];
const TINTS: readonly Hex[] = ['#ffe2a0', '#4a5ac0', '#c04a6a'];
const STONES: readonly Hex[] = ['#7a80a4', '#9a8070', '#7f8f80', '#a07a80'];

/** A name's colours, and by chance one of three looks. */
export function coatOf(name: string): { palette: Palette<MonsterRole>; look: number } {
  const random = new Random(name);
  const [main, belly, accent] = random.pick(COATS);
  const tint = random.pick(TINTS);
  const strength = random.between(0, 0.18);
  const look = random.below(3);
  return {
    look,
    palette: paletteOf(mix(main, tint, strength), mix(belly, tint, strength / 2), accent, random.pick(STONES)),
  };
}

/** The same colours, the main one leaning to another. */
export const toned = ({ main, belly, accent, stone }: Palette<MonsterRole>, to: Hex, amount: number) =>
  paletteOf(mix(main, to, amount), belly, accent, stone);

const paletteOf = (main: Hex, belly: Hex, accent: Hex, stone: Hex): Palette<MonsterRole> => ({
  main,
  belly,
  accent,
  muzzle: mix(main, belly, 0.5),
  stone: mix(stone, main, 0.12),
});
