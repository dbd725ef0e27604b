import { GlobalData } from '../../core/record/global-data';
import { LanguageConst } from '../../core/texts/language-const';

/** Why the player can't lead the character by hand; nothing when he can. */
export function refusalToLead(): string | undefined {
  const { playerData } = GlobalData;
  if (playerData.tuoGuanStatus === 1) return LanguageConst.tuoguanhanguping;
  if (playerData.hasFollowTarget()) return LanguageConst.followMoveTips;
  if (playerData.isFubenAutoGo) return LanguageConst.autoFightMoveTip;
  return playerData.isBattleStart ? undefined : LanguageConst.battleHint;
}
