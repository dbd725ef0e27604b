import { BUFF_IDS, SkillStatus } from '../../../src/core/constants/codes.ts';
import { skillRow } from '../../tables/skills.ts';
import { attributes } from '../characters/attributes.ts';
import { endBuff, giveBuff, hasBuff, type Lasting } from './buffs.ts';
import { hurt } from './deeds.ts';
import { type Fighter, isCharacter } from './fighter.ts';
import { partOfAttack } from './rules.ts';
import { tellCast } from './telling.ts';

/** `source` of what a buff does. */
const BUFF = 2;

/** What lasts on somebody does its work, and ends. */
export function liveWithBuffs(fighter: Fighter, now: number): void {
  const { buffs } = fighter.fight;
  for (const [id, buff] of buffs) {
    if (!fighter.isDead) work(fighter, buff, now);
    if ((fighter.isDead && !buff.kind.outlasts) || now >= buff.end) endBuff(fighter, id, now);
  }
  if (isCharacter(fighter)) showFight(fighter, now);
}

/** All who see him know whether he fights. */
function showFight(fighter: Fighter, now: number): void {
  const isFighting = fighter.fight.isOn(now) && !fighter.isDead;
  if (isFighting === hasBuff(fighter, BUFF_IDS.CombatState)) return;
  if (isFighting) giveBuff(fighter, BUFF_IDS.CombatState, undefined, fighter, { now });
  else endBuff(fighter, `${BUFF_IDS.CombatState}`, now);
}

/** Burns or heals, a part of its power at a time. */
function work(target: Fighter, buff: Lasting, now: number): void {
  const { kind, start, end, caster, skillId, power, count } = buff;
  const seconds = kind.burns ?? kind.mends;
  if (!seconds) return;
  const all = Math.max(1, Math.floor((end - start) / 1000 / seconds));
  if (buff.beats >= all || now < start + (buff.beats + 1) * seconds * 1000) return;
  buff.beats++;
  const percent = (power * count) / all;
  if (kind.mends) {
    const health = target.hp + Math.round(partOfAttack(caster.strength, percent));
    target.change(attributes({ net_currHp: Math.min(target.maxHp, health) }));
    return;
  }
  const row = skillRow(skillId);
  // With its caster it loses its power.
  if (!row || caster.isDead || caster.region !== target.region) return;
  const hits = [hurt(target, percent, { caster, row, targets: [], now }, true)];
  tellCast({ caster, row, status: SkillStatus.Normal, target, hits, source: BUFF, now });
}
