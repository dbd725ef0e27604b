import { BUFFTAG } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import type { PartialBody } from '../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { type BuffKind, buffs } from '../../tables/buffs.ts';
import { levelId } from '../../tables/skills.ts';
import { attributes } from '../characters/attributes.ts';
import type { Being } from '../world/beings/being.ts';
import { runeChangeIn } from './changes.ts';
import { type Fighter, isCharacter, isFighter } from './fighter.ts';
import { averageAmount } from './rules.ts';

type BuffMessage = NonNullable<PartialBody<Answers[112]>['buffs']>[number];

/** Buff or debuff that lasts on a fighter. */
export interface ActiveBuff {
  kind: BuffKind;
  uuid: string;
  /** Number of stacks of the buff. */
  count: number;
  /** Server time in milliseconds. The end is infinite for a buff without a time limit. */
  start: number;
  end: number;
  caster: Fighter;
  /** Id of the skill that has caused the buff, with the skill's level; empty if no skill has. */
  skillId: string;
  /**
   * All the damage or healing that the buff does, or the damage that the buff absorbs, in percent of the caster's
   * attack.
   */
  power: number;
  /** Number of times that the buff has done damage or healed. */
  pulses: number;
  /** Damage that the buff can still absorb. */
  shield: number;
  /** Actions that the buff forbids, but that this fighter can still do because of a rune. */
  allowedActions: readonly Action[];
}

type Action = 'MOVE' | 'ATTACK' | 'SKILL' | 'YINCHANG';

interface BuffSource {
  skillId?: string;
  power?: number;
  /** Server time in milliseconds at which the buff begins. */
  now?: number;
}

const RUNE_KEYS = { MOVE: 'buffEffMove', ATTACK: 'buffEffAttack' } as const;

const BUFF_ENDED = 1;
const DEBUFF = 0;
const WITHOUT_END = -1;
/** Power of buffs from GM commands, which come from no skill. */
const DEFAULT_POWER = 200;

let buffCount = 0;

/**
 * Puts a buff on a fighter, for some seconds or as long as the buff's table row says. Giving the same buff again
 * restarts the time and adds a stack.
 */
export function giveBuff(
  target: Fighter,
  id: string | number,
  seconds?: number,
  caster: Fighter = target,
  { skillId, power = DEFAULT_POWER, now = target.region.now }: BuffSource = {},
): void {
  const kind = buffs.get(`${id}`);
  if (!kind || (target.isDead && !kind.outlasts)) return;
  const { row, absorbs, hides, most = 1 } = kind;
  if (row.causeType === DEBUFF && (isUntouchable(target) || target.resists?.(kind))) return;
  const before = target.fight.buffs.get(row.id);
  const length = seconds ? seconds * 1000 : row.lastTime;
  const buff: ActiveBuff = {
    kind,
    uuid: `b${++buffCount}`,
    count: Math.min(most, (before?.count ?? 0) + 1),
    start: now,
    // A short buff doesn't end a longer one of the same kind early.
    end: Math.max(before?.end ?? 0, length === WITHOUT_END ? Number.POSITIVE_INFINITY : now + length),
    caster,
    skillId: skillId ?? (row.skillId ? levelId(row.skillId, 1) : ''),
    power,
    pulses: 0,
    shield: absorbs ? averageAmount(caster.strength, power) : 0,
    allowedActions: actionsAllowedByRunes(target, row.skillId),
  };
  changeBuffs(target, () => target.fight.buffs.set(row.id, buff));
  // Players have to see the fighter stop on the cell where the buff holds the fighter.
  if (!canDo(target, 'MOVE') && target.path.end > now) target.halt(now);
  if (hides) forgetFighter(target);
  sendBuff(target, buff, now);
}

export function endBuff(target: Fighter, id: string, now = target.region.now): void {
  const buff = target.fight.buffs.get(id);
  if (!buff) return;
  changeBuffs(target, () => target.fight.buffs.delete(id));
  sendBuff(target, buff, now, BUFF_ENDED);
}

export const hasBuff = ({ fight }: Fighter, id: string | number): boolean => fight.buffs.has(`${id}`);

// Effects of buffs on fighters

/** Whether no buff forbids the fighter this action. */
export const canDo = ({ fight: { buffs } }: Fighter, what: Action): boolean =>
  ![...buffs.values()].some(({ kind, allowedActions: spares }) => forbids(kind, what) && !spares.includes(what));

