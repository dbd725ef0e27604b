/*
 * Builds one sentence from a row of the fame table by choosing a text template and filling in the
 * goal and, where needed, the class.
 */
import { StringUtils } from '../../core/string-utils';
import { ConfigManager } from '../../core/tables/config-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import { LanguageConst } from '../../core/texts/language-const';
import { AchievementKind, type FameRow } from './tables';

/** Text that says what the player was the first to do. */
export function tipText({ type1, jobLimit, finishConditionPars: [goal = ''] }: FameRow): string {
  const { hof_tip1, hof_tip2, hof_tip3, hof_tip4, hof_tip5, vocation } = LanguageConst;
  const isLevel = type1 === AchievementKind.Level;
  const what = isLevel ? goal : (ConfigManager.getData(DataFileName.MapConfig, goal)?.name ?? '');
  if (type1 >= AchievementKind.Heroic) return StringUtils.formatStr(hof_tip5, what);
  // With `type1` 2 and `jobLimit` 3, for example, this line is passed and `hof_tip3` gets the
  // map's name and `vocation[3]`.
  if (!jobLimit) return StringUtils.formatStr(isLevel ? hof_tip2 : hof_tip4, what);
  return StringUtils.formatStr(isLevel ? hof_tip1 : hof_tip3, what, vocation[jobLimit] ?? '');
}
