import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { RungRow } from '../../ui/offers/rungs';

type Pair = readonly [tempId: string, count: string];

/** Something that a privilege brings, and what that means. */
export interface PerkRow {
  id: string;
  /** Of the privilege. */
  type: number;
  /** Its picture. */
  icon: string;
  desc: string;
  note: string;
}
export const perkTable = table<PerkRow>(DataFileName.zunXiangDescData);

export interface FundRow extends RungRow {
  id: string;
  /** From 1 to 5. */
  type: number;
  rewards: readonly Pair[];
  superRewards: readonly Pair[];
}

/** A film, and what there is for watching it. */
export interface AdvertRow {
  id: string;
  name: string;
  /** So often a day. */
  times: number;
  /** "addItem": it brings what stands in `awardPars`. */
  award: string;
  awardPars: readonly Pair[];
  /** Of what it is good for, where it brings nothing by itself. */
  pic: string;
  /** Leads to where it is watched. */
  cmd: readonly string[];
  /** From, to; −1: without end. */
  roleLv: readonly [from: number, to: number];
  /** 0: hidden. */
  showType: number;
  index: number;
}
export const advertTable = table<AdvertRow>(DataFileName.advertData);

/** A day of a round of signing in. */
export interface SignRow {
  id: string;
  /** The round. */
  qi: number;
  day: number;
  rewards: readonly Pair[];
}
export const signTable = table<SignRow>(DataFileName.QianDaoDayRewardData);

/** What so many signed days of a round bring together. */
export interface SignSumRow {
  id: string;
  days: number;
  rewards: readonly Pair[];
}
export const signSumTable = table<SignSumRow>(DataFileName.LeiJiRewardData);
