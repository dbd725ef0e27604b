import { QuickBarManager } from '../../combat/quick-bar/quick-bar-manager';
import { combatServices } from '../../combat/services';
import { canEquip, pageOf } from '../../combat/skill-sets/skill-set-cell';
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
import { runesOf, SYSTEM } from '../runes/runes';
import { unlearned } from '../talents/page-skills';
import { pageSkillTable, talentTable } from '../talents/talent-table';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The player has looked at a new skill. */
    SKILL_NEW_CHANGE: [];
  }
}

const { Common } = VocationTalentType;

type Row = Readonly<SkillDataRow>;

/** What he has or can have: what a page of talents brings, or with 0 all else, and last the gift of his people. */
export function skillsOf(page: number): LearnedSkill[] {
  const { vocation, race } = GlobalData.playerData;
  const isHis = (row: Row) =>
    row.zhongzuId
      ? row.zhongzuId === race && page === Common
      : Number(row.vocation[0]) === vocation && (row.ascription ?? Common) === page;
  const skills = skillTable
    .all()
    .filter((row) => row.lv === 0 && row.skillType !== SkillType.NORMAL_ATK && isHis(row))
    .flatMap(({ id }) => SkillManager.getSkill(id) ?? unlearned(id) ?? []);
  const turn = ({ lv, model }: LearnedSkill) => (model.zhongzuId ? 2 : lv ? 0 : 1);
  return skills.sort((a, b) => turn(a) - turn(b));
}

/** The names of those that a page of talents changes, besides its own. */
export function changedBy(page: number): string[] {
  const { vocation } = GlobalData.playerData;
  const talents = talentTable.all().filter((row) => row.vocation === vocation && row.ascription === page);
  const ids = new Set(talents.flatMap(({ change }) => change.map(([id]) => Number(id))));
  const rows = [...ids].flatMap((id) => SkillManager.getSkillCfgByLvId(id, 0) ?? []);
  return rows.filter((row) => !row.ascription).map(({ name }) => name);
}

/** It belongs to a page of talents that isn't in use. */
export const isShut = (skill: LearnedSkill): boolean => ![Common, combatServices.talentPage()].includes(pageOf(skill));

/** Why he can't use it. */
export function obstacleOf(skill: LearnedSkill): string {
  if (canEquip(skill)) return '';
  const page = pageOf(skill);
  if (!page) return `${LanguageConst.skill_tips_2} Unlocks at Lv ${skill.model.roleLv}`;
  const name = VocationTalentsStr[GlobalData.playerData.vocation]?.[page];
  if (isShut(skill)) return `Enable the [${name}] talent to assemble this skill`;
  const points = pageSkillTable.all().find(({ id }) => id === skill.id)?.needPoint;
  return `${LanguageConst.skill_tips_2} Unlocks with ${points} talent points.`;
}

/** Its place on the bar, from 1; 0: it lies in none. */
export const placeOf = ({ id }: LearnedSkill): number => QuickBarManager.getInstance().getQuickAuIndexById(id) + 1;

export const isNew = ({ id }: LearnedSkill): boolean => SkillManager.getInstance().newSkillIds.includes(id);

/** He has seen it: from now on it is none of the new ones. */
export function lookAt({ id }: LearnedSkill): void {
  const { newSkillIds } = SkillManager.getInstance();
  if (ArrayUtils.removeByValue(newSkillIds, id) !== null) EventCenter.instance.emit(EventType.SKILL_NEW_CHANGE);
}

/** It can be raised, or a rune of it be raised or enabled. */
export function canGrow(skill: LearnedSkill): boolean {
  if (SkillManager.checkSkillUp(skill)) return true;
  const hasRunes = services.isOpenById(SYSTEM) && runesOf(skill.id).length > 0;
  return (
    hasRunes && (SkillManager.getInstance().checkFuWenUpgradeRed(skill.id) || SkillManager.checkSkillFuWenCanUse(skill))
  );
}

// The next level

/** His attributes that say whether he can raise a skill. */
export const COUNTING = [NET_ATT.net_lv, NET_ATT.net_bind_money] as const;

export const hasLevelFor = ({ roleLv }: Row): boolean =>
  !!roleLv && GlobalData.playerData.getNetNumber(NET_ATT.net_lv) >= roleLv;

export const pricesOf = ({ upMoney, upItem: [item, count] }: Row): Price[] => [
  priceOf(NET_ATT.net_bind_money, upMoney),
  ...(item ? [priceOf(item, Number(count))] : []),
];

export function canRaise(skillId: number): boolean {
  const row = SkillManager.getSkill(skillId)?.model;
  return !!row && !row.skillSwitch && hasLevelFor(row) && pricesOf(row).every(({ have, need }) => have >= need);
}
