/*
 * Makes the skill screens, the check for raisable skills and the red dot for skills available to
 * the rest of the game when the module is loaded. The dialogs are built by factories, and the red
 * dot is linked to the entry `so_juese` as well as to its own check.
 */
import { combatServices } from '../../combat/services';
import { SkillManager } from '../../combat/skills/skill-manager';
import { provideServices } from '../../core/declare-services';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { RaceSkillDlg } from './race-skill-dlg';
import { RoleSkillView } from './role-skill-view';
import { SkillInfoDlgUI } from './skill-info-dlg-ui';
import { canRaiseSkill, RELEVANT_ATTRIBUTES } from './skills';

dialogs.add(DialogName.RoleSkillView, () => new RoleSkillView());
dialogs.add(DialogName.SkillInfoDlgUI, () => new SkillInfoDlgUI());
dialogs.add(DialogName.RaceSkillDlg, () => new RaceSkillDlg());

provideServices(combatServices, { canRaiseSkill });

redDots.add('checkSkillUp', {
  ids: [RedPointId.skillUp],
  on: [EventType.SKILL_CHANGE_UP, EventType.SKILL_NEW_CHANGE, EventType.ITEM_CHANGE],
  attributes: RELEVANT_ATTRIBUTES,
  // One new skill is enough, and then the learned skills aren't examined. Otherwise the keys of
  // `skillInfo`, which are strings, are turned into the numeric ids that canRaiseSkill() is given.
  check: () =>
    SkillManager.getInstance().newSkillIds.length > 0 ||
    Object.keys(GlobalData.playerData.skillInfo).map(Number).some(canRaiseSkill),
});
featureDots.add('so_juese', [RedPointId.skillUp]);
