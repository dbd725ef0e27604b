import { createCanvas, type Path2D, type SKRSContext2D } from '@napi-rs/canvas';
import { namePosition, pictureBounds, type ZoneShape } from '../../../src/world/travel/world-map/zone-shapes.ts';
import { withAlpha } from '../draw/colour.ts';
import { oval } from '../draw/outline.ts';
import { fill } from '../draw/paint.ts';
import { Random } from '../draw/random.ts';
import { FIELD_STEP, Field } from '../maps/field.ts';
import { type MoodName, moodOf } from '../maps/moods.ts';
import { drawThing, type ThingName, thingKind } from '../maps/things.ts';
import { drawPeak } from './peak.ts';
import { drawPond } from './pond.ts';
import { sights } from './sights.ts';

/** Scale of things against those on a zone's own map, in a zone of usual size. */
const THING_SCALE = 0.2;
const USUAL_ZONE_SIZE = 245;
const TREE_ATTEMPTS = 900;
/**
 * Area kept free for the zone's name: half its width and height, and the distance of its centre below the zone's
 * middle.
 */
const NAME_AREA = { width: 96, height: 40, below: 16 };

interface SceneryItem {
  kind: ThingName | 'peak';
  x: number;
  y: number;
  size: number;
  variant: number;
  mirrored: boolean;
}

/** A zone while scenery is put onto it. */
interface Site {
  shape: ZoneShape;
  land: Path2D;
  random: Random;
  /** Scale of things in this zone, against a zone of usual size. */
  scale: number;
  lakes: readonly { x: number; y: number; size: number }[];
}

/** Draws the scenery of a zone on the world map: its landmarks, and woods between them. */
export function drawScenery(g: SKRSContext2D, shape: ZoneShape, moodName: MoodName, land: Path2D): void {
  const random = new Random(`${shape.mapId} scenery`);
  const { width, height } = pictureBounds(shape);
  const middle = namePosition(shape);
  const scale = Math.sqrt(width * height) / USUAL_ZONE_SIZE;
  const at = (dx: number, dy: number) => ({ x: middle.x + dx * scale, y: middle.y + dy * scale });
  const { ponds = [], things = [] } = sights[shape.mapId] ?? {};

  const lakes = ponds.map(([dx, dy, size]) => ({ ...at(dx, dy), size: size * scale }));
  for (const lake of lakes) drawPond(g, moodOf(moodName), lake, random);
  const items = things.map(
    ([kind, dx, dy, size = 1]): SceneryItem => ({
      kind,
      size,
      variant: random.below(4),
      mirrored: dx > 0,
      ...at(dx, dy),
    }),
  );
  plantWoods({ shape, land, random, scale, lakes }, items);
  drawShadows(g, moodName, items, scale);
  for (const item of items.sort((a, b) => a.y - b.y)) drawItem(g, random, moodName, item, scale);
}

function plantWoods(site: Site, items: SceneryItem[]): void {
  const { shape, random } = site;
  const { x, y, width, height } = pictureBounds(shape);
  const groves = Field.noise(Math.ceil(width / FIELD_STEP), Math.ceil(height / FIELD_STEP), `${shape.mapId} groves`, [
    [70, 1],
  ]);
  for (let i = 0; i < TREE_ATTEMPTS; i++) {
    const [px, py, variant] = [random.between(x, x + width), random.between(y, y + height), random.below(9)];
    if (groves.at(px - x, py - y) < -0.05 || !isInland(site, px, py) || !isFreeSpot(site, items, px, py)) continue;
    const kind = variant === 8 ? 'rock' : 'tree';
    items.push({ kind, x: px, y: py, size: random.between(0.8, 1.05), variant, mirrored: random.chance(0.5) });
  }
}

const hitTestContext = createCanvas(1, 1).getContext('2d');

function isInland({ land, scale }: Site, x: number, y: number): boolean {
  return [0, 1, 2, 3, 4, 5, 6, 7].every((i) => {
    const angle = (i * Math.PI) / 4;
    return hitTestContext.isPointInPath(land, x + Math.cos(angle) * 13 * scale, y + Math.sin(angle) * 10 * scale);
  });
}

function isFreeSpot({ shape, scale, lakes }: Site, items: readonly SceneryItem[], x: number, y: number): boolean {
  const middle = namePosition(shape);
  const reachOf = ({ kind, size }: SceneryItem) => (kind === 'tree' ? 16 : 27 * size) * scale;
  return (
    (Math.abs(x - middle.x) > NAME_AREA.width || Math.abs(y - middle.y - NAME_AREA.below) > NAME_AREA.height) &&
    // A tree rises above its foot: it must not hide a lake behind it.
    lakes.every((lake) => Math.hypot(x - lake.x, (y - 12 * scale - lake.y) * 1.4) > lake.size + 12 * scale) &&
    items.every((one) => Math.hypot(x - one.x, (y - one.y) * 1.5) > reachOf(one))
  );
}

function drawShadows(g: SKRSContext2D, moodName: MoodName, items: readonly SceneryItem[], scale: number): void {
  const { shadow, shadowAlpha } = moodOf(moodName);
  g.save();
  g.globalCompositeOperation = 'multiply';
  for (const { kind, x, y, size } of items) {
    const [width, height] = shadowOf(kind);
    fill(g, withAlpha(shadow, shadowAlpha), oval(x + 3, y + 1, width * size * scale, height * size * scale));
  }
  g.restore();
}

function shadowOf(kind: SceneryItem['kind']): readonly [halfWidth: number, halfHeight: number] {
  if (kind === 'peak') return [32, 7];
  const { shadow = [0, 0], size } = thingKind(kind);
  return [shadow[0] * size * THING_SCALE, shadow[1] * size * THING_SCALE];
}

function drawItem(g: SKRSContext2D, random: Random, moodName: MoodName, item: SceneryItem, scale: number): void {
  const { kind, x, y, size } = item;
  g.save();
  g.translate(x, y);
  g.scale(scale, scale);
  if (kind === 'peak') drawPeak(g, random, moodName, size);
  else {
    g.scale(THING_SCALE, THING_SCALE);
    drawThing(g, moodName, { ...item, kind, x: 0, y: 0 });
  }
  g.restore();
}
