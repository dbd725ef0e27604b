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
import { type DungeonPainting, PAINTING_HEIGHT, PAINTING_WIDTH, SKY_HEIGHT } from './painting';
import { stair } from './stair';
import { starwell } from './starwell';
import { whisperingStacks } from './whispering-stacks';

/** Paintings by the picture ids of the maps. The normal and heroic version of a dungeon share a painting. */
const paintings: Readonly<Record<string, DungeonPainting>> = {
  f1001: barrow,
  f1002: mill,
  f1003: stair,
  f1004: kitchens,
  f1005: starwell,
  f1006: longTable,
};

/** Paintings of the raids, by the raids' numbers. A raid and its abyss version share a painting. */
const raidPaintings = [ebbFort, ciderPalace, whisperingStacks, lastStable];

/** Violet tint for the abyss versions. */
const violetTint: Drawing = [
  { d: rect(0, -SKY_HEIGHT, PAINTING_WIDTH, PAINTING_HEIGHT + SKY_HEIGHT), fill: '#3A1466', alpha: 0.52 },
];
const abyssPaintings = raidPaintings.map(({ heart, drawing }) => ({ heart, drawing: [...drawing, ...violetTint] }));

function paintingFor(mapId: string): DungeonPainting {
  if (mapId.startsWith('fhj')) return mirrorGarden;
  const { mainType, isTuanBenSy } = fubenTable.get(mapId) ?? {};
  if (mainType) return (isTuanBenSy ? abyssPaintings : raidPaintings)[mainType - 1] ?? ebbFort;
  return paintings[zoneTable.get(mapId)?.resId ?? mapId] ?? barrow;
}

/** Width up to which a window shows only the `heart` of a painting, its most characteristic square. */
const MAX_CROPPED_WIDTH = 200;

/** Returns a function that draws the painting of a dungeon for a window of any size. */
export const paintingRenderer =
  (mapId: string) =>
  (width: number, height: number): Drawing => {
    const { drawing, heart } = paintingFor(mapId);
    if (width <= MAX_CROPPED_WIDTH) {
      const scale = Math.max(width, height) / heart.side;
      return [{ x: width / 2 - heart.x * scale, y: height / 2 - heart.y * scale, scale, parts: drawing }];
    }
    const scale = width / PAINTING_WIDTH;
    const spare = height - PAINTING_HEIGHT * scale;
    // A higher window shows more of the sky.
    const y = spare >= 0 ? spare : Math.max(spare, Math.min(0, height / 2 - heart.y * scale));
    return [{ x: 0, y, scale, parts: drawing }];
  };
