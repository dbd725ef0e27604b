import { continents, type ZoneShape } from '../../src/world/travel/world-map/zone-shapes.ts';
import { toInkDrawing } from '../art/continents/ink-drawing.ts';
import { drawSea } from '../art/continents/sea.ts';
import { drawZone } from '../art/continents/zone.ts';
import type { MoodName } from '../art/maps/moods.ts';
import { zones } from '../tables/zones.ts';
import type { DrawnFiles } from './artists.ts';

/** Data with which a drawing process draws a part of the world map. */
type Brief =
  | { side: keyof typeof continents; shapes: readonly ZoneShape[] }
  | { shape: ZoneShape; mood: MoodName; isMask: boolean };

/**
 * Data for drawing a picture of the world map: `east` is the sea round a continent, `m1001` a zone, `m1001_mask` the
 * same zone in brown ink.
 */
export function briefContinent(name: string): string | undefined {
  if (name === 'east' || name === 'west') return serializeBrief({ side: name, shapes: continents[name] });
  const [mapId, mask] = name.split('_');
  const shape = Object.values(continents)
    .flat()
    .find((one) => one.mapId === mapId);
  const zone = zones.find(({ id }) => id === mapId);
  return shape && zone && serializeBrief({ shape, mood: zone.mood, isMask: mask === 'mask' });
}

const serializeBrief = (brief: Brief): string => JSON.stringify(brief);

export function drawContinent(text: string): DrawnFiles {
  const brief: Brief = JSON.parse(text);
  if ('side' in brief) return { png: drawSea(brief.side, brief.shapes).toBuffer('image/png') };
  const zone = drawZone(brief.shape, brief.mood);
  return { png: (brief.isMask ? toInkDrawing(zone) : zone).toBuffer('image/png') };
}
