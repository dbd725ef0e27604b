import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import { Attack_Result, SkillMotivation, SkillType, VOCATION } from '../../../src/core/constants/codes.ts';
import type { Given } from '../../../src/net/bodies.ts';
import type { Answers } from '../../../src/net/message-proto.ts';
import { CELL, type Point, ThingUtils } from '../../../src/world/geometry/thing-utils.ts';
import { type Deed, growthAt, skills } from '../../tables/skills.ts';
import { racialDamageFactor } from '../characters/gifts.ts';
import type { Role } from '../characters/role.ts';
import type { Character } from '../world/beings/characters.ts';
import { giveBuff, isHidden, reveal, soften } from './buffs.ts';
import { changeIn, moreBuffsOf } from './changes.ts';
import { Duty, dutyOf } from './duty.ts';
import { type Fighter, isCharacter, isFighter } from './fighter.ts';
import { keepHarm, keepHealing } from './figures.ts';
import { addPower, pointsOf, resourceOf, setPoints } from './resources.ts';
import { amongPlayers, harmOf, healingOf } from './rules.ts';

/** What has become of somebody whom a skill has reached. */
export type Hit = NonNullable<Given<Answers[111]>['actors']>[number] & { id: string };

interface Blow {
  caster: Fighter;
  row: SkillDataRow;
  targets: readonly Fighter[];
  /** Somebody has stepped into the trap that the skill has laid. */
  isSprung?: boolean;
  now: number;
}

/** What skills bring into the world. Whoever knows it answers these. */
export const calls = {
  wolf: (_master: Character, _seconds: number, _now: number): void => {},
  trap: (_layer: Fighter, _skill: SkillDataRow, _cell: Point): void => {},
};

const LANDED = 1;
/** They are made to be hit in place of others: all mind them so much more, and those most who have learned to guard. */
const STURDY: readonly number[] = [VOCATION.WARRIOR, VOCATION.PALADIN];
const MINDED = { sturdy: 2, guard: 5 };

export const isDash = ({ id }: SkillDataRow): boolean => skills.get(id)!.deeds.some(([kind]) => kind === 'dash');

export function strike(blow: Blow): Hit[] {
  const { caster, row, targets, now } = blow;
  const { deeds } = skills.get(row.id)!;
  if (!blow.isSprung && deeds.some(([kind]) => kind === 'trap')) {
    calls.trap(caster, row, caster.cellAt(now));
    return [];
  }
  const isAttack = row.motivation === SkillMotivation.ENEMY;
  if (isAttack) reveal(caster);
  const force = forceOf(blow);
  const hits = targets.flatMap((target) => {
    const [hit] = deeds.flatMap(([kind, amount]) => toTarget[kind]?.(target, amount * force, blow) ?? []);
    if (!hit || hit.status === LANDED) leaveBuffs(target, blow);
    return hit ?? [];
  });
  if (isAttack) caster.fight.lastBlow = now;
  if (!isCharacter(caster)) return hits;
  const hasLanded = hits.some(({ status }) => status === LANDED);
  for (const [kind, amount] of deeds) toCaster[kind]?.(caster, amount, blow, hasLanded);
  if (row.skillType === SkillType.NORMAL_ATK && hasLanded) addPower(caster, resourceOf(caster).blow);
  return hits;
}

/** So many times what its row says. */
const forceOf = ({ caster, row }: Blow): number =>
  growthAt(row.lv) * (1 + (isCharacter(caster) ? changeIn(caster.role, row.id, 'damage') : 0));

/** What goes on when the blow is over. */
function leaveBuffs(target: Fighter, blow: Blow): void {
  const { caster, row, now } = blow;
  const skillId = row.realId;
  for (const [kind, amount, id] of skills.get(row.id)!.deeds) {
    if (kind === 'buff' && id) giveBuff(target, id, undefined, caster, { skillId, power: amount * forceOf(blow), now });
  }
  if (!isCharacter(caster)) return;
  for (const id of moreBuffsOf(caster.role, row.id)) giveBuff(target, id, undefined, caster, { skillId, now });
}

const toTarget: Partial<Record<Deed[0], (target: Fighter, amount: number, blow: Blow) => Hit | undefined>> = {
  harm: hurt,
  // Who needs no points for it has at least done something.
  finish: (target, amount, blow) => hurt(target, amount * Math.max(1, pointsOf(blow.caster as Character)), blow),

  heal(target, percent, { caster, now }) {
    const { result, amount } = healingOf(caster.strength, percent);
    const hp = Math.min(target.maxHp, target.hp + amount);
    const gain = hp - target.hp;
    target.setHealth(hp);
    keepHealing(caster, target, gain, now);
    for (const { fight } of enemiesOf(target)) fight.grudges.set(caster, (fight.grudges.get(caster) ?? 0) + gain / 2);
    return { id: target.id, status: LANDED, attackResult: result, curHp: hp };
  },

  /** Who is at peace stays so. */
  taunt({ fight: { grudges } }, _amount, { caster }) {
    if (grudges.size) grudges.set(caster, Math.max(0, ...grudges.values()) * 1.2 + 1);
    return undefined;
  },
};

