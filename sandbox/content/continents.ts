import { continents, type ZoneShape } from '../../src/world/travel/world-map/zone-shapes.ts';
import { drawSea } from '../art/continents/sea.ts';
import { unpainted } from '../art/continents/unpainted.ts';
import { drawZone } from '../art/continents/zone.ts';
import type { MoodName } from '../art/maps/moods.ts';
import { zones } from '../tables/zones.ts';
import type { Files } from './artists.ts';

/** What a thread needs to know to draw a part of the world map. */
type Brief =
  | { side: keyof typeof continents; shapes: readonly ZoneShape[] }
  | { shape: ZoneShape; mood: MoodName; isMask: boolean };

/** `east`, the sea round a continent; `m1001`, a zone; `m1001_mask`, the zone before it was painted. */
export function briefContinent(name: string): string | undefined {
  if (name === 'east' || name === 'west') return write({ side: name, shapes: continents[name] });
  const [mapId, mask] = name.split('_');
  const shape = Object.values(continents)
    .flat()
    .find((one) => one.mapId === mapId);
  const zone = zones.find(({ id }) => id === mapId);
  return shape && zone && write({ shape, mood: zone.mood, isMask: mask === 'mask' });
}

const write = (brief: Brief): string => JSON.stringify(brief);

export function drawContinent(text: string): Files {
  const brief: Brief = JSON.parse(text);
  if ('side' in brief) return { png: drawSea(brief.side, brief.shapes).toBuffer('image/png') };
  const zone = drawZone(brief.shape, brief.mood);
  return { png: (brief.isMask ? unpainted(zone) : zone).toBuffer('image/png') };
}
