import { VOCATION } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { CELL, type Point, ThingUtils } from '../../../../src/world/geometry/thing-utils.ts';
import { Bresenham } from '../../../../src/world/grid/bresenham.ts';
import { hasBuff } from '../../combat/buffs.ts';
import { threatens } from '../../combat/danger.ts';
import { Duty } from '../../combat/duty.ts';
import { type Fighter, isCharacter, isFighter } from '../../combat/fighter.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { inPixels } from '../../world/strolling.ts';
import { REACH as AROUND, isHiddenBy, leadAway } from './giants.ts';
import { distance, isBoss, isGuard, type Scene, victimOf } from './scene.ts';

/** Where somebody wants to be. Places are pixels. */
export interface Post {
  /** It would be best there. */
  ideal: Point;
  /** Whether it is good enough. */
  suits(place: Point): boolean;
  /** Nothing falls on it. */
  isSafe(place: Point): boolean;
  /** Where he finds such a place, when it is far away. */
  refuge?: Point | undefined;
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

function reachOf(self: Character, target: Monster, holds: boolean): readonly [least: number, most: number] {
  const isCaster = CASTERS.includes(self.role.netData.getNumber(NET_ATT.net_job));
  if (isBoss(target) && target.isCrowded) return holds ? AROUND.guard : isCaster ? AROUND.far : AROUND.near;
  if (isCaster) return REACH.shot;
  return isBoss(target) ? REACH.giant : REACH.blow;
}

/** `seat`: each of a party has a number, and a place of his own. */
export function postAt(self: Character, duty: number, target: Monster, seat: number, scene: Scene): Post {
  const { now, friends } = scene;
  const others = friends.filter((one) => one !== self);
  const centre = target.way.placeAt(now);
  const victim = victimOf(target);
  const holds = duty === Duty.GUARD && (victim === self || !isGuard(victim));
  const isSafe = safetyOf(self, others, scene);
  const isAmongMany = isBoss(target) && target.isCrowded;
  const away = isAmongMany && victim === self ? leadAway(target, scene) : undefined;
  if (away) return leading(away, scene, self, isSafe);
  const [space, most] = reachOf(self, target, holds);
  // From whoever is after him he doesn't run away for ever.
  const least = victim === self ? 0 : space;
  const ahead = () => (isAmongMany ? sideOf(self, centre, now) : awayFrom(others, centre, now));
  const front = holds ? ahead() : frontOf(centre, victim, now);
  const isTurned = (place: Point) => {
    if (!isBoss(target) || victim === self || !victim) return holds ? turn(centre, place, front) < 0.5 : true;
    return holds ? turn(centre, place, front) < 0.5 : turn(centre, place, front) > ASIDE;
  };
  const isInRoom = (place: Point) => !isBoss(target) || isInside(target.hall, place);
  const patient = duty === Duty.HEALER ? victim : undefined;
  /** His shield doesn't reach there. */
  const isOpen = (place: Point) => holds || !isBoss(target) || target.damageShareFrom(place) === 1;
  const isNear = (place: Point) => !patient || distance(place, patient.way.placeAt(now)) <= CARE;
  const angle = front + (holds ? 0 : Math.PI + turnOf(seat, isAmongMany));
  const far = (least + most) / 2;
  return {
    refuge: refugeFor(self, scene),
    ideal: { x: centre.x + Math.cos(angle) * far, y: centre.y + Math.sin(angle) * far },
    isSafe,
    suits(place) {
      const length = distance(place, centre);
      return (
        length >= least &&
        length <= most &&
        !(isAmongMany && isHiddenBy(centre, place)) &&
        isSafe(place) &&
        isTurned(place) &&
        isOpen(place) &&
        isInRoom(place) &&
        isNear(place)
      );
    },
  };
}

/** He goes ahead of a giant who follows him. */
const leading = (ideal: Point, scene: Scene, self: Character, isSafe: Post['isSafe']): Post => ({
  ideal,
  isSafe,
  refuge: refugeFor(self, scene),
  suits: (place) => distance(place, ideal) <= 2 * CELL && isSafe(place),
});

/** Behind a boss: a few stand at his back, many all round him. */
const SEATS = [0.4, -0.4, 1, -1, 0];
const ROUND = 2 * Math.PI * (1 - ASIDE) * 0.9;
const GOLDEN = 0.618;

const turnOf = (seat: number, isAmongMany: boolean): number =>
  isAmongMany ? (((seat * GOLDEN) % 1) - 0.5) * ROUND : SEATS[seat % SEATS.length]!;

/** Out of something large, or into it. */
function refugeFor(self: Character, { dangers, now }: Scene): Point | undefined {
  const here = self.way.placeAt(now);
  return dangers.find((danger) => danger.refugeFrom && threatens(danger, here))?.refugeFrom?.(here);
}

/** Where he is hurt as long as he stays. */
const RESTLESS = 'restless';

export function safetyOf(self: Character, others: readonly Character[], { dangers, now }: Scene): Post['isSafe'] {
  const falling = dangers.filter(({ on }) => on !== self);
  const isBearer = falling.length < dangers.length;
  const places = isBearer ? others.map((one) => one.way.placeAt(now)) : [];
  const tied = tiedTo(self, others);
  const left = hasBuff(self, RESTLESS) && self.way.placeAt(now);
  return (place) =>
    !falling.some((danger) => threatens(danger, place)) &&
    (!left || distance(place, left) >= CELL) &&
    places.every((one) => distance(place, one) >= BURSTING) &&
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

/** Among many he looks to the side on which his guard is. */
const sideOf = (guard: Character, centre: Point, now: number): number =>
  guard.way.placeAt(now).x < centre.x ? Math.PI : 0;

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
  const { refuge, ideal } = post;
  const from = ThingUtils.pixesPos2LogicPos(here.x, here.y);
  const to = cellOf(refuge ?? ideal);
  const centre = refuge || Math.hypot(to.x - from.x, to.y - from.y) > VIEW ? to : from;
  const crowd = crowdRound(self);
  const cells = Array.from({ length: (2 * VIEW + 1) ** 2 }, (_, i) => ({
    x: centre.x - VIEW + (i % (2 * VIEW + 1)),
    y: centre.y - VIEW + Math.floor(i / (2 * VIEW + 1)),
  }));
  const { grid } = self.region;
  const free = cells
    .filter((cell) => !grid.isBlocked(cell.x, cell.y))
    .map((cell) => {
      const place = inPixels(cell);
      return { cell, place, cost: (distance(place, here) + distance(place, ideal) / 2) / CELL + crowd(cell) };
    })
    .sort((one, other) => one.cost - other.cost);
  const choose = (isGood: (place: Point) => boolean) =>
    free.find(({ cell, place }) => isGood(place) && isFree(cell) && Bresenham.checkPass(cell, centre, grid))?.cell;
  return choose(post.suits) ?? choose(post.isSafe);
}

const cellOf = ({ x, y }: Point): Point => ThingUtils.pixesPos2LogicPos(x, y);

/** Cells at which others are too near, and what it costs to stand among them. */
const NEAR = 2;
const OTHER = 2;
/** He wants to see himself. */
const PLAYED = 6;

function crowdRound(self: Character): (cell: Point) => number {
  const costs = new Map<number, number>();
  const keyOf = (x: number, y: number) => x * 1000 + y;
  for (const one of self.region.beings) {
    if (one === self || !isFighter(one) || !isCharacter(one)) continue;
    const { x, y } = one.goal;
    const weight = one.role.player ? PLAYED : OTHER;
    for (let dx = -NEAR; dx <= NEAR; dx++) {
      for (let dy = -NEAR; dy <= NEAR; dy++) {
        const key = keyOf(x + dx, y + dy);
        costs.set(key, (costs.get(key) ?? 0) + weight * Math.max(0, 2.5 - Math.hypot(dx, dy)));
      }
    }
  }
  return ({ x, y }) => costs.get(keyOf(x, y)) ?? 0;
}
