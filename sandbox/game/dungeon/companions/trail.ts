import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { attributes } from '../../characters/attributes.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { speedFactorOf } from '../../combat/buffs.ts';
import { isFighter, isMonster } from '../../combat/fighter.ts';
import type { Being } from '../../world/beings/being.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Squad } from './squad.ts';
import { randomReactionMs } from './watchfulness.ts';

// All distances in this file are in cells.

/** Positions of companions behind the leader and beside the path, by seat. */
const SEATS: readonly Seat[] = [
  [1, 2.5],
  [1.5, -2.5],
  [3.5, 1.2],
  [4, -1.6],
  [6, 0],
];
/** Positions of companions who lead a team of their own, which needs room behind its leader. */
const SQUAD_LEADER_SEATS: readonly Seat[] = [
  [5, 5],
  [5, -5],
  [9, 3],
  [9, -3],
  [13, 0],
];
type Seat = readonly [back: number, aside: number];

export const seatFor = (index: number, { number, isLed }: Squad): Seat =>
  isLed ? SQUAD_LEADER_SEATS[(number - 1) % SQUAD_LEADER_SEATS.length]! : SEATS[index % SEATS.length]!;

/**
 * Distance by which a companion may miss the planned position, and distance between two characters so that both can be
 * seen.
 */
const POSITION_TOLERANCE = 3;
const CHARACTER_DISTANCE = 2;
/** Distance to monsters, somewhat larger than the distance at which monsters attack. */
const MONSTER_DISTANCE = 5.5;
/** Distance that the leader has to walk before a new direction counts. */
const HEADING_DISTANCE = 1;
/** Cells around a position in which a free cell is searched. */
const SEARCH_RADIUS = 3;
/** Distance from the leader at which a companion starts to run, and the factor for the companion's speed then. */
const CATCH_UP_DISTANCE = 7;
const CATCH_UP_SPEED = 1.4;
/** Milliseconds for which companions wait for a dead leader, who revives at the entry and comes back. */
const LEADER_WAIT_MS = 20_000;

const between = (one: Point, other: Point): number => Math.hypot(one.x - other.x, one.y - other.y);

/** Lets a companion follow the leader with a short delay, each companion at another position. */
export class Trail {
  private setsOutAt = 0;
  private waitsUntil = 0;

  constructor(private readonly self: Character) {}

  /**
   * Returns the cell to which the companion should go now; undefined if the companion is near enough or still waits.
   */
  follow(guide: Character | undefined, seat: Seat, now: number): Point | undefined {
    const isBehind =
      !!guide && between(this.self.cellAt(now), guide.cellAt(now)) > Math.max(CATCH_UP_DISTANCE, seat[0] + 1);
    setCatchUpSpeed(this.self, isBehind);
    if (guide?.isDead) this.waitsUntil = now + LEADER_WAIT_MS;
    const isWaiting = now < this.waitsUntil && (isBehind || guide?.isDead);
    const place = guide && !isWaiting && this.cellBehind(guide, seat);
    if (!place) this.setsOutAt = 0;
    else this.setsOutAt ||= this.self.path.end > now ? now : now + randomReactionMs();
    if (!place || now < this.setsOutAt) return undefined;
    this.setsOutAt = 0;
    return place;
  }

  private cellBehind(guide: Character, [back, aside]: Seat): Point | undefined {
    const angle = headingOf(guide);
    const { x, y } = guide.goal;
    const place = {
      x: Math.round(x - Math.cos(angle) * back - Math.sin(angle) * aside),
      y: Math.round(y - Math.sin(angle) * back + Math.cos(angle) * aside),
    };
    const { goal } = this.self;
    return between(goal, place) <= POSITION_TOLERANCE && this.hasRoom(goal) ? undefined : this.findFreeCell(place);
  }

  /** Returns the nearest cell where nobody stands or is about to stand, and where no monster would attack. */
  private findFreeCell({ x, y }: Point): Point | undefined {
    const { grid } = this.self.region;
    const side = 2 * SEARCH_RADIUS + 1;
    return Array.from({ length: side ** 2 }, (_, i) => ({
      x: x - SEARCH_RADIUS + (i % side),
      y: y - SEARCH_RADIUS + Math.floor(i / side),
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
  if (one.kind === 'player') return CHARACTER_DISTANCE;
  return isFighter(one) && isMonster(one) ? MONSTER_DISTANCE : 0;
}

const headings = new WeakMap<Character, { from: Point; angle: number }>();

/** Direction in which the leader has last walked. At the entry, up is assumed, as in most dungeons. */
function headingOf(guide: Character): number {
  const { x, y } = guide.goal;
  const before = headings.get(guide) ?? { from: { x, y }, angle: -Math.PI / 2 };
  const [right, down] = [x - before.from.x, y - before.from.y];
  const heading =
    Math.hypot(right, down) < HEADING_DISTANCE ? before : { from: { x, y }, angle: Math.atan2(down, right) };
  headings.set(guide, heading);
  return heading.angle;
}

const ownSpeedOf = oneForEach((role: Role) => role.netData.getNumber(NET_ATT.net_speed));

/** Lets a companion run who is far behind the leader. */
export function setCatchUpSpeed(one: Character, isBehind: boolean): void {
  const speed = Math.round(ownSpeedOf(one.role) * speedFactorOf(one) * (isBehind ? CATCH_UP_SPEED : 1));
  if (speed === one.read(NET_ATT.net_speed)) return;
  one.change(attributes({ net_speed: speed }));
  one.region.sendChanges(one);
}
