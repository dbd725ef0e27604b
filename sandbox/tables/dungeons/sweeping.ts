import type { ZoneRow } from '../../../src/world/maps/map-tables.ts';
import { goods } from '../items.ts';
import { places } from './places.ts';

/** So many levels above a place one can sweep it. */
const EASY = 5;

/** Of a map: only places where one goes alone can be swept, and those of a feast are to be visited. */
export function sweepingOf(mapId: string): Required<Pick<ZoneRow, 'lvRequest' | 'deplete'>> {
  const { lv = 0, isHeroic = true, feastCoins } = places.get(mapId) ?? {};
  return isHeroic || feastCoins
    ? { lvRequest: 0, deplete: [] }
    : { lvRequest: lv + EASY, deplete: [[goods.boundGold, `${lv * 50}`]] };
}
