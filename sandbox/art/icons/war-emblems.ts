import { createCanvas, Path2D, type SKRSContext2D } from '@napi-rs/canvas';
import type { MaterialName } from '../../../src/ui/kit/theme.ts';
import type { Hex } from '../draw/colour.ts';
import { oval } from '../draw/outline.ts';
import { drawLaurel } from '../effects/celebration.ts';
import { drawShape } from './shapes.ts';

const SIZE = 256;

interface Faction {
  sign: string;
  wings: string;
  enamel: readonly [light: Hex, dark: Hex];
  stone: MaterialName;
}

const accord: Faction = {
  sign: 'eagle-emblem',
  wings: 'angel-wings',
  enamel: ['#5d9be6', '#1d3f8a'],
  stone: 'sapphire',
};
const clans: Faction = { sign: 'bull-horns', wings: 'crossed-axes', enamel: ['#e8604f', '#7c1830'], stone: 'ruby' };

/**
 * Factions by the beginnings of the pictures' names. Names that end with a number from 0 to 4 are badges, the others
 * icons of the military ranks.
 */
const factions: Readonly<Record<string, Faction>> = {
  tianqiongzhanhun: accord,
  xuehenzhanjing: clans,
  junxian_icon_08: accord,
  junxian_icon_07: clans,
};

const METALS: readonly (readonly [rim: Hex, shade: Hex])[] = [
  ['#c9d2de', '#5d6a80'],
  ['#b9dcf6', '#3f6fa8'],
  ['#e3bdf6', '#7a45ad'],
  ['#ffdf8a', '#b8741f'],
  ['#ffd0b0', '#c23a3f'],
];

/** Draws the emblem of a faction, richer with every tier. */
export function drawWarEmblem(name: string): Buffer {
  const known = Object.keys(factions).find((word) => name.startsWith(word)) ?? 'tianqiongzhanhun';
  const { sign, wings, enamel, stone } = factions[known]!;
  const tier = known.startsWith('junxian') ? 0 : Math.min(Number(name.slice(-1)) || 0, METALS.length - 1);
  const picture = createCanvas(SIZE, SIZE);
  const g = picture.getContext('2d');
  const icon = (shape: string, material: MaterialName, x: number, y: number, size: number) =>
    g.drawImage(drawShape({ shape, material }, size), x - size / 2, y - size / 2);

  if (tier > 3) drawRays(g);
  if (tier > 1) {
    icon(wings, tier > 2 ? 'gold' : 'steel', 128, 116, 250);
    // The disc shrinks, or it would hide the wings.
    g.translate(128, 140);
    g.scale(0.74, 0.74);
    g.translate(-128, -128);
  }
  if (tier > 0) drawWreath(g);
  drawDisc(g, METALS[tier]!, enamel);
  icon(sign, tier > 2 ? 'gold' : 'steel', 128, 126, 104);
  if (tier > 2) icon('crown', 'gold', 128, 38, 112);
  if (tier > 0) icon('cut-diamond', stone, 128, 212, 38 + 9 * tier);
  return picture.toBuffer('image/png');
}

function drawDisc(g: SKRSContext2D, [rim, shade]: readonly [Hex, Hex], [light, dark]: readonly [Hex, Hex]): void {
  const layers = [
    ['#161c38', '#161c38', 76],
    [rim, shade, 71],
    ['#161c38', '#161c38', 60],
    [light, dark, 56],
  ] as const;
  for (const [above, below, r] of layers) {
    const fade = g.createLinearGradient(0, 128 - r, 0, 128 + r);
    fade.addColorStop(0, above);
    fade.addColorStop(1, below);
    g.fillStyle = fade;
    g.fill(new Path2D(oval(128, 128, r)));
  }
}

function drawWreath(g: SKRSContext2D): void {
  g.save();
  g.translate(128, 128);
  g.scale(0.98, 0.98);
  for (const side of [1, -1] as const) drawLaurel(g, side); // the second is mirrored
  g.restore();
}

function drawRays(g: SKRSContext2D): void {
  const points = Array.from({ length: 32 }, (_, i) => {
    const [turn, reach] = [(i / 32) * 2 * Math.PI, i % 2 ? 92 : 126];
    return `${128 + reach * Math.sin(turn)} ${128 - reach * Math.cos(turn)}`;
  });
  g.fillStyle = '#ffe9a8';
  g.globalAlpha = 0.85;
  g.fill(new Path2D(`M${points.join('L')}Z`));
  g.globalAlpha = 1;
}
