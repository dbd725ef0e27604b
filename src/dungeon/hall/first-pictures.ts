import { itemPicture } from '../../items/model/item-rows';
import { modelFileUrls } from '../../ui/model/spine-data-manager';
import { fubenBossTable } from '../tables';
import { SHOWN_DROPS } from './boss-loot';
import { bossesInSight } from './bosses-in-sight';
import { DungeonKind, offersOf, suggestedDungeon } from './offers';

/** Returns the pictures to download in advance: bosses and drops of the dungeon with which the hall opens. */
export function picturesOfFirstDungeon(): string[] {
  const bosses = bossesInSight(suggestedDungeon(offersOf(DungeonKind.NORMAL), false)?.row.boss ?? []);
  const rows = bosses.flatMap((id = '') => fubenBossTable.get(id) ?? []);
  return rows.flatMap(({ model, drops }) => [
    ...modelFileUrls(`monster/${model}`),
    ...drops.slice(0, SHOWN_DROPS).map(([item]) => itemPicture(`${item}`)),
  ]);
}
