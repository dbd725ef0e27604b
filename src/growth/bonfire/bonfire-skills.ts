import { GlobalConfig } from '../../core/global-config';
import { HtmlUtils } from '../../core/html-utils';
import { GlobalData } from '../../core/record/global-data';
import type { Bonfire } from '../../core/record/login-records';
import { ConfigManager } from '../../core/tables/config-manager';
import { getBonFireBySkillId } from '../../core/tables/queries/character';
import { type BonfireSkillRow, EXPERIENCE, STRENGTH, TWO_LINES } from './bonfire-tables';
import { lessonsOf, parseRange } from './lessons';

type Known = Bonfire['gouhuoSkill'][number];

/** A skill as the player has it. */
export interface BonfireSkill extends Readonly<BonfireSkillRow> {
  /** What it gives now. */
  loot: number;
}

const GREEN = '#00FF00';
const YELLOW = '#FFFF00';
/** Where the value belongs: "%s", or a lonely "s" as in "+s%". */
const PLACE = /%s|(?<![\p{L}'’])s(?!\p{L})/gu;

function skillOf({ skillId, skillLv, loot }: Known): BonfireSkill | undefined {
  const row = getBonFireBySkillId<BonfireSkillRow>(skillId, skillLv);
  return row && { ...row, lv: skillLv, loot };
}

/** Basic or special ones, in their order. */
export const skillsOf = (type: number): BonfireSkill[] =>
  (GlobalData.playerData.bonfireData?.gouhuoSkill ?? [])
    .flatMap((known) => skillOf(known) ?? [])
    .filter((skill) => Number(skill.type) === type)
    .sort((a, b) => Number(a.tempId) - Number(b.tempId));

/** How far the best character of the account is ahead. */
function gap(): number {
  const { level } = GlobalData.playerData;
  return Math.max(level, ...GlobalConfig.selectedRoleList.map(({ lv }) => lv)) - level;
}

/** In percent. */
function lessons({ skillAttrPars: [value = 0] }: BonfireSkill): string {
  const range = parseRange(ConfigManager.getConstantVal('gouhuoExp_JiaCheng') ?? '');
  return (lessonsOf(value, gap(), range) * 100).toFixed(2);
}

/** What it does. Some have more to say, on a line of its own. */
export function effectOf(skill: BonfireSkill): readonly [effect: string, more?: string] {
  const { id, desc, loot } = skill;
  if (id === EXPERIENCE) return [desc.replace(PLACE, () => HtmlUtils.addColor(lessons(skill), GREEN))];
  if (id === TWO_LINES || id === STRENGTH) {
    const [effect = '', more] = desc.split('@');
    return [effect, more];
  }
  return [desc + HtmlUtils.addColor(`(Current ${loot || 0})`, YELLOW)];
}

export const isHighest = ({ id, lv }: Pick<BonfireSkillRow, 'id' | 'lv'>): boolean => !getBonFireBySkillId(id, lv + 1);

/** A quest that would make it stronger, and that somebody offers now. */
export const questFor = (skill: Pick<BonfireSkillRow, 'id' | 'lv' | 'otherpar'>): string | undefined =>
  isHighest(skill) ? undefined : skill.otherpar.find((id) => GlobalData.playerData.acceptabletasks.has(id));
