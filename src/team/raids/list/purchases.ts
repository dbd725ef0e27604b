import type { Reward } from '../../../core/reward-utils';
import { ConfigManager } from '../../../core/tables/config-manager';
import { premiumTable } from '../../../core/tables/packs';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { PopManager } from '../../../ui/popups/pop-manager';

/** Id of the privilege that brings advantages in raids. */
export const RAID_PRIVILEGE = '4';
const DIAMOND_ITEM_ID = '10003';
/** Ids in the store: raid supplies, and privileges that come with diamonds. */
const supplyIds = ['4114', '4127'];
const privilegesByPurchase: Readonly<Record<string, string>> = { 4115: RAID_PRIVILEGE, 4003: '3' };

/** Shows what the player has just bought for his raids. */
export function showPurchase({ strValue: id }: { strValue: string }, _isFirstCharge: boolean, isAgain: boolean): void {
  const thank = (gains: Reward[]) => {
    if (!isAgain) PopManager.showRewardPanel(gains);
  };
  if (supplyIds.includes(id)) thank(ConfigManager.getGiftRewardByRechargeId(id));
  const privilege = privilegesByPurchase[id];
  if (!privilege) return;
  const count = premiumTable.get(privilege)?.gold;
  thank(count ? [{ tempId: DIAMOND_ITEM_ID, count }] : []);
  NetClient.sendMsg(MsgId.C2S_494, { it: -1 });
}
