import type { PoolRow } from '../../../../src/items/forging/tables.ts';
import type { GearRow } from '../../../../src/items/model/rows.ts';
import { vocations } from '../../../tables/characters.ts';
import { refinePool, refineRates, reforgePool } from '../../../tables/forging.ts';
import type { Item } from '../goods.ts';
import { below } from '../luck.ts';

export type Refined = Pick<Item, 'forgeAttr' | 'forgeScore'>;

/** Of a hundred lines so many have each grade. */
const LUCK = [30, 28, 20, 13, 7, 2];
export const RED = LUCK.length - 1;
/** The best grade of what is found, or begun anew. */
const LOW = 2;
/** The lowest grade begins with this part of the most that there is. */
const LEAST = 0.3;

function anyGrade(best: number): number {
  const possible = LUCK.slice(0, best + 1);
  let luck = below(possible.reduce((sum, part) => sum + part));
  return possible.findIndex((part) => {
    luck -= part;
    return luck < 0;
  });
}

function amountFor({ maxValue }: PoolRow, grade: number): string {
  const part = LEAST + ((1 - LEAST) * (grade + Math.random())) / LUCK.length;
  return `${Math.max(1, Math.round(maxValue * part))}`;
}

type Kind = Pick<GearRow, 'place'>;

/** What smiths can give to gear of a level, in any order. */
const poolFor = (pool: readonly PoolRow[], { place: [own = 0] }: Kind, lv: number): PoolRow[] =>
  pool
    .filter(({ place, lvs: [low = 0, high = 0] }) => place.includes(own) && low <= lv && lv <= high)
    .sort(() => Math.random() - 0.5);

/** So many other attributes besides what it is made for. */
export const reforged = (kind: Kind, lv: number, count: number): Item['appAttr'] =>
  poolFor(reforgePool, kind, lv)
    .slice(0, count)
    .map((row) => ({ strValue: row.attrId, strValue2: amountFor(row, anyGrade(RED)) }));

/** Other lines in the places that aren't locked, and no attribute twice. `isLucky`: one of them is red. */
export function refined(
  kind: Kind,
  lv: number,
  lines: Item['forgeAttr'],
  locks: readonly number[],
  isLucky: boolean,
): Refined {
  const kept = lines.filter((_, i) => locks.includes(i)).map(({ attrName }) => attrName);
  const rows = poolFor(refinePool, kind, lv)
    .filter(({ attrId }) => !kept.includes(attrId))
    .slice(0, lines.length - kept.length);
  const lucky = isLucky ? below(rows.length) : -1;
  const fresh = rows.map((row, i) => toLine(row, i === lucky ? RED : anyGrade(RED)));
  return withScore(lines.map((line, i) => (locks.includes(i) ? line : fresh.shift()!)));
}

/** As a piece has them when it is found. */
export const plainlyRefined = (kind: Kind, lv: number, count: number): Refined =>
  withScore(
    poolFor(refinePool, kind, lv)
      .slice(0, count)
      .map((row) => toLine(row, anyGrade(LOW))),
  );

const toLine = (row: PoolRow, quality: number): Item['forgeAttr'][number] => ({
  attrName: row.attrId,
  attrParam: amountFor(row, quality),
  quality,
});

/** By how much there is of each attribute, and a little for its grade. */
function withScore(forgeAttr: Item['forgeAttr']): Refined {
  const scores = forgeAttr.map(({ attrName, attrParam, quality }) => {
    const worth = Number(attrParam) / (refineRates[attrName] ?? 1);
    return Math.round(worth * (0.4 + 0.04 * quality));
  });
  const score = scores.reduce((sum, one) => sum + one, 0);
  return { forgeAttr, forgeScore: vocations.map(() => score) };
}
