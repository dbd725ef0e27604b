import { channels } from '../draw/colour.ts';
import { Random } from '../draw/random.ts';
import { mapValues } from '../draw/tables.ts';
import { FIELD_STEP, Field, FieldRow } from './field.ts';
import { ROCK_FACE_HEIGHT } from './grid.ts';

import type { Land } from './land.ts';
import type { Mood } from './moods.ts';

type Rgb = readonly [number, number, number];

/** Part of a map in map pixels. `step`: map pixels for one pixel of the picture. */
interface View {
  x: number;
  y: number;
  width: number;
  height: number;
  step: number;
}

const GRAIN_SIZE = 256;
const grain = (() => {
  const random = new Random('grain');
  const white = Float32Array.from({ length: GRAIN_SIZE * GRAIN_SIZE }, () => random.next() - 0.5);
  return white.map(
    (value, i) => (value * 2 + white[(i + 1) % white.length]! + white[(i + GRAIN_SIZE) % white.length]!) / 2.4,
  );
})();

/** Smooth step: 0 up to `from`, 1 after `to`. */
function smoothStep(from: number, to: number, value: number): number {
  const part = (value - from) / (to - from);
  return part <= 0 ? 0 : part >= 1 ? 1 : part * part * (3 - 2 * part);
}

/** Flags of blocks with more than grass and forest floor. Most blocks have none, and are painted quickly. */
const HAS_ROAD = 1;
const HAS_WATER = 2;
const HAS_ROCK = 4;

function blockFlags({ ground: { road, water, high } }: Land): Uint8Array {
  const { width, height } = road;
  const own = Uint8Array.from({ length: width * height }, (_, i) => {
    const above = high.values[i - Math.ceil(ROCK_FACE_HEIGHT / FIELD_STEP) * width] ?? 0;
    const furtherUp = high.values[i - Math.ceil((ROCK_FACE_HEIGHT + 8) / FIELD_STEP) * width] ?? 0;
    return (
      (road.values[i]! > 0.2 ? HAS_ROAD : 0) |
      (water.values[i]! > 0.28 ? HAS_WATER : 0) |
      (high.values[i]! > 0.1 || above > 0.03 || furtherUp > 0.03 ? HAS_ROCK : 0)
    );
  });
  return own.map(
    (value, i) => value | (own[i - 1] ?? 0) | (own[i + 1] ?? 0) | (own[i - width] ?? 0) | (own[i + width] ?? 0),
  );
}

/**
 * Colour table for four tones of grass. Each is mixed with the next one over a short range only, which gives flat
 * patches with soft borders.
 */
function grassTones(grass: Mood['ground']['grass']): Float32Array {
  const SHADES = 1024;
  const tones = grass.map(channels);
  const table = new Float32Array(SHADES * 3);
  for (let i = 0; i < SHADES; i++) {
    const place = (i / SHADES) * (tones.length - 1);
    const [lower, upper] = [tones[Math.floor(place)]!, tones[Math.floor(place) + 1]!];
    for (let c = 0; c < 3; c++)
      table[i * 3 + c] = lower[c]! + (upper[c]! - lower[c]!) * smoothStep(0.4, 0.6, place % 1);
  }
  return table;
}

/**
 * Paints the ground of a map part by part. For river banks, rock faces and their upper edges the same field is read a
 * little further up.
 */
export class Ground {
  private readonly rows: Readonly<
    Record<
      'patch' | 'wood' | 'wobble' | 'facet' | 'road' | 'water' | 'bank' | 'deep' | 'high' | 'lip' | 'face',
      FieldRow
    >
  >;
  private readonly blocks: Uint8Array;
  private readonly grass: Float32Array;
  private readonly tones: Tones;
  /** Colour of the pixel that is being painted. */
  private readonly mixed = new Float64Array(3);

