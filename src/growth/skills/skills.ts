import { QuickBarManager } from '../../combat/quick-bar/quick-bar-manager';
import { combatServices } from '../../combat/services';
import { canEquipSkill, talentPageOf } from '../../combat/skill-sets/skill-set-cell';
import type { LearnedSkill } from '../../combat/skills/learned-skill';
import { SkillManager } from '../../combat/skills/skill-manager';
import { type SkillDataRow, skillTable } from '../../combat/skills/skill-table';
import { ArrayUtils } from '../../core/array-utils';
import { SkillType, VocationTalentType } from '../../core/constants/codes';
import { VocationTalentsStr } from '../../core/constants/vocations';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { services } from '../../core/services';
import { LanguageConst } from '../../core/texts/language-const';
import { type Price, priceOf } from '../../items/widgets/prices';
import { RUNES_FEATURE_ID, runesOf } from '../runes/runes';
import { makeUnlearnedSkill } from '../talents/page-skills';
import { pageSkillTable, talentTable } from '../talents/talent-table';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The player has looked at a new skill. */
    SKILL_NEW_CHANGE: [];
  }
}

const { Common } = VocationTalentType;

type SkillRow = Readonly<SkillDataRow>;

/**
 * Skills that the player has or can learn: those of a talent page, or with 0 all others. The racial ability comes last.
 */
export function skillsOfTalentPage(page: number): LearnedSkill[] {
  const { vocation, race } = GlobalData.playerData;
  const isHis = (row: SkillRow) =>
    row.zhongzuId
      ? row.zhongzuId === race && page === Common
      : Number(row.vocation[0]) === vocation && (row.ascription ?? Common) === page;
  const skills = skillTable
    .all()
    .filter((row) => row.lv === 0 && row.skillType !== SkillType.NORMAL_ATK && isHis(row))
    .flatMap(({ id }) => SkillManager.getSkill(id) ?? makeUnlearnedSkill(id) ?? []);
  const turn = ({ lv, model }: LearnedSkill) => (model.zhongzuId ? 2 : lv ? 0 : 1);
  return skills.sort((a, b) => turn(a) - turn(b));
}

/** Names of the skills that a talent page changes, besides its own skill. */
export function skillsChangedBy(page: number): string[] {
  const { vocation } = GlobalData.playerData;
  const talents = talentTable.all().filter((row) => row.vocation === vocation && row.ascription === page);
  const ids = new Set(talents.flatMap(({ change }) => change.map(([id]) => Number(id))));
  const rows = [...ids].flatMap((id) => SkillManager.getSkillCfgByLvId(id, 0) ?? []);
  return rows.filter((row) => !row.ascription).map(({ name }) => name);
}

/** Whether the skill belongs to a talent page that isn't in use. */
export const isOfUnusedPage = (skill: LearnedSkill): boolean =>
  ![Common, combatServices.talentPage()].includes(talentPageOf(skill));

/** Why the player can't use the skill; "" if he can. */
export function whyNotUsable(skill: LearnedSkill): string {
  if (canEquipSkill(skill)) return '';
  const page = talentPageOf(skill);
  if (!page) return `${LanguageConst.skill_tips_2} Unlocks at Lv ${skill.model.roleLv}`;
  const name = VocationTalentsStr[GlobalData.playerData.vocation]?.[page];
  if (isOfUnusedPage(skill)) return `Enable the [${name}] talent to assemble this skill`;
  const points = pageSkillTable.all().find(({ id }) => id === skill.id)?.needPoint;
  return `${LanguageConst.skill_tips_2} Unlocks with ${points} talent points.`;
}

/** Slot of the skill on the bar, from 1 on; 0: none. */
export const slotNumberOf = ({ id }: LearnedSkill): number => QuickBarManager.getInstance().getQuickAuIndexById(id) + 1;

export const isSkillNew = ({ id }: LearnedSkill): boolean => SkillManager.getInstance().newSkillIds.includes(id);

/** Removes a skill from the new ones, as the player has seen it. */
export function markSkillSeen({ id }: LearnedSkill): void {
  const { newSkillIds } = SkillManager.getInstance();
  if (ArrayUtils.removeByValue(newSkillIds, id) !== null) EventCenter.instance.emit(EventType.SKILL_NEW_CHANGE);
}

/** Whether the player can raise the skill, or raise or enable one of its runes. */
export function hasUpgrade(skill: LearnedSkill): boolean {
  if (SkillManager.checkSkillUp(skill)) return true;
  const hasRunes = services.isOpenById(RUNES_FEATURE_ID) && runesOf(skill.id).length > 0;
  return (
    hasRunes && (SkillManager.getInstance().checkFuWenUpgradeRed(skill.id) || SkillManager.checkSkillFuWenCanUse(skill))
  );
}

// Next level

/** Player attributes that decide whether a skill can be raised. */
export const RELEVANT_ATTRIBUTES = [NET_ATT.net_lv, NET_ATT.net_bind_money] as const;

export const hasCharacterLevelFor = ({ roleLv }: SkillRow): boolean =>
  !!roleLv && GlobalData.playerData.getNetNumber(NET_ATT.net_lv) >= roleLv;

export const skillUpgradePrices = ({ upMoney, upItem: [item, count] }: SkillRow): Price[] => [
  priceOf(NET_ATT.net_bind_money, upMoney),
  ...(item ? [priceOf(item, Number(count))] : []),
];

export function canRaiseSkill(skillId: number): boolean {
  const row = SkillManager.getSkill(skillId)?.model;
  return (
    !!row &&
    !row.skillSwitch &&
    hasCharacterLevelFor(row) &&
    skillUpgradePrices(row).every(({ have, need }) => have >= need)
  );
}
