import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { MINUTE } from '../../../../src/core/time/time-display.ts';
import type { Body, PartialBody } from '../../../../src/net/bodies.ts';
import { type AnswerId, MsgId, type PartialAnswerBody } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import {
  FLAG_CAPTURED,
  strongholds as places,
  type StrongholdOwners,
} from '../../../../src/world/travel/zone-map/strongholds.ts';
import { camps, strongholds, type ValleyBuffName, valleyBuffs, valleyRules } from '../../../tables/battlegrounds.ts';
import { attributes } from '../../characters/attributes.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { giveBuff, hasBuff } from '../../combat/buffs.ts';
import { totalsOf } from '../../combat/statistics.ts';
import { leaveDungeon, moveTo, rememberPlace } from '../../dungeon/runs/outside.ts';
import { pickRandom } from '../../items/random.ts';
import { players } from '../../server/player.ts';
import { say } from '../../social/chat/say.ts';
import type { Character } from '../../world/beings/characters.ts';
import { liveClock } from '../../world/clock.ts';
import { PlayedCharacter, playedCharacters } from '../../world/played-characters.ts';
import { type PartyRules, partyRegionFinders, Region } from '../../world/region.ts';
import { arrivalPlace } from '../../world/travel/maps.ts';
import { ban } from './bans.ts';
import { Blessing } from './blessing.ts';
import { Flag } from './flag.ts';
import { LEAVE_REASON, tellLeaveReason } from './leave-reasons.ts';
import { BLUE, enemyOf, groupOf, RED, SIDES, type Side } from './sides.ts';
import { REVIVE_MS, Soldier } from './soldier.ts';
import { type Squad, SquadInBattle } from './squad.ts';

export const VALLEY_MAP = 'fmxzc1001';

/**
 * Milliseconds that the fighters wait in their camps, that the battle lasts at most, and that players may stay after
 * the end.
 */
const CAMP_MS = 20_000;
const MAX_BATTLE_MS = 12 * MINUTE;
const STAY_AFTER_END_MS = 65_000;
/** Milliseconds after a lost connection until the player is removed from the battle. */
const RECONNECT_MS = 2 * MINUTE;
const SECOND_MS = 1000;
const SCORE_INTERVAL_MS = 2 * SECOND_MS;
const CHAT_INTERVAL_MS = 8 * SECOND_MS;
const BLESSING_TIMES = { pause: 90 * SECOND_MS, first: 45 * SECOND_MS, lasts: 30 };
/** Share of the maximum health that a fighter with the healing blessing recovers each second. */
const HEALTH_PER_SECOND = 0.03;
/** Number of resources from which a side is announced as about to win. */
const NEARLY_WON_RESOURCES = 1400;

/** Types of notices: the battle begins, a blessing has appeared, a flag was captured, a side is about to win. */
const NOTICE_TYPE = { begins: 1, appears: 2, captured: FLAG_CAPTURED, nearlyWon: 4 } as const;

const cellOf = ([x, y]: readonly [number, number]): Point => ({ x, y });
const campOf = (side: Side): Point => (side === RED ? camps.red : camps.blue);
/** Distance in cells between waiting fighters. Each squad stands in a row, with its leader in the middle. */
const CAMP_SPACING = 3;
/** Returns the distance from the middle for each index: 0, 1, -1, 2, -2 … */
const offsetFromMiddle = (i: number): number => (i % 2 ? 1 : -1) * Math.ceil(i / 2);

/** Statistics of a fighter in this battle. */
interface FighterRecord {
  kills: number;
  deaths: number;
  flags: number;
  hurtCount: number;
  cureCount: number;
}

/** Result of a battle for one player. */
export interface BattleOutcome {
  battle: Battle;
  role: Role;
  side: Side;
  /** Side that has won; 0: a draw. */
  winner: 0 | Side;
  /** Whether the player has left before the end. */
  hasLeft: boolean;
  /** Whether the player has fought, healed or captured a flag. */
  hasFought: boolean;
}

/** Battle in the valley between two sides. Exists until the last player has left. */
export class Battle implements PartyRules {
  readonly region: Region;
  readonly troops: readonly SquadInBattle[];
  readonly resources = { [RED]: 0, [BLUE]: 0 };
  /** Time at which the fight begins, and time at which it ends at the latest. */
  readonly start: number;
  private end: number;
  private readonly isNearlyWon = new Set<Side>();
  private flags: Flag[];
  private blessingsOnMap: Blessing[] = [];
  private nextBlessing: number;
  private nextSecond: number;
  private nextNews = 0;
  private nextCall: number;
  isOver = false;
  private winner: 0 | Side = 0;
  private readonly records = new Map<string, FighterRecord>();
  private readonly campPlaces = new Map<string, Point>();
  /** Players who haven't left, with the time since which a player is offline; undefined for players who are online. */
  private readonly present = new Map<Role, number | undefined>();

