import { type Drawing, rect } from '../../ui/kit/art/drawing';
import { zoneTable } from '../../world/maps/map-tables';
import { fubenTable } from '../tables';
import { barrow } from './barrow';
import { ciderPalace } from './cider-palace';
import { ebbFort } from './ebb-fort';
import { kitchens } from './kitchens';
import { lastStable } from './last-stable';
import { longTable } from './long-table';
import { mill } from './mill';
import { mirrorGarden } from './mirror-garden';
import { HEIGHT, type PlacePainting, SKY, WIDTH } from './place';
import { stair } from './stair';
import { starwell } from './starwell';
import { whisperingStacks } from './whispering-stacks';

/** By the pictures of their maps: an easy place and its hard sister look the same. */
const paintings: Readonly<Record<string, PlacePainting>> = {
  f1001: barrow,
  f1002: mill,
  f1003: stair,
  f1004: kitchens,
  f1005: starwell,
  f1006: longTable,
};

/** By their numbers: both raids of a place look the same. */
const raidPlaces = [ebbFort, ciderPalace, whisperingStacks, lastStable];

/** The abyss is the same place in violet. */
const violet: Drawing = [{ d: rect(0, -SKY, WIDTH, HEIGHT + SKY), fill: '#3A1466', alpha: 0.52 }];
const inAbyss = raidPlaces.map(({ heart, drawing }) => ({ heart, drawing: [...drawing, ...violet] }));

function paintingFor(mapId: string): PlacePainting {
  if (mapId.startsWith('fhj')) return mirrorGarden;
  const { mainType, isTuanBenSy } = fubenTable.get(mapId) ?? {};
  if (mainType) return (isTuanBenSy ? inAbyss : raidPlaces)[mainType - 1] ?? ebbFort;
  return paintings[zoneTable.get(mapId)?.resId ?? mapId] ?? barrow;
}

/** Windows that aren't wider than this show the heart of a painting alone. */
const CARD = 200;

/** What a place looks like, composed for a window of any size. */
export const paintingOf =
  (mapId: string) =>
  (width: number, height: number): Drawing => {
    const { drawing, heart } = paintingFor(mapId);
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
