import { DataFileName } from '../../core/tables/data-file-name';
import type { ConstantRow } from '../../core/tables/rows';
import { table } from '../../core/tables/table';

export interface GiftRow {
  id: string;
  /** Items of the gift, and how many of each. */
  item: readonly (readonly [tempId: string, count: string])[];
}

/** Gift for something that the player has to do several times. */
export interface TaskRow extends GiftRow {
  taskNeed: number;
}

export interface ClubTaskRow extends TaskRow {
  /** Text with "%s" for the current number, and a second "%s" for the number that is needed. */
  taskTxt: string;
}

export interface RevisitRow extends GiftRow {
  /** Number of visits that the gift needs. */
  reTimes: number;
}

export const wechatClubTasks = table<ClubTaskRow>(DataFileName.WXClubTask);
export const wechatConstants = table<ConstantRow>(DataFileName.WXClubConst);
export const inviteRewards = table<TaskRow>(DataFileName.WXInviteReward);
export const levelRewards = table<TaskRow>(DataFileName.WXLevelReward);
export const alipayClubTasks = table<ClubTaskRow>(DataFileName.AlipayActivitiesData2);
export const alipayGifts = table<RevisitRow>(DataFileName.AlipayActivitiesData1);
/** Gifts for the host's sidebar and the desktop shortcut. */
export const shortcutGifts = table<GiftRow>(DataFileName.DyRewardsData);
