/*
 * Hides from callers that avatars, titles and outfits keep their data in different tables. Callers
 * pick an entry of `lookKinds` by type and use the same functions for each kind. Avatars and
 * titles have a step table for prices and a computed share, whereas outfits read both from the
 * star table.
 */
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import {
  type AvatarRow,
  type LookRow,
  type LookStepRow,
  type OutfitRow,
  type OutfitStarRow,
  rateOfLevel,
  type TitleRow,
  WaiGuanType,
} from './look-rules';

const avatarTable = table<AvatarRow>(DataFileName.TouXiangData);
const titleTable = table<TitleRow>(DataFileName.ChengHaoData);
const outfitTable = table<OutfitRow>(DataFileName.PiFuData);
const avatarStepTable = table<LookStepRow>(DataFileName.TouXiangUplvData);
const titleStepTable = table<LookStepRow>(DataFileName.ChengHaoUplvData);
export const outfitStarTable = table<OutfitStarRow>(DataFileName.PiFuAdvenData);

export const starRowsOf = (id: string): Readonly<OutfitStarRow>[] =>
  outfitStarTable.all().filter((star) => star.id === id);
/**
 * Searches the whole table and returns the first match, or `undefined` if the outfit has no row
 * for that number of stars.
 */
export const starRowOf = (id: string, lv: number): Readonly<OutfitStarRow> | undefined =>
  outfitStarTable.all().find((star) => star.id === id && star.lv === lv);

/** Functions that differ between avatars, titles and outfits. */
interface LookKind {
  rows: () => readonly Readonly<LookRow>[];
  row: (id: string) => Readonly<LookRow> | undefined;
  /** Highest level, or highest number of stars. */
  maxLevelOf: (row: Readonly<LookRow>) => number;
  /** Price of the step after this level or star; `undefined` after the last one. */
  step: (id: string, lv: number) => Readonly<LookStepRow> | undefined;
  /** Share that the level or star adds to the attributes. */
  rate: (id: string, lv: number) => number;
}

/**
 * The cast holds for avatar and title rows only; outfits count stars in `maxStar` instead.
 */
const maxLevelOf = (row: Readonly<LookRow>): number => (row as Readonly<AvatarRow>).maxLv;

/**
 * The table functions are stored without their table, so they must work without `this`.
 */
export const lookKinds: Readonly<Record<number, LookKind>> = {
  [WaiGuanType.TouXiang]: {
    rows: avatarTable.all,
    row: avatarTable.get,
    maxLevelOf,
    // Avatar "a" at level 2 reads the key "a_2", the price of going from 2 to 3.
    step: (id, lv) => avatarStepTable.get(`${id}_${lv}`),
    // Level 3 gives 0.2; levels 0 and 1 give 0.
    rate: (_id, lv) => rateOfLevel(lv),
  },
  [WaiGuanType.ChengHao]: {
    rows: titleTable.all,
    row: titleTable.get,
    maxLevelOf,
    step: (id, lv) => titleStepTable.get(`${id}_${lv}`),
    rate: (_id, lv) => rateOfLevel(lv),
  },
  [WaiGuanType.Skin]: {
    rows: outfitTable.all,
    row: outfitTable.get,
    maxLevelOf: (row) => (row as Readonly<OutfitRow>).maxStar,
    step: starRowOf,
    // Without a star row the outfit keeps its plain attributes.
    rate: (id, lv) => starRowOf(id, lv)?.rates ?? 0,
  },
};
