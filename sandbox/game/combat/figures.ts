import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import { Attack_Result } from '../../../src/core/constants/codes.ts';
import type { Given } from '../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { dummyRow } from '../../tables/dummies.ts';
import type { Role } from '../characters/role.ts';
import { on } from '../server/handlers.ts';
import type { Character } from '../world/beings/characters.ts';
import type { Monster } from '../world/beings/monsters.ts';
import type { Region } from '../world/region.ts';
import type { Visitor } from '../world/visitors.ts';
import { type Fighter, isCharacter, isMonster } from './fighter.ts';

/** What a blow was worth. */
interface Worth {
  caster: Fighter;
  target: Fighter;
  row: SkillDataRow;
  /** An `Attack_Result`. */
  result: number;
  harm: number;
  now: number;
}

// Who has done how much

/** Milliseconds without a blow or a heal after which somebody's count begins anew. */
const QUIET = 30_000;
const SECOND = 1000;

interface Count {
  region: Region;
  last: number;
  /** Whom he has struck or healed. */
  readonly touched: Set<Fighter>;
  /** He himself, and who fights on his side, by their names. */
  readonly members: Map<string, Member>;
}

interface Member {
  id: string;
  name: string;
  vocation: number;
  isZhujiao: boolean;
  hurtCount: number;
  cureCount: number;
}

const counts = new WeakMap<Fighter, Count>();

/** In a dungeon it goes on from the first blow to the last. */
const freshCountOf = (fighter: Fighter, now: number): Count | undefined => {
  const count = counts.get(fighter);
  const isFresh = count?.region === fighter.region && (count.region.keeper || now < count.last + QUIET);
  return isFresh ? count : undefined;
};

/** Whose side it is: what a companion does counts for its master. */
const leaderOf = (fighter: Fighter): Fighter => fighter.master ?? fighter;

function memberFor(fighter: Fighter, target: Fighter, now: number): Member {
  const leader = leaderOf(fighter);
  const { region } = leader;
  const count = freshCountOf(leader, now) ?? { region, last: now, touched: new Set(), members: new Map() };
  counts.set(leader, count);
  count.last = now;
  count.touched.add(target);
  const [, member] = [leader, fighter].map((one) => {
    const member = memberOf(one, one === leader);
    return entryOf(count.members, member.name, () => member);
  });
  return member!;
}

function memberOf(one: Fighter, isZhujiao: boolean): Member {
  const { name, vocation } = isCharacter(one) ? one.role : { name: (one as Monster).row.name, vocation: 0 };
  return { id: one.id, name, vocation, isZhujiao, hurtCount: 0, cureCount: 0 };
}

export function keepHarm(worth: Worth): void {
  const { caster, target, harm, now } = worth;
  memberFor(caster, target, now).hurtCount += harm;
  const leader = leaderOf(caster);
  if (isMonster(target) && dummyRow(target.row.id) && isCharacter(leader))
    trialOf(target, leader.role, now)?.add(leader, worth);
}

export function keepHealing(caster: Fighter, target: Fighter, gain: number, now: number): void {
  memberFor(caster, target, now).cureCount += gain;
}

const told = new WeakMap<Visitor, number>();

/** Whether they fight the same enemies, or one heals the other. */
const areTogether = (one: Character, other: Character, now: number): boolean => {
  const [mine, his] = [one, other].map((fighter) => freshCountOf(fighter, now)?.touched ?? new Set<Fighter>());
  return one === other || mine!.has(other) || his!.has(one) || [...mine!].some((target) => his!.has(target));
};

/** Once a second, to each who fights: what he and those at his side have done. A party is always named as a whole. */
export function tellFigures(visitor: Visitor, now: number): void {
  if (now < (told.get(visitor) ?? 0) + SECOND) return;
  told.set(visitor, now);
  const self = visitor.figure;
  const others = [...new Set([self, ...visitor.sight.known])]
    .filter((being): being is Character => being.kind === 'player')
    .filter((character) => areTogether(self, character, now));
  const party = visitor.region.keeper?.sides;
  const sides = party ?? others.filter((one) => freshCountOf(one, now)).map((one) => [one]);
  if (!sides.flat().some((one) => freshCountOf(one, now))) return;
  visitor.push(MsgId.S2C_340, { hurt: sides.map((side) => ({ playerList: describeSide(side, now) })) });
}

