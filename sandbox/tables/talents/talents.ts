import { VOCATION } from '../../../src/core/constants/codes.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import { type ChangeKey, changeKeys } from '../../../src/growth/changes.ts';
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
 * A talent in a line. Each "#" of its sentence is one of its gains, as much as there is at that level: here they stand as
 * they are at the last one. What changes is the skill that the sentence names, or all, when it names none. `needs`: the
 * level that it asks of the next talent above it.
 */
export type Talent = readonly [
  column: number,
  levels: number,
  name: string,
  icon: string,
  sentence: string,
  gains: Readonly<Partial<Record<ChangeKey | Attribute, number | string>>>,
  needs?: number,
];

/** The three pages of a vocation. */
export type Pages = readonly (readonly Talent[])[];

const COLUMNS = 4;
/** Where the ten talents of a page stand. */
const ROWS = [0, 0, 1, 1, 2, 2, 3, 3, 4, 5];
/** Points that open the next row. */
const ROW_POINTS = 4;

const pages: readonly (readonly [vocation: number, pages: Pages])[] = [
  [VOCATION.WARRIOR, warrior],
  [VOCATION.MAGE, mage],
  [VOCATION.PRIEST, priest],
  [VOCATION.ROGUE, rogue],
  [VOCATION.HUNTER, hunter],
  [VOCATION.PALADIN, paladin],
];

/** These can't be had in parts. */
const WHOLE: readonly string[] = ['targetAdd', 'skillCount', 'free'] satisfies ChangeKey[];

const isChange = (key: string): boolean => changeKeys.some((known) => known === key);

/** As much of a gain as so many of its levels give. */
function partOf(key: string, full: number | string, part: number): number | string {
  if (typeof full === 'string') return full;
  if (WHOLE.includes(key)) return Math.max(1, Math.floor(full * part));
  return isChange(key) ? Math.round(full * part * 100) / 100 : Math.round(full * part);
}

/** How the player reads it. Of a buff that is how many seconds it lasts. */
function inWords(key: string, value: number | string): string {
  if (typeof value === 'string') return `${buffs.get(value)!.row.lastTime / 1000}`;
  return isChange(key) && !WHOLE.includes(key) ? `${Math.round(Math.abs(value) * 100)}%` : `${value}`;
}

/** The id of the skill that a sentence names; "0": it means all. */
function skillIn(sentence: string, vocation: number): string {
  const own = [...skills.values()].filter((skill) => skill.vocation === vocation);
  const named = own.filter(({ id }) => sentence.includes(nameOf(id)));
  // "Piercing Shot" isn't "Shot".
  const [skill] = named.sort((a, b) => nameOf(b.id).length - nameOf(a.id).length);
  return `${skill?.id ?? 0}`;
}

const nameOf = (skillId: number): string => skillRow(levelId(skillId, 1))!.name;

/** The rows of a talent, a level each. */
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

/** By their ids, and in these by level from 1 on. */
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

/** The levels that open the first page and the others. */
export const openLevels = [10, 20, 20] as const;

addRows<PagesRow>(
  DataFileName.TalentOpenData,
  pages.map(([vocation]) => ({ id: `${vocation}`, sort: [1, 2, 3], openLv: openLevels })),
);
