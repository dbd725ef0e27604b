import { SkillControl } from '../../combat/casting/skill-control';
import { canEquipSkill, fitsQuickBar } from '../../combat/skill-sets/skill-set-cell';
import type { LearnedSkill } from '../../combat/skills/learned-skill';
import { GlobalData } from '../../core/record/global-data';
import { hudServices } from '../services';
import { TaskStore } from '../tasks/task-store';
import type { GuideRow } from './guide-table';

const LEAVE_DUNGEON_TEXT = 'Leave now and come back with help';

/**
 * Functions that return why a way to get stronger would help the character now, by the `type` of its row. An empty text
 * hides the row.
 */
const helpReasons: Readonly<Record<string, () => string>> = {
  checkSpareSkills() {
    const { skillInfo, skillQuickMap } = GlobalData.playerData;
    const used = new Set(
      [...skillQuickMap.values()].map(({ skillId }) => Number(skillId)).concat(SkillControl.BaseAtkId),
    );
    const skills = Object.values(skillInfo as Record<string, LearnedSkill>);
    const spare = skills.filter((skill) => !used.has(Number(skill.id)) && canEquipSkill(skill) && fitsQuickBar(skill));
    return spare.length ? `Skills not on your bar: ${spare.length}` : '';
  },
  checkAlone: () => (hudServices.isAloneInRun() ? LEAVE_DUNGEON_TEXT : ''),
  checkTeams: () => (hudServices.isAloneInRun() && hudServices.canFindTeam() ? LEAVE_DUNGEON_TEXT : ''),
  checkMainTask() {
    const task = TaskStore.getMainTask()?.config ?? TaskStore.getAcceptableMainTask();
    return task ? `Next: ${task.name}` : '';
  },
};

/** Returns why a way to get stronger would help the character now. `undefined`: it helps at any time. */
export const whyHelpfulNow = ({ type }: GuideRow): string | undefined => helpReasons[type]?.();