  constructor(
    sides: Readonly<{ [side in Side]: readonly Squad[] }>,
    private readonly onEnd: (outcome: BattleOutcome) => void,
    clock = liveClock,
  ) {
    const { now } = clock;
    this.region = new Region(VALLEY_MAP, this, clock);
    this.start = now + CAMP_MS;
    this.end = this.start + MAX_BATTLE_MS;
    this.nextSecond = this.start + SECOND_MS;
    this.nextBlessing = this.start + BLESSING_TIMES.first;
    this.nextCall = this.start + CHAT_INTERVAL_MS;
    this.region.revivePlace = { wait: REVIVE_MS, of: ({ id }) => this.campPlaces.get(id)! };
    this.flags = places.map((place) => new Flag(place, cellOf(strongholds[place.flag]), 0, this, this.region));
    for (const flag of this.flags) this.region.add(flag);
    this.troops = SIDES.flatMap((side) => sides[side].map((squad, row) => this.makeTroop(squad, side, row)));
    for (const { side, squad } of this.troops) if (squad.player) this.addPlayer(squad.player, side);
  }

  private makeTroop(squad: Squad, side: Side, row: number): SquadInBattle {
    const fighters = squad.members.map((contender, i) => {
      const seat = this.campPlaceFor(side, row, i);
      this.campPlaces.set(contender.role.id, seat);
      if (contender.role === squad.player) return playedCharacterOf(contender.role);
      const soldier = new Soldier(contender, side, seat, this.region);
      this.region.add(soldier);
      return soldier;
    });
    return new SquadInBattle(squad, side, fighters);
  }

  /** Returns a fighter's position in the camp, where the fighter also revives. */
  private campPlaceFor(side: Side, row: number, i: number): Point {
    const camp = campOf(side);
    const seat = { x: camp.x + CAMP_SPACING * offsetFromMiddle(i), y: camp.y + CAMP_SPACING * offsetFromMiddle(row) };
    return this.region.grid.isBlocked(seat.x, seat.y) ? camp : seat;
  }

  private addPlayer(role: Role, side: Side): void {
    this.present.set(role, undefined);
    rememberPlace(role);
    if (playedCharacterOf(role).isDead) playedCharacterOf(role).setDead(false);
    setSide(role, groupOf(side));
    const { x, y } = this.campPlaces.get(role.id)!;
    moveTo(role, arrivalPlace(VALLEY_MAP, x, y));
  }

  // Members of `PartyRules`. Monsters and fighters drop nothing here.

  get members(): readonly Character[] {
    return this.troops.flatMap(({ fighters }) => fighters);
  }

  get groups(): readonly (readonly Character[])[] {
    return this.troops.map(({ fighters }) => fighters);
  }

  givesRewards = (): boolean => false;
  rollGear = (): undefined => undefined;
  takeLoot = (): void => {};

  // Participants of the battle

  has = (role: Role): boolean => this.present.has(role);

  private troopOf = (id: string): SquadInBattle | undefined =>
    this.troops.find(({ fighters }) => fighters.some((one) => one.id === id));

  sideOf = (role: Role): Side | undefined => this.troopOf(role.id)?.side;

  fighterOf = (role: Role): Character | undefined => this.members.find((one) => one.role === role);

  private recordOf(id: string): FighterRecord {
    const record = this.records.get(id) ?? { kills: 0, deaths: 0, flags: 0, hurtCount: 0, cureCount: 0 };
    this.records.set(id, record);
    return record;
  }

  /** Updates damage and healing of all fighters who are in the valley. */
  private updateRecords(now: number): void {
    for (const one of this.members)
      if (one.region === this.region) Object.assign(this.recordOf(one.id), totalsOf(one, now));
  }

  push<N extends AnswerId>(id: N, body: PartialAnswerBody<N>): void {
    for (const { player } of this.present.keys()) player?.push(id, body);
  }

  // Course of the battle

  /** Runs one step, and returns whether the battle still exists. */
  update(now: number): boolean {
    for (const role of this.present.keys()) this.checkConnection(role, now);
    if (now >= this.start && !this.isOver) this.updateFight(now);
    if (now >= this.nextNews) {
      this.nextNews = now + SCORE_INTERVAL_MS;
      this.push(MsgId.S2C_1162, this.describeScore(now));
    }
    if (this.isOver && now >= this.end) for (const role of this.present.keys()) this.removePlayer(role);
    if (this.present.size || (!this.isOver && this.troops.every(({ squad }) => !squad.player))) return true;
    this.region.beings.clear();
    return false;
  }

