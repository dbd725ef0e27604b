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
export const starRowOf = (id: string, lv: number): Readonly<OutfitStarRow> | undefined =>
  outfitStarTable.all().find((star) => star.id === id && star.lv === lv);

/** Where the three kinds differ. */
interface Kind {
  rows: () => readonly Readonly<LookRow>[];
  row: (id: string) => Readonly<LookRow> | undefined;
  /** The highest level or star. */
  most: (row: Readonly<LookRow>) => number;
  /** What the step after this level or star costs; nothing: there is none. */
  step: (id: string, lv: number) => Readonly<LookStepRow> | undefined;
  /** The part of its bonus that it gives more by then. */
  rate: (id: string, lv: number) => number;
}

const levelOf = (row: Readonly<LookRow>): number => (row as Readonly<AvatarRow>).maxLv;

export const kinds: Readonly<Record<number, Kind>> = {
  [WaiGuanType.TouXiang]: {
    rows: avatarTable.all,
    row: avatarTable.get,
    most: levelOf,
    step: (id, lv) => avatarStepTable.get(`${id}_${lv}`),
    rate: (_id, lv) => rateOfLevel(lv),
  },
  [WaiGuanType.ChengHao]: {
    rows: titleTable.all,
    row: titleTable.get,
    most: levelOf,
    step: (id, lv) => titleStepTable.get(`${id}_${lv}`),
    rate: (_id, lv) => rateOfLevel(lv),
  },
  [WaiGuanType.Skin]: {
    rows: outfitTable.all,
    row: outfitTable.get,
    most: (row) => (row as Readonly<OutfitRow>).maxStar,
    step: starRowOf,
    rate: (id, lv) => starRowOf(id, lv)?.rates ?? 0,
  },
};
