import { ConfigManager } from '../../../core/tables/config-manager';
import { zoneTable } from '../../maps/map-tables';
import { mapPictureUrl, zonePicture } from './map-zone';
import { continents } from './zone-shapes';

/** URLs of the pictures that the player sees first on the world map: both seas, and his own continent. */
export function firstMapPictures(): string[] {
  const own = ConfigManager.getPlayerZhenYing() === 2 ? 'west' : 'east';
  const zones = continents[own].flatMap(({ mapId }) => zoneTable.get(mapId) ?? []);
  return [
    ...['east', 'west'].map(mapPictureUrl),
    ...zones.filter(({ ignore }) => ignore !== 1).map((zone) => zonePicture(zone).src),
  ];
}
