import { GlobalData } from '../../core/record/global-data';
import { LanguageConst } from '../../core/texts/language-const';

/** Why the player can't send the character anywhere; nothing when he can. */
export function refusalToMove(): string | undefined {
  const { playerData } = GlobalData;
  if (playerData.isHosted) return LanguageConst.tuoguanhanguping;
  if (playerData.hasFollowTarget()) return LanguageConst.followMoveTips;
  return playerData.isFubenAutoGo ? LanguageConst.autoFightMoveTip : undefined;
}

/** Why the player can't lead the character by hand. */
export function refusalToLead(): string | undefined {
  return refusalToMove() ?? (GlobalData.playerData.isBattleStart ? undefined : LanguageConst.battleHint);
}
