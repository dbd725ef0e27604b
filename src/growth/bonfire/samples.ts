/*
 * Supplies example parameters for two bonfire dialogs, built from the skill tables.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import type { BonfireChange } from './bonfire-manager';
import { skillsOf } from './bonfire-skills';
import { BASIC_SKILL_TYPE, SPECIAL_SKILL_TYPE } from './bonfire-tables';

// `slice` gives an empty list if there is no basic skill, where an index would give undefined.
samples.add(DialogName.BonFireSkillInfoDlgUI, () => [
  ...skillsOf(BASIC_SKILL_TYPE).slice(0, 1),
  ...skillsOf(SPECIAL_SKILL_TYPE),
]);
samples.add(DialogName.BonFireUpdateDlgUI, (): BonfireChange[] => {
  // Puts the bonfire and its basic skills at the same level.
  const at = (level: number) => ({
    gouhuoLv: level,
    gouhuoSkill: skillsOf(BASIC_SKILL_TYPE).map(({ id, loot }) => ({ skillId: id, skillLv: level, loot })),
  });
  return [{ beforeData: at(1), afterData: at(2) }];
});
