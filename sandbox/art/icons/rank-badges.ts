import { createCanvas, Path2D } from '@napi-rs/canvas';
import { star } from '../maps/raids/piece.ts';
import { drawStroke, drawWreath, type Metal, MIDDLE, paintShield, SIZE, scaleRoundMiddle } from './heraldry.ts';
import { drawShape } from './shapes.ts';

const RANK_COUNT = 14;
/** Number of ranks that share a metal. They differ in the number of bars or stars. */
const RANKS_PER_METAL = 3;

const BRONZE: Metal = ['#eebb8a', '#8a4f2a'];
const STEEL: Metal = ['#f2f6fb', '#7d8ea6'];
const GOLD: Metal = ['#ffe9a6', '#c0821f'];
const metals = [BRONZE, STEEL, GOLD, GOLD, GOLD] as const;

/** Shields of the factions: `blue` is the Accord, `red` are the Clans, whose round shields have horns. */
const sides = {
  blue: {
    shape: 'M128 46C152 60 176 64 200 60V130C200 174 168 202 128 218C88 202 56 174 56 130V60C80 64 104 60 128 46Z',
    enamel: ['#6fa8f0', '#1e3f90'],
    wings: { shape: 'angel-wings', size: 250 },
  },
  red: {
    shape: 'M128 50A82 82 0 1 1 127.9 50Z',
    enamel: ['#f0806a', '#7c1830'],
    wings: { shape: 'bull-horns', size: 214 },
  },
} as const;

/** Draws the badge of a military rank, from `blue_14`, the lowest, to `blue_1`. Badges grow richer with each metal. */
export function drawRankBadge(name: string): Buffer {
  const [side, order] = name.split('_');
  const { shape, enamel, wings } = sides[side === 'red' ? 'red' : 'blue'];
  const height = RANK_COUNT - Math.min(Number(order) || RANK_COUNT, RANK_COUNT);
  const level = Math.floor(height / RANKS_PER_METAL);
  const isCrowned = height >= 12;
  const picture = createCanvas(SIZE, SIZE);
  const g = picture.getContext('2d');
  g.lineJoin = g.lineCap = 'round';
  const put = (icon: string, material: 'gold' | 'steel', y: number, size: number) =>
    g.drawImage(drawShape({ shape: icon, material }, size), MIDDLE - size / 2, y - size / 2);

  if (height === RANK_COUNT - 1) {
    g.fillStyle = '#ffe08a';
    g.fill(new Path2D(rays()));
    scaleRoundMiddle(g, 0.86);
  }
  if (level >= 2) put(wings.shape, level > 2 ? 'gold' : 'steel', 112, wings.size);
  if (level >= 3) drawWreath(g);
  g.save();
  // The shield shrinks to make room for decorations round it.
  scaleRoundMiddle(g, level >= 3 ? 0.72 : level === 2 ? 0.84 : 1);
  paintShield(g, new Path2D(shape), metals[level]!, enamel);
  const marks = isCrowned ? RANKS_PER_METAL : (height % RANKS_PER_METAL) + 1;
  g.fillStyle = g.strokeStyle = metals[Math.max(level, 1)]![0];
  if (level >= 3) g.fill(new Path2D(stars(marks)));
  else drawStroke(g, new Path2D(bars(marks)), 13);
  g.restore();
  if (isCrowned) put('crown', 'gold', 44, 104);
  return picture.toBuffer('image/png');
}

/** Bars below each other, bent like the wings of a bird. */
const bars = (count: number): string =>
  Array.from({ length: count }, (_, i) => `M92 ${markY(i, count, 32) - 10}l36 20l36 -20`).join('');

const stars = (count: number): string =>
  Array.from({ length: count }, (_, i) => {
    const y = count === RANKS_PER_METAL && i !== 1 ? 144 : count === RANKS_PER_METAL ? 108 : 130;
    return pentagram(MIDDLE + (i - (count - 1) / 2) * 46, y, 28);
  }).join('');

const markY = (i: number, count: number, height: number): number => 130 + (i - (count - 1) / 2) * height;

function pentagram(x: number, y: number, size: number): string {
  const points = Array.from({ length: 10 }, (_, i) => {
    const reach = i % 2 ? size * 0.45 : size;
    return `${x + reach * Math.sin((i * Math.PI) / 5)} ${y - reach * Math.cos((i * Math.PI) / 5)}`;
  });
  return `M${points.join('L')}Z`;
}

const rays = (): string => star(MIDDLE, MIDDLE, 126) + [30, 60].map((turn) => rotatedRay(turn)).join('');

function rotatedRay(degrees: number): string {
  const points = Array.from({ length: 8 }, (_, i) => {
    const reach = i % 2 ? 60 : 122;
    const turn = (i * Math.PI) / 4 + (degrees * Math.PI) / 180;
    return `${MIDDLE + reach * Math.sin(turn)} ${MIDDLE - reach * Math.cos(turn)}`;
  });
  return `M${points.join('L')}Z`;
}
