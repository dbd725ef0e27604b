import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { StringUtils } from '../../core/string-utils';
import { combatServices } from '../services';
import { type Added, type ChangedSkill, changeSkill } from './changed-skill';
import type { SkillDataRow } from './skill-table';

type Row = Readonly<SkillDataRow>;

const nothing: Added = () => 0;

/** A skill as the player has it now, with all that talents, runes and his haste make of it. */
export function skillNow(row: Row): ChangedSkill {
  const { talentChange, runeChange } = combatServices;
  const skill = changeSkill(
    row,
    (key) => talentChange(row.id, key),
    (key) => runeChange(row.id, key),
  );
  skill.castingTime /= 1 + GlobalData.playerData.getNetNumber(NET_ATT.net_jiSu);
  return skill;
}

/** The same without any of it, to compare. */
export const skillBefore = (row: Row): ChangedSkill => changeSkill(row, nothing, nothing);

/** What a skill does, with its numbers as they are now. `mark` may show those that talents and runes have changed. */
export function describeSkill(row: Row, mark = (number: string): string => number): string {
  const now = skillNow(row);
  const numbers = row.desPars.map(([number = '', change]) => {
    const changed = `${changeNumber(Number(number), change, now)}`;
    return changed === `${number}` ? changed : mark(changed);
  });
  return StringUtils.formatStr(row.skillDes, ...numbers);
}

function changeNumber(number: number, change: string | undefined, { id, targets, releaseConPars }: ChangedSkill) {
  if (change === 'targetAdd') return targets;
  if (change === 'checkHp') return Math.round(Number(releaseConPars[0]) * 100);
  const part = change ? combatServices.talentChange(id, change) + combatServices.runeChange(id, change) : 0;
  return Math.round(number * (1 + part));
}
