import { ConfigManager } from '../../../core/tables/config-manager';
import { zoneTable } from '../../maps/map-tables';
import { chartOf, landOf } from './map-zone';
import { continents } from './zone-shapes';

/** What the player sees first of the world map: both seas, and his own continent. */
export function chartsAhead(): string[] {
  const own = ConfigManager.getPlayerZhenYing() === 2 ? 'west' : 'east';
  const zones = continents[own].flatMap(({ mapId }) => zoneTable.get(mapId) ?? []);
  return [
    ...['east', 'west'].map(chartOf),
    ...zones.filter(({ ignore }) => ignore !== 1).map((zone) => landOf(zone).src),
  ];
}