/** The first one is played, the others are his partners. */
const describeSide = (side: readonly Character[], now: number): Member[] =>
  side.flatMap((one, i) => {
    const members = [...(freshCountOf(one, now)?.members.values() ?? [memberOf(one, true)])];
    return members.map((member) => ({ ...member, isZhujiao: member.isZhujiao && i === 0 }));
  });

// Fights against dummies

/** Milliseconds without a blow until the next one begins another fight. */
const PAUSE = 8000;
/** Fights that a player can look up. */
const KEPT = 10;

/** For these clients have numbers of their own. */
const kinds: Readonly<Record<number, number>> = { [Attack_Result.SUCCESS]: 1, [Attack_Result.CRIT]: 2 };

interface Blows {
  count: number;
  sum: number;
  min: number;
  max: number;
}

type Fight = NonNullable<Given<Answers[1080]>['mzHarmList']>[number];
type Share = NonNullable<Fight['mzPlayerHarmList']>[number];

/** A fight of one or more against a dummy. */
class Trial {
  last: number;
  /** By skill, and there by kind. */
  private readonly players = new Map<Character, Map<number, Map<number, Blows>>>();

  constructor(
    private readonly row: string,
    private start: number,
  ) {
    this.last = start;
  }

  /** It begins with the first blow, whoever has called for it before. */
  add(player: Character, { row, result, harm, now }: Worth): void {
    if (!this.players.size) this.start = now;
    this.last = now;
    const skills = entryOf(this.players, player, () => new Map());
    const blows = entryOf(
      entryOf(skills, row.id, () => new Map()),
      kinds[result] ?? result,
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
      [...this.players].map(([player, skills]) => [player, sumOf([...skills.values()].flatMap(list))]),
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

function describeSkill([id, kinds]: [number, Map<number, Blows>]): NonNullable<Share['mzPlayerSkillHarmList']>[number] {
  const all = list(kinds).reduce((sum, { count }) => sum + count, 0);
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

const list = (kinds: Map<number, Blows>): Blows[] => [...kinds.values()];
const sumOf = (blows: readonly Blows[]): number => blows.reduce((all, { sum }) => all + sum, 0);
/** With one decimal. */
const percent = (part: number, all: number): number => (all ? Math.round((part / all) * 1000) / 10 : 0);

function entryOf<Key, Value>(map: Map<Key, Value>, key: Key, make: () => Value): Value {
  const value = map.get(key) ?? make();
  map.set(key, value);
  return value;
}

const trials = new WeakMap<Monster, Trial>();
/** The same where somebody says when one begins and ends: between two of them no blow counts. */
const measured = new WeakMap<Monster, Trial | undefined>();
/** The fights in which a player has taken part, the newest first. */
const logs = new WeakMap<Role, Trial[]>();

function trialOf(dummy: Monster, role: Role, now: number): Trial | undefined {
  if (measured.has(dummy)) return measured.get(dummy);
  const before = trials.get(dummy);
  const trial = before && now < before.last + PAUSE ? before : new Trial(dummy.row.id, now);
  trials.set(dummy, trial);
  log(role, trial);
  return trial;
}

function log(role: Role, trial: Trial): void {
  const before = logs.get(role) ?? [];
  if (!before.includes(trial)) logs.set(role, [trial, ...before].slice(0, KEPT));
}

/** From now on all that is done to the dummy belongs to one fight, which these can look up. */
export function measure(dummy: Monster, roles: readonly Role[], now: number): void {
  const trial = new Trial(dummy.row.id, now);
  measured.set(dummy, trial);
  for (const role of roles) log(role, trial);
}

export const endMeasuring = (dummy: Monster): void => void measured.set(dummy, undefined);

on(MsgId.C2S_1080, ({ role }) => ({ mzHarmList: (logs.get(role) ?? []).map((trial) => trial.describe()) }));

/** All that somebody has done in a place, with those who fight for him. */
export function deedsOf(fighter: Fighter, now: number): { hurtCount: number; cureCount: number } {
  const members = [...(freshCountOf(fighter, now)?.members.values() ?? [])];
  const sum = (count: (member: Member) => number) => members.reduce((all, member) => all + count(member), 0);
  return { hurtCount: sum(({ hurtCount }) => hurtCount), cureCount: sum(({ cureCount }) => cureCount) };
}
