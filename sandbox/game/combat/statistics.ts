import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import { Attack_Result } from '../../../src/core/constants/codes.ts';
import type { PartialBody } from '../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { dummyRow } from '../../tables/dummies.ts';
import type { Role } from '../characters/role.ts';
import { on } from '../server/handlers.ts';
import type { Character } from '../world/beings/characters.ts';
import type { Monster } from '../world/beings/monsters.ts';
import type { PlayedCharacter } from '../world/played-characters.ts';
import type { Region } from '../world/region.ts';
import { type Fighter, isCharacter, isMonster } from './fighter.ts';

/** Result of one hit, for the statistics. */
interface HitResult {
  caster: Fighter;
  target: Fighter;
  row: SkillDataRow;
  /** How the hit went: a value of `Attack_Result`. */
  result: number;
  harm: number;
  now: number;
}

// Damage and healing in the current fight

/** Milliseconds without an attack or heal after which a fighter's statistics begin again. */
const STATISTICS_TIMEOUT_MS = 30_000;
const SEND_INTERVAL_MS = 1000;

interface FightStatistics {
  region: Region;
  last: number;
  /** Fighters whom this fighter has attacked or healed. */
  readonly touched: Set<Fighter>;
  /** Statistics of the fighter and of the fighter's summoned monsters, by name. */
  readonly members: Map<string, MemberStatistics>;
}

interface MemberStatistics {
  id: string;
  name: string;
  vocation: number;
  isZhujiao: boolean;
  hurtCount: number;
  cureCount: number;
}

const statistics = new WeakMap<Fighter, FightStatistics>();

/**
 * Returns a fighter's statistics of the current fight; undefined if the last fight is over. In a dungeon there is only
 * one fight, from the first attack to the last.
 */
const currentStatistics = (fighter: Fighter, now: number): FightStatistics | undefined => {
  const count = statistics.get(fighter);
  const isFresh = count?.region === fighter.region && (count.region.keeper || now < count.last + STATISTICS_TIMEOUT_MS);
  return isFresh ? count : undefined;
};

/** Returns the fighter for whom the damage counts: for a summoned monster its master. */
const leaderOf = (fighter: Fighter): Fighter => fighter.master ?? fighter;

function memberStatistics(fighter: Fighter, target: Fighter, now: number): MemberStatistics {
  const leader = leaderOf(fighter);
  const { region } = leader;
  const count = currentStatistics(leader, now) ?? { region, last: now, touched: new Set(), members: new Map() };
  statistics.set(leader, count);
  count.last = now;
  count.touched.add(target);
  const [, member] = [leader, fighter].map((one) => {
    const member = newMember(one, one === leader);
    return getOrCreate(count.members, member.name, () => member);
  });
  return member!;
}

function newMember(one: Fighter, isZhujiao: boolean): MemberStatistics {
  const { name, vocation } = isCharacter(one) ? one.role : { name: (one as Monster).row.name, vocation: 0 };
  return { id: one.id, name, vocation, isZhujiao, hurtCount: 0, cureCount: 0 };
}

export function recordDamage(worth: HitResult): void {
  const { caster, target, harm, now } = worth;
  memberStatistics(caster, target, now).hurtCount += harm;
  const leader = leaderOf(caster);
  if (isMonster(target) && dummyRow(target.row.id) && isCharacter(leader))
    fightAgainst(target, leader.role, now)?.addHit(leader, worth);
}

export function recordHealing(caster: Fighter, target: Fighter, gain: number, now: number): void {
  memberStatistics(caster, target, now).cureCount += gain;
}

const lastSentAt = new WeakMap<PlayedCharacter, number>();

/** Whether two characters fight the same enemies, or one character heals the other. */
const areTogether = (one: Character, other: Character, now: number): boolean => {
  const [mine, his] = [one, other].map((fighter) => currentStatistics(fighter, now)?.touched ?? new Set<Fighter>());
  return one === other || mine!.has(other) || his!.has(one) || [...mine!].some((target) => his!.has(target));
};

/**
 * Sends a player the statistics of the fight once a second: the player's own, and those of all allies. In a dungeon the
 * whole team is listed.
 */
export function sendStatistics(visitor: PlayedCharacter, now: number): void {
  if (now < (lastSentAt.get(visitor) ?? 0) + SEND_INTERVAL_MS) return;
  lastSentAt.set(visitor, now);
  const self = visitor.visibleCharacter;
  const others = [...new Set([self, ...visitor.view.known])]
    .filter((being): being is Character => being.kind === 'player')
    .filter((character) => areTogether(self, character, now));
  const party = visitor.region.keeper?.groups;
  const sides = party ?? others.filter((one) => currentStatistics(one, now)).map((one) => [one]);
  if (!sides.flat().some((one) => currentStatistics(one, now))) return;
  visitor.push(MsgId.S2C_340, { hurt: sides.map((side) => ({ playerList: describeSide(side, now) })) });
}

/** Statistics of one side: a player first, then the player's partners. */
const describeSide = (side: readonly Character[], now: number): MemberStatistics[] =>
  side.flatMap((one, i) => {
    const members = [...(currentStatistics(one, now)?.members.values() ?? [newMember(one, true)])];
    return members.map((member) => ({ ...member, isZhujiao: member.isZhujiao && i === 0 }));
  });

// Fights against dummies

/** Milliseconds without an attack on a dummy after which the next attack begins a new fight. */
const FIGHT_PAUSE_MS = 8000;
/** Fights that a player can look up. */
const MAX_LOGGED_FIGHTS = 10;

