import { createCanvas, type Path2D, type SKRSContext2D } from '@napi-rs/canvas';
import { boundsOf, middleOf, type ZoneShape } from '../../../src/world/travel/world-map/zone-shapes.ts';
import { fade } from '../draw/colour.ts';
import { oval } from '../draw/outline.ts';
import { fill } from '../draw/paint.ts';
import { Random } from '../draw/random.ts';
import { Field, STEP } from '../maps/field.ts';
import { type MoodName, moodOf } from '../maps/moods.ts';
import { drawThing, kindOf, type ThingName } from '../maps/things.ts';
import { drawPeak } from './peak.ts';
import { drawPond } from './pond.ts';
import { type Sights, sights } from './sights.ts';

/** How much smaller things are than on the maps, in a zone of usual size. */
const SMALL = 0.2;
const USUAL = 245;
const TREES = 900;
/** Kept free for the name, round a point a little below the middle. */
const NAME = { width: 96, height: 40, below: 16 };

interface Item {
  kind: ThingName | 'peak';
  x: number;
  y: number;
  size: number;
  variant: number;
  mirrored: boolean;
}

/** Puts onto a zone what one sees of it from afar, and woods between that. */
export function furnish(g: SKRSContext2D, shape: ZoneShape, moodName: MoodName, land: Path2D): void {
  const mood = moodOf(moodName);
  const random = new Random(`${shape.mapId} scenery`);
  const { x, y, width, height } = boundsOf(shape);
  const middle = middleOf(shape);
  const scale = Math.sqrt(width * height) / USUAL;
  const { ponds = [], things = [] } = sights[shape.mapId] ?? {};
  const put = ([kind, dx, dy, size = 1]: NonNullable<Sights['things']>[number]): Item => ({
    ...{ kind, size, variant: random.below(4), mirrored: dx > 0 },
    ...{ x: middle.x + dx * scale, y: middle.y + dy * scale },
  });
  const lakes = ponds.map(([dx, dy, size]) => ({
    x: middle.x + dx * scale,
    y: middle.y + dy * scale,
    size: size * scale,
  }));
  for (const lake of lakes) drawPond(g, mood, lake, random);
  const items = things.map(put);

  const groves = Field.noise(Math.ceil(width / STEP), Math.ceil(height / STEP), `${shape.mapId} groves`, [[70, 1]]);
  const probe = createCanvas(1, 1).getContext('2d');
  const isInland = (px: number, py: number) =>
    [0, 1, 2, 3, 4, 5, 6, 7].every((i) => {
      const angle = (i * Math.PI) / 4;
      return probe.isPointInPath(land, px + Math.cos(angle) * 13 * scale, py + Math.sin(angle) * 10 * scale);
    });
  const isFree = (px: number, py: number) =>
    (Math.abs(px - middle.x) > NAME.width || Math.abs(py - middle.y - NAME.below) > NAME.height) &&
    // A tree stands up in front of what lies behind it.
    lakes.every(({ x, y, size }) => Math.hypot(px - x, (py - 12 * scale - y) * 1.4) > size + 12 * scale) &&
    items.every(
      (one) => Math.hypot(px - one.x, (py - one.y) * 1.5) > (one.kind === 'tree' ? 16 : 27 * one.size) * scale,
    );
  for (let i = 0; i < TREES; i++) {
    const [px, py, variant] = [random.between(x, x + width), random.between(y, y + height), random.below(9)];
    if (groves.at(px - x, py - y) < -0.05 || !isInland(px, py) || !isFree(px, py)) continue;
    const kind = variant === 8 ? 'rock' : 'tree';
    items.push({ kind, x: px, y: py, size: random.between(0.8, 1.05), variant, mirrored: random.chance(0.5) });
  }

  g.save();
  g.globalCompositeOperation = 'multiply';
  for (const { kind, x, y, size } of items) {
    const [w, h] = shadowOf(kind).map((half) => half * size * scale) as [number, number];
    fill(g, fade(mood.shadow, mood.shadowAlpha), oval(x + 3, y + 1, w, h));
  }
  g.restore();
  for (const { kind, x, y, size, ...looks } of items.sort((a, b) => a.y - b.y)) {
    g.save();
    g.translate(x, y);
    g.scale(scale, scale);
    if (kind === 'peak') drawPeak(g, random, moodName, size);
    else {
      g.scale(SMALL, SMALL);
      drawThing(g, moodName, { ...looks, kind, size, x: 0, y: 0 });
    }
    g.restore();
  }
}

function shadowOf(kind: Item['kind']): readonly [halfWidth: number, halfHeight: number] {
  if (kind === 'peak') return [32, 7];
  const { shadow = [0, 0], size } = kindOf(kind);
  return [shadow[0] * size * SMALL, shadow[1] * size * SMALL];
}
