import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { gloryChests } from '../../../tables/dungeons/glory-chests.ts';
import { raids } from '../../../tables/dungeons/raids.ts';
import { GearQuality, gearId, gearLevelAt } from '../../../tables/gear.ts';
import type { Role } from '../../characters/role.ts';
import { rowOf } from '../../dungeon/rooms/kinds.ts';
import { type Find, storeLoot } from '../../dungeon/runs/purse.ts';
import { wearableKinds } from '../../items/loot.ts';
import { pickRandom, randomBelow } from '../../items/random.ts';
import { uses } from '../../items/uses.ts';

/** Number of pieces of each material in a chest. */
const MATERIAL_COUNT = 10;

/**
 * Returns the content of a chest: gear for the character's class from a group of raids, and the materials of these
 * raids.
 */
function chooseContents(role: Role, place: number): Find[] {
  const there = raids.filter(({ raid }) => raid!.place === place && !raid!.isAbyss);
  const gear = gearId({
    set: ItemIndex.bodyEquip1,
    lv: gearLevelAt(there[0]!.lv),
    quality: GearQuality.EPIC + randomBelow(2),
    kind: pickRandom(wearableKinds(role)),
  });
  const materials = new Set(there.flatMap(({ id }) => rowOf(id)!.dropsGoods.map(([material]) => material)));
  return [[gear, 1], ...Array.from(materials, (id): Find => [id, MATERIAL_COUNT])];
}

for (const [place, tempId] of gloryChests)
  uses.set(tempId, (role, draft, count) => {
    for (let i = 0; i < count; i++) storeLoot(role, draft, chooseContents(role, place));
  });
