import { BUFF_IDS, SkillStatus } from '../../../src/core/constants/codes.ts';
import { skillRow } from '../../tables/skills.ts';
import { attributes } from '../characters/attributes.ts';
import { damageFighter } from './apply-skill.ts';
import { type ActiveBuff, endBuff, giveBuff, hasBuff } from './buffs.ts';
import { type Fighter, isCharacter } from './fighter.ts';
import { reportCast } from './report-cast.ts';
import { averageAmount } from './rules.ts';

/** `source` in message 111 of a hit that comes from a buff. */
const BUFF_SOURCE = 2;

/** Applies the damage and healing of a fighter's buffs that is due, and ends buffs whose time is up. */
export function updateBuffs(fighter: Fighter, now: number): void {
  const { buffs } = fighter.fight;
  for (const [id, buff] of buffs) {
    if (!fighter.isDead) applyPulse(fighter, buff, now);
    if ((fighter.isDead && !buff.kind.outlasts) || now >= buff.end) endBuff(fighter, id, now);
  }
  if (isCharacter(fighter)) updateFightBuff(fighter, now);
}

/** Gives a fighting character the buff by which players see that the character is in a fight. */
function updateFightBuff(fighter: Fighter, now: number): void {
  const isFighting = fighter.fight.isOn(now) && !fighter.isDead;
  if (isFighting === hasBuff(fighter, BUFF_IDS.CombatState)) return;
  if (isFighting) giveBuff(fighter, BUFF_IDS.CombatState, undefined, fighter, { now });
  else endBuff(fighter, `${BUFF_IDS.CombatState}`, now);
}

/** Damages or heals the target, if the next part of the buff's total is due. */
function applyPulse(target: Fighter, buff: ActiveBuff, now: number): void {
  const { kind, start, end, caster, skillId, power, count } = buff;
  const seconds = kind.burns ?? kind.mends;
  if (!seconds) return;
  const all = Math.max(1, Math.floor((end - start) / 1000 / seconds));
  if (buff.pulses >= all || now < start + (buff.pulses + 1) * seconds * 1000) return;
  buff.pulses++;
  const percent = (power * count) / all;
  if (kind.mends) {
    const health = target.hp + Math.round(averageAmount(caster.strength, percent));
    target.change(attributes({ net_currHp: Math.min(target.maxHp, health) }));
    return;
  }
  const row = skillRow(skillId);
  // The damage stops when the caster is dead or gone.
  if (!row || caster.isDead || caster.region !== target.region) return;
  const hits = [damageFighter(target, percent, { caster, row, targets: [], now }, true)];
  reportCast({ caster, row, status: SkillStatus.Normal, target, hits, source: BUFF_SOURCE, now });
}
