import { type Cell, centre } from './grid.ts';
import type { MapPlan } from './map-plan.ts';
import type { MoodName } from './moods.ts';
import type { Thing, ThingName } from './things.ts';

export interface Exhibit extends Cell {
  kind: ThingName | 'wall';
  variant: number;
}

const COLUMNS = 6;
/** Cells from one exhibit to the next. */
const DISTANCE = 6;

const otherThings =
  `bush rock stump broken column horn banner sign log crates well fire tent wagon tower pavilion yurt stall
  house hall wall wheel sacks barrels fence grave cross tomb coldLamp roots mirror icicles iceColumn oven table cauldron
  shelf lantern crystals dial rampart netRack gulls boat anchor pots vat press appleTree appleHeap kegs bookcase highCase
  desk bookPile globe index emptyStall twoStalls whiteFence hay trough starLamp redTent blueStandard barn
  sawmill forge mineMouth`.split(/\s+/) as Exhibit['kind'][];

/** One of each thing that stands on maps, with room round it. */
export const exhibits: readonly Exhibit[] = [
  ...Array.from({ length: 9 }, (_, variant) => ({ kind: 'tree' as const, variant })),
  ...otherThings.map((kind) => ({ kind, variant: 0 })),
].map((exhibit, i) => ({
  ...exhibit,
  x: 4 + (i % COLUMNS) * DISTANCE,
  y: 6 + Math.floor(i / COLUMNS) * DISTANCE,
}));

export const exhibitMap = (mood: MoodName): MapPlan => ({
  id: `exhibits_${mood}`,
  cols: COLUMNS * DISTANCE + 3,
  rows: Math.ceil(exhibits.length / COLUMNS) * DISTANCE + 6,
  entry: { x: 1, y: 1 },
  gates: [],
  mood,
  exhibits,
});

export const exhibitWalls = (shown: readonly Exhibit[]) =>
  shown.filter(({ kind }) => kind === 'wall').map(({ x, y }) => ({ x: x + 0.5, y: y - 0.5, radius: 1.5 }));

export const exhibitThings = (shown: readonly Exhibit[]): Thing[] =>
  shown.flatMap(({ kind, variant, x, y }) =>
    kind === 'wall'
      ? []
      : { kind, variant, x: centre(x), y: centre(y) + (kind === 'tree' ? 14 : 26), size: 1, mirrored: false },
  );
