import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { RungRow } from '../../ui/offers/rungs';

type ItemCount = readonly [tempId: string, count: string];

/** Advantage of a privilege, with an explanation. */
export interface PerkRow {
  id: string;
  /** Id of the privilege. */
  type: number;
  /** Name of the advantage's picture. */
  icon: string;
  desc: string;
  note: string;
}
export const perkTable = table<PerkRow>(DataFileName.zunXiangDescData);

export interface FundRow extends RungRow {
  id: string;
  /** Number of the fund, from 1 to 5. */
  type: number;
  rewards: readonly ItemCount[];
  superRewards: readonly ItemCount[];
}

/** Video ad, and the reward for watching it. */
export interface AdvertRow {
  id: string;
  name: string;
  /** Number of times that a player can watch the video ad each day. */
  times: number;
  /** "addItem": the reward is the items in `awardPars`. */
  award: string;
  awardPars: readonly ItemCount[];
  /** Name of the picture for a video ad whose reward isn't an item. */
  pic: string;
  /** Command that opens the screen in which the video ad is watched. Empty: it is watched here. */
  cmd: readonly string[];
  /** Range of character levels that see the video ad; -1: no upper limit. */
  roleLv: readonly [from: number, to: number];
  /** 0: the video ad is hidden. */
  showType: number;
  index: number;
}
export const advertTable = table<AdvertRow>(DataFileName.advertData);

/** Day in a round of the sign-in calendar. */
export interface SignRow {
  id: string;
  /** Number of the round. */
  qi: number;
  day: number;
  rewards: readonly ItemCount[];
}
export const signTable = table<SignRow>(DataFileName.QianDaoDayRewardData);

/** Reward for a number of signed days in a round. */
export interface SignSumRow {
  id: string;
  days: number;
  rewards: readonly ItemCount[];
}
export const signSumTable = table<SignSumRow>(DataFileName.LeiJiRewardData);
