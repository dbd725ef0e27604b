/*
 * Turns the player's talent actions into requests to the server. Each action first looks for a
 * local reason to refuse, shows it and stops there. Otherwise the request goes out, and the
 * manager changes only in the callback for the answer, so a refused request leaves levels and page
 * as they were.
 */
import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { GameUtils } from '../../core/game-utils';
import { HtmlUtils } from '../../core/html-utils';
import { GlobalData } from '../../core/record/global-data';
import { StringUtils } from '../../core/string-utils';
import { ConfigManager } from '../../core/tables/config-manager';
import { LanguageConst } from '../../core/texts/language-const';
import { MsgId } from '../../net/message-proto';
import { sendRequest, unboundSender } from '../../net/send-request';
import type { Button } from '../../ui/kit/button';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { resetPrice } from './reset-price';
import { missingLevelText } from './rules';
import { TalentManager } from './talent-manager';
import type { TalentModel } from './talents';

/** Shows why something is impossible. Returns whether there is a reason. */
function showRefusal(why: string): boolean {
  // An empty string means that nothing stands in the way.
  if (why) MsgManager.showText(why);
  return !!why;
}

export function activateTalentPage(button: Button, page: number): void {
  const use = () => TalentManager.getInstance().setPageInUse(page);
  if (!showRefusal(missingLevelText())) sendRequest([button, unboundSender], MsgId.C2S_190, { it: page }, use);
}

export function raiseTalent(button: Button, { id, ascription }: TalentModel): void {
  const manager = TalentManager.getInstance();
  // Points are counted per page: with 5 points in total and 4 spent on this page, one is left,
  // whatever the other pages hold.
  const isLeft = manager.getAllTalentPNum() > manager.getTalentPointFromAscription(ascription);
  if (showRefusal(isLeft ? '' : LanguageConst.vocation_talent_tips_4)) return;
  // The callback passes the id, and addLevel looks the talent up again when the answer arrives.
  sendRequest([button, unboundSender], MsgId.C2S_191, { str: id }, () => manager.addLevel(id));
}

/**
 * For 25 spent points this is 2 × (25 − 20) = 10, unless the constant sets a lower maximum.
 */
export const resetPriceOf = (page: number): number =>
  resetPrice(
    TalentManager.getInstance().getTalentPointFromAscription(page),
    ConfigManager.getConstantIntVal('resetTianfu_Cost'),
  );

/** Takes back the points of a page, after the player has agreed to the price. */
export function resetTalentPage(button: Button, page: number): void {
  const spent = TalentManager.getInstance().getTalentPointFromAscription(page);
  // A missing level is reported before an empty page, since only the first reason is shown.
  if (showRefusal(missingLevelText() || (spent ? '' : LanguageConst.vocation_talent_tips_3))) return;
  // Fixed before the question, so the balance is later compared with the price the player saw.
  const price = resetPriceOf(page);
  const money = HtmlUtils.addImg(GameUtils.getMoneyImg(COST_MONEY_TYPE.GOLD_B));
  const question = price
    ? StringUtils.formatStr('Spend %s to Reset talents?', money + price)
    : 'Free talent reset available - proceed?';
  const reset = () => {
    // Checked on confirmation, because the balance can change while the popup is open.
    const isShort = GlobalData.playerData.bindGold < price;
    if (showRefusal(isShort ? LanguageConst.vocation_talent_tips_2 : '')) return;
    sendRequest([button, unboundSender], MsgId.C2S_192, { it: page }, () =>
      TalentManager.getInstance().clearPage(page),
    );
  };
  PopManager.showPop(question, reset, null, { currency: 1, purse: 'bGold' });
}
