import { VOCATION } from '../../../src/core/constants/codes.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import { type SkillChangeKey, skillChangeKeys } from '../../../src/growth/changes.ts';
import type { PagesRow, TalentRow } from '../../../src/growth/talents/talent-table.ts';
import { buffs } from '../buffs.ts';
import '../page-skills.ts';
import { levelId, skillRow, skills } from '../skills.ts';
import { addRows } from '../tables.ts';
import { hunter } from './hunter.ts';
import { mage } from './mage.ts';
import { paladin } from './paladin.ts';
import { priest } from './priest.ts';
import { rogue } from './rogue.ts';
import { warrior } from './warrior.ts';

type Attribute = 'hpVal' | 'defenseVal' | 'attackStrenVal' | 'shanDuoVal';

/**
 * Talent in one line. Each "#" in the sentence stands for one of its gains; the gains are those of the last level. They
 * change the skill that the sentence names, or all skills if it names none. `needs`: the level that the next talent
 * above must have.
 */
export type Talent = readonly [
  column: number,
  levels: number,
  name: string,
  icon: string,
  sentence: string,
  gains: Readonly<Partial<Record<SkillChangeKey | Attribute, number | string>>>,
  needs?: number,
];

/** The three talent pages of a class. */
export type Pages = readonly (readonly Talent[])[];

const COLUMNS = 4;
/** Rows in which the ten talents of a page stand. */
const ROWS = [0, 0, 1, 1, 2, 2, 3, 3, 4, 5];
/** Points that unlock the next row. */
const ROW_POINTS = 4;

const pages: readonly (readonly [vocation: number, pages: Pages])[] = [
  [VOCATION.WARRIOR, warrior],
  [VOCATION.MAGE, mage],
  [VOCATION.PRIEST, priest],
  [VOCATION.ROGUE, rogue],
  [VOCATION.HUNTER, hunter],
  [VOCATION.PALADIN, paladin],
];

/** Gains that only exist in whole numbers. */
const WHOLE_NUMBER_GAINS: readonly string[] = ['targetAdd', 'skillCount', 'free'] satisfies SkillChangeKey[];

const isChange = (key: string): boolean => skillChangeKeys.some((known) => known === key);

/** Returns a gain at a part of the talent's levels. */
function partOf(key: string, full: number | string, part: number): number | string {
  if (typeof full === 'string') return full;
  if (WHOLE_NUMBER_GAINS.includes(key)) return Math.max(1, Math.floor(full * part));
  return isChange(key) ? Math.round(full * part * 100) / 100 : Math.round(full * part);
}

/** Returns a gain as players read it. For a buff this is its duration in seconds. */
function inWords(key: string, value: number | string): string {
  if (typeof value === 'string') return `${buffs.get(value)!.row.lastTime / 1000}`;
  return isChange(key) && !WHOLE_NUMBER_GAINS.includes(key) ? `${Math.round(Math.abs(value) * 100)}%` : `${value}`;
}

/** Returns the id of the skill that a sentence names. "0": all skills. */
function skillIn(sentence: string, vocation: number): string {
  const own = [...skills.values()].filter((skill) => skill.vocation === vocation);
  const named = own.filter(({ id }) => sentence.includes(nameOf(id)));
  // The longest name counts, as "Piercing Shot" also contains "Shot".
  const [skill] = named.sort((a, b) => nameOf(b.id).length - nameOf(a.id).length);
  return `${skill?.id ?? 0}`;
}

const nameOf = (skillId: number): string => skillRow(levelId(skillId, 1))!.name;

/** Rows of a talent, one for each level. */
function rowsOf(vocation: number, page: number, place: number, talents: readonly Talent[]): TalentRow[] {
  const idAt = (at: number) => `${vocation}${page}${at}`;
  const [column, maxLv, name, iconId, sentence, gains, preTelentLv = 0] = talents[place]!;
  const above = talents.findLastIndex(([other], at) => other === column && at < place);
  const [id, row, skill] = [idAt(place), ROWS[place]!, skillIn(sentence, vocation)];
  return Array.from({ length: maxLv }, (_, i) => {
    const lv = i + 1;
    const now = Object.entries(gains).map(([key, full]) => [key, partOf(key, full, lv / maxLv)] as const);
    const attributes = now.filter(([key]) => !isChange(key));
    return {
      key: `${id}_${lv}`,
      id,
      lv,
      maxLv,
      vocation,
      ascription: page,
      row,
      pos: row * COLUMNS + column,
      name,
      desc: now.reduce((text, [key, value]) => text.replace('#', inWords(key, value)), sentence),
      iconId,
      preTelent: preTelentLv ? idAt(above) : '',
      preTelentLv,
      needPoint: row * ROW_POINTS,
      change: now.filter(([key]) => isChange(key)).map(([key, value]) => [skill, key, `${value}`]),
      magics: attributes.map(([key]) => key),
      magicsPars: attributes.map(([, value]) => Number(value)),
    };
  });
}

/** Talents by their ids. Each has a row for each level from 1 on. */
export const talents: ReadonlyMap<string, readonly TalentRow[]> = new Map(
  pages.flatMap(([vocation, three]) =>
    three.flatMap((page, i) =>
      page.map((_, place) => {
        const rows = rowsOf(vocation, i + 1, place, page);
        return [rows[0]!.id, rows] as const;
      }),
    ),
  ),
);

addRows<TalentRow>(DataFileName.VocationTalentData, [...talents.values()].flat());

/** Character levels that unlock the first talent page, and the other two. */
export const openLevels = [10, 20, 20] as const;

addRows<PagesRow>(
  DataFileName.TalentOpenData,
  pages.map(([vocation]) => ({ id: `${vocation}`, sort: [1, 2, 3], openLv: openLevels })),
);
