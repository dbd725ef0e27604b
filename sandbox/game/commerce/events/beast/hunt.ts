import { MsgId, type PartialAnswerBody } from '../../../../../src/net/message-proto.ts';
import { CHEERED, STARTLED } from '../../../../tables/dungeons/moves-village.ts';
import { village } from '../../../../tables/feasts/village.ts';
import type { Role } from '../../../characters/role.ts';
import { giveBuff } from '../../../combat/buffs.ts';
import { distanceBetween } from '../../../combat/targets.ts';
import { arrivalOf } from '../../../dungeon/runs/halls.ts';
import { leaveDungeon, moveTo, rememberPlace } from '../../../dungeon/runs/outside.ts';
import { randomBelow } from '../../../items/random.ts';
import { figuresOnMaps, removeFromMap, type SimulatedPlayer } from '../../../social/simulated-players.ts';
import type { Character } from '../../../world/beings/characters.ts';
import { playedCharacters } from '../../../world/played-characters.ts';
import { type PartyRules, Region } from '../../../world/region.ts';
import { cellToPixels } from '../../../world/strolling.ts';
import { arrivalPlace } from '../../../world/travel/maps.ts';
import { Cracker } from './cracker.ts';
import { beastHealth, crowdAt, simulatedDamage, VISIT_MS } from './crowd.ts';
import { Hunter } from './hunter.ts';
import { Nian } from './nian.ts';

const SECOND = 1000;
/** Milliseconds between two messages about the beast's health, and until a simulated player lights a firecracker. */
const NEWS_INTERVAL_MS = 2 * SECOND;
const CRACKER_INTERVAL_MS = 14 * SECOND;
/** Milliseconds that a player can stay after the end of a visit. */
export const STAY_MS = 20 * SECOND;
/** Milliseconds until a dead player revives. */
const DEAD_MS = 6 * SECOND;
const CRACKER_COUNT = 6;

/** Visit of a player to the beast. */
interface Visit {
  end: number;
  harm: number;
  /** Whether the visit is over, and the player only reads the result. */
  isOver: boolean;
}

/** Hunt in which all players of the server fight the beast together, on one map. */
export class Hunt implements PartyRules {
  readonly region = new Region(village.id, this);
  readonly nian = new Nian(this.region, beastHealth());
  /** Damage that each player has done, by id. */
  readonly damageById = new Map<string, number>();
  private readonly visits = new Map<Role, Visit>();
  /** Simulated players who take part now, and the characters for them while a real player is there. */
  private crowd: readonly SimulatedPlayer[] = [];
  private hunters: Hunter[] = [];
  private crowdNumber = -1;
  private livedAt: number;
  private nextNews = 0;
  private nextIdea: number;
  isOver = false;

  /**
   * `onEnd`: called at the end of a visit with the player's damage. `hasLeft`: the player has left before the time was
   * up.
   */
  constructor(
    private readonly start: number,
    private readonly onEnd: (role: Role, harm: number, hasLeft: boolean) => void,
  ) {
    this.livedAt = start;
    this.nextIdea = start + CRACKER_INTERVAL_MS;
    this.region.revivePlace = { wait: DEAD_MS, of: () => village.entry };
    this.region.add(this.nian);
    for (let i = 0; i < CRACKER_COUNT; i++) this.region.add(new Cracker(this.region, () => this.explodeCracker()));
  }

  // Members of `PartyRules`. Monsters drop nothing here, as rewards depend on the damage.

  get members(): readonly Character[] {
    return [...[...this.visits.keys()].flatMap((role) => playedCharacters.get(role) ?? []), ...this.hunters];
  }
  get groups(): readonly (readonly Character[])[] {
    return this.members.map((one) => [one]);
  }
  givesRewards = (): boolean => false;
  rollGear = (): undefined => undefined;
  takeLoot = (): void => {};

  // Players in the hunt

  has = (role: Role): boolean => this.visits.has(role);

  get isEmpty(): boolean {
    return !this.visits.size;
  }

  /** Health of the beast in percent, and never 0 while the beast is alive. */
  get health(): number {
    return Math.ceil((100 * this.nian.hp) / this.nian.maxHp);
  }

  addPlayer(role: Role, now: number): void {
    this.visits.set(role, { end: now + VISIT_MS, harm: 0, isOver: false });
    rememberPlace(role);
    const { x, y } = arrivalOf(village.entry, randomBelow(5));
    moveTo(role, arrivalPlace(village.id, x, y));
  }

  describe(role: Role, now: number): PartialAnswerBody<752> {
    const { end = now } = this.visits.get(role) ?? {};
    return { hpRate: this.isOver ? 0 : this.health, closeTime: Math.max(0, end - now) };
  }

  live(now: number): void {
    const isSeen = !this.isEmpty;
    this.countDamage();
    if (!this.isOver) this.fight(now, isSeen);
    for (const [role, visit] of this.visits) this.updateVisit(role, visit, now);
    this.livedAt = now;
    if (now < this.nextNews) return;
    this.nextNews = now + NEWS_INTERVAL_MS;
    this.sendHuntState(now);
  }