  constructor(private readonly land: Land) {
    const { ground, mood, plan } = land;
    const { width, height } = ground.road;
    const patches = Field.noise(width, height, `${plan.id} patches`, [
      [340, 1],
      [120, 0.55],
      [40, 0.25],
    ]).map((value) => value * 0.95 + 0.5);
    const rubble = Field.noise(width, height, `${plan.id} rubble`, [
      [58, 1],
      [22, 0.3],
    ]);
    const facets = Field.noise(width, height, `${plan.id} facets`, [[44, 1]], 0.23).map(
      (value, i) => value + rubble.values[i]! * 0.35,
    );
    this.rows = {
      patch: new FieldRow(patches),
      wood: new FieldRow(forestFloor(land)),
      wobble: new FieldRow(ground.wobble),
      facet: new FieldRow(facets),
      road: new FieldRow(ground.road),
      water: new FieldRow(ground.water),
      bank: new FieldRow(ground.water, 26),
      deep: new FieldRow(ground.water, 50),
      high: new FieldRow(ground.high),
      lip: new FieldRow(ground.high, 9),
      face: new FieldRow(ground.high, ROCK_FACE_HEIGHT),
    };
    this.blocks = blockFlags(land);
    this.grass = grassTones(mood.ground.grass);
    this.tones = groundColours(mood.ground);
  }

  paint(pixels: Uint32Array, view: View): void {
    const { rows, blocks, grass, mixed, tones } = this;
    const { width, height } = this.land.ground.road;
    const first = Math.max(0, Math.floor(view.x / FIELD_STEP) - 1);
    const last = Math.min(width - 1, Math.ceil((view.x + view.width * view.step) / FIELD_STEP) + 1);
    for (let py = 0, i = 0; py < view.height; py++) {
      const y = view.y + py * view.step;
      for (const row of Object.values(rows)) row.moveTo(y, first, last);
      const grainRow = (y & (GRAIN_SIZE - 1)) * GRAIN_SIZE;
      const blockRow = Math.min(height - 1, Math.floor(y / FIELD_STEP)) * width;
      for (let px = 0; px < view.width; px++, i++) {
        const x = view.x + px * view.step;
        const place = Math.min(width - 1.001, Math.max(0, (x + 0.5) / FIELD_STEP - 0.5));
        const column = Math.floor(place);
        const part = place - column;
        const dust = grain[grainRow + (x & (GRAIN_SIZE - 1))]!;
        const speck = dust * 0.05;
        const wobble = rows.wobble.at(column, part);

        const shade = Math.min(1022, Math.max(0, Math.floor((rows.patch.at(column, part) + speck) * 1023))) * 3;
        mixed[0] = grass[shade]!;
        mixed[1] = grass[shade + 1]!;
        mixed[2] = grass[shade + 2]!;
        const wood = rows.wood.at(column, part);
        if (wood > 0.05) this.blendColour(tones.wood, smoothStep(0.12, 0.6, wood + wobble * 0.3) * 0.62);

        const block = blocks[blockRow + Math.min(width - 1, Math.floor(x / FIELD_STEP))]!;
        if (block & HAS_ROAD) this.layRoad(rows.road.at(column, part) + speck, wobble);
        if (block & HAS_ROCK) this.layRock(column, part, wobble, speck);
        if (block & HAS_WATER) this.layWater(column, part, wobble, speck);

        const light = 1 + dust * 0.042;
        pixels[i] =
          0xff000000 |
          (Math.min(255, mixed[2]! * light) << 16) |
          (Math.min(255, mixed[1]! * light) << 8) |
          Math.min(255, mixed[0]! * light);
      }
    }
  }

  /** Blends a colour over the current pixel. */
  private blendColour(colour: Rgb, strength: number): void {
    if (strength <= 0) return;
    const { mixed } = this;
    mixed[0]! += (colour[0] - mixed[0]!) * strength;
    mixed[1]! += (colour[1] - mixed[1]!) * strength;
    mixed[2]! += (colour[2] - mixed[2]!) * strength;
  }

  private layRoad(road: number, wobble: number): void {
    const { tones } = this;
    this.blendColour(tones.roadEdge, smoothStep(0.35, 0.41, road) * 0.85);
    this.blendColour(tones.road, smoothStep(0.43, 0.46, road));
    this.blendColour(tones.roadMid, smoothStep(0.72, 0.9, road + wobble * 0.4) * 0.8);
  }

