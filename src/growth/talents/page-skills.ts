import type { LearnedSkill } from '../../combat/skills/learned-skill';
import { SkillManager } from '../../combat/skills/skill-manager';
import { GlobalData } from '../../core/record/global-data';
import { TalentManager } from './talent-manager';
import { type ViewedPlayer, viewedSkillOf } from './viewed-player';

/** Skill that comes with a talent page, and the points needed for it. */
export interface TalentPageSkill {
  skill: LearnedSkill;
  needPoint: number;
  /** Runes of the other player whose skill this is. */
  runes?: ViewedPlayer['fuwenList'];
}

/** Data of a skill that the player hasn't learned; `undefined` if there is no such skill. */
export function makeUnlearnedSkill(id: number): LearnedSkill | undefined {
  const model = SkillManager.getSkillCfgByLvId(id, 0);
  return model ? { id, lv: 0, exp: 0, type: 0, model, releaseNum: 0, cdEndTime: 0, intervalEndTime: 0 } : undefined;
}

/** Skills of a talent page: the player's own, or those of `other`. */
export function pageSkills(page: number, other?: ViewedPlayer): TalentPageSkill[] {
  const vocation = other ? (other.playerMsg?.vocation ?? 0) : GlobalData.playerData.vocation;
  return TalentManager.getTalentSkillsFromVocationAndType(vocation, page).flatMap(({ id, needPoint }) => {
    const skill = (other ? viewedSkillOf(other, id) : SkillManager.getSkill(id)) ?? makeUnlearnedSkill(id);
    return skill ? { skill, needPoint, runes: other?.fuwenList } : [];
  });
}
