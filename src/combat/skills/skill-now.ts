import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { StringUtils } from '../../core/string-utils';
import { combatServices } from '../services';
import { applyBonuses, type BonusLookup, type ChangedSkill } from './changed-skill';
import type { SkillDataRow } from './skill-table';

type SkillConfig = Readonly<SkillDataRow>;

const noBonus: BonusLookup = () => 0;

/** Returns a skill as the player has it now, changed by talents, runes and haste. */
export function currentSkill(row: SkillConfig): ChangedSkill {
  const { talentChange, runeChange } = combatServices;
  const skill = applyBonuses(
    row,
    (key) => talentChange(row.id, key),
    (key) => runeChange(row.id, key),
  );
  skill.castingTime /= 1 + GlobalData.playerData.getNetNumber(NET_ATT.net_jiSu);
  return skill;
}

/** Returns a skill without talents, runes and haste, for comparison. */
export const unchangedSkill = (row: SkillConfig): ChangedSkill => applyBonuses(row, noBonus, noBonus);

/**
 * Returns the description of a skill with its current numbers. `mark` can highlight those that talents and runes have
 * changed.
 */
export function describeSkill(row: SkillConfig, mark = (number: string): string => number): string {
  const now = currentSkill(row);
  const numbers = row.desPars.map(([number = '', change]) => {
    const changed = `${currentNumber(Number(number), change, now)}`;
    return changed === `${number}` ? changed : mark(changed);
  });
  return StringUtils.formatStr(row.skillDes, ...numbers);
}

function currentNumber(number: number, change: string | undefined, { id, targets, releaseConPars }: ChangedSkill) {
  if (change === 'targetAdd') return targets;
  if (change === 'checkHp') return Math.round(Number(releaseConPars[0]) * 100);
  const part = change ? combatServices.talentChange(id, change) + combatServices.runeChange(id, change) : 0;
  return Math.round(number * (1 + part));
}
