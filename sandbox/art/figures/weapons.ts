import { createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import type { Hex } from '../draw/colour.ts';
import { oval, type Palette, type Part, roundedBox } from '../draw/outline.ts';
import { paint } from '../draw/paint.ts';
import { wordIn } from '../draw/tables.ts';
import { DENSITY } from '../rig/page.ts';
import { type FigureRole, WEAPON_FRAME as FRAME, WEAPONS } from './outlines.ts';

type Drawing = Part<FigureRole>;

const WOOD = '#8a5a44';
const star = (x: number, y: number, r: number): string => {
  const s = r * 0.24;
  return `M${x} ${y - r}L${x + s} ${y - s}L${x + r} ${y}L${x + s} ${y + s}L${x} ${y + r}L${x - s} ${y + s}L${x - r} ${y}L${x - s} ${y - s}Z`;
};

/** Drawings of the weapons, upright, with the grip at the pivot. Those that shoot point to the right. */
const WEAPON_DRAWINGS = {
  ...WEAPONS,
  axe: [
    ['form', WOOD, roundedBox(-2.8, -54, 5.6, 72, 2.8), { light: [2, 0] }],
    ['form', 'metal+20', 'M1 -52Q18 -60 27 -58Q32 -38 24 -18Q14 -28 1 -30Z', { light: [4, -2] }],
    ['form', 'metal', 'M-2 -48L-13 -52L-11 -32L-2 -34Z', { edge: 2, light: [2, -2] }],
    ['form', 'trim', roundedBox(-5, -50, 10, 20, 2), { edge: 1.6, light: [1, -2] }],
  ],
  wand: [
    ['form', 'cloth2', 'M-3 10L-2 -28L2 -28L3 10Z', { light: [1.5, 0] }],
    ['form', 'trim', 'M-2 -24Q-14 -30 -9 -46Q-6 -36 0 -34Q6 -36 9 -46Q14 -30 2 -24Z', { edge: 1.8, light: [1, -2] }],
    ['form', 'cloth+40', 'M0 -56L7 -45L0 -34L-7 -45Z', { edge: 1.8, light: [1.5, -1.5] }],
    ['fill', 'white', oval(1.6, -48, 1.8)],
  ],
  crossbow: [
    ['line', '#f4ead0', 1.6, 'M17 -36L-8 -1L17 36'],
    ['form', WOOD, 'M-30 -5L26 -5L26 4L4 4L1 13L-6 13L-6 4L-30 8Z', { light: [1, -2] }],
    ['line', 'ink', 10, 'M17 -37Q33 0 17 37'],
    ['line', 'metal', 5.4, 'M17 -37Q33 0 17 37'],
    ['form', 'trim', roundedBox(18, -8, 12, 15, 3), { edge: 1.6, light: [1, -1] }],
    ['line', 'metal+60', 3, 'M-6 -6L36 -6'],
  ],
  gun: [
    ['form', 'metal', roundedBox(2, -9, 50, 9, 3), { light: [1, -3] }],
    ['form', WOOD, 'M-32 -4L-6 -10L24 -7L24 2L4 4L0 14L-7 14L-7 5L-32 13Z', { light: [1, -3] }],
    ['form', 'trim', `${roundedBox(10, -11, 6, 14, 2)}${roundedBox(44, -12, 9, 15, 3)}`, { edge: 1.6, light: [1, -2] }],
    ['line', 'trim', 3, 'M-28 0L-28 8'],
  ],
  fist: [
    ['form', 'metal+40', 'M-10 -4Q-16 -26 -4 -42Q-5 -22 -3 -4Z', { edge: 2, light: [2, 0] }],
    ['form', 'metal+40', 'M-3 -4Q-6 -32 6 -48Q4 -26 4 -4Z', { edge: 2, light: [2, 0] }],
    ['form', 'metal+40', 'M4 -4Q4 -26 16 -38Q12 -20 11 -4Z', { edge: 2, light: [2, 0] }],
    ['form', 'cloth2', roundedBox(-12, -7, 26, 12, 5), { light: [1, -2] }],
    ['line', 'trim', 3, 'M-8 -2L10 -2'],
  ],
  relic: [
    ['form', 'cloth', roundedBox(-17, -24, 33, 40, 4), { light: [3, -3] }],
    ['form', '#fff4d6', 'M14 -20L19 -18L19 14L14 12Z', { edge: 1.6, light: [0, 0] }],
    ['line', 'trim', 2.6, roundedBox(-13, -20, 25, 32, 3)],
    ['form', 'trim', oval(-0.5, -4, 8), { edge: 1.6, light: [1, -1] }],
    ['fill', 'white', star(-0.5, -4, 7)],
  ],
} satisfies Record<string, Drawing>;

type WeaponName = keyof typeof WEAPON_DRAWINGS;
const DRAWN_LYING: readonly WeaponName[] = ['crossbow', 'gun'];

/** Weapons that the game calls by other names. */
const GIVEN_NAMES = { gong: 'bow', changbing: 'spear', dun: 'kite' } as const;

interface WeaponTier {
  palette: Palette<'cloth' | 'cloth2' | 'metal' | 'trim'>;
  /** Factor for the weapon's width: finer weapons are broader. */
  breadth: number;
  glow?: Hex;
  stars?: readonly (readonly [x: number, y: number, size: number])[];
}

/**
 * Looks of the weapon tiers, from plain to splendid. Each must differ visibly from the one before when figures are as
 * small as on a map.
 */
const weaponTiers: readonly WeaponTier[] = [
  { palette: { cloth: '#9a7650', cloth2: '#7d5a44', metal: '#9aa3ae', trim: '#a87a4c' }, breadth: 0.92 },
  { palette: { cloth: '#4f8a5c', cloth2: '#a5673b', metal: '#b9cbe0', trim: '#e8b552' }, breadth: 1.08 },
  {
    palette: { cloth: '#4f6ad8', cloth2: '#4a49a8', metal: '#7cc4f4', trim: '#f4d68a' },
    breadth: 1.22,
    glow: '#58b4ff',
    stars: [[9, -40, 7]],
  },
  {
    palette: { cloth: '#d8482f', cloth2: '#a02a3c', metal: '#ffb648', trim: '#fff0b0' },
    breadth: 1.36,
    glow: '#ff9a2c',
    stars: [
      [12, -44, 10],
      [-13, -20, 7],
      [13, 2, 6],
    ],
  },
];

/** Draws a weapon: `sword3` is the third tier of a sword. Unknown names are swords, too. */
export function drawWeapon(name: string): Buffer {
  const called = wordIn(name, GIVEN_NAMES);
  const arm: WeaponName = called ? GIVEN_NAMES[called] : (wordIn(name, WEAPON_DRAWINGS) ?? 'sword');
  const number = Number(/\d+$/.exec(name)?.[0] ?? 1);
  const { palette, breadth, glow, stars = [] } = weaponTiers[Math.min(Math.max(number, 1), weaponTiers.length) - 1]!;
  const bare = sheet((g) => {
    const isLying = DRAWN_LYING.includes(arm);
    g.scale(isLying ? 1 : breadth, isLying ? breadth : 1);
    paint<FigureRole>(g, WEAPON_DRAWINGS[arm], { ...plain, ...palette });
  });
  if (!glow) return bare.toBuffer('image/png');
  return sheet((g) => {
    g.save();
    g.shadowColor = glow;
    g.shadowBlur = 9 * DENSITY;
    for (let i = 0; i < 3; i++) g.drawImage(bare, -FRAME / 2, -FRAME / 2, FRAME, FRAME);
    g.restore();
    paint<FigureRole>(
      g,
      stars.map(([x, y, size]) => ['fill', 'white', star(x, y, size)] as const),
      { ...plain, ...palette },
    );
  }).toBuffer('image/png');
}

/** Colours of a figure that no weapon shows. The palette needs them. */
const plain = {
  skin: '#f2c39c',
  hair: '#3d2b3a',
  eye: '#5a8fd0',
  boot: '#6f4a3c',
  leg: '#575070',
  sleeve: '#575070',
  cuff: '#575070',
} as const;

function sheet(draw: (g: SKRSContext2D) => void) {
  const canvas = createCanvas(FRAME * DENSITY, FRAME * DENSITY);
  const g = canvas.getContext('2d');
  g.scale(DENSITY, DENSITY);
  g.translate(FRAME / 2, FRAME / 2);
  draw(g);
  return canvas;
}
