/*
 * Fills the data tables with a small fixed set of warrior talents, so that tests can rely on known
 * numbers. Short tuples are expanded by `rowsOf` into one table row per talent level, and
 * `setTalents` writes them along with the page skill, the page data, a reset price and the skills
 * that belong to them.
 */
import { VOCATION } from '../../core/constants/codes';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import type { PageSkillRow, PagesRow, TalentRow } from './talent-table';

type Talent = readonly [id: string, page: number, pos: number, maxLv: number, above?: string, aboveLv?: number];

/** "edge" needs the last level of "stone" and eight points, "crown" twenty points. "loud" is on the second page. */
const talents: readonly Talent[] = [
  ['stone', 1, 1, 5],
  ['broad', 1, 2, 30],
  ['edge', 1, 9, 3, 'stone', 5],
  ['crown', 1, 21, 1],
  ['loud', 2, 0, 4],
];

/**
 * Levels start at 1, so an unlearned talent has no row of its own here. With `each` = 4, "edge" at
 * position 9 lies in row 2 and needs 8 points, and "crown" at position 21 lies in row 5 and needs
 * 20.
 */
const rowsOf = ([id, ascription, pos, maxLv, preTelent = '', preTelentLv = 0]: Talent, each: number): TalentRow[] =>
  Array.from({ length: maxLv }, (_, i) => {
    const row = Math.floor(pos / 4);
    return {
      key: `${id}_${i + 1}`,
      id,
      lv: i + 1,
      maxLv,
      vocation: VOCATION.WARRIOR,
      ascription,
      row,
      pos,
      name: id.toUpperCase(),
      desc: `${id} hits ${i + 1}0% harder`,
      iconId: id,
      needPoint: row * each,
      preTelent,
      preTelentLv,
      change: [['10001', 'damage', `0.${i + 1}`]],
      magics: [],
      magicsPars: [],
    };
  });

/** Sets a few talents of warriors for tests. Each row needs `each` points more than the one before. */
export function setTalents(each = 4): void {
  setTable(
    DataFileName.VocationTalentData,
    talents.flatMap((talent) => rowsOf(talent, each)),
  );
  const skill: PageSkillRow = { key: '1_1', id: 10101, vocation: VOCATION.WARRIOR, ascription: 1, needPoint: 4 };
  setTable(DataFileName.VocationTalentSkillData, [skill]);
  const pages: PagesRow = { id: `${VOCATION.WARRIOR}`, sort: [1, 2, 3], openLv: [10, 20, 999] };
  setTable(DataFileName.TalentOpenData, [pages]);
  setTable(DataFileName.ConstantData, [{ key: 'resetTianfu_Cost', value: '50' }]);
  const shown = { colour: 'Attack', expend: [], skillImg: '', skillPosition: '', vocation: ['1'] };
  // Gives four rows, levels 0 and 1 of both skills, with `realId` from "10001000" to "10101001".
  // 10001 is the skill that the talents change, 10101 the one of the first page.
  setTable(
    DataFileName.SkillData,
    [10001, 10101].flatMap((id) =>
      [0, 1].map((lv) => ({ realId: `${id}00${lv}`, id, lv, name: `skill ${id}`, ...shown })),
    ),
  );
}
