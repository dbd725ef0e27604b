import type { ChangedSkill } from '../../../../src/combat/skills/changed-skill.ts';
import { SkillMotivation } from '../../../../src/core/constants/codes.ts';
import { ATK_BASE_DISTANCE } from '../../../../src/core/constants/const.ts';
import { type BuffKind, buffs } from '../../../tables/buffs.ts';
import { type SkillEffect, skills } from '../../../tables/skills.ts';
import { canDo, forbids, hasBuff, speedFactorOf } from '../../combat/buffs.ts';
import type { Fighter } from '../../combat/fighter.ts';
import { comboPointsOf } from '../../combat/resources.ts';
import { distance, healthShare } from '../../dungeon/companions/scene.ts';
import type { Character } from '../../world/beings/characters.ts';

/** Situation in which a fighter decides what to do. */
export interface Scene {
  now: number;
  /** Enemies whom the fighter can attack. */
  foes: readonly Fighter[];
  /** Everybody on the fighter's side, including the fighter. */
  friends: readonly Character[];
}

/** Shares of health below which a fighter is healed, gets a shield, or uses skills that only save the fighter. */
const HEAL_BELOW = 0.5;
const SHIELD_BELOW = 0.5;
const ESCAPE_BELOW = 0.35;
/** Distances in pixels at which an enemy counts as close, and as soon to be close. */
const CLOSE_DISTANCE = 170;
const NEAR_DISTANCE = 330;

const hasEffect = ({ id }: ChangedSkill, kind: SkillEffect[0]): boolean =>
  skills.get(id)!.deeds.some(([one]) => one === kind);
const buffsOf = ({ id }: ChangedSkill): BuffKind[] =>
  skills.get(id)!.deeds.flatMap(([, , buff]) => (buff ? (buffs.get(buff) ?? []) : []));

export const isAttack = (row: ChangedSkill): boolean => row.motivation === SkillMotivation.ENEMY;
export const interruptsCasts = (row: ChangedSkill): boolean =>
  isAttack(row) && buffsOf(row).some((kind) => forbids(kind, 'YINCHANG'));

/** Whether a skill heals or protects. */
export const isProtective = (row: ChangedSkill): boolean =>
  hasEffect(row, 'heal') || buffsOf(row).some(({ absorbs, harmTaken = 1 }) => absorbs || harmTaken < 1);

/** Value of side effects, in percent of the attack: of a combo point, and of a buff that holds or slows the target. */
const COMBO_POINT_VALUE = 70;
const CONTROL_VALUE = 80;
/** Factor for skills with a cooldown, so that they are used first. */
const COOLDOWN_FACTOR = 1.3;

/** Returns the value of an attack for each second of casting. */
export function attackValueOf(row: ChangedSkill, self: Character): number {
  const { deeds } = skills.get(row.id)!;
  const ticks = row.interval ? Math.floor(row.castingTime / row.interval) + 1 : 1;
  const sum = deeds.reduce((all, [kind, amount, buff]) => {
    if (kind === 'harm') return all + amount * ticks;
    if (kind === 'finish') return all + amount * comboPointsOf(self);
    if (kind === 'point') return all + amount * COMBO_POINT_VALUE;
    if (kind === 'buff') return all + (buffs.get(buff!)?.burns ? amount : CONTROL_VALUE);
    return all;
  }, 0);
  return (sum * (row.cd ? COOLDOWN_FACTOR : 1)) / Math.max(1, row.castingTime / 1000);
}

/** Whether the fighter can't move or is slowed. */
export const isHindered = (one: Fighter): boolean => !canDo(one, 'MOVE') || speedFactorOf(one) < 1;

/** Returns the friend on whom a supporting skill should be cast now; undefined if nobody needs the skill. */
export function chooseFriendFor(
  row: ChangedSkill,
  self: Character,
  { now, foes, friends }: Scene,
): Character | undefined {
  const here = self.path.positionAt(now);
  const nearest = Math.min(...foes.map((one) => distance(here, one.path.positionAt(now))));
  const left = buffsOf(row);
  const radius = Number(row.mainAttrScopePars[2]?.[0] ?? 0) * ATK_BASE_DISTANCE;
  const reached = friends.filter((one) => one === self || distance(here, one.path.positionAt(now)) <= radius);
  const weakest = reached.reduce((one, other) => (healthShare(other) < healthShare(one) ? other : one), self);
  const hasIt = (one: Character) => left.some(({ row: { id } }) => hasBuff(one, id));
  if (hasEffect(row, 'heal')) return healthShare(weakest) < HEAL_BELOW ? weakest : undefined;
  if (hasEffect(row, 'call')) return self;
  if (hasEffect(row, 'trap')) return nearest < NEAR_DISTANCE ? self : undefined;
  // This buff protects the fighter, but prevents all skills meanwhile.
  if (left.some((kind) => forbids(kind, 'SKILL')))
    return healthShare(self) < ESCAPE_BELOW && nearest < NEAR_DISTANCE ? self : undefined;
  if (left.some(({ hides }) => hides))
    return nearest > CLOSE_DISTANCE || healthShare(self) < ESCAPE_BELOW ? self : undefined;
  if (isProtective(row)) return healthShare(weakest) < SHIELD_BELOW && !hasIt(weakest) ? weakest : undefined;
  return nearest < CLOSE_DISTANCE && !hasIt(self) ? self : undefined;
}
