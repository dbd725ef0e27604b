import { type AnswerGiven, MsgId } from '../../../../../src/net/message-proto.ts';
import { CHEERED, STARTLED } from '../../../../tables/dungeons/moves-village.ts';
import { village } from '../../../../tables/feasts/village.ts';
import type { Role } from '../../../characters/role.ts';
import { giveBuff } from '../../../combat/buffs.ts';
import { distanceBetween } from '../../../combat/targets.ts';
import { arrivalOf } from '../../../dungeon/runs/halls.ts';
import { bring, leadOut, rememberPlace } from '../../../dungeon/runs/outside.ts';
import { below } from '../../../items/luck.ts';
import { callAway, type Person, walkers } from '../../../social/people.ts';
import type { Character } from '../../../world/beings/characters.ts';
import { type Keeper, Region } from '../../../world/region.ts';
import { inPixels } from '../../../world/strolling.ts';
import { placeOn } from '../../../world/travel/maps.ts';
import { visitors } from '../../../world/visitors.ts';
import { Cracker } from './cracker.ts';
import { crowdAt, endurance, harmOf, VISIT } from './crowd.ts';
import { Hunter } from './hunter.ts';
import { Nian } from './nian.ts';

const SECOND = 1000;
/** From one word about its health to the next, and until one of the strangers lights something. */
const NEWS = 2 * SECOND;
const IDEA = 14 * SECOND;
/** That he may stay when his time is up. */
export const STAY = 20 * SECOND;
/** Who has fallen lies so long. */
const FALLEN = 6 * SECOND;
const CRACKERS = 6;

/** Somebody's time there. */
interface Visit {
  end: number;
  harm: number;
  /** He only reads what has come of it. */
  isOver: boolean;
}

/** Everybody of the server together against the beast, in one place. */
export class Hunt implements Keeper {
  readonly region = new Region(village.id, this);
  readonly nian = new Nian(this.region, endurance());
  /** What each one has done to it, by his id. */
  readonly harms = new Map<string, number>();
  private readonly visits = new Map<Role, Visit>();
  /** Who is there now, and those of them who can be seen. */
  private crowd: readonly Person[] = [];
  private hunters: Hunter[] = [];
  private turn = -1;
  private livedAt: number;
  private nextNews = 0;
  private nextIdea: number;
  isOver = false;

  /** `onEnd`: somebody has done so much there, and may have left before his time was up. */
  constructor(
    private readonly start: number,
    private readonly onEnd: (role: Role, harm: number, hasLeft: boolean) => void,
  ) {
    this.livedAt = start;
    this.nextIdea = start + IDEA;
    this.region.refuge = { wait: FALLEN, of: () => village.entry };
    this.region.add(this.nian);
    for (let i = 0; i < CRACKERS; i++) this.region.add(new Cracker(this.region, () => this.bang()));
  }

  // As a keeper: what it brings is reckoned by harm.

  get members(): readonly Character[] {
    return [...[...this.visits.keys()].flatMap((role) => visitors.get(role) ?? []), ...this.hunters];
  }
  get sides(): readonly (readonly Character[])[] {
    return this.members.map((one) => [one]);
  }
  isWorth = (): boolean => false;
  gearFrom = (): undefined => undefined;
  take = (): void => {};

  // Who is there

  has = (role: Role): boolean => this.visits.has(role);

  get isEmpty(): boolean {
    return !this.visits.size;
  }

  /** In percent, and never 0 while it stands. */
  get health(): number {
    return Math.ceil((100 * this.nian.hp) / this.nian.maxHp);
  }

  admit(role: Role, now: number): void {
    this.visits.set(role, { end: now + VISIT, harm: 0, isOver: false });
    rememberPlace(role);
    const { x, y } = arrivalOf(village.entry, below(5));
    bring(role, placeOn(village.id, x, y));
  }

  describe(role: Role, now: number): AnswerGiven<752> {
    const { end = now } = this.visits.get(role) ?? {};
    return { hpRate: this.isOver ? 0 : this.health, closeTime: Math.max(0, end - now) };
  }

  live(now: number): void {
    const isSeen = !this.isEmpty;
    this.count();
    if (!this.isOver) this.fight(now, isSeen);
    for (const [role, visit] of this.visits) this.attend(role, visit, now);
    this.livedAt = now;
    if (now < this.nextNews) return;
    this.nextNews = now + NEWS;
    this.tell(now);
  }

