import { GlobalData } from '../../core/record/global-data';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { pageName, pagesOf, rowOf, spentOn, type TalentModel } from './talents';

/** Level at which talents are unlocked. */
export const unlockLevel = (): number => Math.min(...pagesOf().openLv);

export const missingLevelText = (): string =>
  GlobalData.playerData.level < unlockLevel()
    ? StringUtils.formatStr(LanguageConst.vocation_talent_condition_3, unlockLevel())
    : '';

/** Sentences about what the player has to do before he can learn the talent, or raise it. */
export function missingRequirements(talent: TalentModel, page: readonly TalentModel[]): string[] {
  const { preTelent, preTelentLv, needPoint, ascription } = rowOf(talent);
  const before = page.find(({ id }) => id === preTelent);
  return [
    before && before.lv < preTelentLv ? `Req Lv ${preTelentLv} in ${rowOf({ ...before, lv: 1 }).name} talent` : '',
    spentOn(page) < needPoint ? `Req ${needPoint} Pts in ${pageName(ascription)} talent` : '',
    missingLevelText(),
  ].filter(Boolean);
}

/** Whether the player can learn or raise the talent, if he has a point for it. */
export const isOpen = (talent: TalentModel, page: readonly TalentModel[]): boolean =>
  talent.lv < rowOf(talent).maxLv && !missingRequirements(talent, page).length;
