import { BUFFTAG } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import type { Given } from '../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { type BuffKind, buffs } from '../../tables/buffs.ts';
import { levelId } from '../../tables/skills.ts';
import { attributes } from '../characters/attributes.ts';
import type { Being } from '../world/beings/being.ts';
import { runeChangeIn } from './changes.ts';
import { type Fighter, isCharacter, isFighter } from './fighter.ts';
import { partOfAttack } from './rules.ts';

type Told = NonNullable<Given<Answers[112]>['buffs']>[number];

/** Something that lasts on somebody. */
export interface Lasting {
  kind: BuffKind;
  uuid: string;
  /** How often it lies on him. */
  count: number;
  /** On the server's clock; without an end it is infinite. */
  start: number;
  end: number;
  caster: Fighter;
  /** With its level. */
  skillId: string;
  /** In percent of the caster's attack: what it does in all, or takes up. */
  power: number;
  /** How often it has done its work. */
  beats: number;
  /** The harm that it can still take up. */
  shield: number;
  /** What it forbids others, but not him: he has a rune against it. */
  spares: readonly Act[];
}

type Act = 'MOVE' | 'ATTACK' | 'SKILL' | 'YINCHANG';

interface Origin {
  skillId?: string;
  power?: number;
  /** Milliseconds. */
  now?: number;
}

const SPARING = { MOVE: 'buffEffMove', ATTACK: 'buffEffAttack' } as const;

const ENDED = 1;
const HARMS = 0;
const FOREVER = -1;
/** By order, without a skill. */
const USUAL_POWER = 200;

let given = 0;

/** Lets something last on somebody: so many seconds, or as long as its row says. Once more begins anew. */
export function giveBuff(
  target: Fighter,
  id: string | number,
  seconds?: number,
  caster: Fighter = target,
  { skillId, power = USUAL_POWER, now = target.region.now }: Origin = {},
): void {
  const kind = buffs.get(`${id}`);
  if (!kind || (target.isDead && !kind.outlasts)) return;
  const { row, absorbs, hides, most = 1 } = kind;
  if (row.causeType === HARMS && (isUntouchable(target) || target.withstands?.(kind))) return;
  const before = target.fight.buffs.get(row.id);
  const length = seconds ? seconds * 1000 : row.lastTime;
  const buff: Lasting = {
    kind,
    uuid: `b${++given}`,
    count: Math.min(most, (before?.count ?? 0) + 1),
    start: now,
    // A short one takes nothing away from a long one.
    end: Math.max(before?.end ?? 0, length === FOREVER ? Number.POSITIVE_INFINITY : now + length),
    caster,
    skillId: skillId ?? (row.skillId ? levelId(row.skillId, 1) : ''),
    power,
    beats: 0,
    shield: absorbs ? partOfAttack(caster.strength, power) : 0,
    spares: sparedBy(target, row.skillId),
  };
  change(target, () => target.fight.buffs.set(row.id, buff));
  // All shall see it stand where it is held.
  if (!canDo(target, 'MOVE') && target.way.end > now) target.halt(now);
  if (hides) forget(target);
  tell(target, buff, now);
}

export function endBuff(target: Fighter, id: string, now = target.region.now): void {
  const buff = target.fight.buffs.get(id);
  if (!buff) return;
  change(target, () => target.fight.buffs.delete(id));
  tell(target, buff, now, ENDED);
}

export const hasBuff = ({ fight }: Fighter, id: string | number): boolean => fight.buffs.has(`${id}`);

// What they do

/** Whether none of them forbids it. */
export const canDo = ({ fight: { buffs } }: Fighter, what: Act): boolean =>
  ![...buffs.values()].some(({ kind, spares }) => forbids(kind, what) && !spares.includes(what));

const sparedBy = (target: Fighter, skillId: number): Act[] =>
  (['MOVE', 'ATTACK'] as const).filter(
    (act) => isCharacter(target) && 1 + runeChangeIn(target.role, skillId, SPARING[act]) <= 0,
  );

export const isHidden = ({ fight: { buffs } }: Fighter): boolean => [...buffs.values()].some(({ kind }) => kind.hides);

/** So many times as fast as without them. */
export const paceOf = ({ fight: { buffs } }: Fighter): number =>
  [...buffs.values()].reduce((pace, { kind }) => pace * (kind.pace ?? 1), 1);

/** So many times the harm that he does without them. */
export const furyOf = ({ fight: { buffs } }: Fighter): number =>
  [...buffs.values()].reduce((harm, { kind, count }) => harm * timesFor(count, kind.harm), 1);

/** What lies on him twice does twice as much. */
const timesFor = (count: number, times = 1): number => 1 + count * (times - 1);

/** So many times the time from one blow to the next. */
const pauseOf = ({ fight: { buffs } }: Fighter): number =>
  [...buffs.values()].reduce((pause, { kind }) => pause * (kind.blows ?? 1), 1);

/** Whether it keeps somebody from something. */
export const forbids = ({ row }: BuffKind, what: Act): boolean => Number(row.pars[BUFFTAG[what]]) > 0;

export const isUntouchable = (target: Fighter): boolean =>
  target.isImmune === true || [...target.fight.buffs.values()].some(({ kind }) => kind.harmTaken === 0);

/** What is left of some harm. */
export function soften(target: Fighter, harm: number): number {
  let left = harm;
  for (const { kind, count } of target.fight.buffs.values()) left *= timesFor(count, kind.harmTaken);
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

/** He strikes, and all see him again. */
export function reveal(fighter: Fighter): void {
  for (const [id, { kind }] of fighter.fight.buffs) if (kind.hides) endBuff(fighter, id);
}

function forget(fighter: Fighter): void {
  for (const being of fighter.region.beings) if (isFighter(being)) being.fight.grudges.delete(fighter);
}

/** One more, or one less: he walks and strikes faster or slower then. */
function change(target: Fighter, run: () => void): void {
  const [pace, pause] = [paceOf(target), pauseOf(target)];
  run();
  const times = paceOf(target) / pace;
  if (times !== 1) target.change(attributes({ net_speed: Math.round(target.speed * 100 * times) }));
  const longer = pauseOf(target) / pause;
  if (longer !== 1 && isCharacter(target))
    target.change(attributes({ net_atkSpeed: target.read(NET_ATT.net_atkSpeed) * longer }));
}

// Who hears of it

/** What a player has to know of somebody who comes into his sight, or of himself. */
export const describeBuffs = (being: Being, watcher: Being, now: number): Told[] =>
  isFighter(being)
    ? [...being.fight.buffs.values()]
        .filter(({ end }) => end > now)
        .map((buff) => describe(buff, being === watcher, now))
    : [];

function tell(target: Fighter, buff: Lasting, now: number, type = 0): void {
  const { id, region } = target;
  const push = () => {
    for (const sight of region.sights) {
      if (!sight.shows(target)) continue;
      sight.push(MsgId.S2C_112, { id, buffs: [{ ...describe(buff, sight.watcher === target, now), type }] });
    }
  };
  // Whom it held walks on at once, and nobody moves on a screen where he is still held.
  if (type === ENDED && buff.end <= now) push();
  // After the answer to the cast from which it comes.
  else region.clock.soon(push);
}

function describe({ kind, uuid, count, end, caster, skillId }: Lasting, isOwn: boolean, now: number): Told {
  return {
    tId: isOwn ? kind.row.id : (kind.seenAs ?? kind.row.id),
    uuid,
    layer: count,
    letfTime: end === Number.POSITIVE_INFINITY ? FOREVER : end - now,
    releaserId: caster.id,
    skillUUID: skillId,
  };
}
