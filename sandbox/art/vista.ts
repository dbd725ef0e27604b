import { createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import { drawPeak } from './continents/peak.ts';
import { type Hex, lighter, mixColours, withAlpha } from './draw/colour.ts';
import { oval } from './draw/outline.ts';
import { fill } from './draw/paint.ts';
import { Random } from './draw/random.ts';
import { CAMPS, type CampName } from './maps/camps.ts';
import { type MoodName, moodOf } from './maps/moods.ts';
import { drawThing, type ThingName, thingKind } from './maps/things.ts';

export interface Vista {
  mapId: string;
  mood: MoodName;
  camp: CampName;
}

/** Size in pixels: twice that at which the picture is shown. */
const WIDTH = 1320;
const HEIGHT = 480;
/** Height of the free sky above all that is drawn. */
const SKY_HEIGHT = 64;
const HORIZON_Y = 190;
/** Position of the camp, scale of its things, and pixels for one cell. */
const CAMP = { x: WIDTH / 2, y: 368, size: 0.74, cell: [58, 26] } as const;

/** Draws a zone as seen from the last hill before it: mountains, woods and the camp. */
export function drawVista(text: string): Buffer {
  const { mapId, mood: name, camp }: Vista = JSON.parse(text);
  const picture = createCanvas(WIDTH, HEIGHT);
  const g = picture.getContext('2d');
  const random = new Random(`${mapId} vista`);
  const { ground, shadow } = moodOf(name);
  const haze = mixColours(lighter(ground.water[0], 0.55), '#ffe6c4', 0.45);

  drawSky(g, mixColours(ground.water[1], shadow, 0.18), haze);
  g.translate(0, SKY_HEIGHT);
  drawMountains(g, random, name);
  drawHaze(g, haze, 0.5);
  drawHill(g, random, HORIZON_Y + 4, 26, mixColours(ground.wood, haze, 0.45));
  plantTrees(g, random, name, { count: 46, from: HORIZON_Y + 16, to: HORIZON_Y + 34, size: 0.26 });
  drawHaze(g, haze, 0.28);
  drawHill(g, random, HORIZON_Y + 46, 22, ground.grass[1]);
  plantTrees(g, random, name, { count: 30, from: HORIZON_Y + 58, to: HORIZON_Y + 84, size: 0.42 });
  drawHill(g, random, HORIZON_Y + 94, 14, ground.grass[2], ground.grass[3]);
  const places = CAMPS[camp].map(([kind, x, y]) => ({
    kind,
    x: CAMP.x + x * CAMP.cell[0],
    y: CAMP.y + (y + 2) * CAMP.cell[1],
  }));
  for (const { kind, x, y } of places.sort((a, b) => a.y - b.y)) drawThingAt(g, name, kind, x, y, CAMP.size);
  for (const [x, y, size] of [
    [60, 350, 0.95],
    [190, 392, 0.8],
    [1140, 388, 0.85],
    [1262, 352, 1],
  ] as const)
    drawThingAt(g, name, 'tree', x, y, size, random.below(8));
  return picture.toBuffer('image/png');
}

function drawSky(g: SKRSContext2D, above: Hex, haze: Hex): void {
  const sky = g.createLinearGradient(0, 0, 0, SKY_HEIGHT + HORIZON_Y + 30);
  sky.addColorStop(0, above);
  sky.addColorStop(1, haze);
  g.fillStyle = sky;
  g.fillRect(0, 0, WIDTH, HEIGHT);
  fill(g, withAlpha('#fff6dc', 0.35), oval(WIDTH * 0.76, 120, 74));
  fill(g, '#fff6dc', oval(WIDTH * 0.76, 120, 46));
}

function drawMountains(g: SKRSContext2D, random: Random, mood: MoodName): void {
  for (let x = 40; x < WIDTH; x += random.between(110, 190)) {
    g.save();
    g.translate(x, HORIZON_Y + 20);
    drawPeak(g, random, mood, random.between(1.9, 3.1));
    g.restore();
  }
}

/** Makes things that are far away paler. */
function drawHaze(g: SKRSContext2D, haze: Hex, strength: number): void {
  const air = g.createLinearGradient(0, 40, 0, HORIZON_Y + 60);
  air.addColorStop(0, withAlpha(haze, 0));
  air.addColorStop(1, withAlpha(haze, strength));
  g.fillStyle = air;
  g.fillRect(0, 40, WIDTH, HEIGHT);
}

function drawHill(g: SKRSContext2D, random: Random, top: number, high: number, colour: Hex, below: Hex = colour): void {
  const [a, b] = [random.between(0, 6), random.between(0, 6)];
  const line = Array.from({ length: 34 }, (_, i) => {
    const x = i * 40;
    return `${x} ${top + high * (0.6 * Math.sin(x / 210 + a) + 0.4 * Math.sin(x / 90 + b))}`;
  });
  const light = g.createLinearGradient(0, top, 0, HEIGHT);
  light.addColorStop(0, colour);
  light.addColorStop(1, below);
  fill(g, lighter(colour, 0.3), `M0 ${HEIGHT}L${line.join('L')}V${HEIGHT}Z`);
  g.save();
  g.translate(0, 4);
  g.fillStyle = light;
  g.beginPath();
  g.moveTo(0, HEIGHT);
  for (const point of line) g.lineTo(...(point.split(' ').map(Number) as [number, number]));
  g.lineTo(WIDTH, HEIGHT);
  g.fill();
  g.restore();
}

function plantTrees(
  g: SKRSContext2D,
  random: Random,
  mood: MoodName,
  { count, from, to, size }: Record<'count' | 'from' | 'to' | 'size', number>,
): void {
  const spots = Array.from({ length: count }, () => ({ x: random.below(WIDTH), y: random.between(from, to) }));
  for (const { x, y } of spots.sort((a, b) => a.y - b.y)) drawThingAt(g, mood, 'tree', x, y, size, random.below(8));
}

function drawThingAt(
  g: SKRSContext2D,
  mood: MoodName,
  kind: ThingName,
  x: number,
  y: number,
  size: number,
  variant = 0,
) {
  const { shadow: [width, height] = [0, 0], size: scale } = thingKind(kind);
  fill(
    g,
    withAlpha(moodOf(mood).shadow, 0.24),
    oval(x + 6 * size, y, width * scale * size, height * scale * size * 0.65),
  );
  drawThing(g, mood, { kind, x, y, size, variant, mirrored: x > WIDTH / 2 });
}
