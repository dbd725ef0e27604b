import { Random } from '../draw/random.ts';
import { placeBuildings } from './buildings.ts';
import { CAMP_RADIUS } from './camps.ts';
import { exhibitThings } from './exhibits.ts';
import { furnishDungeon } from './furnish.ts';
import { centre, Grid, ROCK_FACE_HEIGHT } from './grid.ts';
import { type GroundPlan, planGround } from './ground-plan.ts';
import { blockCoveredCells } from './hiding.ts';
import type { MapPlan } from './map-plan.ts';
import { type Mood, type MoodName, moodNames, moodOf } from './moods.ts';
import { coverCell, fillPockets, placePlants, plantWoods, type Site } from './planting.ts';
import { blockGardenCells, layGarden } from './realm/layout.ts';
import { floorCells } from './rooms.ts';
import { type Thing, thingKind } from './things.ts';

export const AREA_IDS = { camp: 0, wilds: 1 };

export interface Land {
  plan: MapPlan;
  moodName: MoodName;
  mood: Mood;
  ground: GroundPlan;
  grid: Grid;
  /** Things on the map from back to front. */
  things: readonly Thing[];
}

/** Maximum number of times that the woods are planted again, to leave a path to ground that they cut off. */
const MAX_REPLANTINGS = 4;

/** Makes the grid and the scenery of a map from the same shapes, so that what looks solid is solid. */
export function makeLand(plan: MapPlan): Land {
  const random = new Random(plan.id);
  const moodName = plan.mood ?? random.pick(moodNames);
  const mood = moodOf(moodName);
  const ground = planGround(plan, mood);
  let land = placeThings(plan, moodName, ground);
  for (let i = 0; i < MAX_REPLANTINGS && land.missedWays.length; i++) {
    for (const { x, y } of land.missedWays) ground.keepOpen({ x, y }, 1.5);
    land = placeThings(plan, moodName, ground);
  }
  const { grid, things } = land;
  for (const { x, y } of grid.all()) {
    const inCamp = Math.hypot(x - plan.entry.x, y - plan.entry.y) < CAMP_RADIUS;
    grid.setArea(x, y, inCamp ? AREA_IDS.camp : AREA_IDS.wilds);
  }
  checkReachable(plan, grid);
  return { plan, moodName, mood, ground, grid, things };
}

/** Places plants and buildings, and finds out where players can walk. */
function placeThings(plan: MapPlan, moodName: MoodName, ground: GroundPlan) {
  const random = new Random(`${plan.id} plants`);
  const grid = new Grid(plan.cols, plan.rows);
  const site: Site = { plan, moodName, ground, grid, covers: [], random };
  blockGround(site);
  const isGarden = plan.camp === 'garden';
  if (isGarden) blockGardenCells(site);
  if (!plan.exhibits) plantWoods(site);
  const things = plan.exhibits
    ? exhibitThings(plan.exhibits)
    : [...furnishDungeon(site), ...placePlants(site), ...placeBuildings(site)];
  if (isGarden) things.push(...layGarden());
  const cutOff = blockCoveredCells(site, things);
  things.push(...fillPockets(cutOff.ground, random));
  return { grid, things: things.sort(byDepth), missedWays: cutOff.ways };
}

/**
 * Drawing order: first the things that lie on the ground, in the order in which they were placed, then the others from
 * back to front.
 */
function byDepth(a: Thing, b: Thing): number {
  const [lies, liesToo] = [a, b].map(({ kind }) => Number(thingKind(kind).isFlat ?? false));
  return lies || liesToo ? liesToo! - lies! : a.y - b.y;
}

/**
 * Blocks water, raised ground and rock faces. A cell is solid if its middle, or two of four points round it, are solid.
 */
function blockGround(site: Site): void {
  const { water, high } = site.ground;
  for (const { x, y } of site.grid.all()) {
    const isSolid = ([dx, dy]: readonly number[]) => {
      const [px, py] = [centre(x) + dx!, centre(y) + dy!];
      return water.at(px, py) > 0.5 || high.at(px, py) > 0.5 || high.at(px, py - ROCK_FACE_HEIGHT) > 0.5;
    };
    const round = [
      [-18, -16],
      [18, -16],
      [-18, 16],
      [18, 16],
    ].filter(isSolid);
    if (isSolid([0, 0]) || round.length >= 2) coverCell(site, x, y, 'ground');
  }
}

function checkReachable({ id, entry, gates, places = [], rooms = [] }: MapPlan, grid: Grid): void {
  const reached = grid.reachableFrom(entry);
  const needed = [
    { name: 'the entry', ...entry },
    ...gates.map((gate) => ({ name: 'a transfer point', ...gate })),
    ...places,
    ...rooms.flatMap(floorCells).map((cell) => ({ name: 'the floor of a room', ...cell })),
  ];
  for (const { name, x, y } of needed) {
    if (!reached(x, y)) throw new Error(`map ${id}: ${name} at cell (${x}, ${y}) is blocked or cut off from the entry`);
  }
}