const actionsAllowedByRunes = (target: Fighter, skillId: number): Action[] =>
  (['MOVE', 'ATTACK'] as const).filter(
    (act) => isCharacter(target) && 1 + runeChangeIn(target.role, skillId, RUNE_KEYS[act]) <= 0,
  );

export const isHidden = ({ fight: { buffs } }: Fighter): boolean => [...buffs.values()].some(({ kind }) => kind.hides);

/** Factor for the fighter's speed from all active buffs. */
export const speedFactorOf = ({ fight: { buffs } }: Fighter): number =>
  [...buffs.values()].reduce((pace, { kind }) => pace * (kind.pace ?? 1), 1);

/** Factor for the damage that the fighter does, from all active buffs. */
export const damageFactorOf = ({ fight: { buffs } }: Fighter): number =>
  [...buffs.values()].reduce((harm, { kind, count }) => harm * stackedFactor(count, kind.harm), 1);

/** Factor for a buff with several stacks: each stack adds the same amount. */
const stackedFactor = (count: number, times = 1): number => 1 + count * (times - 1);

/** Factor for the time between two attacks, from all buffs. */
const attackIntervalFactorOf = ({ fight: { buffs } }: Fighter): number =>
  [...buffs.values()].reduce((pause, { kind }) => pause * (kind.blows ?? 1), 1);

export const forbids = ({ row }: BuffKind, what: Action): boolean => Number(row.pars[BUFFTAG[what]]) > 0;

export const isUntouchable = (target: Fighter): boolean =>
  target.isImmune === true || [...target.fight.buffs.values()].some(({ kind }) => kind.harmTaken === 0);

/** Returns the damage that is left after the target's buffs have reduced and absorbed some. */
export function reduceDamage(target: Fighter, harm: number): number {
  let left = harm;
  for (const { kind, count } of target.fight.buffs.values()) left *= stackedFactor(count, kind.harmTaken);
  left = Math.round(left);
  for (const [id, buff] of target.fight.buffs) {
    if (!buff.kind.absorbs || !left) continue;
    const taken = Math.min(left, Math.ceil(buff.shield));
    left -= taken;
    buff.shield -= taken;
    if (buff.shield <= 0) endBuff(target, id);
  }
  return left;
}

/** Ends the buffs that hide a fighter. Called when the fighter attacks. */
export function reveal(fighter: Fighter): void {
  for (const [id, { kind }] of fighter.fight.buffs) if (kind.hides) endBuff(fighter, id);
}

function forgetFighter(fighter: Fighter): void {
  for (const being of fighter.region.beings) if (isFighter(being)) being.fight.grudges.delete(fighter);
}

/** Runs a change to a fighter's buffs, and adapts the fighter's walking and attack speed. */
function changeBuffs(target: Fighter, run: () => void): void {
  const [pace, pause] = [speedFactorOf(target), attackIntervalFactorOf(target)];
  run();
  const times = speedFactorOf(target) / pace;
  if (times !== 1) target.change(attributes({ net_speed: Math.round(target.speed * 100 * times) }));
  const longer = attackIntervalFactorOf(target) / pause;
  if (longer !== 1 && isCharacter(target))
    target.change(attributes({ net_atkSpeed: target.read(NET_ATT.net_atkSpeed) * longer }));
}

// Messages about buffs

/** Describes the active buffs of `being` for the player who sees `being`. */
export const describeBuffs = (being: Being, watcher: Being, now: number): BuffMessage[] =>
  isFighter(being)
    ? [...being.fight.buffs.values()]
        .filter(({ end }) => end > now)
        .map((buff) => describe(buff, being === watcher, now))
    : [];

function sendBuff(target: Fighter, buff: ActiveBuff, now: number, type = 0): void {
  const { id, region } = target;
  const push = () => {
    for (const sight of region.views) {
      if (!sight.shows(target)) continue;
      sight.push(MsgId.S2C_112, { id, buffs: [{ ...describe(buff, sight.watcher === target, now), type }] });
    }
  };
  // The end of a buff is sent at once: the fighter walks on now, and clients don't move a fighter who is held.
  if (type === BUFF_ENDED && buff.end <= now) push();
  // A new buff is sent after the answer to the cast that has caused the buff.
  else region.clock.runNext(push);
}

function describe({ kind, uuid, count, end, caster, skillId }: ActiveBuff, isOwn: boolean, now: number): BuffMessage {
  return {
    tId: isOwn ? kind.row.id : (kind.seenAs ?? kind.row.id),
    uuid,
    layer: count,
    letfTime: end === Number.POSITIVE_INFINITY ? WITHOUT_END : end - now,
    releaserId: caster.id,
    skillUUID: skillId,
  };
}
