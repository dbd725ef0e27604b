import type { AttributePoolRow } from '../../../../src/items/forging/tables.ts';
import type { GearRow } from '../../../../src/items/model/rows.ts';
import { vocations } from '../../../tables/characters.ts';
import { refinePool, refineRates, reforgePool } from '../../../tables/forging.ts';
import type { Item } from '../item.ts';
import { randomBelow } from '../random.ts';

export type RefinedStats = Pick<Item, 'forgeAttr' | 'forgeScore'>;

/** Chance of each grade of a refined stat, in percent, from the lowest grade to red. */
const GRADE_PERCENTAGES = [30, 28, 20, 13, 7, 2];
export const RED_GRADE = GRADE_PERCENTAGES.length - 1;
/** Best grade that a stat can have on a piece that was just found or reset. */
const MAX_GRADE_WHEN_FOUND = 2;
/** Share of a stat's maximum at which the lowest grade begins. */
const MIN_SHARE = 0.3;

function randomGrade(best: number): number {
  const possible = GRADE_PERCENTAGES.slice(0, best + 1);
  let luck = randomBelow(possible.reduce((sum, part) => sum + part));
  return possible.findIndex((part) => {
    luck -= part;
    return luck < 0;
  });
}

function randomAmount({ maxValue }: AttributePoolRow, grade: number): string {
  const part = MIN_SHARE + ((1 - MIN_SHARE) * (grade + Math.random())) / GRADE_PERCENTAGES.length;
  return `${Math.max(1, Math.round(maxValue * part))}`;
}

type GearKind = Pick<GearRow, 'place'>;

/** Stats that forging can give to this kind of gear at this level, in random order. */
const statPoolFor = (
  pool: readonly AttributePoolRow[],
  { place: [own = 0] }: GearKind,
  lv: number,
): AttributePoolRow[] =>
  pool
    .filter(({ place, lvs: [low = 0, high = 0] }) => place.includes(own) && low <= lv && lv <= high)
    .sort(() => Math.random() - 0.5);

/** Rolls the random stats that a piece has besides its main stats. */
export const rollRandomStats = (kind: GearKind, lv: number, count: number): Item['appAttr'] =>
  statPoolFor(reforgePool, kind, lv)
    .slice(0, count)
    .map((row) => ({ strValue: row.attrId, strValue2: randomAmount(row, randomGrade(RED_GRADE)) }));

/**
 * Rolls new refined stats in place of those that aren't locked. No stat appears twice. With `isLucky`, one new stat has
 * the best grade (red).
 */
export function rerollRefinedStats(
  kind: GearKind,
  lv: number,
  lines: Item['forgeAttr'],
  locks: readonly number[],
  isLucky: boolean,
): RefinedStats {
  const kept = lines.filter((_, i) => locks.includes(i)).map(({ attrName }) => attrName);
  const rows = statPoolFor(refinePool, kind, lv)
    .filter(({ attrId }) => !kept.includes(attrId))
    .slice(0, lines.length - kept.length);
  const lucky = isLucky ? randomBelow(rows.length) : -1;
  const fresh = rows.map((row, i) => makeRefinedStat(row, i === lucky ? RED_GRADE : randomGrade(RED_GRADE)));
  return withScore(lines.map((line, i) => (locks.includes(i) ? line : fresh.shift()!)));
}

/** Rolls the refined stats of a piece that was just found. */
export const rollRefinedStats = (kind: GearKind, lv: number, count: number): RefinedStats =>
  withScore(
    statPoolFor(refinePool, kind, lv)
      .slice(0, count)
      .map((row) => makeRefinedStat(row, randomGrade(MAX_GRADE_WHEN_FOUND))),
  );

const makeRefinedStat = (row: AttributePoolRow, quality: number): Item['forgeAttr'][number] => ({
  attrName: row.attrId,
  attrParam: randomAmount(row, quality),
  quality,
});

/** Adds the score of refined stats. The score depends on their amounts, and a little on their grades. */
function withScore(forgeAttr: Item['forgeAttr']): RefinedStats {
  const scores = forgeAttr.map(({ attrName, attrParam, quality }) => {
    const worth = Number(attrParam) / (refineRates[attrName] ?? 1);
    return Math.round(worth * (0.4 + 0.04 * quality));
  });
  const score = scores.reduce((sum, one) => sum + one, 0);
  return { forgeAttr, forgeScore: vocations.map(() => score) };
}
