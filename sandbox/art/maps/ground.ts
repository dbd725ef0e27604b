import { channels } from '../draw/colour.ts';
import { Random } from '../draw/random.ts';
import { mapValues } from '../draw/tables.ts';
import { Field, FieldRow, STEP } from './field.ts';
import { FACE } from './grid.ts';

import type { Land } from './land.ts';
import type { Mood } from './moods.ts';

type Rgb = readonly [number, number, number];

/** A part of a map, in map pixels, and how many of them go to a pixel of the picture. */
interface View {
  x: number;
  y: number;
  width: number;
  height: number;
  step: number;
}

const GRAIN = 256;
const grain = (() => {
  const random = new Random('grain');
  const white = Float32Array.from({ length: GRAIN * GRAIN }, () => random.next() - 0.5);
  return white.map(
    (value, i) => (value * 2 + white[(i + 1) % white.length]! + white[(i + GRAIN) % white.length]!) / 2.4,
  );
})();

/** 0 up to one edge, 1 from the other on, softly between them. */
function rise(from: number, to: number, value: number): number {
  const part = (value - from) / (to - from);
  return part <= 0 ? 0 : part >= 1 ? 1 : part * part * (3 - 2 * part);
}

/** Which blocks hold more than grass and forest floor. Most don't, and their pixels are done quickly. */
const HAS_ROAD = 1;
const HAS_WATER = 2;
const HAS_ROCK = 4;

