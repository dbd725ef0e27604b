import type { Random } from '../draw/random.ts';
import { decorOf } from './decor.ts';
import { CELL } from './grid.ts';
import { passagesOf } from './halls.ts';
import type { Floor } from './map-plan.ts';
import { coveredBy } from './outline.ts';
import type { Site } from './planting.ts';
import { kindOf, type Thing, type ThingName } from './things.ts';

type Things = readonly ThingName[];

/** What stands at the walls of the rooms of a dungeon, and what lies on their floors. */
export function furnish(site: Site): Thing[] {
  const { rooms, decor } = site.plan;
  if (!rooms || !decor) return [];
  const { passage, floor, paved, middle, court, walls, end = [] } = decorOf(decor);
  return [
    ...(paved ? rooms.flatMap((room) => pave(room, paved)) : []),
    ...passagesOf(rooms).flatMap((way) => pave(way, passage)),
    ...rooms.flatMap((room, i) => {
      const heart = room.width >= CROWD ? (middle ?? court) : court;
      const centre = heart ? [put(heart, room.x, room.y)] : [];
      const last = i === rooms.length - 1 ? lineEnd(room, end) : [];
      return [
        ...centre,
        ...strew(room, floor, site.random, centre),
        ...last,
        ...lineBack(room, walls, site, last),
        ...lineSides(room, walls, site),
      ];
    }),
  ];
}

/** Rooms that are at least so wide are made for a crowd. */
const CROWD = 30;

/** Where things along the wall behind have their feet. */
const behind = ({ y, height }: Floor): number => y - height / 2 - 0.15;

const put = (kind: ThingName, x: number, y: number, mirrored = false): Thing => ({
  kind,
  x: x * CELL,
  y: y * CELL,
  size: 1,
  variant: 0,
  mirrored,
});

/** Side by side in the middle of the wall behind; what lies there is before them. */
function lineEnd(room: Floor, kinds: Things): Thing[] {
  const widths = kinds.map((kind) => (kindOf(kind).isFlat ? 0 : widthOf(kind)));
  const length = (count: number) => widths.slice(0, count).reduce((sum, width) => sum + width, 0);
  return kinds.map((kind, i) => {
    const aside = widths[i] && length(i) + (widths[i] - length(kinds.length)) / 2;
    return put(kind, room.x + (aside || 0), behind(room));
  });
}

const widthOf = (kind: ThingName): number => (kindOf(kind).box[0] * kindOf(kind).size) / CELL;

/** Pieces of a floor are that much smaller than their boxes. */
const JOINT = 0.9;

/** Lays pieces side by side. */
function pave({ x, y, width, height }: Floor, kind: ThingName): Thing[] {
  const { size, box } = kindOf(kind);
  const count = (length: number, piece: number) => Math.ceil((length * CELL) / (piece * size * JOINT) - 0.2);
  const [columns, rows] = [count(width, box[0]), count(height, box[1] + box[2])];
  return Array.from({ length: columns * rows }, (_, i) => {
    const [column, row] = [i % columns, Math.floor(i / columns)];
    return put(kind, x + ((column + 0.5) / columns - 0.5) * width, y + ((row + 0.5) / rows - 0.5) * height);
  });
}

/** Cells of floor to each thing that lies on it, and from one to the next. */
const SPARSE = 26;
const APART = 5;

function strew({ x, y, width, height }: Floor, kinds: Things, random: Random, centre: readonly Thing[]): Thing[] {
  const things: Thing[] = [];
  const isCovered = (one: Thing) =>
    centre.some((other) => Math.hypot(other.x - one.x, 2 * (other.y - one.y)) < (widthOf(other.kind) * CELL) / 1.7);
  const within = (middle: number, length: number, edge: number) =>
    middle + random.between(edge - length / 2, length / 2 - edge);
  for (let i = 0; i < (width * height) / SPARSE; i++) {
    const one = put(random.pick(kinds), within(x, width, 2), within(y, height, 1), random.chance(0.5));
    const isFree = things.every((other) => Math.hypot(other.x - one.x, other.y - one.y) > APART * CELL);
    if (isFree && !isCovered(one)) things.push(one);
  }
  return things;
}

/** Whoever fights there needs all of the floor, and wants to see it. */
const isAside = (thing: Thing, { moodName, ground }: Site): boolean =>
  !coveredBy(moodName, thing).some(({ x, y }) => ground.open(x, y));

/** One after the other along the wall behind, but for where a passage leads through it. */
function lineBack(room: Floor, kinds: Things, site: Site, taken: readonly Thing[]): Thing[] {
  const things: Thing[] = [];
  const { x, width } = room;
  const touches = (one: Thing) =>
    taken.some((other) => Math.abs(other.x - one.x) < ((widthOf(other.kind) + widthOf(one.kind)) / 2 - 0.3) * CELL);
  const { random } = site;
  const first = random.below(kinds.length);
  for (let i = first, at = x - width / 2; at < x + width / 2; i++) {
    const kind = kinds[i % kinds.length]!;
    const one = put(kind, at + widthOf(kind) / 2, behind(room), random.chance(0.5));
    const fits = isAside(one, site) && !touches(one);
    if (fits) things.push(one);
    at += fits ? widthOf(kind) + random.between(0, 0.8) : 1;
  }
  return things;
}

/** Cells from one thing at a side wall to the next, and how wide it may be. */
const STEP = 3.6;
const NARROW = 3;

function lineSides({ x, y, width, height }: Floor, kinds: Things, site: Site): Thing[] {
  const { random } = site;
  const narrow = kinds.filter((kind) => widthOf(kind) < NARROW);
  const count = Math.ceil((height - 1.9) / STEP);
  return [-1, 1]
    .flatMap((side) =>
      Array.from({ length: count }, (_, i) => {
        const kind = random.pick(narrow);
        const aside = (width + widthOf(kind)) / 2 + 0.1;
        return put(kind, x + side * aside, y - height / 2 + 2.4 + i * STEP, random.chance(0.5));
      }),
    )
    .filter((thing) => isAside(thing, site));
}
