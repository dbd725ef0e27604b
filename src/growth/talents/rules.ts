import { GlobalData } from '../../core/record/global-data';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { pageName, pagesOf, rowOf, spentOn, type TalentModel } from './talents';

/** From this level on there are talents. */
export const unlockLevel = (): number => Math.min(...pagesOf().openLv);

export const needsLevel = (): string =>
  GlobalData.playerData.level < unlockLevel()
    ? StringUtils.formatStr(LanguageConst.vocation_talent_condition_3, unlockLevel())
    : '';

/** What the player has to do before he can learn it, or more of it: a sentence for each. */
export function missingFor(talent: TalentModel, page: readonly TalentModel[]): string[] {
  const { preTelent, preTelentLv, needPoint, ascription } = rowOf(talent);
  const before = page.find(({ id }) => id === preTelent);
  return [
    before && before.lv < preTelentLv ? `Req Lv ${preTelentLv} in ${rowOf({ ...before, lv: 1 }).name} talent` : '',
    spentOn(page) < needPoint ? `Req ${needPoint} Pts in ${pageName(ascription)} talent` : '',
    needsLevel(),
  ].filter(Boolean);
}

/** Nothing is missing but perhaps the point. */
export const isOpen = (talent: TalentModel, page: readonly TalentModel[]): boolean =>
  talent.lv < rowOf(talent).maxLv && !missingFor(talent, page).length;
