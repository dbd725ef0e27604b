import { itemPicture } from '../../items/model/item-rows';
import { addressesOf } from '../../ui/model/spine-data-manager';
import { fubenBossTable } from '../tables';
import { BEST } from './boss-loot';
import { bossesInSight } from './bosses-in-sight';
import { likeliest, offersOf, PlaceKind } from './offers';

/** Those who wait in the place that the hall opens with, and what they leave. */
export function seenFirst(): string[] {
  const bosses = bossesInSight(likeliest(offersOf(PlaceKind.NORMAL), false)?.row.boss ?? []);
  const rows = bosses.flatMap((id = '') => fubenBossTable.get(id) ?? []);
  return rows.flatMap(({ model, drops }) => [
    ...addressesOf(`monster/${model}`),
    ...drops.slice(0, BEST).map(([item]) => itemPicture(`${item}`)),
  ]);
}
