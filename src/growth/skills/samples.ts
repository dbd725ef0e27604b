/*
 * Registers sample parameters for two dialogs; the skill samples come from the first talent page,
 * without its racial skills.
 */
import { SkillManager } from '../../combat/skills/skill-manager';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { raceSkillTable } from './race-skill-table';
import { skillsOfTalentPage } from './skills';

/** A skill to raise, a skill of another player, and one that isn't learned yet. */
samples.add(DialogName.SkillInfoDlgUI, () => {
  const skills = skillsOfTalentPage(0).filter(({ model }) => !model.zhongzuId);
  const [first] = skills;
  const last = skills.at(-1);
  if (!first || !last) return [];
  // `btnShow` goes onto a copy, because the second sample uses `first` again as it came from the
  // page.
  const own = { ...first, btnShow: SkillManager.checkSKillIsUnlock(first) };
  return [{ roleSkillModel: own }, { roleSkillModel: first, onlyshow: true, funWenData: [] }, { roleSkillModel: last }];
});
samples.add(DialogName.RaceSkillDlg, () => raceSkillTable.all().map(({ id }) => id));
