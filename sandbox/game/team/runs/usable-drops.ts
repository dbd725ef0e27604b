/*
 * Finds a boss in the table by its id and turns its list of drops into pairs of item id and
 * numeric count.
 */
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import type { FubenBossRow } from '../../../../src/dungeon/tables.ts';
import type { GearRow } from '../../../../src/items/model/rows.ts';
import { fitsVocation } from '../../../../src/items/model/wearing.ts';
import { tables } from '../../../tables/tables.ts';
import type { Role } from '../../characters/role.ts';
import type { Find } from '../../dungeon/runs/purse.ts';
import { isGear, rowOf } from '../../items/item.ts';

/** Returns everything that a boss can drop, except gear for other classes. */
export function usableDrops({ record }: Role, bossId: string): Find[] {
  const rows = tables.get(DataFileName.FubenBossConfig) as readonly FubenBossRow[];
  // The id must be in the table, since an unknown one throws here. Items that aren't gear pass at
  // once; only gear is compared with the role's vocation.
  return rows
    .find(({ id }) => id === bossId)!
    .drops.filter(([id]) => !isGear(id) || fitsVocation({ row: rowOf(id) as GearRow }, record.vocation))
    .map(([id, count]) => [id, Number(count)]);
}
