import type { Given } from '../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { AStarPath } from '../../../../src/world/grid/a-star-path.ts';
import type { Place } from '../../../tables/dungeons/places.ts';
import { hardnessOn } from '../../../tables/dungeons/realm.ts';
import type { Role } from '../../characters/role.ts';
import type { Boss } from '../../combat/boss/boss.ts';
import { isFighter, isMonster } from '../../combat/fighter.ts';
import { distanceBetween } from '../../combat/targets.ts';
import type { Item } from '../../items/goods.ts';
import { players } from '../../server/player.ts';
import { walkers } from '../../social/people.ts';
import { sidesOf } from '../../team/runs/teams.ts';
import { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { type Keeper, Region } from '../../world/region.ts';
import { visitors } from '../../world/visitors.ts';
import { affixesFor } from '../affixes/affixes-for.ts';
import { Chests } from '../chests/chests.ts';
import { Hoard } from '../loot/hoard.ts';
import { isHeir, type Party } from '../party.ts';
import { furnish, type Hall, makeCompanions } from './halls.ts';
import { runMoments } from './moments.ts';
import { leadOut, showOutside, turnOut } from './outside.ts';
import { Purse } from './purse.ts';
import { Roster } from './roster.ts';
import { noteVictory } from './victories.ts';

const MINUTE = 60_000;
/** Milliseconds that a party has, and that it may stay when all is done or its time is up. */
const TIME = { normal: 20 * MINUTE, heroic: 30 * MINUTE, realm: 20 * MINUTE };
const STAY = { done: 2 * MINUTE, late: 30_000, empty: MINUTE };
/** Whoever has lost his connection is waited for. */
const PATIENCE = 5 * MINUTE;

/** Cells between whoever is led to a monster, and the monster: nobody wants to stand inside a giant. */
const APART = 5;

/** On the last leg of the way. */
function before(goal: Point, from: Point, { grid }: Region): Point {
  const start = AStarPath.find(from, goal, grid)?.at(-2) ?? from;
  const part = Math.min(1, APART / (Math.hypot(goal.x - start.x, goal.y - start.y) || 1));
  const step = (a: number, b: number) => Math.round(a + (b - a) * part);
  return { x: step(goal.x, start.x), y: step(goal.y, start.y) };
}

/** A party in its dungeon, until the last player has left. */
export class Run implements Keeper {
  readonly region: Region;
  /** In the order of the way. */
  readonly halls: readonly Hall[];
  readonly bosses: readonly Boss[];
  readonly players: readonly Character[];
  readonly companions: readonly Character[];
  end: number;
  /** Nothing can be won any more. */
  isOver = false;
  /** Milliseconds that it has taken by then, with those that deaths have cost. */
  time = 0;
  /** Players who are in it, and since when they are away. */
  private readonly present: Map<Role, number | undefined>;
  private readonly roster = new Roster(this);
  private readonly purses: ReadonlyMap<Role, Purse>;
  private readonly fallen = new Set<Boss>();
  readonly chests: Chests;
  /** Players have still to be told how far it has come. */
  hasNews = false;
  private emptyHalls = 0;
  /** Nothing is left to open or to share. */
  private isEmpty = false;

  /** With which numbers players are told who is with them, and how it stands. */
  get news(): { members: 320 | 789 | 950; bosses: 321 | 798 | 951 } {
    return this.place.isRealm
      ? { members: MsgId.S2C_789, bosses: MsgId.S2C_798 }
      : { members: MsgId.S2C_320, bosses: MsgId.S2C_321 };
  }

  constructor(
    readonly party: Party,
    readonly place: Place,
    readonly start: number,
  ) {
    this.region = new Region(place.id, this);
    this.region.hardness = hardnessOn(party.floor);
    this.region.affixes = affixesFor(party);
    const heads = place.isHeroic ? party.players.length + party.fellows.length : 0;
    this.halls = furnish(place, this.region, heads);
    this.bosses = this.halls.flatMap(({ boss }) => boss ?? []);
    this.players = party.players.map((role) => visitors.get(role) ?? new Character(role, place.entry));
    this.companions = makeCompanions(party, this.leader, place, this.region, this.players);
    this.end = start + this.limit;
    this.present = new Map(party.players.map((role) => [role, undefined]));
    const heirs = party.players.filter((role) => isHeir(party, { role }));
    this.purses = new Map(heirs.map((role) => [role, new Purse(role, place)]));
    // In a normal place everybody has his own.
    this.chests = new Chests(this, place.isHeroic ? new Hoard(party, place) : undefined);
  }

  private get limit(): number {
    const { isRealm, isHeroic } = this.place;
    return isRealm ? TIME.realm : isHeroic ? TIME.heroic : TIME.normal;
  }

  /** Whom others follow: somebody who is played. */
  get leader(): Character {
    return this.players.find(({ role }) => role === this.party.leader) ?? this.players[0]!;
  }

  get members(): readonly Character[] {
    return [...this.players, ...this.companions];
  }

  get sides(): readonly (readonly Character[])[] {
    const { fellows, teams } = this.party;
    if (teams) return sidesOf(this);
    const partnersOf = (role?: Role) => this.companions.filter((_, i) => fellows[i]!.master === role);
    return [...this.players.map((one) => [one, ...partnersOf(one.role)]), ...partnersOf().map((one) => [one])];
  }

  has(role: Role): boolean {
    const isHim = (one: Character) => one.role === role && this.region.beings.has(one);
    return this.present.has(role) || this.companions.some(isHim);
  }

  /** Players who haven't left, also those who have lost their connection. */
  get inside(): Role[] {
    return [...this.present.keys()];
  }

  /** Those of them who have a part in what bosses leave. */
  get heirs(): Role[] {
    return this.inside.filter((role) => this.purses.has(role));
  }

  /** All bosses have fallen. */
  get isWon(): boolean {
    return this.fallen.size === this.bosses.length;
  }

  purseOf(role: Role): Purse {
    return this.purses.get(role)!;
  }

  /** Whether he has left, or lost his connection. */
  isAway(role: Role): boolean {
    return !this.has(role) || this.present.get(role) !== undefined;
  }

  isWorth(monster: Monster, role: Role): boolean {
    return !this.isOver && !!this.purses.get(role)?.isOpenFor(monster);
  }

  gearFrom(monster: Monster, role: Role): string | undefined {
    return this.purses.get(role)?.gearFrom(monster, monster === this.bosses.at(-1));
  }

  take(monster: Monster, { role }: Character, tempId: string, count: number): void {
    this.purses.get(role)?.take(monster, tempId, count);
  }

  /** Tells whether it goes on. */
  live(now: number): boolean {
    for (const role of this.present.keys()) this.attend(role, now);
    for (const hall of this.halls) hall.live();
    this.settle(now);
    if (!this.isOver && now >= this.end) this.finish(now);
    if (this.hasNews && !this.isFighting) this.tellBosses(now);
    for (const role of this.present.keys()) this.roster.tell(role, now);
    runMoments.lives.tell(this, now);
    if (now >= this.end) this.chests.openRest();
    const isSharing = this.chests.live(now);
    if (isSharing) this.stayOpen(now);
    else this.checkRest(now);
    const goesOn = now < this.end && (this.present.size > 0 || !this.party.players.length);
    if (!goesOn) this.close();
    return goesOn;
  }

  describeBosses(now: number): Given<Answers[321]> {
    const { leader, teamMode, allocationType } = this.party;
    return {
      bossInfo: this.bosses.map(({ row, isDead }) => ({ tId: row.id, death: Number(isDead) })),
      leftime: Math.max(0, this.end - now),
      boxCount: this.chests.closed.length,
      leaderId: leader.id,
      teamMode,
      allocationType,
    };
  }

  /** Where one has to go to get at a boss: whoever stands on the way comes first. */
  findWay(bossId: string, from: Character, now: number) {
    const goal = this.halls.findIndex(({ boss }) => boss?.row.id === bossId);
    const living = this.halls.slice(0, goal + 1).find((hall) => hall.living.length)?.living ?? [];
    const distance = (one: Monster) => distanceBetween(from, one, now);
    const [next] = living.sort((one, other) => distance(one) - distance(other));
    return next && before(next.cellAt(now), from.cellAt(now), this.region);
  }

  describeMembers(role: Role, now: number): Given<Answers[320]> {
    return this.roster.describe(role, now);
  }

  release(role: Role): void {
    showOutside(role, this.forget(role));
    leadOut(role);
  }

  /**
   * He is elsewhere, and the next one leads. What he shares with nobody is his, whether he has opened it or not: tells
   * what that was.
   */
  forget(role: Role): Item[] {
    const isHis = this.present.delete(role) && !this.place.isHeroic;
    const [next] = this.inside;
    if (role === this.party.leader && next) {
      this.party.leader = next;
      this.hasNews = true;
    }
    return isHis ? this.purseOf(role).open() : [];
  }

  private dismiss(role: Role): void {
    const finds = this.forget(role);
    turnOut(role, finds.length > 0);
  }

  /** Whoever is elsewhere by now has left. */
  private attend(role: Role, now: number): void {
    const isConnected = role.player && players.has(role.player);
    const awaySince = isConnected ? undefined : (this.present.get(role) ?? now);
    if (role.place.mapId !== this.place.id) this.forget(role);
    else if (awaySince !== undefined && now - awaySince > PATIENCE) this.dismiss(role);
    else this.present.set(role, awaySince);
  }

  get isFighting(): boolean {
    const isAngry = (one: Monster) => !one.isDead && one.fight.grudges.size > 0;
    return [...this.region.beings].some((one) => isFighter(one) && isMonster(one) && isAngry(one));
  }

  /** Looks who has fallen, and what he has left. */
  private settle(now: number): void {
    for (const purse of this.purses.values()) purse.empty();
    const emptyHalls = this.halls.filter(({ living }) => !living.length).length;
    if (emptyHalls > this.emptyHalls) this.hasNews = true;
    this.emptyHalls = emptyHalls;
    const fallen = this.bosses.filter((boss) => boss.isDead && !this.fallen.has(boss));
    if (!fallen.length) return;
    for (const boss of fallen) {
      this.fallen.add(boss);
      this.chests.add(boss);
      for (const role of this.heirs) this.purseOf(role).closeFor(boss);
      runMoments.bossFalls.tell(this, boss);
    }
    if (!this.isOver && this.isWon) this.finish(now);
  }

  /** Nobody has to leave while loot is shared out: his clock must not stand at nothing. */
  private stayOpen(now: number): void {
    if (now < this.end) return;
    this.end = now + STAY.empty;
    this.tellBosses(now);
  }

  /** Whoever has shared until late can still decide what to do next. */
  private checkRest(now: number): void {
    if (this.isEmpty || !this.isWon || this.chests.closed.length) return;
    this.isEmpty = true;
    this.end = Math.max(this.end, now + STAY.empty);
    this.tellBosses(now);
    runMoments.isEmpty.tell(this);
  }

  /** `time`: seconds that a death has just cost. */
  tellBosses(now: number, time = 0): void {
    this.hasNews = false;
    const body = this.describeBosses(now);
    const { bosses: id } = this.news;
    for (const { player } of this.present.keys())
      if (id === MsgId.S2C_798) player?.push(id, { ...body, time });
      else player?.push(id, body);
  }

  protected finish(now: number): void {
    const isDone = this.isWon;
    this.isOver = true;
    this.time = this.limit - (this.end - now);
    this.end = now + (isDone ? STAY.done : STAY.late);
    if (!isDone) for (const { living } of this.halls) for (const one of living) this.region.beings.delete(one);
    this.tellBosses(now);
    for (const role of this.present.keys()) {
      if (isDone) noteVictory(role, this.place);
      // A floor that is cleared has a report of its own.
      if (isDone && this.place.isRealm) continue;
      role.player?.push(MsgId.S2C_318, this.describeResult(role, now));
    }
    runMoments.ends.tell(this, isDone);
  }

  /** How it went, and what somebody has found on the way. */
  describeResult(role: Role, now: number) {
    const items = this.purses.get(role)?.found ?? [];
    return { time: this.time, left: this.end - now, timeout: Number(!this.isWon), items };
  }

  private close(): void {
    runMoments.closes.tell(this);
    for (const role of this.present.keys()) this.dismiss(role);
    // Some may have gone in once more.
    for (const one of this.companions) if (walkers.get(one.id) === one) walkers.delete(one.id);
    this.region.beings.clear();
  }
}
