import { createCanvas, Path2D } from '@napi-rs/canvas';
import { oval } from '../draw/outline.ts';
import { star } from '../maps/raids/piece.ts';
import { drawStroke, drawWreath, type Metal, MIDDLE, paintShield, SIZE, scaleRoundMiddle } from './heraldry.ts';
import { drawShape, type Icon } from './shapes.ts';

const GOLD: Metal = ['#fff0b4', '#b8741f'];
const swords = (material: Icon['material']): Icon => ({ shape: 'crossed-swords', material });
const gem = (material: Icon['material']): Icon => ({ shape: 'cut-diamond', material });

/** Metals and icon of each tier. They match its name. */
const tiers: readonly (readonly [rim: Metal, field: Metal, charge: Icon])[] = [
  [['#e8b07c', '#7e4526'], ['#a8683f', '#5a2f1c'], swords('leather')],
  [['#a9b0be', '#4a5266'], ['#6b7386', '#333a4e'], swords('steel')],
  [['#e4ecf6', '#6f8098'], ['#7f95b4', '#3c4e70'], swords('steel')],
  [['#ffffff', '#9aa8bc'], ['#c8d4e4', '#7688a4'], swords('gold')],
  [GOLD, ['#f0b84a', '#a8641c'], swords('steel')],
  [GOLD, ['#7fe0b0', '#1f7f62'], gem('mint')],
  [GOLD, ['#ffc65e', '#c4601c'], gem('ember')],
  [GOLD, ['#fff6ee', '#c9b4cc'], gem('vellum')],
  [['#ffe08a', '#b03a1c'], ['#ff8a4a', '#8a1f2c'], { shape: 'flame', material: 'ember' }],
  [['#e8f4ff', '#5a7ad0'], ['#4a62c4', '#1a2260'], { shape: 'round-star', material: 'gold' }],
  [['#fff6d8', '#c98a1e'], ['#b68af0', '#4a2a8e'], { shape: 'unicorn', material: 'vellum' }],
];

/** Tiers from which on the shield has further decorations. */
const DECORATION_TIERS = { studs: 2, wings: 4, goldenWings: 8, wreath: 7, crown: 9, rays: 10 } as const;

const SHIELD = 'M128 42C154 58 180 62 206 58V128C206 176 172 206 128 224C84 206 50 176 50 128V58C76 62 102 58 128 42Z';
const studs = [
  [128, 36],
  [54, 54],
  [202, 54],
  [48, 130],
  [208, 130],
  [128, 228],
] as const;

/** Draws the crest of a guild's tier in the guild duel, from 1 to 11. */
export function drawTierCrest(name: string): Buffer {
  const tier = Math.min(tiers.length, Math.max(1, Number(name) || 1));
  const [rim, field, charge] = tiers[tier - 1]!;
  const picture = createCanvas(SIZE, SIZE);
  const g = picture.getContext('2d');
  g.lineJoin = g.lineCap = 'round';
  const put = (icon: Icon, y: number, size: number) =>
    g.drawImage(drawShape(icon, size), MIDDLE - size / 2, y - size / 2);

  if (tier >= DECORATION_TIERS.rays) {
    g.fillStyle = rim[0];
    for (const turn of [0, 30, 60]) {
      g.save();
      g.translate(MIDDLE, MIDDLE);
      g.rotate((turn * Math.PI) / 180);
      g.fill(new Path2D(star(0, 0, 126)));
      g.restore();
    }
    scaleRoundMiddle(g, 0.84);
  }
  if (tier >= DECORATION_TIERS.wings)
    put({ shape: 'angel-wings', material: tier >= DECORATION_TIERS.goldenWings ? 'gold' : 'steel' }, 112, 248);
  if (tier >= DECORATION_TIERS.wreath) drawWreath(g);
  g.save();
  // The shield shrinks to make room for decorations round it.
  scaleRoundMiddle(g, tier >= DECORATION_TIERS.wreath ? 0.72 : tier >= DECORATION_TIERS.wings ? 0.82 : 1);
  paintShield(g, new Path2D(SHIELD), rim, field);
  if (tier >= DECORATION_TIERS.studs) {
    const heads = new Path2D(studs.map(([x, y]) => oval(x, y, 8)).join(''));
    drawStroke(g, heads, 5, '#161c38');
    g.fillStyle = rim[0];
    g.fill(heads);
  }
  put(charge, 130, 108);
  g.restore();
  if (tier >= DECORATION_TIERS.crown) put({ shape: 'queen-crown', material: 'gold' }, 40, 104);
  return picture.toBuffer('image/png');
}
