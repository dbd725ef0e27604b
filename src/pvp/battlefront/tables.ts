import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { CountedRow } from '../../hud/tasks/counted-tasks';
import type { Band } from '../prizes/bands';

export type Rewards = readonly (readonly [item: string, count: string])[];

/** Of no rank: its picture is the last one. */
export const NO_RANK = 'junxian_lb';

/** A military rank, from 1, the highest, to 14. */
export interface MilitaryRankRow {
  id: string;
  junXianOrder: number;
  /** What it is called in the Accord, and among the Clans. */
  lianmengName: string;
  buluoName: string;
  /** The chests that it brings: which of six, and how many. */
  box: number;
  boxNum: number;
  /** What may be in them. */
  rewards: Rewards;
}

export const rankTable = table<MilitaryRankRow>(DataFileName.junXianCfgData);

/** What a week's work in the valley is. */
export interface ValleyTaskRow extends CountedRow {
  awards: Rewards;
}

export const valleyTaskTable = table<ValleyTaskRow>(DataFileName.moxiZhanChangTaskData);

/** With this the servers are asked for that take part. */
export const SERVERS = 2;

/** What the week brings: up to a place, or from so many points on. */
export interface PlaceRewardRow extends Band {
  id: string;
  rewards: Rewards;
}
export interface ScoreRewardRow {
  id: string;
  score: number;
  rewards: Rewards;
}

export const placeRewardTable = table<PlaceRewardRow>(DataFileName.moxiZhanChangRankData);
export const scoreRewardTable = table<ScoreRewardRow>(DataFileName.moxiZhanChangRank1Data);

const constants = table<{ id: string; value: readonly (string | readonly string[])[] }>(
  DataFileName.moxiZhanChangConstData,
);

/** The lines under a key, such as `openTimeDes`, each with what belongs to it. */
export const constantOf = (key: string): readonly (readonly string[])[] =>
  (constants.get(key)?.value ?? []).map((line) => [line].flat());
