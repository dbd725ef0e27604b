import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import { Attack_Result, SkillMotivation, SkillType, VOCATION } from '../../../src/core/constants/codes.ts';
import type { PartialBody } from '../../../src/net/bodies.ts';
import type { Answers } from '../../../src/net/message-proto.ts';
import { CELL_SIZE, type Point, ThingUtils } from '../../../src/world/geometry/thing-utils.ts';
import { growthAt, type SkillEffect, skills } from '../../tables/skills.ts';
import { racialDamageFactor } from '../characters/racial-abilities.ts';
import type { Role } from '../characters/role.ts';
import type { Character } from '../world/beings/characters.ts';
import { giveBuff, isHidden, reduceDamage, reveal } from './buffs.ts';
import { addedBuffsOf, changeIn } from './changes.ts';
import { Duty, dutyOf } from './duty.ts';
import { type Fighter, isCharacter, isFighter } from './fighter.ts';
import { addPower, comboPointsOf, resourceOf, setComboPoints } from './resources.ts';
import { pvpDamageFactors, rollDamage, rollHealing } from './rules.ts';
import { recordDamage, recordHealing } from './statistics.ts';

/** Result of a skill for one fighter in reach. */
export type Hit = NonNullable<PartialBody<Answers[111]>['actors']>[number] & { id: string };

interface SkillUse {
  caster: Fighter;
  row: SkillDataRow;
  targets: readonly Fighter[];
  /** Whether the use is a trap, into which a fighter has just stepped. */
  isSprung?: boolean;
  now: number;
}

/** Functions of other modules that skills need. Those modules import this one, so they replace these empty defaults. */
export const skillHandlers = {
  wolf: (_master: Character, _seconds: number, _now: number): void => {},
  trap: (_layer: Fighter, _skill: SkillDataRow, _cell: Point): void => {},
};

const HIT_STATUS = 1;
/**
 * Classes with a guard's skills: monsters rather attack them, as their damage counts twice for that, and five times
 * with a guard's talents.
 */
const GUARD_CLASSES: readonly number[] = [VOCATION.WARRIOR, VOCATION.PALADIN];
const GRUDGE_FACTORS = { sturdy: 2, guard: 5 };

export const isDash = ({ id }: SkillDataRow): boolean => skills.get(id)!.deeds.some(([kind]) => kind === 'dash');

export function applySkill(blow: SkillUse): Hit[] {
  const { caster, row, targets, now } = blow;
  const { deeds } = skills.get(row.id)!;
  if (!blow.isSprung && deeds.some(([kind]) => kind === 'trap')) {
    skillHandlers.trap(caster, row, caster.cellAt(now));
    return [];
  }
  const isAttack = row.motivation === SkillMotivation.ENEMY;
  if (isAttack) reveal(caster);
  const force = skillFactor(blow);
  const hits = targets.flatMap((target) => {
    const [hit] = deeds.flatMap(([kind, amount]) => targetEffects[kind]?.(target, amount * force, blow) ?? []);
    if (!hit || hit.status === HIT_STATUS) giveSkillBuffs(target, blow);
    return hit ?? [];
  });
  if (isAttack) caster.fight.lastAttackAt = now;
  if (!isCharacter(caster)) return hits;
  const hasLanded = hits.some(({ status }) => status === HIT_STATUS);
  for (const [kind, amount] of deeds) casterEffects[kind]?.(caster, amount, blow, hasLanded);
  if (row.skillType === SkillType.NORMAL_ATK && hasLanded) addPower(caster, resourceOf(caster).blow);
  return hits;
}

/** Factor for the effects of a skill, from its level and the caster's talents and runes. */
const skillFactor = ({ caster, row }: SkillUse): number =>
  growthAt(row.lv) * (1 + (isCharacter(caster) ? changeIn(caster.role, row.id, 'damage') : 0));

function giveSkillBuffs(target: Fighter, blow: SkillUse): void {
  const { caster, row, now } = blow;
  const skillId = row.realId;
  for (const [kind, amount, id] of skills.get(row.id)!.deeds) {
    if (kind === 'buff' && id)
      giveBuff(target, id, undefined, caster, { skillId, power: amount * skillFactor(blow), now });
  }
  if (!isCharacter(caster)) return;
  for (const id of addedBuffsOf(caster.role, row.id)) giveBuff(target, id, undefined, caster, { skillId, now });
}

const targetEffects: Partial<
  Record<SkillEffect[0], (target: Fighter, amount: number, blow: SkillUse) => Hit | undefined>
> = {
  harm: damageFighter,
  // Without combo points the skill does as much damage as with one point.
  finish: (target, amount, blow) =>
    damageFighter(target, amount * Math.max(1, comboPointsOf(blow.caster as Character)), blow),

  heal(target, percent, { caster, now }) {
    const { result, amount } = rollHealing(caster.strength, percent);
    const hp = Math.min(target.maxHp, target.hp + amount);
    const gain = hp - target.hp;
    target.setHealth(hp);
    recordHealing(caster, target, gain, now);
    for (const { fight } of enemiesOf(target)) fight.grudges.set(caster, (fight.grudges.get(caster) ?? 0) + gain / 2);
    return { id: target.id, status: HIT_STATUS, attackResult: result, curHp: hp };
  },

  /** Makes an enemy attack the caster. An enemy who isn't in a fight stays calm. */
  taunt({ fight: { grudges } }, _amount, { caster }) {
    if (grudges.size) grudges.set(caster, Math.max(0, ...grudges.values()) * 1.2 + 1);
    return undefined;
  },
};

