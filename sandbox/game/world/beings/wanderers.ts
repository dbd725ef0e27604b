import { factionOf } from '../../../../src/core/record/identity.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { AStarPath } from '../../../../src/world/grid/a-star-path.ts';
import { passersBy } from '../../../tables/characters.ts';
import { zones } from '../../../tables/zones.ts';
import { newRole } from '../../characters/new-role.ts';
import type { Role } from '../../characters/role.ts';
import { below, pick } from '../../items/luck.ts';
import { isAwake, isOutside, people, personOf, walkers } from '../../social/people.ts';
import type { Region } from '../region.ts';
import { anyPlace, type Ground, inPixels, strollWhere } from '../strolling.ts';
import { Way } from '../way.ts';
import { STEP } from './being.ts';
import { Character } from './characters.ts';

/** Milliseconds. */
const RECOVERY = 10_000;
/** Cells by which a partner may be away from his master, and where he stops then. */
const FAR = 4;
const BESIDE: readonly Point[] = [
  { x: -3, y: 0 },
  { x: 3, y: 0 },
  { x: 0, y: 2 },
  { x: 0, y: -2 },
];

/** A character whom nobody plays, and who walks as players do: one leg at a time. */
export class Wanderer extends Character {
  protected readonly recovery: number = RECOVERY;
  private turns: Point[] = [];
  private restsUntil: number;
  private diedAt = 0;
  /** The leg whose end he will not miss. */
  private watched?: Way;

  constructor(
    role: Role,
    protected readonly ground: Ground,
    home: Region,
    masterName?: string,
  ) {
    super(
      role,
      anyPlace(ground, home.grid, (place) => home.hasRoom(place)),
      masterName,
    );
    // Somebody may only be like him.
    if (personOf(role.id)?.role === role) this.arrive(home.mapId);
    this.restsUntil = home.now + Math.random() * ground.rest;
  }

  private arrive(mapId: string): void {
    walkers.set(this.id, this);
    this.role.place = { mapId, ...this.goal };
    // He may have died where he was before.
    this.setDead(false);
  }

  override get goal(): Point {
    return this.turns.at(-1) ?? super.goal;
  }

  override live(now: number): void {
    super.live(now);
    if (this.isDead) this.recover(now);
    else if (this.isHeld) this.endure(now);
    else if (this.act(now)) return;
    else if (this.way.end > now) this.watchEnd(now);
    else if (this.way.points.length > 1) this.goOn(now);
    else if (now > this.restsUntil && this.speed) {
      this.turns = this.findWay(this.cellAt(now)) ?? [];
      if (this.turns.length) this.goOn(now);
    }
  }

  /** Tells whether he has something better to do than to walk about. */
  protected act(_now: number): boolean {
    return false;
  }

  /** What he does when he can't take a step. */
  protected endure(_now: number): void {}

  protected setOut(turns: Point[], now: number): void {
    this.turns = turns;
    this.way = this.way.haltAt(now);
    this.goOn(now);
  }

  override halt(now: number): void {
    this.setOut([], now);
  }

  protected findWay(from: Point): Point[] | undefined {
    return strollWhere((goal) => this.region.hasRoom(goal, this), from, this.ground, this.region.grid);
  }

  private recover(now: number): void {
    this.turns = [];
    this.diedAt ||= now;
    if (!this.mayRise(now - this.diedAt, now)) return;
    this.diedAt = 0;
    this.setDead(false);
  }

  /** `time`: how long he has been lying there. */
  protected mayRise(time: number, _now: number): boolean {
    return time >= this.recovery;
  }

  /** The next leg begins when this one ends, not with the next step of the world: others would see him halt. */
  private watchEnd(now: number): void {
    const { way } = this;
    if (this.watched === way || way.end > now + STEP) return;
    this.watched = way;
    this.region.clock.after(way.end - now, () => this.way === way && this.goOn(way.end));
  }

  private goOn(now: number): void {
    const from = this.way.points.at(-1)!;
    const to = this.turns.shift();
    this.way = to ? new Way([from, inPixels(to)], this.speed, now) : new Way([from]);
    this.region.tell(this, to ? MsgId.S2C_13 : MsgId.S2C_14, this.describeMove(this.way.points, now));
    if (to) this.watchEnd(now);
    else this.restsUntil = now + Math.random() * this.ground.rest;
  }
}

/** Fights beside another one, and goes where he goes. */
export class Partner extends Wanderer {
  protected override readonly recovery = 30_000;

  constructor(
    private readonly master: Wanderer,
    home: Region,
  ) {
    super(anyRole(home), { centre: master.goal, radius: FAR, rest: 0 }, home, master.role.record.name);
  }

  protected override findWay(from: Point): Point[] | undefined {
    const { x, y } = this.master.goal;
    if (Math.hypot(x - from.x, y - from.y) <= FAR) return undefined;
    const beside = BESIDE.map((step) => ({ x: x + step.x, y: y + step.y }));
    const place = beside.find((cell) => this.region.hasRoom(cell, this));
    return place && AStarPath.find(from, place, this.region.grid);
  }
}

/** From here on the roads of both halves of the world have met. */
const MEETING = 35;
/** How much it matters that somebody plays at this hour, in levels. */
const ASLEEP = 5;
/** People of that level are met anywhere. */
const RANGE = 6;

/**
 * Somebody who could be met there: of that half of the world, about as strong as what lives there, and nowhere else now.
 * Where so many are wanted that none is left, people come who are only passing through.
 */
export function anyRole(region: Region, lv = levelOf(region) + below(RANGE)): Role {
  const free = people().filter(({ id, race }) => !isOutside(id) && livesThere(race, region));
  const unfit = (person: (typeof free)[number]) => Math.abs(person.lv - lv) + (isAwake(person) ? 0 : ASLEEP);
  const best = free.reduce((one, other) => (unfit(other) < unfit(one) ? other : one), free[0]!);
  return best && unfit(best) <= 2 * RANGE ? best.role : passerBy(region, lv);
}

const levelOf = ({ mapId }: Region): number => zones.find(({ id }) => id === mapId)?.lv ?? 1;

const livesThere = (race: number, region: Region): boolean =>
  !region.mapId.startsWith('m') ||
  levelOf(region) >= MEETING ||
  factionOf(race) === (region.mapId.startsWith('m2') ? 2 : 1);

/** No two there have the same name. */
function passerBy({ mapId, beings }: Region, lv: number): Role {
  const taken = new Set([...beings].map((being) => being instanceof Character && being.role.record.name));
  const name = pick(passersBy.filter((one) => !taken.has(`s1.${one}`))) ?? pick(passersBy);
  const race = mapId.startsWith('m2') ? 5 + below(3) : 1 + below(4);
  return newRole({ serverId: 's1', name, race, vocation: 1 + below(6), lv });
}
