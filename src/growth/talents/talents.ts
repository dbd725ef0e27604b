import { SkillManager } from '../../combat/skills/skill-manager';
import { VocationTalentsStr } from '../../core/constants/vocations';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE, type ImageKind } from '../../core/content/down-load-utils';
import { GlobalData } from '../../core/record/global-data';
import type { PlayerData } from '../../core/record/player-data';
import type { SkillKind, SkillPicture } from '../../ui/kit/medallion';
import { type PagesRow, pagesTable, type TalentRow, talentTable } from './talent-table';

/** Of the talents in a page. */
export const ROWS = 6;
export const COLUMNS = 4;

/** A talent of somebody, and how far he has learned it. All who show it hold the same record. */
export interface TalentModel {
  readonly id: string;
  /** 0: not at all. */
  lv: number;
  readonly ascription: number;
  readonly row: number;
  readonly pos: number;
}

/** By their ids. */
export type Talents = ReadonlyMap<string, TalentModel>;

export const makeTalents = (vocation: number): Talents =>
  new Map(
    talentTable
      .all()
      .filter((one) => one.vocation === vocation && one.lv === 1)
      .map(({ id, ascription, row, pos }) => [id, { id, lv: 0, ascription, row, pos }]),
  );

export const onPage = (talents: Talents, page: number): TalentModel[] =>
  [...talents.values()].filter(({ ascription }) => ascription === page);

/** What it is at its level. One that isn't learned is told of as it is at the first. */
export const rowOf = ({ id, lv }: TalentModel): Readonly<TalentRow> => talentTable.get(`${id}_${Math.max(lv, 1)}`)!;

/** The points in some talents. */
export const spentOn = (talents: readonly TalentModel[]): number => talents.reduce((sum, { lv }) => sum + lv, 0);

/** Of a row in which no talent says it, after the row before. */
const USUAL_POINTS = 4;

/** How many points open each row of a page, the top-most first. */
export function pointsForRows(page: readonly TalentModel[]): number[] {
  const points: number[] = [];
  for (let row = 0; row < ROWS; row++) {
    const needs = page.filter((talent) => talent.row === row).map((talent) => rowOf(talent).needPoint);
    const before = points.at(-1) ?? 0;
    points.push(needs.length ? Math.max(before, Math.min(...needs)) : before + (row && USUAL_POINTS));
  }
  return points;
}

const skillOf = ({ change }: Readonly<TalentRow>) => SkillManager.getSkillCfgByLvId(Number(change[0]?.[0]), 0);

/** The name of the skill that it changes. */
export const changedSkill = (row: Readonly<TalentRow>): string => skillOf(row)?.name ?? '';

const picture = (name: string, folder: ImageKind): string =>
  DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(name, 'png', folder));

export const talentIcon = ({ iconId }: Pick<TalentRow, 'iconId'>): string => picture(iconId, IMG_URL_TYPE.TALENT_ICON);

/** In the colour of the skill that it changes. */
export const talentPicture = (row: Readonly<TalentRow>): SkillPicture => ({
  kind: (skillOf(row)?.colour ?? 'Holy') as SkillKind,
  picture: talentIcon(row),
});

export const pageIcon = (vocation: number, page: number): string =>
  page ? picture(`pub_talentIcon_${vocation}${page}`, IMG_URL_TYPE.BUFF_ICON) : '';

export const pageName = (page: number, { vocation }: Pick<PlayerData, 'vocation'> = GlobalData.playerData): string =>
  VocationTalentsStr[vocation]?.[page] ?? '';

const NO_PAGES: PagesRow = { id: '', sort: [], openLv: [] };

/** The pages of his class. */
export const pagesOf = ({ vocation }: Pick<PlayerData, 'vocation'> = GlobalData.playerData): Readonly<PagesRow> =>
  pagesTable.get(vocation) ?? NO_PAGES;