  private layRock(column: number, part: number, wobble: number, speck: number): void {
    const { tones, rows } = this;
    const high = rows.high.at(column, part);
    const face = rows.face.at(column, part);
    this.blendColour(tones.ink, smoothStep(0.06, 0.5, face) * 0.42); // shadow at the foot of the rock face
    if (face > 0.47) this.layFace(face, rows.facet.at(column, part));
    const lip = rows.lip.at(column, part) + wobble * 0.03;
    if (lip <= 0.46 && high <= 0.4) return;
    const edge = smoothStep(0.46, 0.48, lip);
    this.blendColour(tones.ink, edge);
    this.blendColour(tones.lip, edge * smoothStep(0.485, 0.505, lip));
    const top = smoothStep(0.485, 0.505, high);
    if (!top) {
      this.blendColour(tones.ink, smoothStep(0.44, 0.48, high) * 0.85);
      return;
    }
    this.blendColour(tones.top, top);
    this.blendColour(tones.topPatch, top * smoothStep(0.1, 0.16, wobble + speck));
    this.blendColour(tones.topRim, top * (1 - smoothStep(0.56, 0.6, high + speck)));
  }

  private layFace(face: number, facet: number): void {
    const { tones } = this;
    const drop = smoothStep(0.47, 0.5, face);
    this.blendColour(tones.ink, drop);
    const rock = drop * smoothStep(0.5, 0.53, face);
    this.blendColour(tones.cliff, rock);
    this.blendColour(tones.cliffLight, rock * smoothStep(0.28, 0.33, facet));
    this.blendColour(tones.cliffDark, rock * smoothStep(-0.22, -0.27, facet));
    this.blendColour(tones.ink, rock * (1 - smoothStep(0.015, 0.045, Math.abs(facet - 0.3))) * 0.5);
    this.blendColour(tones.cliffDark, rock * smoothStep(0.8, 0.54, face) * 0.55); // darker towards the foot
  }

  private layWater(column: number, part: number, wobble: number, speck: number): void {
    const { tones, rows } = this;
    const depth = rows.water.at(column, part);
    this.blendColour(tones.shore, smoothStep(0.36, 0.42, depth + speck));
    this.blendColour(tones.ink, smoothStep(0.47, 0.485, depth) * 0.8);
    const wet = smoothStep(0.49, 0.51, depth);
    if (!wet) return;
    this.blendColour(tones.shallow, wet);
    this.blendColour(tones.water, wet * smoothStep(0.64, 0.67, depth + wobble * 0.2));
    this.blendColour(tones.deep, wet * smoothStep(0.86, 0.9, depth + wobble * 0.2));
    const bank = rows.bank.at(column, part);
    if (bank < 0.5) {
      this.blendColour(tones.bank, wet);
      this.blendColour(tones.ink, wet * smoothStep(0.36, 0.5, bank) * 0.55);
    } else if (rows.deep.at(column, part) < 0.5) this.blendColour(tones.waterDark, wet * 0.6);
    else this.blendColour(tones.foam, wet * smoothStep(0.54, 0.55, depth) * (1 - smoothStep(0.565, 0.58, depth)) * 0.9);
  }
}

function forestFloor({ things, ground: { road } }: Land): Field {
  return Field.drawn(road.width, road.height, 46, (g) => {
    for (const { kind, x, y } of things) {
      if (kind !== 'tree' && kind !== 'deepTree') continue;
      g.beginPath();
      g.ellipse(x, y - 14, 100, 78, 0, 0, 2 * Math.PI);
      g.fill();
    }
  });
}

type Tones = ReturnType<typeof groundColours>;

function groundColours({ grass: _, water, cliffTop, ...single }: Mood['ground']) {
  const [shallow, middle, deep] = water;
  const [top, topPatch, topRim] = cliffTop;
  return mapValues({ ...single, shallow, water: middle, deep, top, topPatch, topRim }, channels);
}
