import { gloryChests } from '../../../tables/dungeons/glory-chests.ts';
import { raids } from '../../../tables/dungeons/raids.ts';
import type { Role } from '../../characters/role.ts';
import { rowOf } from '../../dungeon/rooms/kinds.ts';
import { type Find, findAll } from '../../dungeon/runs/purse.ts';
import { isGear } from '../../items/goods.ts';
import { pick } from '../../items/luck.ts';
import { uses } from '../../items/uses.ts';
import { usableDrops } from './usable-drops.ts';

/** Of each kind. */
const MATERIALS = 10;

/** Contents of a chest: a piece of gear from the raids of its place, and their materials. */
function chooseContents(role: Role, place: number): Find[] {
  const rows = raids.filter(({ raid }) => raid!.place === place && !raid!.isAbyss).map(({ id }) => rowOf(id)!);
  const gear = rows.flatMap(({ boss }) => boss.flatMap((id) => usableDrops(role, id))).filter(([id]) => isGear(id));
  const materials = new Set(rows.flatMap(({ dropsGoods }) => dropsGoods.map(([id]) => id)));
  return [pick(gear), ...Array.from(materials, (id): Find => [id, MATERIALS])];
}

for (const [place, tempId] of gloryChests)
  uses.set(tempId, (role, draft, count) => {
    for (let i = 0; i < count; i++) findAll(role, draft, chooseContents(role, place));
  });