const casterEffects: Partial<
  Record<SkillEffect[0], (caster: Character, amount: number, blow: SkillUse, hasLanded: boolean) => void>
> = {
  power: addPower,
  point: (caster, amount, _blow, hasLanded) => hasLanded && setComboPoints(caster, comboPointsOf(caster) + amount),
  finish: (caster) => setComboPoints(caster, 0),
  call: (caster, seconds, { now }) => skillHandlers.wolf(caster, seconds, now),

  /** Moves the caster to one cell before the target. */
  dash(caster, _amount, { targets: [target], now }) {
    if (!target) return;
    const [from, to] = [caster.path.positionAt(now), target.path.positionAt(now)];
    const part = 1 - Math.min(1, CELL_SIZE / (Math.hypot(to.x - from.x, to.y - from.y) || 1));
    const place = { x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part };
    const cell = ThingUtils.pixesPos2LogicPos(place.x, place.y);
    // The direct path may lead through a blocked cell: then the caster stands on the target's cell.
    caster.standAt(caster.region.grid.isBlocked(cell.x, cell.y) ? to : place);
  },
};

/** Damages a fighter, by a percentage of the caster's attack. `isSure`: the attack can't be dodged. */
export function damageFighter(
  target: Fighter,
  percent: number,
  { caster, row, targets, now }: Pick<SkillUse, 'caster' | 'row' | 'targets' | 'now'>,
  isSure = false,
): Hit {
  const { id, fight } = target;
  const unchanged = { id, curHp: -1 };
  // Clients have a word for absorbed damage, but none for immunity.
  if (target.isImmune) return { ...unchanged, attackResult: Attack_Result.XISHOU };
  fight.lastAttackAt = now;
  const strength = target.strengthAgainst?.(row) ?? target.strength;
  const { result, amount: harm } = rollDamage(
    caster.strengthFor?.(target, row) ?? caster.strength,
    percent,
    strength,
    isSure,
  );
  const part = target.damageShareFrom?.(caster.path.positionAt(now)) ?? 1;
  const amount = reduceDamage(
    target,
    harm * part * racialDamageFactor(target, caster, row) * pvpFactor(target, caster),
  );
  // For the choice of whom to attack, damage that a shield has stopped counts too.
  addGrudge(target, caster, amount, amount / part, target === targets[0]);
  const { hp } = target;
  const blocked = part < 1 && harm ? Attack_Result.GEDANG : result;
  const attackResult = harm && !amount ? Attack_Result.XISHOU : blocked;
  const loss = Math.min(hp, amount);
  recordDamage({ caster, target, row, result: attackResult, harm: loss, now });
  if (!amount) return { ...unchanged, attackResult };
  target.setHealth(hp - loss);
  const { hp: curHp } = target;
  if (isCharacter(target)) addPower(target, resourceOf(target).wound);
  if (isCharacter(caster)) drainHealth(caster, loss * changeIn(caster.role, row.id, 'drain'), now);
  return { id, status: HIT_STATUS, attackResult, curHp, death: curHp ? 0 : 1 };
}

/** Factor for damage between characters, so that no class is much better than the others. */
function pvpFactor(target: Fighter, caster: Fighter): number {
  const culprit = caster.master ?? caster;
  return isCharacter(target) && isCharacter(culprit) ? pvpDamageFactors[culprit.role.vocation]! : 1;
}

/** Gives the caster a share of the damage back as health. */
function drainHealth(caster: Character, amount: number, now: number): void {
  const hp = Math.min(caster.maxHp, caster.hp + Math.round(amount));
  if (caster.isDead || hp === caster.hp) return;
  recordHealing(caster, caster, hp - caster.hp, now);
  caster.keep({ net_currHp: hp });
}

/** Notes the damage, and raises the target's wish to attack `enemy`, even after an attack that has missed. */
function addGrudge(target: Fighter, enemy: Fighter, harm: number, offence: number, isMeant: boolean): void {
  const { harmBy, grudges } = target.fight;
  const weight = isCharacter(enemy) ? grudgeFactor(enemy.role) : 1;
  const culprit = enemy.master ?? enemy;
  harmBy.set(culprit, (harmBy.get(culprit) ?? 0) + harm);
  // A monster that an area skill has hit, but that wasn't the target, doesn't join a fight against other monsters.
  if (!isMeant && !grudges.has(enemy) && enemiesOf(enemy).length) return;
  if (isHidden(enemy)) return;
  grudges.set(enemy, (grudges.get(enemy) ?? 0) + Math.max(1, offence * weight));
}

function grudgeFactor(role: Role): number {
  if (dutyOf(role) === Duty.GUARD) return GRUDGE_FACTORS.guard;
  return GUARD_CLASSES.includes(role.vocation) ? GRUDGE_FACTORS.sturdy : 1;
}

/** Returns all living fighters who want to attack this fighter. */
export const enemiesOf = (fighter: Fighter): Fighter[] =>
  [...fighter.region.beings].filter(isFighter).filter(({ isDead, fight }) => !isDead && fight.grudges.has(fighter));
