import { VOCATION } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { CELL_SIZE, type Point, ThingUtils } from '../../../../src/world/geometry/thing-utils.ts';
import { Bresenham } from '../../../../src/world/grid/bresenham.ts';
import { hasBuff } from '../../combat/buffs.ts';
import { threatens } from '../../combat/danger.ts';
import { Duty } from '../../combat/duty.ts';
import { type Fighter, isCharacter, isFighter } from '../../combat/fighter.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { cellToPixels } from '../../world/strolling.ts';
import { DISTANCES as AROUND, isHiddenBy, leadAway } from './boss-distance.ts';
import { distance, isBoss, isGuard, type Scene, targetOf } from './scene.ts';

/** Position that a companion wants to take. All points are in pixels. */
export interface Post {
  /** Best point for the companion to stand. */
  ideal: Point;
  /** Whether a point is good enough for the companion. */
  suits(place: Point): boolean;
  /** Whether no attack is about to hit this point. */
  isSafe(place: Point): boolean;
  /** Point around which the companion looks for a cell, if the next good cell is far away. */
  refuge?: Point | undefined;
}

const CASTERS: readonly number[] = [VOCATION.MAGE, VOCATION.PRIEST, VOCATION.HUNTER];

/**
 * Distance to the target in pixels, at least and at most: for ranged fighters, for melee fighters against a boss, and
 * against others. A boss would cover a companion who stands closer.
 */
const DISTANCES = { shot: [180, 330], giant: [90, 165], blow: [0, 115] } as const;
/** Most pixels between a healer and the character who is healed. */
const HEAL_PIXELS = 340;
/** Angle from the direction in which a boss looks, in half turns, that everybody except the guard keeps. */
const MIN_SIDE_TURN = 0.4;
/** Pixels that a marked character keeps from all others, and pixels between two characters in a beam. */
const MARK_PIXELS = 200;
const BEAM_PIXELS = 430;
/** Cells around the companion in which a position is searched. */
const SEARCH_RADIUS = 9;

function reachOf(self: Character, target: Monster, holds: boolean): readonly [least: number, most: number] {
  const isCaster = CASTERS.includes(self.role.netData.getNumber(NET_ATT.net_job));
  if (isBoss(target) && target.isCrowded) return holds ? AROUND.guard : isCaster ? AROUND.far : AROUND.near;
  if (isCaster) return DISTANCES.shot;
  return isBoss(target) ? DISTANCES.giant : DISTANCES.blow;
}

/**
 * Returns the companion's position for a fight with this target. `seat`: number of the companion in the team, which
 * gives everybody another position.
 */