  /** Ends the hunt. If the beast is still alive, it disappears. */
  finish(now: number): void {
    this.isOver = true;
    if (!this.nian.isDead) this.region.beings.delete(this.nian);
    for (const being of this.region.beings) if (being instanceof Cracker) this.region.beings.delete(being);
    for (const [role, visit] of this.visits) this.endVisit(role, visit, now);
    this.sendHuntState(now);
  }

  /** Takes all players out who are still there. */
  close(): void {
    for (const role of this.visits.keys()) this.release(role);
    this.removeHunters();
    this.region.beings.clear();
  }

  release(role: Role): void {
    this.removePlayer(role);
    leaveDungeon(role);
  }

  private removePlayer(role: Role): void {
    const visit = this.visits.get(role);
    this.visits.delete(role);
    if (visit && !visit.isOver) this.onEnd(role, visit.harm, true);
  }

  private updateVisit(role: Role, visit: Visit, now: number): void {
    if (role.place.mapId !== village.id) this.removePlayer(role);
    else if (now >= visit.end && visit.isOver) this.release(role);
    else if (now >= visit.end) this.endVisit(role, visit, now);
  }

  /** Ends a player's visit. The player can look on for a while, but isn't attacked any more. */
  private endVisit(role: Role, visit: Visit, now: number): void {
    if (visit.isOver) return;
    Object.assign(visit, { isOver: true, end: now + STAY_MS });
    const self = playedCharacters.get(role);
    if (self?.isDead) self.setDead(false);
    if (self) this.region.beings.delete(self);
    this.onEnd(role, visit.harm, false);
  }

  private sendHuntState(now: number): void {
    for (const role of this.visits.keys()) role.player?.push(MsgId.S2C_752, this.describe(role, now));
  }

  private fight(now: number, isSeen: boolean): void {
    const { nian } = this;
    const passed = now - this.start;
    const turn = Math.floor(passed / VISIT_MS);
    if (turn !== this.crowdNumber || !isSeen) this.removeHunters();
    if (turn !== this.crowdNumber) this.crowd = crowdAt(this.start, passed);
    this.crowdNumber = turn;
    if (!isSeen) {
      const seconds = (now - this.livedAt) / SECOND;
      for (const person of this.crowd) this.addDamage(person.id, simulatedDamage(person, seconds), true);
      return;
    }
    if (!this.hunters.length) this.addHunters();
    const [first] = this.hunters;
    if (!nian.fight.grudges.size && first) nian.fight.grudges.set(first, 1);
    if (now >= this.nextIdea) this.lightCracker(now);
  }

  /** Counts the damage since the last step. */
  private countDamage(): void {
    const { harmBy } = this.nian.fight;
    for (const [fighter, harm] of harmBy) this.addDamage(fighter.id, harm);
    harmBy.clear();
  }

  private addDamage(id: string, harm: number, isUnseen = false): void {
    const visit = [...this.visits].find(([role]) => role.id === id)?.[1];
    const { nian } = this;
    // The player's visit was over, so the damage is taken back.
    if (visit?.isOver && !nian.isDead) nian.setHealth(Math.min(nian.maxHp, nian.hp + harm));
    if (visit?.isOver) return;
    if (visit) visit.harm += harm;
    if (isUnseen) nian.setHealth(Math.max(0, nian.hp - harm));
    this.damageById.set(id, (this.damageById.get(id) ?? 0) + harm);
  }

  /** Puts the simulated players on the map, as a real player is there now. */
  private addHunters(): void {
    this.hunters = this.crowd.map(({ id, role }, i) => {
      removeFromMap(id);
      const hunter = new Hunter(role, this.region);
      hunter.standAt(cellToPixels(arrivalOf(village.entry, i)));
      this.region.add(hunter);
      return hunter;
    });
  }

  private removeHunters(): void {
    for (const one of this.hunters) {
      this.region.beings.delete(one);
      if (figuresOnMaps.get(one.id) === one) figuresOnMaps.delete(one.id);
    }
    this.hunters = [];
  }

  /** Sends the nearest simulated player to light a firecracker. */
  private lightCracker(now: number): void {
    this.nextIdea = now + CRACKER_INTERVAL_MS;
    const crackers = [...this.region.beings].filter((one): one is Cracker => one instanceof Cracker && !one.isDead);
    const cracker = crackers[randomBelow(crackers.length)];
    const free = this.hunters.filter(({ isDead }) => !isDead);
    const [hunter] = cracker
      ? free.sort((one, other) => distanceBetween(one, cracker, now) - distanceBetween(other, cracker, now))
      : [];
    if (hunter) hunter.targetCracker = cracker;
  }

  private explodeCracker(): void {
    if (this.isOver) return;
    giveBuff(this.nian, STARTLED);
    for (const one of this.members) if (!one.isDead && one.region === this.region) giveBuff(one, CHEERED);
  }
}