  private updateFight(now: number): void {
    for (const flag of this.flags) flag.checkRaisings(now);
    for (const troop of this.troops) troop.update(() => this.situationFor(troop), now);
    if (now >= this.nextBlessing) this.addBlessing(now);
    if (now >= this.nextCall) this.announceAim(now);
    for (; now >= this.nextSecond; this.nextSecond += SECOND_MS) this.countSecond(now);
    const best = Math.max(this.resources[RED], this.resources[BLUE]);
    if (best >= valleyRules.resourceMax || now >= this.end) this.finish(now);
  }

  /** Lets a simulated fighter tell the own side in the chat where the squad is going. */
  private announceAim(now: number): void {
    this.nextCall = now + CHAT_INTERVAL_MS;
    const { squad, aim } = pickRandom(this.troops.filter((troop) => !troop.squad.player));
    if (!aim?.flag) return;
    const place = aim.flag.place.label.toLowerCase();
    const msg = aim.flag.isContested ? `Help at the ${place}!` : `To the ${place}!`;
    say(squad.members[0]!.role, { channel: CHANNEL_TAG.BATTLEFRONT, msg });
  }

  private situationFor(troop: SquadInBattle) {
    const others = this.troops.filter((one) => one !== troop && one.side === troop.side);
    return { flags: this.flags, blessings: this.blessingsOnMap, aims: others.flatMap(({ aim }) => aim ?? []) };
  }

  private countSecond(now: number): void {
    this.updateRecords(now);
    for (const { owner } of this.flags) if (owner) this.resources[owner]++;
    for (const one of this.members) {
      if (one.isDead || !hasBuff(one, valleyBuffs.heal.buff)) continue;
      const hp = Math.min(one.maxHp, Math.round(one.hp + HEALTH_PER_SECOND * one.maxHp));
      one.change(attributes({ net_currHp: hp }));
    }
    for (const side of SIDES) {
      if (this.resources[side] < NEARLY_WON_RESOURCES || this.isNearlyWon.has(side)) continue;
      this.isNearlyWon.add(side);
      this.push(MsgId.S2C_1144, { type: NOTICE_TYPE.nearlyWon, team: side, tempId: '' });
    }
    if (now < this.start + 2 * SECOND_MS) this.push(MsgId.S2C_1144, { type: NOTICE_TYPE.begins, team: 0, tempId: '' });
  }

  private addBlessing(now: number): void {
    this.nextBlessing = now + BLESSING_TIMES.pause;
    const free = (Object.keys(valleyBuffs) as ValleyBuffName[]).filter((name) =>
      this.blessingsOnMap.every(({ what }) => what !== name),
    );
    if (!free.length) return;
    const what = pickRandom(free);
    const thing = new Blessing(
      what,
      cellOf(valleyBuffs[what].cell),
      (found, role) => this.applyBlessing(found, role),
      this.region,
    );
    this.blessingsOnMap.push(thing);
    this.region.add(thing);
    this.push(MsgId.S2C_1144, { type: NOTICE_TYPE.appears, tempId: thing.row.id, team: 0 });
  }

  private applyBlessing(blessing: Blessing, role: Role): void {
    const fighter = this.fighterOf(role);
    if (!fighter || !this.blessingsOnMap.includes(blessing)) return;
    this.blessingsOnMap = this.blessingsOnMap.filter((one) => one !== blessing);
    this.region.beings.delete(blessing);
    giveBuff(fighter, valleyBuffs[blessing.what].buff, BLESSING_TIMES.lasts);
    characterEvents.performsAction.tell(role, 'blessed in the valley');
  }

  // Flags

  /** Shows the raising of a flag to players who see the fighter. The end is sent to all players. */
  showRaising(fighter: Character, begins: boolean): void {
    for (const sight of this.region.views)
      if (!begins || sight.shows(fighter))
        sight.push(MsgId.S2C_1160, { intValue: Number(begins), strValue: fighter.id });
  }

  capture(flag: Flag, role: Role): void {
    const side = this.sideOf(role);
    if (!side || this.isOver || !this.flags.includes(flag)) return;
    flag.cancelAll();
    this.replaceFlag(flag, side);
    this.recordOf(role.id).flags++;
    characterEvents.performsAction.tell(role, 'raised a flag');
  }

  /** Replaces a flag by a flag of the other side. */
  replaceFlag(flag: Flag, side: Side): void {
    this.region.beings.delete(flag);
    const next = new Flag(flag.place, flag.cell, side, this, this.region);
    this.flags = this.flags.map((one) => (one === flag ? next : one));
    this.region.add(next);
    this.push(MsgId.S2C_1144, { type: NOTICE_TYPE.captured, tempId: next.row.id, team: side });
  }

  /** Captures a flag by GM command. */
  captureByCommand(tempId: string, side: Side): void {
    const flag = this.flags.find(({ place }) => place.tempIds.includes(tempId));
    if (flag) this.replaceFlag(flag, side);
  }

