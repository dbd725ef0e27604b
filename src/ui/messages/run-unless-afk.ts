import { GlobalData } from '../../core/record/global-data';
import { LanguageConst } from '../../core/texts/language-const';
import { MsgManager } from './msg-manager';

/**
 * Runs an action unless the character is AFK. Nothing else may control an AFK character, so the player gets a message
 * instead.
 */
export function runUnlessAfk(action: () => void): void {
  if (GlobalData.playerData.isAfk) MsgManager.showText(LanguageConst.tuoguanhanguping);
  else action();
}
