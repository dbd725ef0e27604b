import { GlobalData } from '../../core/record/global-data';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import type { BonfireChange } from './bonfire-manager';
import { skillsOf } from './bonfire-skills';
import { BASIC_SKILL_TYPE, SPECIAL_SKILL_TYPE } from './bonfire-tables';

samples.add(DialogName.BonFireSkillInfoDlgUI, () => [
  ...skillsOf(BASIC_SKILL_TYPE).slice(0, 1),
  ...skillsOf(SPECIAL_SKILL_TYPE),
]);
samples.add(DialogName.BonFireUpdateDlgUI, (): BonfireChange[] => {
  const { bonfireData } = GlobalData.playerData;
  const at = (level: number) => ({
    gouhuoLv: level,
    gouhuoSkill: bonfireData?.gouhuoSkill.map((skill) => ({ ...skill, skillLv: level })),
  });
  return [{ beforeData: at(1), afterData: at(2) }];
});
