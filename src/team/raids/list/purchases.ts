import type { Reward } from '../../../core/reward-utils';
import { ConfigManager } from '../../../core/tables/config-manager';
import { premiumTable } from '../../../core/tables/packs';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { PopManager } from '../../../ui/popups/pop-manager';

/** The row of the privilege that brings more of raids. */
export const RAIDS = '4';
const DIAMONDS = '10003';
/** What the store calls raid supplies, and the privileges that come with diamonds. */
const supplies = ['4114', '4127'];
const privileges: Readonly<Record<string, string>> = { 4115: RAIDS, 4003: '3' };

/** Shows what somebody has just bought for his raids. */
export function hearPurchase({ strValue: id }: { strValue: string }, _isFirstCharge: boolean, isAgain: boolean): void {
  const thank = (gains: Reward[]) => {
    if (!isAgain) PopManager.showRewardPanel(gains);
  };
  if (supplies.includes(id)) thank(ConfigManager.getGiftRewardByRechargeId(id));
  const privilege = privileges[id];
  if (!privilege) return;
  const count = premiumTable.get(privilege)?.gold;
  thank(count ? [{ tempId: DIAMONDS, count }] : []);
  NetClient.sendMsg(MsgId.C2S_494, { it: -1 });
}