/** Numbers of results for which the client doesn't use those of `Attack_Result`. */
const clientHitTypes: Readonly<Record<number, number>> = { [Attack_Result.SUCCESS]: 1, [Attack_Result.CRIT]: 2 };

interface HitCounts {
  count: number;
  sum: number;
  min: number;
  max: number;
}

type Fight = NonNullable<PartialBody<Answers[1080]>['mzHarmList']>[number];
type Share = NonNullable<Fight['mzPlayerHarmList']>[number];

/** Fight of one or more players against a dummy. */
class DummyFight {
  last: number;
  /** Hits of each player, by skill and type of hit. */
  private readonly players = new Map<Character, Map<number, Map<number, HitCounts>>>();

  constructor(
    private readonly row: string,
    private start: number,
  ) {
    this.last = start;
  }

  /** Adds a hit. The fight's time counts from the first hit. */
  addHit(player: Character, { row, result, harm, now }: HitResult): void {
    if (!this.players.size) this.start = now;
    this.last = now;
    const skills = getOrCreate(this.players, player, () => new Map());
    const blows = getOrCreate(
      getOrCreate(skills, row.id, () => new Map()),
      clientHitTypes[result] ?? result,
      () => ({
        count: 0,
        sum: 0,
        min: harm,
        max: harm,
      }),
    );
    blows.count++;
    blows.sum += harm;
    blows.min = Math.min(blows.min, harm);
    blows.max = Math.max(blows.max, harm);
  }

  describe(): Fight {
    const sums = new Map(
      [...this.players].map(([player, skills]) => [player, totalDamage([...skills.values()].flatMap(hitCountsOf))]),
    );
    const all = [...sums.values()].reduce((sum, harm) => sum + harm, 0);
    const seconds = Math.max(1, Math.round((this.last - this.start) / 1000));
    return {
      tempId: this.row,
      startTime: this.start,
      zhandouShichang: seconds,
      allPlayerSumHarm: all,
      allPlayerSecondHarm: all / seconds,
      mzPlayerHarmList: Array.from(this.players, ([player, skills]) => ({
        playerHarmBili: `${percent(sums.get(player)!, all)}`,
        playerInfo: { playerMsg: player.describe(this.last).playerMsg },
        mzPlayerSkillHarmList: Array.from(skills, describeSkill),
      })),
    };
  }
}

function describeSkill([id, kinds]: [number, Map<number, HitCounts>]): NonNullable<
  Share['mzPlayerSkillHarmList']
>[number] {
  const all = hitCountsOf(kinds).reduce((sum, { count }) => sum + count, 0);
  return {
    skillId: `${id}`,
    mzSkillHarmTypeList: Array.from(kinds, ([type, { count, sum, min, max }]) => ({
      type,
      typeMinHarm: min,
      typeAvgHarm: sum / count,
      typeMaxHarm: max,
      typeTriggerCount: count,
      typeTriggerBili: percent(count, all),
    })),
  };
}

const hitCountsOf = (kinds: Map<number, HitCounts>): HitCounts[] => [...kinds.values()];
const totalDamage = (blows: readonly HitCounts[]): number => blows.reduce((all, { sum }) => all + sum, 0);
/** Percentage with one decimal. */
const percent = (part: number, all: number): number => (all ? Math.round((part / all) * 1000) / 10 : 0);

function getOrCreate<Key, Value>(map: Map<Key, Value>, key: Key, make: () => Value): Value {
  const value = map.get(key) ?? make();
  map.set(key, value);
  return value;
}

const lastFights = new WeakMap<Monster, DummyFight>();
/** Fights that players start and end themselves, by dummy. Undefined between two fights: hits don't count then. */
const measuredFights = new WeakMap<Monster, DummyFight | undefined>();
/** Fights in which a player has taken part, the newest first. */
const fightLogs = new WeakMap<Role, DummyFight[]>();

function fightAgainst(dummy: Monster, role: Role, now: number): DummyFight | undefined {
  if (measuredFights.has(dummy)) return measuredFights.get(dummy);
  const before = lastFights.get(dummy);
  const trial = before && now < before.last + FIGHT_PAUSE_MS ? before : new DummyFight(dummy.row.id, now);
  lastFights.set(dummy, trial);
  addToLog(role, trial);
  return trial;
}

function addToLog(role: Role, trial: DummyFight): void {
  const before = fightLogs.get(role) ?? [];
  if (!before.includes(trial)) fightLogs.set(role, [trial, ...before].slice(0, MAX_LOGGED_FIGHTS));
}

/** Starts a fight to which all hits on the dummy belong, and which these players can look up. */
export function startMeasuring(dummy: Monster, roles: readonly Role[], now: number): void {
  const trial = new DummyFight(dummy.row.id, now);
  measuredFights.set(dummy, trial);
  for (const role of roles) addToLog(role, trial);
}

export const endMeasuring = (dummy: Monster): void => void measuredFights.set(dummy, undefined);

on(MsgId.C2S_1080, ({ role }) => ({ mzHarmList: (fightLogs.get(role) ?? []).map((trial) => trial.describe()) }));

/** All damage and healing by a fighter in this region, including the fighter's summoned monsters. */
export function totalsOf(fighter: Fighter, now: number): { hurtCount: number; cureCount: number } {
  const members = [...(currentStatistics(fighter, now)?.members.values() ?? [])];
  const sum = (count: (member: MemberStatistics) => number) => members.reduce((all, member) => all + count(member), 0);
  return { hurtCount: sum(({ hurtCount }) => hurtCount), cureCount: sum(({ cureCount }) => cureCount) };
}
