import type { LearnedSkill } from '../../combat/skills/learned-skill';
import { SkillManager } from '../../combat/skills/skill-manager';
import { GlobalData } from '../../core/record/global-data';
import { TalentManager } from './talent-manager';
import { skillOf, type ViewedPlayer } from './viewed-player';

/** A skill that comes with a page, and how many points it takes. */
export interface PageSkill {
  skill: LearnedSkill;
  needPoint: number;
  /** Those of somebody else, when it is his. */
  runes?: ViewedPlayer['fuwenList'];
}

/** How a skill is shown that he hasn't learned. */
export function unlearned(id: number): LearnedSkill | undefined {
  const model = SkillManager.getSkillCfgByLvId(id, 0);
  return model ? { id, lv: 0, exp: 0, type: 0, model, releaseNum: 0, cdEndTime: 0, intervalEndTime: 0 } : undefined;
}

/** The player's own, or those of somebody else. */
export function pageSkills(page: number, other?: ViewedPlayer): PageSkill[] {
  const vocation = other ? (other.playerMsg?.vocation ?? 0) : GlobalData.playerData.vocation;
  return TalentManager.getTalentSkillsFromVocationAndType(vocation, page).flatMap(({ id, needPoint }) => {
    const skill = (other ? skillOf(other, id) : SkillManager.getSkill(id)) ?? unlearned(id);
    return skill ? { skill, needPoint, runes: other?.fuwenList } : [];
  });
}
