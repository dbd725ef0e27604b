import { SkillManager } from '../../combat/skills/skill-manager';
import { VocationTalentsStr } from '../../core/constants/vocations';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE, type ImageKind } from '../../core/content/down-load-utils';
import { GlobalData } from '../../core/record/global-data';
import type { PlayerData } from '../../core/record/player-data';
import type { SkillKind, SkillPicture } from '../../ui/kit/medallion';
import { type PagesRow, pagesTable, type TalentRow, talentTable } from './talent-table';

/** Size of the grid of talents on a page. */
export const TALENT_ROW_COUNT = 6;
export const TALENT_COLUMN_COUNT = 4;

/** Talent of a character, with its level. All views that show the talent share this record. */
export interface TalentModel {
  readonly id: string;
  /** 0: the talent isn't learned. */
  lv: number;
  readonly ascription: number;
  readonly row: number;
  readonly pos: number;
}

/** Talents by id. */
export type Talents = ReadonlyMap<string, TalentModel>;

export const makeTalents = (vocation: number): Talents =>
  new Map(
    talentTable
      .all()
      .filter((one) => one.vocation === vocation && one.lv === 1)
      .map(({ id, ascription, row, pos }) => [id, { id, lv: 0, ascription, row, pos }]),
  );

export const talentsOnPage = (talents: Talents, page: number): TalentModel[] =>
  [...talents.values()].filter(({ ascription }) => ascription === page);

/** Table row of a talent at its level. For a talent that isn't learned it is the row of level 1. */
export const talentRowOf = ({ id, lv }: TalentModel): Readonly<TalentRow> =>
  talentTable.get(`${id}_${Math.max(lv, 1)}`)!;

/** Sum of the points that are spent on these talents. */
export const pointsSpentOn = (talents: readonly TalentModel[]): number => talents.reduce((sum, { lv }) => sum + lv, 0);

/** Points that a row needs more than the one before, if none of its talents says so. */
const DEFAULT_POINTS_PER_ROW = 4;

/** Points that open each row of a page, from top to bottom. */
export function pointsForRows(page: readonly TalentModel[]): number[] {
  const points: number[] = [];
  for (let row = 0; row < TALENT_ROW_COUNT; row++) {
    const needs = page.filter((talent) => talent.row === row).map((talent) => talentRowOf(talent).needPoint);
    const before = points.at(-1) ?? 0;
    points.push(needs.length ? Math.max(before, Math.min(...needs)) : before + (row && DEFAULT_POINTS_PER_ROW));
  }
  return points;
}

const skillChangedBy = ({ change }: Readonly<TalentRow>) => SkillManager.getSkillCfgByLvId(Number(change[0]?.[0]), 0);

/** Name of the skill that the talent changes. */
export const changedSkillName = (row: Readonly<TalentRow>): string => skillChangedBy(row)?.name ?? '';

const pictureUrl = (name: string, folder: ImageKind): string =>
  DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(name, 'png', folder));

export const talentIcon = ({ iconId }: Pick<TalentRow, 'iconId'>): string =>
  pictureUrl(iconId, IMG_URL_TYPE.TALENT_ICON);

/** Icon of a talent, on the colour of the skill that the talent changes. */
export const talentPicture = (row: Readonly<TalentRow>): SkillPicture => ({
  kind: (skillChangedBy(row)?.colour ?? 'Holy') as SkillKind,
  picture: talentIcon(row),
});

export const pageIcon = (vocation: number, page: number): string =>
  page ? pictureUrl(`pub_talentIcon_${vocation}${page}`, IMG_URL_TYPE.BUFF_ICON) : '';

export const pageName = (page: number, { vocation }: Pick<PlayerData, 'vocation'> = GlobalData.playerData): string =>
  VocationTalentsStr[vocation]?.[page] ?? '';

const NO_PAGES: PagesRow = { id: '', sort: [], openLv: [] };

/** Talent pages of the player's class. */
export const pagesOf = ({ vocation }: Pick<PlayerData, 'vocation'> = GlobalData.playerData): Readonly<PagesRow> =>
  pagesTable.get(vocation) ?? NO_PAGES;
