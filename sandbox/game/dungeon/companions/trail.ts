import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { isFighter, isMonster } from '../../combat/fighter.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Region } from '../../world/region.ts';

/** Cells behind the one whom they follow, and aside from his way. */
const SEATS = [
  [1, 2.5],
  [1.5, -2.5],
  [3.5, 1.2],
  [4, -1.6],
  [6, 0],
] as const;
/** Cells by which somebody may be away from there, and between two so that each can be seen. */
const SLACK = 3;
const APART = 2;
/** Cells within which a monster begins a fight by itself, and some more. */
const WILD = 5.5;
/** Cells at which he has come back to them. */
const NEAR = 6;
/** Cells that make a step. */
const STEP = 1;
/** Cells round a place that he looks over. */
const VIEW = 3;

const headings = new WeakMap<Character, { from: Point; angle: number }>();

/** Which way he has gone last; from the entry it mostly leads up. */
function headingOf(guide: Character): number {
  const { x, y } = guide.goal;
  const before = headings.get(guide) ?? { from: { x, y }, angle: -Math.PI / 2 };
  const [right, down] = [x - before.from.x, y - before.from.y];
  const heading = Math.hypot(right, down) < STEP ? before : { from: { x, y }, angle: Math.atan2(down, right) };
  headings.set(guide, heading);
  return heading.angle;
}

/** He is on his way to those who have stayed where he has fallen. */
const comesBack = (guide: Character, { goal }: Character, now: number): boolean =>
  between(goal, guide.goal) < between(goal, guide.cellAt(now)) && between(goal, guide.goal) > NEAR;

/** Where somebody goes who follows him; nothing as long as he is near enough, or on his way there. */
export function placeBehind(self: Character, guide: Character, seat: number, now: number): Point | undefined {
  if (comesBack(guide, self, now)) return undefined;
  const angle = headingOf(guide);
  const { x, y } = guide.goal;
  const [back, aside] = SEATS[seat % SEATS.length]!;
  const place = {
    x: Math.round(x - Math.cos(angle) * back - Math.sin(angle) * aside),
    y: Math.round(y - Math.sin(angle) * back + Math.cos(angle) * aside),
  };
  const { goal, region } = self;
  if (between(goal, place) <= SLACK && hasRoom(goal, region, self)) return undefined;
  return roomAt(place, region, self);
}

/** The cell nearest to it where nobody else stands, or comes to, and where no monster could mind him. */
function roomAt(place: Point, region: Region, self: Character): Point | undefined {
  const side = 2 * VIEW + 1;
  return Array.from({ length: side ** 2 }, (_, i) => ({
    x: place.x - VIEW + (i % side),
    y: place.y - VIEW + Math.floor(i / side),
  }))
    .filter((cell) => !region.grid.isBlocked(cell.x, cell.y) && hasRoom(cell, region, self))
    .sort((one, other) => between(place, one) - between(place, other))[0];
}

const hasRoom = (cell: Point, { beings }: Region, self: Character): boolean =>
  ![...beings].some((one) => {
    if (one === self || one.isDead) return false;
    return between(one.goal, cell) < (one.kind === 'player' ? APART : isFighter(one) && isMonster(one) ? WILD : 0);
  });

const between = (one: Point, other: Point): number => Math.hypot(one.x - other.x, one.y - other.y);
