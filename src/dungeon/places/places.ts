import type { Drawing } from '../../ui/kit/art/drawing';
import { zoneTable } from '../../world/maps/map-tables';
import { barrow } from './barrow';
import { kitchens } from './kitchens';
import { mill } from './mill';
import { HEIGHT, type PlacePainting, WIDTH } from './place';
import { stair } from './stair';
import { starwell } from './starwell';

/** By the pictures of their maps: an easy place and its hard sister look the same. */
const paintings: Readonly<Record<string, PlacePainting>> = {
  f1001: barrow,
  f1002: mill,
  f1003: stair,
  f1004: kitchens,
  f1005: starwell,
};

/** Windows that aren't wider than this show the heart of a painting alone. */
const CARD = 200;

/** What a place looks like, composed for a window of any size. */
export const paintingOf =
  (mapId: string) =>
  (width: number, height: number): Drawing => {
    const { drawing, heart } = paintings[zoneTable.get(mapId)?.resId ?? mapId] ?? barrow;
    if (width <= CARD) {
      const scale = Math.max(width, height) / heart.side;
      return [{ x: width / 2 - heart.x * scale, y: height / 2 - heart.y * scale, scale, parts: drawing }];
    }
    const scale = width / WIDTH;
    const spare = height - HEIGHT * scale;
    // A higher window shows more of the sky.
    const y = spare >= 0 ? spare : Math.max(spare, Math.min(0, height / 2 - heart.y * scale));
    return [{ x: 0, y, scale, parts: drawing }];
  };