  /** It has fallen, or has had enough. */
  finish(now: number): void {
    this.isOver = true;
    if (!this.nian.isDead) this.region.beings.delete(this.nian);
    for (const being of this.region.beings) if (being instanceof Cracker) this.region.beings.delete(being);
    for (const [role, visit] of this.visits) this.settle(role, visit, now);
    this.tell(now);
  }

  /** Whoever is still there has to leave. */
  close(): void {
    for (const role of this.visits.keys()) this.release(role);
    this.sendAway();
    this.region.beings.clear();
  }

  release(role: Role): void {
    this.forget(role);
    leadOut(role);
  }

  private forget(role: Role): void {
    const visit = this.visits.get(role);
    this.visits.delete(role);
    if (visit && !visit.isOver) this.onEnd(role, visit.harm, true);
  }

  private attend(role: Role, visit: Visit, now: number): void {
    if (role.place.mapId !== village.id) this.forget(role);
    else if (now >= visit.end && visit.isOver) this.release(role);
    else if (now >= visit.end) this.settle(role, visit, now);
  }

  /** His time is up: he looks on, and nobody minds him. */
  private settle(role: Role, visit: Visit, now: number): void {
    if (visit.isOver) return;
    Object.assign(visit, { isOver: true, end: now + STAY });
    const self = visitors.get(role);
    if (self?.isDead) self.setDead(false);
    if (self) this.region.beings.delete(self);
    this.onEnd(role, visit.harm, false);
  }

  private tell(now: number): void {
    for (const role of this.visits.keys()) role.player?.push(MsgId.S2C_752, this.describe(role, now));
  }

  private fight(now: number, isSeen: boolean): void {
    const { nian } = this;
    const passed = now - this.start;
    const turn = Math.floor(passed / VISIT);
    if (turn !== this.turn || !isSeen) this.sendAway();
    if (turn !== this.turn) this.crowd = crowdAt(this.start, passed);
    this.turn = turn;
    if (!isSeen) {
      const seconds = (now - this.livedAt) / SECOND;
      for (const person of this.crowd) this.note(person.id, harmOf(person, seconds), true);
      return;
    }
    if (!this.hunters.length) this.muster();
    const [first] = this.hunters;
    if (!nian.fight.grudges.size && first) nian.fight.grudges.set(first, 1);
    if (now >= this.nextIdea) this.think(now);
  }

  /** What was struck since the last look. */
  private count(): void {
    const { harmBy } = this.nian.fight;
    for (const [fighter, harm] of harmBy) this.note(fighter.id, harm);
    harmBy.clear();
  }

  private note(id: string, harm: number, isUnseen = false): void {
    const visit = [...this.visits].find(([role]) => role.id === id)?.[1];
    const { nian } = this;
    // It was only a bystander.
    if (visit?.isOver && !nian.isDead) nian.setHealth(Math.min(nian.maxHp, nian.hp + harm));
    if (visit?.isOver) return;
    if (visit) visit.harm += harm;
    if (isUnseen) nian.setHealth(Math.max(0, nian.hp - harm));
    this.harms.set(id, (this.harms.get(id) ?? 0) + harm);
  }

  /** Somebody looks: now they have to be there. */
  private muster(): void {
    this.hunters = this.crowd.map(({ id, role }, i) => {
      callAway(id);
      const hunter = new Hunter(role, this.region);
      hunter.standAt(inPixels(arrivalOf(village.entry, i)));
      this.region.add(hunter);
      return hunter;
    });
  }

  private sendAway(): void {
    for (const one of this.hunters) {
      this.region.beings.delete(one);
      if (walkers.get(one.id) === one) walkers.delete(one.id);
    }
    this.hunters = [];
  }

  /** Whoever of them is nearest to one lights it. */
  private think(now: number): void {
    this.nextIdea = now + IDEA;
    const crackers = [...this.region.beings].filter((one): one is Cracker => one instanceof Cracker && !one.isDead);
    const cracker = crackers[below(crackers.length)];
    const free = this.hunters.filter(({ isDead }) => !isDead);
    const [hunter] = cracker
      ? free.sort((one, other) => distanceBetween(one, cracker, now) - distanceBetween(other, cracker, now))
      : [];
    if (hunter) hunter.errand = cracker;
  }

  private bang(): void {
    if (this.isOver) return;
    giveBuff(this.nian, STARTLED);
    for (const one of this.members) if (!one.isDead && one.region === this.region) giveBuff(one, CHEERED);
  }
}
