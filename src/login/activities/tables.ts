import { DataFileName } from '../../core/tables/data-file-name';
import type { ConstantRow } from '../../core/tables/rows';
import { table } from '../../core/tables/table';

export interface GiftRow {
  id: string;
  /** Items and how many there are of each. */
  item: readonly (readonly [tempId: string, count: string])[];
}

/** A gift for something that has to be done so many times. */
export interface TaskRow extends GiftRow {
  taskNeed: number;
}

export interface ClubTaskRow extends TaskRow {
  /** With "%s" for how often it was done, and another one for how often that has to be. */
  taskTxt: string;
}

export interface RevisitRow extends GiftRow {
  /** How often the player has to come back. */
  reTimes: number;
}

export const wechatClubTasks = table<ClubTaskRow>(DataFileName.WXClubTask);
export const wechatConstants = table<ConstantRow>(DataFileName.WXClubConst);
export const inviteRewards = table<TaskRow>(DataFileName.WXInviteReward);
export const levelRewards = table<TaskRow>(DataFileName.WXLevelReward);
export const alipayClubTasks = table<ClubTaskRow>(DataFileName.AlipayActivitiesData2);
export const alipayGifts = table<RevisitRow>(DataFileName.AlipayActivitiesData1);
export const placeGifts = table<GiftRow>(DataFileName.DyRewardsData);
