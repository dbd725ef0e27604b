import { GlobalData } from '../../core/record/global-data';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { pageName, pagesOf, pointsSpentOn, type TalentModel, talentRowOf } from './talents';

/** Level at which talents are unlocked. */
export const talentsUnlockLevel = (): number => Math.min(...pagesOf().openLv);

export const missingLevelText = (): string =>
  GlobalData.playerData.level < talentsUnlockLevel()
    ? StringUtils.formatStr(LanguageConst.vocation_talent_condition_3, talentsUnlockLevel())
    : '';

/** Sentences about what the player has to do before he can learn the talent, or raise it. */
export function missingRequirements(talent: TalentModel, page: readonly TalentModel[]): string[] {
  const { preTelent, preTelentLv, needPoint, ascription } = talentRowOf(talent);
  const before = page.find(({ id }) => id === preTelent);
  return [
    before && before.lv < preTelentLv
      ? `Req Lv ${preTelentLv} in ${talentRowOf({ ...before, lv: 1 }).name} talent`
      : '',
    pointsSpentOn(page) < needPoint ? `Req ${needPoint} Pts in ${pageName(ascription)} talent` : '',
    missingLevelText(),
  ].filter(Boolean);
}

/** Whether the player can learn or raise the talent, if he has a point for it. */
export const canTakePoint = (talent: TalentModel, page: readonly TalentModel[]): boolean =>
  talent.lv < talentRowOf(talent).maxLv && !missingRequirements(talent, page).length;
