import { factionOf } from '../../../../src/core/record/identity.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { AStarPath } from '../../../../src/world/grid/a-star-path.ts';
import { passersBy } from '../../../tables/characters.ts';
import { zones } from '../../../tables/zones.ts';
import { newRole } from '../../characters/new-role.ts';
import type { Role } from '../../characters/role.ts';
import { pickRandom, randomBelow } from '../../items/random.ts';
import {
  figuresOnMaps,
  isOnMap,
  isSimulatedOnline,
  simulatedPlayerOf,
  simulatedPlayers,
} from '../../social/simulated-players.ts';
import type { Region } from '../region.ts';
import { cellToPixels, findStrollWhere, type RoamingArea, randomCellIn } from '../strolling.ts';
import { WalkPath } from '../walk-path.ts';
import { WORLD_STEP_MS } from './being.ts';
import { Character } from './characters.ts';

/** Milliseconds until a simulated character who has died revives. */
const REVIVE_MS = 10_000;
/**
 * Largest distance in cells between a partner and the leader, and positions beside the leader where the partner stops.
 */
const MAX_DISTANCE_TO_MASTER = 4;
const PARTNER_OFFSETS: readonly Point[] = [
  { x: -3, y: 0 },
  { x: 3, y: 0 },
  { x: 0, y: 2 },
  { x: 0, y: -2 },
];

/** Character whom the server moves. Walks like a player: the path is sent in straight parts (legs), one at a time. */
export class Wanderer extends Character {
  protected readonly reviveMs: number = REVIVE_MS;
  private turns: Point[] = [];
  private standsUntil: number;
  private diedAt = 0;
  /** Leg of the path after which the next leg is already scheduled. */
  private scheduledLeg?: WalkPath;

  constructor(
    role: Role,
    protected readonly ground: RoamingArea,
    home: Region,
    masterName?: string,
  ) {
    super(
      role,
      randomCellIn(ground, home.grid, (place) => home.isFree(place)),
      masterName,
    );
    // Copies of a simulated character don't count as the character's own figure on the map.
    if (simulatedPlayerOf(role.id)?.role === role) this.arrive(home.mapId);
    this.standsUntil = home.now + Math.random() * ground.rest;
  }

  private arrive(mapId: string): void {
    figuresOnMaps.set(this.id, this);
    this.role.place = { mapId, ...this.goal };
    // The character may have died on another map.
    this.setDead(false);
  }

  override get goal(): Point {
    return this.turns.at(-1) ?? super.goal;
  }

  override update(now: number): void {
    super.update(now);
    if (this.isDead) this.reviveWhenDue(now);
    else if (this.isHeld) this.actWhileHeld(now);
    else if (this.act(now)) return;
    else if (this.path.end > now) this.scheduleNextLeg(now);
    else if (this.path.points.length > 1) this.startNextLeg(now);
    else if (now > this.standsUntil && this.speed) {
      this.turns = this.findPath(this.cellAt(now)) ?? [];
      if (this.turns.length) this.startNextLeg(now);
    }
  }

  /**
   * Lets the character do something else than walking about, such as fighting. Returns whether the character has
   * something else to do.
   */
  protected act(_now: number): boolean {
    return false;
  }

  /** Called instead of walking while a buff holds the character. */
  protected actWhileHeld(_now: number): void {}

  protected startPath(turns: Point[], now: number): void {
    this.turns = turns;
    this.path = this.path.haltAt(now);
    this.startNextLeg(now);
  }

  override halt(now: number): void {
    this.startPath([], now);
  }

  protected findPath(from: Point): Point[] | undefined {
    return findStrollWhere((goal) => this.region.isFree(goal, this), from, this.ground, this.region.grid);
  }

  private reviveWhenDue(now: number): void {
    this.turns = [];
    this.diedAt ||= now;
    if (!this.canRevive(now - this.diedAt, now)) return;
    this.diedAt = 0;
    this.setDead(false);
  }