const toCaster: Partial<Record<Deed[0], (caster: Character, amount: number, blow: Blow, hasLanded: boolean) => void>> =
  {
    power: addPower,
    point: (caster, amount, _blow, hasLanded) => hasLanded && setPoints(caster, pointsOf(caster) + amount),
    finish: (caster) => setPoints(caster, 0),
    call: (caster, seconds, { now }) => calls.wolf(caster, seconds, now),

    /** He stands one cell before his target from then on. */
    dash(caster, _amount, { targets: [target], now }) {
      if (!target) return;
      const [from, to] = [caster.way.placeAt(now), target.way.placeAt(now)];
      const part = 1 - Math.min(1, CELL / (Math.hypot(to.x - from.x, to.y - from.y) || 1));
      const place = { x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part };
      const cell = ThingUtils.pixesPos2LogicPos(place.x, place.y);
      // He may have come round a corner.
      caster.standAt(caster.region.grid.isBlocked(cell.x, cell.y) ? to : place);
    },
  };

/** `isSure`: it can't miss. */
export function hurt(
  target: Fighter,
  percent: number,
  { caster, row, targets, now }: Pick<Blow, 'caster' | 'row' | 'targets' | 'now'>,
  isSure = false,
): Hit {
  const { id, fight } = target;
  const unchanged = { id, curHp: -1 };
  // Clients write a word over what was absorbed, and none over who is immune.
  if (target.isImmune) return { ...unchanged, attackResult: Attack_Result.XISHOU };
  fight.lastBlow = now;
  const strength = target.strengthAgainst?.(row) ?? target.strength;
  const { result, amount: harm } = harmOf(
    caster.strengthFor?.(target, row) ?? caster.strength,
    percent,
    strength,
    isSure,
  );
  const part = target.passing?.(caster.way.placeAt(now)) ?? 1;
  const amount = soften(target, harm * part * racialDamageFactor(target, caster, row) * fairness(target, caster));
  // He minds it as much when his shield has caught it.
  mind(target, caster, amount, amount / part, target === targets[0]);
  const { hp } = target;
  const blocked = part < 1 && harm ? Attack_Result.GEDANG : result;
  const attackResult = harm && !amount ? Attack_Result.XISHOU : blocked;
  const loss = Math.min(hp, amount);
  keepHarm({ caster, target, row, result: attackResult, harm: loss, now });
  if (!amount) return { ...unchanged, attackResult };
  target.setHealth(hp - loss);
  const { hp: curHp } = target;
  if (isCharacter(target)) addPower(target, resourceOf(target).wound);
  if (isCharacter(caster)) drain(caster, loss * changeIn(caster.role, row.id, 'drain'), now);
  return { id, status: LANDED, attackResult, curHp, death: curHp ? 0 : 1 };
}

/** Between characters no class shall be much better than the others. */
function fairness(target: Fighter, caster: Fighter): number {
  const culprit = caster.master ?? caster;
  return isCharacter(target) && isCharacter(culprit) ? amongPlayers[culprit.role.vocation]! : 1;
}

/** What he takes from others comes back to him. */
function drain(caster: Character, amount: number, now: number): void {
  const hp = Math.min(caster.maxHp, caster.hp + Math.round(amount));
  if (caster.isDead || hp === caster.hp) return;
  keepHealing(caster, caster, hp - caster.hp, now);
  caster.keep({ net_currHp: hp });
}

/** Also a blow that has missed is a reason to strike back. */
function mind(target: Fighter, enemy: Fighter, harm: number, offence: number, isMeant: boolean): void {
  const { harmBy, grudges } = target.fight;
  const weight = isCharacter(enemy) ? weightOf(enemy.role) : 1;
  const culprit = enemy.master ?? enemy;
  harmBy.set(culprit, (harmBy.get(culprit) ?? 0) + harm);
  // Who was only hit by the way leaves the fight to the others.
  if (!isMeant && !grudges.has(enemy) && enemiesOf(enemy).length) return;
  if (isHidden(enemy)) return;
  grudges.set(enemy, (grudges.get(enemy) ?? 0) + Math.max(1, offence * weight));
}

function weightOf(role: Role): number {
  if (dutyOf(role) === Duty.GUARD) return MINDED.guard;
  return STURDY.includes(role.vocation) ? MINDED.sturdy : 1;
}

/** All who mind him. */
export const enemiesOf = (fighter: Fighter): Fighter[] =>
  [...fighter.region.beings].filter(isFighter).filter(({ isDead, fight }) => !isDead && fight.grudges.has(fighter));
