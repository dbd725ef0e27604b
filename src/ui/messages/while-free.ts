import { GlobalData } from '../../core/record/global-data';
import { LanguageConst } from '../../core/texts/language-const';
import { MsgManager } from './msg-manager';

/** Does it, unless the character plays by himself just now: then nobody else may steer him, and the player reads so. */
export function whileFree(action: () => void): void {
  if (GlobalData.playerData.isHosted) MsgManager.showText(LanguageConst.tuoguanhanguping);
  else action();
}