export function postAt(self: Character, duty: number, target: Monster, seat: number, scene: Scene): Post {
  const { now, friends } = scene;
  const others = friends.filter((one) => one !== self);
  const centre = target.path.positionAt(now);
  const victim = targetOf(target);
  const holds = duty === Duty.GUARD && (victim === self || !isGuard(victim));
  const isSafe = safetyOf(self, others, scene);
  const isAmongMany = isBoss(target) && target.isCrowded;
  const away = isAmongMany && victim === self ? leadAway(target, scene) : undefined;
  if (away) return leadingPost(away, scene, self, isSafe);
  const [space, most] = reachOf(self, target, holds);
  // Against a target that follows the companion there is no least distance: the companion would have to run for ever.
  const least = victim === self ? 0 : space;
  const ahead = () => (isAmongMany ? guardSide(self, centre, now) : awayFrom(others, centre, now));
  const front = holds ? ahead() : frontOf(centre, victim, now);
  const isTurned = (place: Point) => {
    if (!isBoss(target) || victim === self || !victim) return holds ? turnFromFront(centre, place, front) < 0.5 : true;
    return holds ? turnFromFront(centre, place, front) < 0.5 : turnFromFront(centre, place, front) > MIN_SIDE_TURN;
  };
  const isInRoom = (place: Point) => !isBoss(target) || isInside(target.hall, place);
  const patient = duty === Duty.HEALER ? victim : undefined;
  /** Whether the boss's shield doesn't stop attacks from this point. */
  const isOpen = (place: Point) => holds || !isBoss(target) || target.damageShareFrom(place) === 1;
  const isNear = (place: Point) => !patient || distance(place, patient.path.positionAt(now)) <= HEAL_PIXELS;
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

/** Position of a guard who walks ahead of a boss, to lead the boss away. */
const leadingPost = (ideal: Point, scene: Scene, self: Character, isSafe: Post['isSafe']): Post => ({
  ideal,
  isSafe,
  refuge: refugeFor(self, scene),
  suits: (place) => distance(place, ideal) <= 2 * CELL_SIZE && isSafe(place),
});

/** Angles behind a boss by seat: a small team stands behind the boss, a large one all around. */
const SEAT_ANGLES = [0.4, -0.4, 1, -1, 0];
const CROWD_ARC = 2 * Math.PI * (1 - MIN_SIDE_TURN) * 0.9;
const GOLDEN_RATIO = 0.618;

const turnOf = (seat: number, isAmongMany: boolean): number =>
  isAmongMany ? (((seat * GOLDEN_RATIO) % 1) - 0.5) * CROWD_ARC : SEAT_ANGLES[seat % SEAT_ANGLES.length]!;

/**
 * Returns the nearest good point, if the companion has to leave a large dangerous area or to enter an area with shared
 * damage.
 */
function refugeFor(self: Character, { dangers, now }: Scene): Point | undefined {
  const here = self.path.positionAt(now);
  return dangers.find((danger) => danger.refugeFrom && threatens(danger, here))?.refugeFrom?.(here);
}

/** Buff of a character who loses health by standing still. */
const RESTLESS_BUFF = 'restless';

export function safetyOf(self: Character, others: readonly Character[], { dangers, now }: Scene): Post['isSafe'] {
  const falling = dangers.filter(({ on }) => on !== self);
  const isBearer = falling.length < dangers.length;
  const places = isBearer ? others.map((one) => one.path.positionAt(now)) : [];
  const tied = tiedTo(self, others);
  const left = hasBuff(self, RESTLESS_BUFF) && self.path.positionAt(now);
  return (place) =>
    !falling.some((danger) => threatens(danger, place)) &&
    (!left || distance(place, left) >= CELL_SIZE) &&
    places.every((one) => distance(place, one) >= MARK_PIXELS) &&
    (!tied || distance(place, tied.path.positionAt(now)) >= BEAM_PIXELS);
}

const BEAM_BUFF = 'beamed';

/** Returns the character who is connected with `self` by a beam; undefined if there is none. */
function tiedTo(self: Character, others: readonly Character[]): Fighter | undefined {
  return (
    self.fight.buffs.get(BEAM_BUFF)?.caster ?? others.find((one) => one.fight.buffs.get(BEAM_BUFF)?.caster === self)
  );
}

const frontOf = (centre: Point, victim: Fighter | undefined, now: number): number => {
  const to = victim?.path.positionAt(now) ?? centre;
  return Math.atan2(to.y - centre.y, to.x - centre.x);
};

/** Direction in which a boss should look to have all others behind. */
function awayFrom(others: readonly Character[], centre: Point, now: number): number {
  const places = others.map((one) => one.path.positionAt(now));
  const sum = (key: 'x' | 'y') => places.reduce((all, place) => all + centre[key] - place[key], 0);
  return Math.atan2(sum('y'), sum('x'));
}

/** Direction in which a boss looks among many players: left or right, towards the boss's guard. */
const guardSide = (guard: Character, centre: Point, now: number): number =>
  guard.path.positionAt(now).x < centre.x ? Math.PI : 0;

/** Angle between a point and the boss's front: 0 is straight ahead, 1 is behind the boss. */
function turnFromFront(centre: Point, place: Point, front: number): number {
  const angle = Math.abs(Math.atan2(place.y - centre.y, place.x - centre.x) - front) / Math.PI;
  return angle > 1 ? 2 - angle : angle;
}

const isInside = ({ x, y, width, height }: { x: number; y: number; width: number; height: number }, place: Point) =>
  Math.abs(place.x / CELL_SIZE - x) < width / 2 && Math.abs(place.y / CELL_SIZE - y) < height / 2;

/** Returns the best free cell for a position, or at least a safe cell. */
export function findCell(self: Character, post: Post, isFree: (cell: Point) => boolean, now: number) {
  const here = self.path.positionAt(now);
  const { refuge, ideal } = post;
  const from = ThingUtils.pixesPos2LogicPos(here.x, here.y);
  const to = cellOf(refuge ?? ideal);
  const centre = refuge || Math.hypot(to.x - from.x, to.y - from.y) > SEARCH_RADIUS ? to : from;
  const crowd = crowdCosts(self);
  const cells = Array.from({ length: (2 * SEARCH_RADIUS + 1) ** 2 }, (_, i) => ({
    x: centre.x - SEARCH_RADIUS + (i % (2 * SEARCH_RADIUS + 1)),
    y: centre.y - SEARCH_RADIUS + Math.floor(i / (2 * SEARCH_RADIUS + 1)),
  }));
  const { grid } = self.region;
  const free = cells
    .filter((cell) => !grid.isBlocked(cell.x, cell.y))
    .map((cell) => {
      const place = cellToPixels(cell);
      return { cell, place, cost: (distance(place, here) + distance(place, ideal) / 2) / CELL_SIZE + crowd(cell) };
    })
    .sort((one, other) => one.cost - other.cost);
  const choose = (isGood: (place: Point) => boolean) =>
    free.find(({ cell, place }) => isGood(place) && isFree(cell) && Bresenham.checkPass(cell, centre, grid))?.cell;
  return choose(post.suits) ?? choose(post.isSafe);
}

const cellOf = ({ x, y }: Point): Point => ThingUtils.pixesPos2LogicPos(x, y);

/** Cells within which other characters are too near, and the cost of standing among them. */
const CROWD_RADIUS = 2;
const CROWD_COST = 2;
/** Higher cost next to a real player, whose own character should stay visible. */
const PLAYER_COST = 6;

function crowdCosts(self: Character): (cell: Point) => number {
  const costs = new Map<number, number>();
  const keyOf = (x: number, y: number) => x * 1000 + y;
  for (const one of self.region.beings) {
    if (one === self || !isFighter(one) || !isCharacter(one)) continue;
    const { x, y } = one.goal;
    const weight = one.role.player ? PLAYER_COST : CROWD_COST;
    for (let dx = -CROWD_RADIUS; dx <= CROWD_RADIUS; dx++) {
      for (let dy = -CROWD_RADIUS; dy <= CROWD_RADIUS; dy++) {
        const key = keyOf(x + dx, y + dy);
        costs.set(key, (costs.get(key) ?? 0) + weight * Math.max(0, 2.5 - Math.hypot(dx, dy)));
      }
    }
  }
  return ({ x, y }) => costs.get(keyOf(x, y)) ?? 0;
}