function contents({ ground: { road, water, high } }: Land): Uint8Array {
  const { width, height } = road;
  const own = Uint8Array.from({ length: width * height }, (_, i) => {
    const above = high.values[i - Math.ceil(FACE / STEP) * width] ?? 0;
    const furtherUp = high.values[i - Math.ceil((FACE + 8) / STEP) * width] ?? 0;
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

/** Four tones of grass, each mixed with the next one over a short way only: flat patches, as if laid on with a broad brush. */
function grassTones(grass: Mood['ground']['grass']): Float32Array {
  const SHADES = 1024;
  const tones = grass.map(channels);
  const table = new Float32Array(SHADES * 3);
  for (let i = 0; i < SHADES; i++) {
    const place = (i / SHADES) * (tones.length - 1);
    const [lower, upper] = [tones[Math.floor(place)]!, tones[Math.floor(place) + 1]!];
    for (let c = 0; c < 3; c++) table[i * 3 + c] = lower[c]! + (upper[c]! - lower[c]!) * rise(0.4, 0.6, place % 1);
  }
  return table;
}

/** The ground of a map, painted view by view. Bank, rock face and lip are one trick: the field read a little further up. */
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
  /** The pixel in work. */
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
      face: new FieldRow(ground.high, FACE),
    };
    this.blocks = contents(land);
    this.grass = grassTones(mood.ground.grass);
    this.tones = tonesOf(mood.ground);
  }

  paint(pixels: Uint32Array, view: View): void {
    const { rows, blocks, grass, mixed, tones } = this;
    const { width, height } = this.land.ground.road;
    const first = Math.max(0, Math.floor(view.x / STEP) - 1);
    const last = Math.min(width - 1, Math.ceil((view.x + view.width * view.step) / STEP) + 1);
    for (let py = 0, i = 0; py < view.height; py++) {
      const y = view.y + py * view.step;
      for (const row of Object.values(rows)) row.moveTo(y, first, last);
      const grainRow = (y & (GRAIN - 1)) * GRAIN;
      const blockRow = Math.min(height - 1, Math.floor(y / STEP)) * width;
      for (let px = 0; px < view.width; px++, i++) {
        const x = view.x + px * view.step;
        const place = Math.min(width - 1.001, Math.max(0, (x + 0.5) / STEP - 0.5));
        const column = Math.floor(place);
        const part = place - column;
        const dust = grain[grainRow + (x & (GRAIN - 1))]!;
        const speck = dust * 0.05;
        const wobble = rows.wobble.at(column, part);

        const shade = Math.min(1022, Math.max(0, Math.floor((rows.patch.at(column, part) + speck) * 1023))) * 3;
        mixed[0] = grass[shade]!;
        mixed[1] = grass[shade + 1]!;
        mixed[2] = grass[shade + 2]!;
        const wood = rows.wood.at(column, part);
        if (wood > 0.05) this.lay(tones.wood, rise(0.12, 0.6, wood + wobble * 0.3) * 0.62);

        const block = blocks[blockRow + Math.min(width - 1, Math.floor(x / STEP))]!;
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

  /** Lays a colour over what is there. */
  private lay(colour: Rgb, strength: number): void {
    if (strength <= 0) return;
    const { mixed } = this;
    mixed[0]! += (colour[0] - mixed[0]!) * strength;
    mixed[1]! += (colour[1] - mixed[1]!) * strength;
    mixed[2]! += (colour[2] - mixed[2]!) * strength;
  }

  private layRoad(road: number, wobble: number): void {
    const { tones } = this;
    this.lay(tones.roadEdge, rise(0.35, 0.41, road) * 0.85);
    this.lay(tones.road, rise(0.43, 0.46, road));
    this.lay(tones.roadMid, rise(0.72, 0.9, road + wobble * 0.4) * 0.8);
  }

  private layRock(column: number, part: number, wobble: number, speck: number): void {
    const { tones, rows } = this;
    const high = rows.high.at(column, part);
    const face = rows.face.at(column, part);
    this.lay(tones.ink, rise(0.06, 0.5, face) * 0.42); // the shadow at its foot
    if (face > 0.47) this.layFace(face, rows.facet.at(column, part));
    const lip = rows.lip.at(column, part) + wobble * 0.03;
    if (lip <= 0.46 && high <= 0.4) return;
    const edge = rise(0.46, 0.48, lip);
    this.lay(tones.ink, edge);
    this.lay(tones.lip, edge * rise(0.485, 0.505, lip));
    const top = rise(0.485, 0.505, high);
    if (!top) {
      this.lay(tones.ink, rise(0.44, 0.48, high) * 0.85);
      return;
    }
    this.lay(tones.top, top);
    this.lay(tones.topPatch, top * rise(0.1, 0.16, wobble + speck));
    this.lay(tones.topRim, top * (1 - rise(0.56, 0.6, high + speck)));
  }

  private layFace(face: number, facet: number): void {
    const { tones } = this;
    const drop = rise(0.47, 0.5, face);
    this.lay(tones.ink, drop);
    const rock = drop * rise(0.5, 0.53, face);
    this.lay(tones.cliff, rock);
    this.lay(tones.cliffLight, rock * rise(0.28, 0.33, facet));
    this.lay(tones.cliffDark, rock * rise(-0.22, -0.27, facet));
    this.lay(tones.ink, rock * (1 - rise(0.015, 0.045, Math.abs(facet - 0.3))) * 0.5);
    this.lay(tones.cliffDark, rock * rise(0.8, 0.54, face) * 0.55); // darker towards the foot
  }

  private layWater(column: number, part: number, wobble: number, speck: number): void {
    const { tones, rows } = this;
    const depth = rows.water.at(column, part);
    this.lay(tones.shore, rise(0.36, 0.42, depth + speck));
    this.lay(tones.ink, rise(0.47, 0.485, depth) * 0.8);
    const wet = rise(0.49, 0.51, depth);
    if (!wet) return;
    this.lay(tones.shallow, wet);
    this.lay(tones.water, wet * rise(0.64, 0.67, depth + wobble * 0.2));
    this.lay(tones.deep, wet * rise(0.86, 0.9, depth + wobble * 0.2));
    const bank = rows.bank.at(column, part);
    if (bank < 0.5) {
      this.lay(tones.bank, wet);
      this.lay(tones.ink, wet * rise(0.36, 0.5, bank) * 0.55);
    } else if (rows.deep.at(column, part) < 0.5) this.lay(tones.waterDark, wet * 0.6);
    else this.lay(tones.foam, wet * rise(0.54, 0.55, depth) * (1 - rise(0.565, 0.58, depth)) * 0.9);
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

type Tones = ReturnType<typeof tonesOf>;

function tonesOf({ grass: _, water, cliffTop, ...single }: Mood['ground']) {
  const [shallow, middle, deep] = water;
  const [top, topPatch, topRim] = cliffTop;
  return mapValues({ ...single, shallow, water: middle, deep, top, topPatch, topRim }, channels);
}
