import type { Random } from '../draw/random.ts';
import { coveredBy } from './covered-cells.ts';
import { decorOf } from './decor.ts';
import { CELL } from './grid.ts';
import type { Floor } from './map-plan.ts';
import type { Site } from './planting.ts';
import { passagesOf } from './rooms.ts';
import { type Thing, type ThingName, thingKind } from './things.ts';

type Things = readonly ThingName[];

/** Returns the furniture of a dungeon: things at the walls of its rooms, and on the floors. */
export function furnishDungeon(site: Site): Thing[] {
  const { rooms, decor } = site.plan;
  if (!rooms || !decor) return [];
  const { passage, floor, paved, middle, court, walls, end = [] } = decorOf(decor);
  return [
    ...(paved ? rooms.flatMap((room) => paveFloor(room, paved)) : []),
    ...passagesOf(rooms).flatMap((way) => paveFloor(way, passage)),
    ...rooms.flatMap((room, i) => {
      const heart = room.width >= MIN_CROWD_WIDTH ? (middle ?? court) : court;
      const centre = heart ? [thingAt(heart, room.x, room.y)] : [];
      const last = i === rooms.length - 1 ? furnishEnd(room, end) : [];
      return [
        ...centre,
        ...strewThings(room, floor, site.random, centre),
        ...last,
        ...furnishRearWall(room, walls, site, last),
        ...furnishSideWalls(room, walls, site),
      ];
    }),
  ];
}

/** Minimum width in cells of a room for a crowd. */
const MIN_CROWD_WIDTH = 30;

/** Height in cells at which things along the rear wall have their feet. */
const rearWallY = ({ y, height }: Floor): number => y - height / 2 - 0.15;

const thingAt = (kind: ThingName, x: number, y: number, mirrored = false): Thing => ({
  kind,
  x: x * CELL,
  y: y * CELL,
  size: 1,
  variant: 0,
  mirrored,
});

/**
 * Places things side by side in the middle of the rear wall. Things that lie on the ground are in front of the others.
 */
function furnishEnd(room: Floor, kinds: Things): Thing[] {
  const widths = kinds.map((kind) => (thingKind(kind).isFlat ? 0 : widthOf(kind)));
  const length = (count: number) => widths.slice(0, count).reduce((sum, width) => sum + width, 0);
  return kinds.map((kind, i) => {
    const aside = widths[i] && length(i) + (widths[i] - length(kinds.length)) / 2;
    return thingAt(kind, room.x + (aside || 0), rearWallY(room));
  });
}

const widthOf = (kind: ThingName): number => (thingKind(kind).box[0] * thingKind(kind).size) / CELL;

/** Size of a floor piece as a part of its box. */
const PIECE_SHARE = 0.9;

/** Covers a floor with pieces side by side. */
function paveFloor({ x, y, width, height }: Floor, kind: ThingName): Thing[] {
  const { size, box } = thingKind(kind);
  const count = (length: number, piece: number) => Math.ceil((length * CELL) / (piece * size * PIECE_SHARE) - 0.2);
  const [columns, rows] = [count(width, box[0]), count(height, box[1] + box[2])];
  return Array.from({ length: columns * rows }, (_, i) => {
    const [column, row] = [i % columns, Math.floor(i / columns)];
    return thingAt(kind, x + ((column + 0.5) / columns - 0.5) * width, y + ((row + 0.5) / rows - 0.5) * height);
  });
}

/** Cells of floor for each thing that lies there, and cells from one thing to the next. */
const CELLS_PER_THING = 26;
const THING_DISTANCE = 5;

function strewThings({ x, y, width, height }: Floor, kinds: Things, random: Random, centre: readonly Thing[]): Thing[] {
  const things: Thing[] = [];
  const isCovered = (one: Thing) =>
    centre.some((other) => Math.hypot(other.x - one.x, 2 * (other.y - one.y)) < (widthOf(other.kind) * CELL) / 1.7);
  const within = (middle: number, length: number, edge: number) =>
    middle + random.between(edge - length / 2, length / 2 - edge);
  for (let i = 0; i < (width * height) / CELLS_PER_THING; i++) {
    const one = thingAt(random.pick(kinds), within(x, width, 2), within(y, height, 1), random.chance(0.5));
    const isFree = things.every((other) => Math.hypot(other.x - one.x, other.y - one.y) > THING_DISTANCE * CELL);
    if (isFree && !isCovered(one)) things.push(one);
  }
  return things;
}

/** Whether a thing covers no open ground: players who fight there need to see all of the floor. */
const coversNoFloor = (thing: Thing, { moodName, ground }: Site): boolean =>
  !coveredBy(moodName, thing).some(({ x, y }) => ground.open(x, y));

/** Places things along the rear wall, one after the other, but not in front of passages. */
function furnishRearWall(room: Floor, kinds: Things, site: Site, taken: readonly Thing[]): Thing[] {
  const things: Thing[] = [];
  const { x, width } = room;
  const touches = (one: Thing) =>
    taken.some((other) => Math.abs(other.x - one.x) < ((widthOf(other.kind) + widthOf(one.kind)) / 2 - 0.3) * CELL);
  const { random } = site;
  const first = random.below(kinds.length);
  for (let i = first, at = x - width / 2; at < x + width / 2; i++) {
    const kind = kinds[i % kinds.length]!;
    const one = thingAt(kind, at + widthOf(kind) / 2, rearWallY(room), random.chance(0.5));
    const fits = coversNoFloor(one, site) && !touches(one);
    if (fits) things.push(one);
    at += fits ? widthOf(kind) + random.between(0, 0.8) : 1;
  }
  return things;
}

/** Cells from one thing at a side wall to the next, and the width in cells below which a thing fits there. */
const SIDE_STEP = 3.6;
const MAX_SIDE_WIDTH = 3;

function furnishSideWalls({ x, y, width, height }: Floor, kinds: Things, site: Site): Thing[] {
  const { random } = site;
  const narrow = kinds.filter((kind) => widthOf(kind) < MAX_SIDE_WIDTH);
  const count = Math.ceil((height - 1.9) / SIDE_STEP);
  return [-1, 1]
    .flatMap((side) =>
      Array.from({ length: count }, (_, i) => {
        const kind = random.pick(narrow);
        const aside = (width + widthOf(kind)) / 2 + 0.1;
        return thingAt(kind, x + side * aside, y - height / 2 + 2.4 + i * SIDE_STEP, random.chance(0.5));
      }),
    )
    .filter((thing) => coversNoFloor(thing, site));
}
