import { SkillControl } from '../../combat/casting/skill-control';
import { canEquip, fitsBar } from '../../combat/skill-sets/skill-set-cell';
import type { LearnedSkill } from '../../combat/skills/learned-skill';
import { GlobalData } from '../../core/record/global-data';
import { hudServices } from '../services';
import { TaskStore } from '../tasks/task-store';
import type { GuideRow } from './guide-table';

const AWAY = 'Leave now and come back with help';

/** Why a way would help him now, by the `type` of its row; empty: it wouldn't. */
const reasons: Readonly<Record<string, () => string>> = {
  checkSpareSkills() {
    const { skillInfo, skillQuickMap } = GlobalData.playerData;
    const used = new Set(
      [...skillQuickMap.values()].map(({ skillId }) => Number(skillId)).concat(SkillControl.BaseAtkId),
    );
    const skills = Object.values(skillInfo as Record<string, LearnedSkill>);
    const spare = skills.filter((skill) => !used.has(Number(skill.id)) && canEquip(skill) && fitsBar(skill));
    return spare.length ? `Skills not on your bar: ${spare.length}` : '';
  },
  checkAlone: () => (hudServices.isAloneInRun() ? AWAY : ''),
  checkTeams: () => (hudServices.isAloneInRun() && hudServices.canFindTeam() ? AWAY : ''),
  checkMainTask() {
    const task = TaskStore.getMainTask()?.config ?? TaskStore.getAcceptableMainTask();
    return task ? `Next: ${task.name}` : '';
  },
};

/** Nothing for a way that helps at any time. */
export const reasonOf = ({ type }: GuideRow): string | undefined => reasons[type]?.();
