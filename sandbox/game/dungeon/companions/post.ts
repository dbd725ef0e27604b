import { VOCATION } from '../../../../src/core/constants/codes.ts';
import { CELL, type Point, ThingUtils } from '../../../../src/world/geometry/thing-utils.ts';
import { Bresenham } from '../../../../src/world/grid/bresenham.ts';
import { hasBuff } from '../../combat/buffs.ts';
import { Duty } from '../../combat/duty.ts';
import type { Fighter } from '../../combat/fighter.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { inPixels } from '../../world/strolling.ts';
import { distance, isBoss, isGuard, type Scene, victimOf } from './scene.ts';

/** Where somebody wants to be. Places are pixels. */
export interface Post {
  /** It would be best there. */
  ideal: Point;
  /** Whether it is good enough. */
  suits(place: Point): boolean;
  /** Nothing falls on it. */
  isSafe(place: Point): boolean;
}

const CASTERS: readonly number[] = [VOCATION.MAGE, VOCATION.PRIEST, VOCATION.HUNTER];

/** Pixels from which he strikes. Beside a giant nobody would see him. */
const REACH = { shot: [180, 330], giant: [90, 165], blow: [0, 115] } as const;
/** The same to whomever he heals. */
const CARE = 340;
/** By how much of a half turn somebody has to be aside from where a boss looks. */
const ASIDE = 0.4;
/** Pixels from the others, for whoever carries something that bursts, and for two in a beam. */
const BURSTING = 200;
const BEAM = 430;
/** Cells that he looks over. */
const VIEW = 9;

function reachOf({ role }: Character, target: Monster): readonly [least: number, most: number] {
  if (CASTERS.includes(role.record.vocation)) return REACH.shot;
  return isBoss(target) ? REACH.giant : REACH.blow;
}

/** `seat`: each of a party has a number, and a place of his own. */
export function postAt(self: Character, duty: number, target: Monster, seat: number, scene: Scene): Post {
  const { now, friends } = scene;
  const others = friends.filter((one) => one !== self);
  const centre = target.way.placeAt(now);
  const victim = victimOf(target);
  const [space, most] = reachOf(self, target);
  // From whoever is after him he doesn't run away for ever.
  const least = victim === self ? 0 : space;
  const holds = duty === Duty.GUARD && (victim === self || !isGuard(victim));
  const isSafe = safetyOf(self, others, scene);
  const front = holds ? awayFrom(others, centre, now) : frontOf(centre, victim, now);
  const isTurned = (place: Point) => {
    if (!isBoss(target) || victim === self || !victim) return holds ? turn(centre, place, front) < 0.5 : true;
    return holds ? turn(centre, place, front) < 0.5 : turn(centre, place, front) > ASIDE;
  };
  const isInRoom = (place: Point) => !isBoss(target) || isInside(target.room, place);
  const patient = duty === Duty.HEALER ? victim : undefined;
  /** His shield doesn't reach there. */
  const isOpen = (place: Point) => holds || !isBoss(target) || target.passing(place) === 1;
  const isNear = (place: Point) => !patient || distance(place, patient.way.placeAt(now)) <= CARE;
  const angle = front + (holds ? 0 : Math.PI + [0.4, -0.4, 1, -1, 0][seat % 5]!);
  const far = (least + most) / 2;
  return {
    ideal: { x: centre.x + Math.cos(angle) * far, y: centre.y + Math.sin(angle) * far },
    isSafe,
    suits(place) {
      const length = distance(place, centre);
      return (
        length >= least &&
        length <= most &&
        isSafe(place) &&
        isTurned(place) &&
        isOpen(place) &&
        isInRoom(place) &&
        isNear(place)
      );
    },
  };
}

/** Where he is hurt as long as he stays. */
const RESTLESS = 'restless';

export function safetyOf(self: Character, others: readonly Character[], { dangers, now }: Scene): Post['isSafe'] {
  const falling = dangers.filter(({ on }) => on !== self);
  const isBearer = falling.length < dangers.length;
  const tied = tiedTo(self, others);
  const left = hasBuff(self, RESTLESS) && self.way.placeAt(now);
  return (place) =>
    !falling.some((danger) => danger.isInside(place)) &&
    (!left || distance(place, left) >= CELL) &&
    (!isBearer || others.every((one) => distance(place, one.way.placeAt(now)) >= BURSTING)) &&
    (!tied || distance(place, tied.way.placeAt(now)) >= BEAM);
}

const BEAMED = 'beamed';

/** The other one in the same beam. */
function tiedTo(self: Character, others: readonly Character[]): Fighter | undefined {
  return self.fight.buffs.get(BEAMED)?.caster ?? others.find((one) => one.fight.buffs.get(BEAMED)?.caster === self);
}

const frontOf = (centre: Point, victim: Fighter | undefined, now: number): number => {
  const to = victim?.way.placeAt(now) ?? centre;
  return Math.atan2(to.y - centre.y, to.x - centre.x);
};

/** Where a boss looks when he has all others behind him. */
function awayFrom(others: readonly Character[], centre: Point, now: number): number {
  const places = others.map((one) => one.way.placeAt(now));
  const sum = (key: 'x' | 'y') => places.reduce((all, place) => all + centre[key] - place[key], 0);
  return Math.atan2(sum('y'), sum('x'));
}

/** From 0, which is straight ahead, to 1. */
function turn(centre: Point, place: Point, front: number): number {
  const angle = Math.abs(Math.atan2(place.y - centre.y, place.x - centre.x) - front) / Math.PI;
  return angle > 1 ? 2 - angle : angle;
}

const isInside = ({ x, y, width, height }: { x: number; y: number; width: number; height: number }, place: Point) =>
  Math.abs(place.x / CELL - x) < width / 2 && Math.abs(place.y / CELL - y) < height / 2;

/** The best free cell for it, or at least a safe one. */
export function findPlace(self: Character, post: Post, isFree: (cell: Point) => boolean, now: number) {
  const here = self.way.placeAt(now);
  const from = ThingUtils.pixesPos2LogicPos(here.x, here.y);
  const to = ThingUtils.pixesPos2LogicPos(post.ideal.x, post.ideal.y);
  const centre = Math.hypot(to.x - from.x, to.y - from.y) > VIEW ? to : from;
  const others = [...self.region.beings].filter((one) => one !== self && one.kind === 'player').map(({ goal }) => goal);
  const crowd = (cell: Point) =>
    others.reduce((sum, one) => sum + 2 * Math.max(0, 2.5 - Math.hypot(one.x - cell.x, one.y - cell.y)), 0);
  const cells = Array.from({ length: (2 * VIEW + 1) ** 2 }, (_, i) => ({
    x: centre.x - VIEW + (i % (2 * VIEW + 1)),
    y: centre.y - VIEW + Math.floor(i / (2 * VIEW + 1)),
  }));
  const { grid } = self.region;
  const choose = (isGood: (place: Point) => boolean) =>
    cells
      .filter((cell) => !grid.isBlocked(cell.x, cell.y) && isGood(inPixels(cell)))
      .map((cell) => {
        const place = inPixels(cell);
        return { cell, cost: (distance(place, here) + distance(place, post.ideal) / 2) / CELL + crowd(cell) };
      })
      .sort((one, other) => one.cost - other.cost)
      .find(({ cell }) => isFree(cell) && Bresenham.checkPass(cell, centre, grid))?.cell;
  return choose(post.suits) ?? choose(post.isSafe);
}
