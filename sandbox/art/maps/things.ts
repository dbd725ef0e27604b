import { type Canvas, createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import { mixColours } from '../draw/colour.ts';
import { oval, type Part } from '../draw/outline.ts';
import { drawFlat, fill, line, paint } from '../draw/paint.ts';
import { Random } from '../draw/random.ts';
import { mapValues } from '../draw/tables.ts';
import { FURNITURE } from './furniture.ts';
import { LONG_TABLE } from './long-table.ts';
import { type Mood, type MoodName, moodOf } from './moods.ts';
import { BUILT, type SceneryRole } from './outlines.ts';
import { bush, deepTree, reeds, rock, rocks, tree } from './plants.ts';
import { CIDER_PALACE } from './raids/cider-palace.ts';
import { EBB_FORT } from './raids/ebb-fort.ts';
import { LAST_STABLE } from './raids/last-stable.ts';
import type { Piece } from './raids/piece.ts';
import { WHISPERING_STACKS } from './raids/whispering-stacks.ts';
import { GARDEN } from './realm/garden.ts';
import { VALLEY } from './valley/pieces.ts';
import { VILLAGE } from './village.ts';

type Draw = (g: SKRSContext2D, random: Random, mood: Mood, variant: number) => void;

/** Kind of thing that stands or lies on maps. */
interface ThingKind {
  draw: Draw;
  /** Scale of the drawing on the map. */
  size: number;
  /** Width of the drawing, its height above the foot, and its depth below the foot. */
  box: readonly [width: number, above: number, below: number];
  /** Half the width, half the height, and the offset of the shadow. */
  shadow?: readonly [number, number, number, number];
  /** The thing lies on the ground, and characters walk over it. */
  isFlat?: true;
  /** Characters can walk behind the thing. */
  hasRoomBehind?: true;
  variants?: number;
}

const PIECES = { ...BUILT, ...FURNITURE };

const drawPainted =
  (drawing: Part<SceneryRole>, swap = false): Draw =>
  (g, _random, { cloth, stripes, trunk }) =>
    paint<SceneryRole>(g, drawing, {
      cloth: swap ? mixColours(cloth, stripes, 0.78) : cloth,
      stripes,
      trunk: trunk[0],
      bark: trunk[1],
    });

const drawBuilt = (name: keyof typeof PIECES, swap = false): Draw => drawPainted(PIECES[name], swap);

const toThingKinds = <Name extends string>(pieces: Readonly<Record<Name, Piece>>): Record<Name, ThingKind> =>
  mapValues(pieces, ({ drawing, ...measures }: Piece) => ({ draw: drawPainted(drawing), ...measures }));

const column =
  (height: number): Draw =>
  (g, random, mood) => {
    const [shade, stone, light] = [
      mood.rock[0],
      mixColours(mood.rock[1], '#fff0d8', 0.25),
      mixColours(mood.rock[2], '#fff4e0', 0.5),
    ];
    const drum = (x: number, y: number, half: number, tall: number) => {
      drawFlat(g, stone, `M${x - half} ${y}v${-tall}h${half * 2}v${tall}Z`);
      fill(g, shade, `M${x + half * 0.3} ${y}v${-tall}h${half * 0.7}v${tall}Z`);
      fill(g, light, `M${x - half * 0.8} ${y}v${-tall}h${half * 0.32}v${tall}Z`);
    };
    drum(0, 2, 23, 13);
    for (let y = -11; y > 14 - height; y -= 24) drum(random.between(-1, 1), y, 16, Math.min(24, height - 10 + y));
    if (height > 80) drum(0, 4 - height, 23, 13);
    else drawFlat(g, light, oval(0, 8 - height, 16, 5));
    line(g, mood.leaf[0]![1], 4, 'M-16 0C-18 -26 8 -30 2 -54');
    for (const [x, y] of [
      [-17, -8],
      [-14, -20],
      [-2, -28],
      [6, -36],
      [1, -48],
      [5, -56],
    ] as const)
      fill(g, mood.leaf[0]![2], oval(x, y, 5, 3.4, x * 9));
  };

const paving: Draw = (g, random, mood) => {
  const stone = mixColours(mood.rock[1], '#fff0d8', 0.3);
  for (let i = 0; i < 12; i++) {
    const [x, y] = [((i % 4) - 1.5) * 46 + (i & 4 ? 7 : -7), (Math.floor(i / 4) - 1) * 32 + 6];
    const tilt = random.between(-2, 2);
    const colour = mixColours(stone, mood.rock[0], random.between(0, 0.25));
    if (random.chance(0.15)) continue;
    drawFlat(
      g,
      colour,
      `M${x - 20} ${y - 13 + tilt}L${x + 19} ${y - 13}L${x + 21} ${y + 12}L${x - 20} ${y + 13 - tilt}Z`,
      0.8,
    );
  }
  g.globalAlpha = 0.55;
  line(g, '#ffe9a8', 4, oval(0, 6, 52, 30));
};

/** Draws small rocks in a ring round the foot of a thing. */
function ringOfRocks(g: SKRSContext2D, random: Random, mood: Mood, count: number, width: number, height: number): void {
  for (let i = 0; i < count; i++) {
    const angle = (i / count) * 2 * Math.PI - 1.4; // the far ones first
    rock(g, random, Math.cos(angle) * width, Math.sin(angle) * height, 8, 7, mood.rock);
  }
}

function shine(g: SKRSContext2D, radius: number, stops: readonly (readonly [place: number, colour: string])[]): void {
  const light = g.createRadialGradient(0, 0, 4, 0, 0, radius);
  for (const [place, colour] of stops) light.addColorStop(place, colour);
  g.fillStyle = light;
  g.fillRect(-radius, -radius, radius * 2, radius * 2);
}

const fire: Draw = (g, random, mood, variant) => {
  g.save();
  g.globalCompositeOperation = 'lighter';
  g.translate(0, -14);
  shine(g, 80, [
    [0, '#ff963c80'],
    [1, '#ff782800'],
  ]);
  g.restore();
  ringOfRocks(g, random, mood, 9, 25, 13);
  drawBuilt('fire')(g, random, mood, variant);
};

const gate: Draw = (g, random, mood) => {
  ringOfRocks(g, random, mood, 14, 52, 30);
  g.scale(1, 0.56);
  shine(g, 46, [
    [0, '#fffff0f2'],
    [0.55, '#78ebe199'],
    [0.9, '#5aa0f040'],
    [1, '#5aa0f000'],
  ]);
};

const gateHorn: Draw = (g, random, mood, variant) => {
  drawBuilt('horn')(g, random, mood, variant);
  for (const [x, y, size] of [
    [-15, 5, 7],
    [14, 6, 8],
    [0, 9, 6],
  ] as const)
    rock(g, random, x, y, size, size, mood.rock);
};

export const THINGS = {
  tree: { draw: tree, size: 1.55, box: [190, 166, 24], shadow: [56, 28, 16, 4], hasRoomBehind: true, variants: 9 },
  deepTree: {
    draw: deepTree,
    size: 1.55,
    box: [190, 166, 24],
    shadow: [56, 28, 16, 4],
    hasRoomBehind: true,
    variants: 9,
  },
  bush: { draw: bush, size: 1.4, box: [90, 56, 14], shadow: [30, 13, 6, 0], variants: 4 },
  rock: { draw: rocks, size: 1.35, box: [90, 56, 16], shadow: [30, 13, 8, 0], variants: 4 },
  reeds: { draw: reeds, size: 1.25, box: [90, 66, 14], variants: 4 },
  tent: { draw: drawBuilt('tent'), size: 1.4, box: [210, 120, 20], shadow: [88, 34, 18, -14] },
  paleTent: { draw: drawBuilt('tent', true), size: 1.4, box: [210, 120, 20], shadow: [88, 34, 18, -14] },
  wagon: { draw: drawBuilt('wagon'), size: 1.45, box: [190, 112, 14], shadow: [72, 24, 14, -6] },
  tower: { draw: drawBuilt('tower'), size: 1.4, box: [130, 220, 16], shadow: [46, 22, 18, -4] },
  pavilion: { draw: drawBuilt('pavilion'), size: 1.5, box: [190, 176, 20], shadow: [82, 30, 18, -8] },
  yurt: { draw: drawBuilt('yurt'), size: 1.6, box: [150, 92, 18], shadow: [64, 24, 14, -6] },
  stall: { draw: drawBuilt('stall'), size: 1.5, box: [140, 104, 12], shadow: [58, 20, 12, -4] },
  house: { draw: drawBuilt('house'), size: 2.05, box: [160, 132, 14], shadow: [74, 26, 20, -10], hasRoomBehind: true },
  hall: { draw: drawBuilt('hall'), size: 2.05, box: [136, 144, 14], shadow: [58, 26, 20, -10], hasRoomBehind: true },
  well: { draw: drawBuilt('well'), size: 1.35, box: [90, 92, 22], shadow: [36, 16, 8, 2] },
  banner: { draw: drawBuilt('banner'), size: 1.35, box: [120, 136, 14], shadow: [16, 6, 8, 0] },
  crates: { draw: drawBuilt('crates'), size: 1.3, box: [90, 66, 14], shadow: [32, 13, 8, -2] },
  log: { draw: drawBuilt('log'), size: 1.25, box: [90, 38, 12], shadow: [32, 10, 4, -3] },
  sign: { draw: drawBuilt('sign'), size: 1.35, box: [90, 66, 14], shadow: [24, 8, 8, 0] },
  fire: { draw: fire, size: 1.15, box: [190, 110, 90], shadow: [30, 14, 3, -4] },
  gate: { draw: gate, size: 1.3, box: [150, 60, 50], isFlat: true },
  horn: { draw: gateHorn, size: 1.45, box: [90, 128, 22], shadow: [30, 13, 10, 2] },
  column: { draw: column(104), size: 1.45, box: [90, 124, 16], shadow: [32, 13, 12, 0] },
  broken: { draw: column(56), size: 1.45, box: [90, 74, 16], shadow: [28, 12, 9, 0] },
  stump: { draw: column(34), size: 1.45, box: [90, 54, 16], shadow: [26, 11, 6, 0] },
  paving: { draw: paving, size: 1.3, box: [220, 70, 60], isFlat: true },
  wheel: { draw: drawBuilt('wheel'), size: 1.5, box: [176, 146, 16], shadow: [62, 20, 16, -4] },
  sacks: { draw: drawBuilt('sacks'), size: 1.25, box: [100, 50, 16], shadow: [44, 14, 8, -2] },
  barrels: { draw: drawBuilt('barrels'), size: 1.3, box: [90, 54, 18], shadow: [38, 14, 8, 0] },
  fence: { draw: drawBuilt('fence'), size: 1.3, box: [134, 60, 10], shadow: [56, 8, 6, 0] },
  grave: { draw: drawBuilt('grave'), size: 1.25, box: [74, 76, 12], shadow: [28, 11, 8, 0] },
  cross: { draw: drawBuilt('cross'), size: 1.25, box: [74, 84, 12], shadow: [24, 10, 8, 0] },
  tomb: { draw: drawBuilt('tomb'), size: 1.3, box: [170, 64, 12], shadow: [76, 16, 10, -4] },
  coldLamp: { draw: drawBuilt('coldLamp'), size: 1.25, box: [90, 136, 12], shadow: [18, 8, 6, 0] },
  roots: { draw: drawBuilt('roots'), size: 1.4, box: [150, 118, 24], shadow: [58, 16, 8, -2] },
  mirror: { draw: drawBuilt('mirror'), size: 1.3, box: [92, 152, 12], shadow: [38, 13, 10, 0] },
  icicles: { draw: drawBuilt('icicles'), size: 1.35, box: [104, 100, 16], shadow: [42, 13, 8, 0] },
  iceColumn: { draw: drawBuilt('iceColumn'), size: 1.35, box: [70, 144, 12], shadow: [28, 12, 12, 0] },
  oven: { draw: drawBuilt('oven'), size: 1.4, box: [150, 156, 12], shadow: [72, 20, 14, -4] },
  table: { draw: drawBuilt('table'), size: 1.3, box: [226, 74, 10], shadow: [100, 14, 8, -6] },
  cauldron: { draw: drawBuilt('cauldron'), size: 1.25, box: [110, 128, 10], shadow: [44, 14, 8, -4] },
  shelf: { draw: drawBuilt('shelf'), size: 1.25, box: [122, 118, 8], shadow: [56, 10, 10, -2] },
  lantern: { draw: drawBuilt('lantern'), size: 1.3, box: [112, 142, 12], shadow: [18, 8, 4, 0] },
  crystals: { draw: drawBuilt('crystals'), size: 1.3, box: [112, 96, 22], shadow: [34, 12, 8, 0] },
  dial: { draw: drawBuilt('dial'), size: 1.35, box: [86, 124, 10], shadow: [32, 11, 10, 0] },
  planks: { draw: drawBuilt('planks'), size: 1.3, box: [204, 54, 54], isFlat: true },
  puddle: { draw: drawBuilt('puddle'), size: 1.3, box: [136, 24, 26], isFlat: true },
  slabs: { draw: drawBuilt('slabs'), size: 1.3, box: [188, 36, 38], isFlat: true },
  bones: { draw: drawBuilt('bones'), size: 1, box: [86, 26, 18], isFlat: true },
  steps: { draw: drawBuilt('steps'), size: 1.1, box: [242, 44, 46], isFlat: true },
  ice: { draw: drawBuilt('ice'), size: 1.3, box: [204, 40, 40], isFlat: true },
  tiles: { draw: drawBuilt('tiles'), size: 1.3, box: [194, 48, 48], isFlat: true },
  mosaic: { draw: drawBuilt('mosaic'), size: 1.3, box: [188, 44, 44], isFlat: true },
  ...toThingKinds({
    ...EBB_FORT,
    ...CIDER_PALACE,
    ...WHISPERING_STACKS,
    ...LAST_STABLE,
    ...GARDEN,
    ...VALLEY,
    ...VILLAGE,
    ...LONG_TABLE,
  }),
} satisfies Record<string, ThingKind>;

export type ThingName = keyof typeof THINGS;
export const thingKind = (name: ThingName): ThingKind => THINGS[name];

export interface Thing {
  kind: ThingName;
  /** Position of the thing's foot in map pixels. */
  x: number;
  y: number;
  size: number;
  variant: number;
  mirrored: boolean;
}

const pictures = new Map<string, Canvas>();

/** Picture of a thing at its size on the map. The thing's foot is in the middle of the box. */
export function thingPicture(moodName: MoodName, { kind, variant }: Pick<Thing, 'kind' | 'variant'>): Canvas {
  const key = `${moodName} ${kind} ${variant}`;
  const known = pictures.get(key);
  if (known) return known;
  const {
    draw,
    size,
    box: [width, above, below],
  } = thingKind(kind);
  const picture = createCanvas(Math.ceil(width * size), Math.ceil((above + below) * size));
  const paper = picture.getContext('2d');
  paper.scale(size, size);
  paper.translate(width / 2, above);
  draw(paper, new Random(key), moodOf(moodName), variant);
  pictures.set(key, picture);
  return picture;
}

export function drawThing(g: SKRSContext2D, moodName: MoodName, thing: Thing): void {
  const { kind, x, y, size, mirrored } = thing;
  const { size: scale, box } = thingKind(kind);
  g.save();
  g.translate(x, y);
  g.scale(mirrored ? -size : size, size);
  g.drawImage(thingPicture(moodName, thing), (-box[0] / 2) * scale, -box[1] * scale);
  g.restore();
}
