import type { ZoneRow } from '../../../src/world/maps/map-tables.ts';
import { goods } from '../items.ts';
import { allDungeons } from './all-dungeons.ts';

/** Levels above a dungeon's level from which players can sweep it. */
const SWEEP_LEVELS = 5;

/**
 * Returns the columns for sweeping a map. Players can only sweep dungeons for a single player, and none of a seasonal
 * event.
 */
export function sweepingOf(mapId: string): Required<Pick<ZoneRow, 'lvRequest' | 'deplete'>> {
  const { lv = 0, isHeroic = true, feastCoins } = allDungeons.get(mapId) ?? {};
  return isHeroic || feastCoins
    ? { lvRequest: 0, deplete: [] }
    : { lvRequest: lv + SWEEP_LEVELS, deplete: [[goods.boundGold, `${lv * 50}`]] };
}
