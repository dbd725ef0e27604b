import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { attributes } from '../../characters/attributes.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { paceOf } from '../../combat/buffs.ts';
import { isFighter, isMonster } from '../../combat/fighter.ts';
import type { Being } from '../../world/beings/being.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Squad } from './squad.ts';
import { reaction } from './watchfulness.ts';

// Distances count in cells.

/** Behind the one whom they follow, and aside from his way. */
const SEATS: readonly Seat[] = [
  [1, 2.5],
  [1.5, -2.5],
  [3.5, 1.2],
  [4, -1.6],
  [6, 0],
];
/** The same for those who have a team of their own behind them. */
const HEADS: readonly Seat[] = [
  [5, 5],
  [5, -5],
  [9, 3],
  [9, -3],
  [13, 0],
];
type Seat = readonly [back: number, aside: number];

export const seatFor = (index: number, { number, isLed }: Squad): Seat =>
  isLed ? HEADS[(number - 1) % HEADS.length]! : SEATS[index % SEATS.length]!;

/** By which somebody may be away from there, and between two so that each can be seen. */
const SLACK = 3;
const APART = 2;
/** Within which a monster begins a fight by itself, and some more. */
const WILD = 5.5;
/** A step that shows where somebody goes. */
const STEP = 1;
/** What he looks over round a place. */
const VIEW = 3;
/** From which on he hurries, and so many times as fast as he is. */
const BEHIND = 7;
const HASTE = 1.4;
/** Milliseconds that a fallen leader has to come back: he gets up at the entry. */
const PATIENCE = 20_000;

const between = (one: Point, other: Point): number => Math.hypot(one.x - other.x, one.y - other.y);

/** How somebody follows his leader: each at his own place, and a moment after him. */
export class Trail {
  private setsOutAt = 0;
  private waitsUntil = 0;

  constructor(private readonly self: Character) {}

  /** Where he goes now; nothing as long as he is near enough, or on his way. */
  follow(guide: Character | undefined, seat: Seat, now: number): Point | undefined {
    const isBehind = !!guide && between(this.self.cellAt(now), guide.cellAt(now)) > Math.max(BEHIND, seat[0] + 1);
    hurry(this.self, isBehind);
    if (guide?.isDead) this.waitsUntil = now + PATIENCE;
    const isWaiting = now < this.waitsUntil && (isBehind || guide?.isDead);
    const place = guide && !isWaiting && this.placeBehind(guide, seat);
    if (!place) this.setsOutAt = 0;
    else this.setsOutAt ||= this.self.way.end > now ? now : now + reaction();
    if (!place || now < this.setsOutAt) return undefined;
    this.setsOutAt = 0;
    return place;
  }

  private placeBehind(guide: Character, [back, aside]: Seat): Point | undefined {
    const angle = headingOf(guide);
    const { x, y } = guide.goal;
    const place = {
      x: Math.round(x - Math.cos(angle) * back - Math.sin(angle) * aside),
      y: Math.round(y - Math.sin(angle) * back + Math.cos(angle) * aside),
    };
    const { goal } = this.self;
    return between(goal, place) <= SLACK && this.hasRoom(goal) ? undefined : this.roomAt(place);
  }

  /** The cell nearest to it where nobody else stands, or comes to, and where no monster could mind him. */
  private roomAt({ x, y }: Point): Point | undefined {
    const { grid } = this.self.region;
    const side = 2 * VIEW + 1;
    return Array.from({ length: side ** 2 }, (_, i) => ({
      x: x - VIEW + (i % side),
      y: y - VIEW + Math.floor(i / side),
    }))
      .filter((cell) => !grid.isBlocked(cell.x, cell.y) && this.hasRoom(cell))
      .sort((one, other) => between({ x, y }, one) - between({ x, y }, other))[0];
  }

  private hasRoom(cell: Point): boolean {
    const isTooNear = (one: Being) => one !== this.self && !one.isDead && between(one.goal, cell) < spaceOf(one);
    return ![...this.self.region.beings].some(isTooNear);
  }
}

function spaceOf(one: Being): number {
  if (one.kind === 'player') return APART;
  return isFighter(one) && isMonster(one) ? WILD : 0;
}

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

const ownSpeedOf = oneForEach((role: Role) => role.netData.getNumber(NET_ATT.net_speed));

/** Whoever has been left behind runs until he has caught up. */
export function hurry(one: Character, isBehind: boolean): void {
  const speed = Math.round(ownSpeedOf(one.role) * paceOf(one) * (isBehind ? HASTE : 1));
  if (speed === one.read(NET_ATT.net_speed)) return;
  one.change(attributes({ net_speed: speed }));
  one.region.spreadNews(one);
}