  /** Whether the character may revive after lying dead for `time` milliseconds. */
  protected canRevive(time: number, _now: number): boolean {
    return time >= this.reviveMs;
  }

  /**
   * Schedules the next leg for the moment at which the current leg ends. If the next leg only began with the next step
   * of the world, other players would see the character stop in between.
   */
  private scheduleNextLeg(now: number): void {
    const { path: way } = this;
    if (this.scheduledLeg === way || way.end > now + WORLD_STEP_MS) return;
    this.scheduledLeg = way;
    this.region.clock.after(way.end - now, () => this.path === way && this.startNextLeg(way.end));
  }

  private startNextLeg(now: number): void {
    const from = this.path.points.at(-1)!;
    const to = this.turns.shift();
    this.path = to ? new WalkPath([from, cellToPixels(to)], this.speed, now) : new WalkPath([from]);
    this.region.sendToViewers(this, to ? MsgId.S2C_13 : MsgId.S2C_14, this.describeMove(this.path.points, now));
    if (to) this.scheduleNextLeg(now);
    else this.standsUntil = now + Math.random() * this.ground.rest;
  }
}

/** Simulated character who follows and supports another simulated character. */
export class Partner extends Wanderer {
  protected override readonly reviveMs = 30_000;

  constructor(
    private readonly master: Wanderer,
    home: Region,
  ) {
    super(
      findCharacterFor(home),
      { centre: master.goal, radius: MAX_DISTANCE_TO_MASTER, rest: 0 },
      home,
      master.role.record.name,
    );
  }

  protected override findPath(from: Point): Point[] | undefined {
    const { x, y } = this.master.goal;
    if (Math.hypot(x - from.x, y - from.y) <= MAX_DISTANCE_TO_MASTER) return undefined;
    const beside = PARTNER_OFFSETS.map((step) => ({ x: x + step.x, y: y + step.y }));
    const place = beside.find((cell) => this.region.isFree(cell, this));
    return place && AStarPath.find(from, place, this.region.grid);
  }
}

/** Level of the first maps that both factions share. */
const SHARED_MAPS_LEVEL = 35;
/** Levels that count against a character who is offline at this hour, when a character for a map is chosen. */
const OFFLINE_PENALTY = 5;
/** Largest difference in levels between a map and a character who suits the map. */
const LEVEL_RANGE = 6;

/**
 * Returns a simulated character for a region: of the region's faction, with a similar level, online if possible, and on
 * no other map. If there is none, a new character is made.
 */
export function findCharacterFor(region: Region, lv = levelOf(region) + randomBelow(LEVEL_RANGE)): Role {
  const free = simulatedPlayers().filter(({ id, race }) => !isOnMap(id) && isOfFaction(race, region));
  const unfit = (person: (typeof free)[number]) =>
    Math.abs(person.lv - lv) + (isSimulatedOnline(person) ? 0 : OFFLINE_PENALTY);
  const best = free.reduce((one, other) => (unfit(other) < unfit(one) ? other : one), free[0]!);
  return best && unfit(best) <= 2 * LEVEL_RANGE ? best.role : makeStranger(region, lv);
}

const levelOf = ({ mapId }: Region): number => zones.find(({ id }) => id === mapId)?.lv ?? 1;

const isOfFaction = (race: number, region: Region): boolean =>
  !region.mapId.startsWith('m') ||
  levelOf(region) >= SHARED_MAPS_LEVEL ||
  factionOf(race) === (region.mapId.startsWith('m2') ? 2 : 1);

/** Makes a new character with a name that nobody else in the region has. */
function makeStranger({ mapId, beings }: Region, lv: number): Role {
  const taken = new Set([...beings].map((being) => being instanceof Character && being.role.record.name));
  const name = pickRandom(passersBy.filter((one) => !taken.has(`s1.${one}`))) ?? pickRandom(passersBy);
  const race = mapId.startsWith('m2') ? 5 + randomBelow(3) : 1 + randomBelow(4);
  return newRole({ serverId: 's1', name, race, vocation: 1 + randomBelow(6), lv });
}
