import { GlobalConfig } from '../../core/global-config';
import { HtmlUtils } from '../../core/html-utils';
import { GlobalData } from '../../core/record/global-data';
import type { Bonfire } from '../../core/record/login-records';
import { ConfigManager } from '../../core/tables/config-manager';
import { getBonFireBySkillId } from '../../core/tables/queries/character';
import { type BonfireSkillRow, EXPERIENCE_SKILL, STRENGTH_SKILL, TWO_TEXTS_SKILL } from './bonfire-tables';
import { bonfireExperienceShare, parseRange } from './experience-share';

type SkillRecord = Bonfire['gouhuoSkill'][number];

/** Skill of the bonfire at the level that the player has. */
export interface BonfireSkill extends Readonly<BonfireSkillRow> {
  /** Current value of the skill's effect. */
  loot: number;
}

const GREEN = '#00FF00';
const YELLOW = '#FFFF00';
/** Placeholder for a value in a text: "%s", or a single "s" as in "+s%". */
const VALUE_PLACEHOLDER = /%s|(?<![\p{L}'’])s(?!\p{L})/gu;

function skillOf({ skillId, skillLv, loot }: SkillRecord): BonfireSkill | undefined {
  const row = getBonFireBySkillId<BonfireSkillRow>(skillId, skillLv);
  return row && { ...row, lv: skillLv, loot };
}

/** The player's skills of a type (basic or special), in the order of the table. */
export const skillsOf = (type: number): BonfireSkill[] =>
  (GlobalData.playerData.bonfireData?.gouhuoSkill ?? [])
    .flatMap((known) => skillOf(known) ?? [])
    .filter((skill) => Number(skill.type) === type)
    .sort((a, b) => Number(a.tempId) - Number(b.tempId));

/** Number of levels by which the highest character of the account is above the current one. */
function levelsBehindHighestCharacter(): number {
  const { level } = GlobalData.playerData;
  return Math.max(level, ...GlobalConfig.selectedRoleList.map(({ lv }) => lv)) - level;
}

/** Additional experience that a skill gives, in percent. */
function experienceBonus({ skillAttrPars: [value = 0] }: BonfireSkill): string {
  const range = parseRange(ConfigManager.getConstantVal('gouhuoExp_JiaCheng') ?? '');
  return (bonfireExperienceShare(value, levelsBehindHighestCharacter(), range) * 100).toFixed(2);
}

/** Text about the effect of a skill. Some skills have a second text, for a line of its own. */
export function effectTexts(skill: BonfireSkill): readonly [effect: string, more?: string] {
  const { id, desc, loot } = skill;
  if (id === EXPERIENCE_SKILL)
    return [desc.replace(VALUE_PLACEHOLDER, () => HtmlUtils.addColor(experienceBonus(skill), GREEN))];
  if (id === TWO_TEXTS_SKILL || id === STRENGTH_SKILL) {
    const [effect = '', more] = desc.split('@');
    return [effect, more];
  }
  return [desc + HtmlUtils.addColor(`(Current ${loot || 0})`, YELLOW)];
}

export const isHighestSkillLevel = ({ id, lv }: Pick<BonfireSkillRow, 'id' | 'lv'>): boolean =>
  !getBonFireBySkillId(id, lv + 1);

/** Id of a quest that raises the skill and that the player can accept now; `undefined` if there is none. */
export const questThatRaises = (skill: Pick<BonfireSkillRow, 'id' | 'lv' | 'otherpar'>): string | undefined =>
  isHighestSkillLevel(skill) ? undefined : skill.otherpar.find((id) => GlobalData.playerData.acceptabletasks.has(id));
