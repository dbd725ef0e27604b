import { SkillStatus } from '../../../../src/core/constants/codes.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { HIT_DELAY_MS, NO_SHAPE } from '../../../tables/boss-skills.ts';
import type { BossMove } from '../../../tables/dungeons/moves.ts';
import { giveBuff } from '../buffs.ts';
import type { Fighter } from '../fighter.ts';
import { reportCast } from '../report-cast.ts';
import { distanceBetween } from '../targets.ts';
import type { Spell } from '../temper.ts';
import type { Boss } from './boss.ts';
import { callMonsters } from './called.ts';
import { withEcho } from './echo.ts';
import { floodHalves } from './flood-halves.ts';
import { healBoss } from './heal-boss.ts';
import { heavyAttack } from './heavy-attack.ts';
import { withLeap } from './leap.ts';
import { lockBoss } from './locks.ts';
import { markPlayers } from './mark.ts';
import { leavePool } from './pools.ts';
import { pullPlayers } from './pull.ts';
import { rush } from './rush.ts';
import { sharedAttack } from './shared-attack.ts';
import { castWithoutArea, channel, warnedAttack } from './spells.ts';
import { tiePlayers } from './tie-players.ts';

/** Buff that makes a boss invisible until the boss's attack lands. */
const HIDDEN_BUFF = 'nobody';
/** `type` of a path that players are warned of. */
const WARNED_PATH = 0;
/** Damage that interrupts a cast, as a share of the boss's health: less where several players attack the boss. */
const INTERRUPTING_DAMAGE = { normal: 1 / 10, heroic: 1 / 20 };

/** Starts a boss's move. `onEnd` is called when the move has worked. */
export function beginMove(
  boss: Boss,
  move: BossMove,
  target: Fighter,
  now: number,
  onEnd: () => void,
): Spell | undefined {
  const cast = (at: number) => makeSpell(boss, move, target, at, onEnd);
  const spell = hasEcho(move) ? withEcho(boss, cast, now) : cast(now);
  return spell && move.breaks ? interruptible(boss, move, spell) : spell;
}

/**
 * Whether the dungeon's rule "echo" repeats a move: the move hits an area, can't be interrupted, and has no follow-up.
 */
const hasEcho = ({ skill, breaks, next }: BossMove): boolean => skill.monsterSkillType !== NO_SHAPE && !breaks && !next;

function makeSpell(boss: Boss, move: BossMove, foe: Fighter, now: number, onEnd: () => void): Spell | undefined {
  const { skill, leaves, leaps, hides, floods } = move;
  const targets = findTargets(boss, move, foe, now);
  const [target = foe] = targets;
  if (move.rushes) return rush(boss, target, now, WARNED_PATH, skill);
  if (move.holds) return channel(boss, skill, target, now);
  if (move.shares) return sharedAttack(boss, skill, target, now);
  if (move.weighs) return heavyAttack(boss, skill, target, now);
  if (move.pulls) return pullPlayers(boss, skill, target, now, onEnd);
  if (floods) return floodHalves(boss, skill, target, floods, now);
  const effect = effectOf(boss, move);
  if (effect)
    return castWithoutArea(boss, skill, target, now, (at) => {
      effect(at);
      onEnd();
    });
  if (hides) giveBuff(boss, HIDDEN_BUFF, undefined, boss, { now });
  const land = (place: Point, at: number) => {
    if (leaves) leavePool(boss, leaves, place, at);
    onEnd();
  };
  const blow = warnedAttack(boss, skill, targets, now, land);
  const due = now + skill.castingTime + HIT_DELAY_MS;
  return leaps || hides ? withLeap(boss, blow, target.path.positionAt(now), due) : blow;
}

/** Returns the effect of a cast without a target area; undefined if the move has an area. */
function effectOf(
  boss: Boss,
  { skill, calls, marks, ties, heals, swaps, locks }: BossMove,
): ((now: number) => void) | undefined {
  if (calls) return (now) => callMonsters(boss, calls, now);
  if (marks) return (now) => markPlayers(boss, skill, marks, now);
  if (ties) return (now) => tiePlayers(boss, skill, now);
  if (heals) return (now) => healBoss(boss, heals, boss, now);
  if (swaps) return (now) => boss.pair?.swap(now);
  if (locks) return (now) => lockBoss(boss, now);
  return undefined;
}

function findTargets(boss: Boss, { whom }: BossMove, target: Fighter, now: number): Fighter[] {
  const foes = boss.rivals(now);
  if (whom === 'all') return foes;
  const nearest = (one: Fighter) =>
    Math.min(...foes.filter((other) => other !== one).map((other) => distanceBetween(one, other, now)));
  const rank = whom === 'farthest' ? (one: Fighter) => distanceBetween(boss, one, now) : nearest;
  return whom && foes.length > 1 ? foes.sort((one, other) => rank(other) - rank(one)).slice(0, 1) : [target];
}

/** Lets stuns and enough damage interrupt a cast. */
function interruptible(boss: Boss, { skill: row }: BossMove, spell: Spell): Spell {
  const limit = boss.maxHp * (boss.heads ? INTERRUPTING_DAMAGE.heroic : INTERRUPTING_DAMAGE.normal);
  const before = damageTaken(boss);
  return (at, isBroken) => {
    const isOver = isBroken || damageTaken(boss) - before >= limit;
    if (isOver) reportCast({ caster: boss, row, status: SkillStatus.Interrupted, hits: [], now: at });
    return spell(at, isOver);
  };
}

const damageTaken = ({ fight }: Fighter): number => [...fight.harmBy.values()].reduce((sum, harm) => sum + harm, 0);
