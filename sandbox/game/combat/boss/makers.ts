/*
 * Turns a move from the dungeon tables into the spell that a boss casts. The move is aimed first,
 * its flags then choose the kind of spell, and the result may be wrapped so that it echoes or can
 * be interrupted. A spell is a function that gets the time and whether it has been broken, and
 * returns whether it goes on; a wrapper can therefore stand around it without knowing its kind.
 */
import { SkillStatus } from '../../../../src/core/constants/codes.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { MERCY, NO_SHAPE } from '../../../tables/boss-skills.ts';
import type { Move } from '../../../tables/dungeons/moves.ts';
import { giveBuff } from '../buffs.ts';
import type { Fighter } from '../fighter.ts';
import { distanceBetween } from '../targets.ts';
import { tellCast } from '../telling.ts';
import type { Spell } from '../temper.ts';
import type { Boss } from './boss.ts';
import { callFor } from './called.ts';
import { echoing } from './echo.ts';
import { leap } from './leap.ts';
import { lock } from './locks.ts';
import { mark } from './mark.ts';
import { mend } from './mending.ts';
import { leave } from './pools.ts';
import { pull } from './pull.ts';
import { rush } from './rush.ts';
import { channel, song, warnedBlow } from './spells.ts';
import { tide } from './tide.ts';
import { tie } from './ties.ts';
import { toll } from './toll.ts';
import { weigh } from './weight.ts';

/** Somebody who hides is gone until his blow lands. */
const HIDDEN = 'nobody';
/** `type` of a way that is shown before. */
const WARNS = 0;
/** The part of his health that breaks a cast: less where more strike him at once. */
const BREAKING = { normal: 1 / 10, heroic: 1 / 20 };

/** `onEnd`: it has worked. */
export function begin(boss: Boss, move: Move, target: Fighter, now: number, onEnd: () => void): Spell | undefined {
  // Takes the time as a parameter, so that a cast made later is aimed anew at that moment.
  const cast = (at: number) => make(boss, move, target, at, onEnd);
  const spell = hasEcho(move) ? echoing(boss, cast, now) : cast(now);
  return spell && move.breaks ? breakable(boss, move, spell) : spell;
}

/** What falls on a place, and neither asks for something nor goes on. */
const hasEcho = ({ skill, breaks, next }: Move): boolean => skill.monsterSkillType !== NO_SHAPE && !breaks && !next;

function make(boss: Boss, move: Move, foe: Fighter, now: number, onEnd: () => void): Spell | undefined {
  const { skill, leaves, leaps, hides, floods } = move;
  const targets = aim(boss, move, foe, now);
  // Aiming at all gives an empty list when the boss has no rivals; the given foe then takes the
  // place.
  const [target = foe] = targets;
  // The first flag that is set wins: a move with both `holds` and `leaves` only channels. `onEnd`
  // reaches the pull, the song and the warned blow, but not the other kinds.
  if (move.rushes) return rush(boss, target, now, WARNS, skill);
  if (move.holds) return channel(boss, skill, target, now);
  if (move.shares) return toll(boss, skill, target, now);
  if (move.weighs) return weigh(boss, skill, target, now);
  if (move.pulls) return pull(boss, skill, target, now, onEnd);
  if (floods) return tide(boss, skill, target, floods, now);
  const effect = effectOf(boss, move);
  if (effect)
    return song(boss, skill, target, now, (at) => {
      effect(at);
      onEnd();
    });
  if (hides) giveBuff(boss, HIDDEN, undefined, boss, { now });
  const land = (place: Point, at: number) => {
    if (leaves) leave(boss, leaves, place, at);
    onEnd();
  };
  const blow = warnedBlow(boss, skill, targets, now, land);
  // The leap is timed by this moment, while its goal is the target's place at the start of the
  // cast.
  const due = now + skill.castingTime + MERCY;
  return leaps || hides ? leap(boss, blow, target.way.placeAt(now), due) : blow;
}

/** What comes of a cast that has no place of its own. */
function effectOf(
  boss: Boss,
  { skill, calls, marks, ties, heals, swaps, locks }: Move,
): ((now: number) => void) | undefined {
  if (calls) return (now) => callFor(boss, calls, now);
  if (marks) return (now) => mark(boss, skill, marks, now);
  if (ties) return (now) => tie(boss, skill, now);
  if (heals) return (now) => mend(boss, heals, boss, now);
  if (swaps) return (now) => boss.pair?.swap(now);
  if (locks) return (now) => lock(boss, now);
  return undefined;
}

function aim(boss: Boss, { whom }: Move, target: Fighter, now: number): Fighter[] {
  const foes = boss.rivals(now);
  if (whom === 'all') return foes;
  // Distance to the closest other foe, which finds the one who stands most alone. Players at 0,
  // 100 and 400 pixels on a line get 100, 100 and 300, so the third is chosen.
  const nearest = (one: Fighter) =>
    Math.min(...foes.filter((other) => other !== one).map((other) => distanceBetween(one, other, now)));
  const rank = whom === 'farthest' ? (one: Fighter) => distanceBetween(boss, one, now) : nearest;
  return whom && foes.length > 1 ? foes.sort((one, other) => rank(other) - rank(one)).slice(0, 1) : [target];
}

/** Any daze ends it, and so does enough harm. */
function breakable(boss: Boss, { skill: row }: Move, spell: Spell): Spell {
  const limit = boss.maxHp * (boss.heads ? BREAKING.heroic : BREAKING.normal);
  // Harm done before the cast doesn't count. With 20,000 health, 2,000 more harm breaks it, or
  // 1,000 when `heads` isn't 0.
  const before = harmTo(boss);
  return (at, isBroken) => {
    const isOver = isBroken || harmTo(boss) - before >= limit;
    if (isOver) tellCast({ caster: boss, row, status: SkillStatus.Interrupted, hits: [], now: at });
    // The inner spell is still called when broken, so that it can end itself.
    return spell(at, isOver);
  };
}

const harmTo = ({ fight }: Fighter): number => [...fight.harmBy.values()].reduce((sum, harm) => sum + harm, 0);
