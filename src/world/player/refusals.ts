import { GlobalData } from '../../core/record/global-data';
import { LanguageConst } from '../../core/texts/language-const';

/** Returns why the player can't send the character anywhere. `undefined`: he can. */
export function whyCannotMove(): string | undefined {
  const { playerData } = GlobalData;
  if (playerData.isAfk) return LanguageConst.tuoguanhanguping;
  if (playerData.hasFollowTarget()) return LanguageConst.followMoveTips;
  return playerData.isFubenAutoGo ? LanguageConst.autoFightMoveTip : undefined;
}

/** Returns why the player can't steer the character by hand. `undefined`: he can. */
export function whyCannotSteer(): string | undefined {
  return whyCannotMove() ?? (GlobalData.playerData.isBattleStart ? undefined : LanguageConst.battleHint);
}