  get owners(): StrongholdOwners {
    return Object.fromEntries(
      this.flags.map(({ place, owner }) => [place.field, owner]),
    ) as unknown as StrongholdOwners;
  }

  // Defeated fighters

  recordDefeat(loser: Character, killers: readonly Character[]): void {
    if (this.isOver) return;
    this.recordOf(loser.id).deaths++;
    const [best] = killers;
    if (!best) return;
    this.recordOf(best.id).kills++;
    characterEvents.performsAction.tell(best.role, 'felled somebody');
  }

  // Messages about the battle

  describeScore(now: number): PartialBody<Body<'IntStrMsg'>> {
    const left = now < this.start ? now - this.start : this.isOver ? 0 : this.end - now;
    return { intValue: Math.ceil(left / SECOND_MS), strValue: `${this.resources[RED]},${this.resources[BLUE]}` };
  }

  describe(now: number): PartialBody<Body<'BattlefieldData'>> {
    return {
      battlefieldInfoList: this.troops.map(({ side, fighters }) => ({
        type: side,
        teamData: fighters.map((one) => {
          const { kills: killCount, deaths: deathCount, hurtCount, cureCount } = this.recordOf(one.id);
          const playerInfo = { playerMsg: one.describe(now).playerMsg };
          return { playerInfo, killCount, deathCount, hurtCount, cureCount };
        }),
      })),
    };
  }

  describePositions(now: number): PartialBody<Body<'BattlefieldPosInfo'>> {
    const list = this.troops.flatMap(({ side, fighters }) =>
      fighters.map((one) => ({ type: side, playerInfo: { playerMsg: one.describe(now).playerMsg } })),
    );
    return { battlefieldPosInfoList: list };
  }

  killsOf = (role: Role): number => this.recordOf(role.id).kills;

  // End of the battle

  finish(now: number): void {
    const [red, blue] = [this.resources[RED], this.resources[BLUE]];
    this.winner = red === blue ? 0 : red > blue ? RED : BLUE;
    this.isOver = true;
    this.end = now + STAY_AFTER_END_MS;
    this.updateRecords(now);
    for (const flag of this.flags) flag.cancelAll();
    for (const one of this.members) if (one instanceof Soldier) this.region.beings.delete(one);
    for (const role of this.present.keys()) {
      this.reportEnd(role, this.winner);
      // Fighters can't attack each other any more while they read the result.
      setSide(role, groupOf(RED));
    }
  }

  private reportEnd(role: Role, winner: 0 | Side, hasLeft = false): void {
    const side = this.sideOf(role)!;
    const { kills, flags, hurtCount, cureCount } = this.recordOf(role.id);
    const hasFought = kills + flags + hurtCount + cureCount > 0;
    this.onEnd({ battle: this, role, side, winner, hasLeft, hasFought });
  }

  /** Removes a player from the valley. A player who leaves before the end has lost the battle. */
  removePlayer(role: Role): void {
    if (!this.removeFromBattle(role)) return;
    leaveDungeon(role);
  }

  removeFromBattle(role: Role): boolean {
    if (!this.present.delete(role)) return false;
    if (!this.isOver) {
      ban(role);
      this.reportEnd(role, enemyOf(this.sideOf(role)!), true);
    }
    setSide(role, 0);
    return true;
  }

  private checkConnection(role: Role, now: number): void {
    const isConnected = role.player && players.has(role.player);
    const awaySince = isConnected ? undefined : (this.present.get(role) ?? now);
    if (role.place.mapId !== VALLEY_MAP) this.removeFromBattle(role);
    else if (awaySince === undefined || now - awaySince <= RECONNECT_MS) this.present.set(role, awaySince);
    else {
      if (!this.isOver) tellLeaveReason(role, LEAVE_REASON.wasAway);
      this.removePlayer(role);
    }
  }
}

/** Puts a character on a side. The player is told before the other fighters appear. */
function setSide(role: Role, group: number): void {
  const attrs = attributes({ net_group: group });
  role.setAttributes(attrs);
  role.player?.push(MsgId.S2C_11, { attrs });
}

function playedCharacterOf(role: Role): PlayedCharacter {
  const visitor = playedCharacters.get(role) ?? new PlayedCharacter(role);
  playedCharacters.set(role, visitor);
  return visitor;
}

export const battles = new Set<Battle>();

export const battleOf = (role: Role): Battle | undefined => [...battles].find((battle) => battle.has(role));

partyRegionFinders.push((role, mapId) => (mapId === VALLEY_MAP ? battleOf(role)?.region : undefined));

characterEvents.defeatsCharacter.add('valley', ({ loser, killers }) => {
  const { keeper } = loser.region;
  if (keeper instanceof Battle) keeper.recordDefeat(loser, killers);
});
