import type { PartialBody } from '../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { AStarPath } from '../../../../src/world/grid/a-star-path.ts';
import type { Dungeon } from '../../../tables/dungeons/all-dungeons.ts';
import { floorStrength } from '../../../tables/dungeons/realm.ts';
import type { Role } from '../../characters/role.ts';
import type { Boss } from '../../combat/boss/boss.ts';
import { isFighter, isMonster } from '../../combat/fighter.ts';
import { distanceBetween } from '../../combat/targets.ts';
import type { Item } from '../../items/item.ts';
import { players } from '../../server/player.ts';
import { figuresOnMaps } from '../../social/simulated-players.ts';
import { statisticsGroupsOf } from '../../team/runs/teams.ts';
import { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { playedCharacters } from '../../world/played-characters.ts';
import { type PartyRules, Region } from '../../world/region.ts';
import { affixesFor } from '../affixes/affixes-for.ts';
import { Chests } from '../chests/chests.ts';
import { Hoard } from '../loot/hoard.ts';
import { canGetLoot, type Party } from '../party.ts';
import { runEvents } from './events.ts';
import { createHalls, type Hall, makeCompanions } from './halls.ts';
import { leaveDungeon, removeFromDungeon, showOutside } from './outside.ts';
import { Purse } from './purse.ts';
import { Roster } from './roster.ts';
import { countVictory } from './victories.ts';

const MINUTE = 60_000;
/** Milliseconds that a team has for a dungeon, and that players can stay when all is done or the time is up. */
const TIME_LIMITS = { normal: 20 * MINUTE, heroic: 30 * MINUTE, realm: 20 * MINUTE };
const STAY_TIMES = { done: 2 * MINUTE, late: 30_000, empty: MINUTE };
/** Milliseconds for which a player can come back after a lost connection. */
const RECONNECT_MS = 5 * MINUTE;

/** Cells between a monster and a player who is led to the monster: nobody should stand inside a large one. */
const STOP_DISTANCE = 5;

/** Returns the cell at that distance from the goal, on the last part of the path. */
function stopBefore(goal: Point, from: Point, { grid }: Region): Point {
  const start = AStarPath.find(from, goal, grid)?.at(-2) ?? from;
  const part = Math.min(1, STOP_DISTANCE / (Math.hypot(goal.x - start.x, goal.y - start.y) || 1));
  const step = (a: number, b: number) => Math.round(a + (b - a) * part);
  return { x: step(goal.x, start.x), y: step(goal.y, start.y) };
}

/** Run of a team through a dungeon, until the last player has left. */
export class Run implements PartyRules {
  readonly region: Region;
  /** Rooms in the order of the path. */
  readonly halls: readonly Hall[];
  readonly bosses: readonly Boss[];
  readonly players: readonly Character[];
  readonly companions: readonly Character[];
  end: number;
  /** Whether all bosses are dead or the time is up. */
  isOver = false;
  /** Milliseconds that the run has taken, with the time that deaths have cost. Set at the end of the run. */
  time = 0;
  /**
   * Players in the dungeon, with the time since which a player has been disconnected; undefined for a connected player.
   */
  private readonly presentPlayers: Map<Role, number | undefined>;
  private readonly roster = new Roster(this);
  private readonly purses: ReadonlyMap<Role, Purse>;
  private readonly fallen = new Set<Boss>();
  readonly chests: Chests;
  /** Whether players still have to be sent the team's progress. */
  hasNews = false;
  private emptyHalls = 0;
  /** Whether all loot is taken. */
  private isEmpty = false;

  /** Numbers of the messages about the members and about the bosses. */
  get messageIds(): { members: 320 | 789 | 950; bosses: 321 | 798 | 951 } {
    return this.place.isRealm
      ? { members: MsgId.S2C_789, bosses: MsgId.S2C_798 }
      : { members: MsgId.S2C_320, bosses: MsgId.S2C_321 };
  }

  constructor(
    readonly party: Party,
    readonly place: Dungeon,
    readonly start: number,
  ) {
    this.region = new Region(place.id, this);
    this.region.difficultyFactor = floorStrength(party.floor);
    this.region.affixes = affixesFor(party);
    const heads = place.isHeroic ? party.players.length + party.fellows.length : 0;
    this.halls = createHalls(place, this.region, heads);
    this.bosses = this.halls.flatMap(({ boss }) => boss ?? []);
    this.players = party.players.map((role) => playedCharacters.get(role) ?? new Character(role, place.entry));
    this.companions = makeCompanions(party, this.leader, place, this.region, this.players);
    this.end = start + this.limit;
    this.presentPlayers = new Map(party.players.map((role) => [role, undefined]));
    const receivers = party.players.filter((role) => canGetLoot(party, { role }));
    this.purses = new Map(receivers.map((role) => [role, new Purse(role, place)]));
    // In a normal dungeon every player has personal loot.
    this.chests = new Chests(this, place.isHeroic ? new Hoard(party, place) : undefined);
  }

  private get limit(): number {
    const { isRealm, isHeroic } = this.place;
    return isRealm ? TIME_LIMITS.realm : isHeroic ? TIME_LIMITS.heroic : TIME_LIMITS.normal;
  }

  /** The real player whom others follow. */
  get leader(): Character {
    return this.players.find(({ role }) => role === this.party.leader) ?? this.players[0]!;
  }

  get members(): readonly Character[] {
    return [...this.players, ...this.companions];
  }

  get groups(): readonly (readonly Character[])[] {
    const { fellows, teams } = this.party;
    if (teams) return statisticsGroupsOf(this);
    const partnersOf = (role?: Role) => this.companions.filter((_, i) => fellows[i]!.master === role);
    return [...this.players.map((one) => [one, ...partnersOf(one.role)]), ...partnersOf().map((one) => [one])];
  }

  has(role: Role): boolean {
    const isHim = (one: Character) => one.role === role && this.region.beings.has(one);
    return this.presentPlayers.has(role) || this.companions.some(isHim);
  }

  /** Players who haven't left, including those who have lost their connection. */
  get inside(): Role[] {
    return [...this.presentPlayers.keys()];
  }

  /** Players in the dungeon who get loot from bosses. */
  get lootPlayers(): Role[] {
    return this.inside.filter((role) => this.purses.has(role));
  }

  /** Whether all bosses are dead. */
  get isWon(): boolean {
    return this.fallen.size === this.bosses.length;
  }

  purseOf(role: Role): Purse {
    return this.purses.get(role)!;
  }

  /** Whether the player has left, or lost the connection. */
  isAway(role: Role): boolean {
    return !this.has(role) || this.presentPlayers.get(role) !== undefined;
  }

  givesRewards(monster: Monster, role: Role): boolean {
    return !this.isOver && !!this.purses.get(role)?.hasLootFrom(monster);
  }

  rollGear(monster: Monster, role: Role): string | undefined {
    return this.purses.get(role)?.gearFrom(monster, monster === this.bosses.at(-1));
  }

  takeLoot(monster: Monster, { role }: Character, tempId: string, count: number): void {
    this.purses.get(role)?.addFind(monster, tempId, count);
  }

  /** Returns whether the run goes on. */
  live(now: number): boolean {
    for (const role of this.presentPlayers.keys()) this.checkPresence(role, now);
    for (const hall of this.halls) hall.live();
    this.handleDeaths(now);
    if (!this.isOver && now >= this.end) this.finish(now);
    if (this.hasNews && !this.isFighting) this.sendBosses(now);
    for (const role of this.presentPlayers.keys()) this.roster.sendMembers(role, now);
    runEvents.ticks.tell(this, now);
    if (now >= this.end) this.chests.openRest();
    const isSharing = this.chests.live(now);
    if (isSharing) this.extendTime(now);
    else this.checkAllLootTaken(now);
    const goesOn = now < this.end && (this.presentPlayers.size > 0 || !this.party.players.length);
    if (!goesOn) this.close();
    return goesOn;
  }

  describeBosses(now: number): PartialBody<Answers[321]> {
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

  /** Returns the cell to which a player has to go for a boss. Monsters on the path come first. */
  findGoal(bossId: string, from: Character, now: number) {
    const goal = this.halls.findIndex(({ boss }) => boss?.row.id === bossId);
    const living = this.halls.slice(0, goal + 1).find((hall) => hall.living.length)?.living ?? [];
    const distance = (one: Monster) => distanceBetween(from, one, now);
    const [next] = living.sort((one, other) => distance(one) - distance(other));
    return next && stopBefore(next.cellAt(now), from.cellAt(now), this.region);
  }

  describeMembers(role: Role, now: number): PartialBody<Answers[320]> {
    return this.roster.describe(role, now);
  }

  release(role: Role): void {
    showOutside(role, this.removePlayer(role));
    leaveDungeon(role);
  }

  /**
   * Removes a player who isn't in the dungeon any more. If this was the leader, another player becomes leader. Returns
   * the loot from the player's own chests, even if they were closed.
   */
  removePlayer(role: Role): Item[] {
    const isHis = this.presentPlayers.delete(role) && !this.place.isHeroic;
    const [next] = this.inside;
    if (role === this.party.leader && next) {
      this.party.leader = next;
      this.hasNews = true;
    }
    return isHis ? this.purseOf(role).takeLoot() : [];
  }

  private dismiss(role: Role): void {
    const finds = this.removePlayer(role);
    removeFromDungeon(role, finds.length > 0);
  }

  /** Removes a player who has left the map, or whose connection was lost for too long. */
  private checkPresence(role: Role, now: number): void {
    const isConnected = role.player && players.has(role.player);
    const awaySince = isConnected ? undefined : (this.presentPlayers.get(role) ?? now);
    if (role.place.mapId !== this.place.id) this.removePlayer(role);
    else if (awaySince !== undefined && now - awaySince > RECONNECT_MS) this.dismiss(role);
    else this.presentPlayers.set(role, awaySince);
  }

  get isFighting(): boolean {
    const isAngry = (one: Monster) => !one.isDead && one.fight.grudges.size > 0;
    return [...this.region.beings].some((one) => isFighter(one) && isMonster(one) && isAngry(one));
  }

  /** Handles the deaths of bosses since the last step, and the bosses' loot. */
  private handleDeaths(now: number): void {
    for (const purse of this.purses.values()) purse.storeFinds();
    const emptyHalls = this.halls.filter(({ living }) => !living.length).length;
    if (emptyHalls > this.emptyHalls) this.hasNews = true;
    this.emptyHalls = emptyHalls;
    const fallen = this.bosses.filter((boss) => boss.isDead && !this.fallen.has(boss));
    if (!fallen.length) return;
    for (const boss of fallen) {
      this.fallen.add(boss);
      this.chests.add(boss);
      for (const role of this.lootPlayers) this.purseOf(role).countVictory(boss);
      runEvents.bossFalls.tell(this, boss);
    }
    if (!this.isOver && this.isWon) this.finish(now);
  }

  /** Extends the time while loot is shared out, so that the countdown doesn't stand at 0. */
  private extendTime(now: number): void {
    if (now < this.end) return;
    this.end = now + STAY_TIMES.empty;
    this.sendBosses(now);
  }

  /** When all loot is taken, gives players some time to decide what to do next. */
  private checkAllLootTaken(now: number): void {
    if (this.isEmpty || !this.isWon || this.chests.closed.length) return;
    this.isEmpty = true;
    this.end = Math.max(this.end, now + STAY_TIMES.empty);
    this.sendBosses(now);
    runEvents.allLootTaken.tell(this);
  }

  /** Sends players the state of the bosses. `time`: seconds that a death has just cost. */
  sendBosses(now: number, time = 0): void {
    this.hasNews = false;
    const body = this.describeBosses(now);
    const { bosses: id } = this.messageIds;
    for (const { player } of this.presentPlayers.keys())
      if (id === MsgId.S2C_798) player?.push(id, { ...body, time });
      else player?.push(id, body);
  }

  protected finish(now: number): void {
    const isDone = this.isWon;
    this.isOver = true;
    this.time = this.limit - (this.end - now);
    this.end = now + (isDone ? STAY_TIMES.done : STAY_TIMES.late);
    if (!isDone) for (const { living } of this.halls) for (const one of living) this.region.beings.delete(one);
    this.sendBosses(now);
    for (const role of this.presentPlayers.keys()) {
      if (isDone) countVictory(role, this.place);
      // For a cleared floor of the realm, players get another report.
      if (isDone && this.place.isRealm) continue;
      role.player?.push(MsgId.S2C_318, this.describeResult(role, now));
    }
    runEvents.ends.tell(this, isDone);
  }

  /** Result of the run, with the items that the player has found on the way. */
  describeResult(role: Role, now: number) {
    const items = this.purses.get(role)?.found ?? [];
    return { time: this.time, left: this.end - now, timeout: Number(!this.isWon), items };
  }

  private close(): void {
    runEvents.closes.tell(this);
    for (const role of this.presentPlayers.keys()) this.dismiss(role);
    // Companions may already be in the team's next run.
    for (const one of this.companions) if (figuresOnMaps.get(one.id) === one) figuresOnMaps.delete(one.id);
    this.region.beings.clear();
  }
}
