import { Random } from '../draw/random.ts';
import { buildings } from './buildings.ts';
import { CAMP_RADIUS } from './camps.ts';
import { thingsOf } from './exhibits.ts';
import { furnish } from './furnish.ts';
import { centre, FACE, Grid } from './grid.ts';
import { type GroundPlan, planGround } from './ground-plan.ts';
import { cellsOf } from './halls.ts';
import { followOutlines } from './hiding.ts';
import type { MapPlan } from './map-plan.ts';
import { type Mood, type MoodName, moodNames, moodOf } from './moods.ts';
import { cover, fillPockets, plants, plantWoods, type Site } from './planting.ts';
import { enclose, layGarden } from './realm/layout.ts';
import { kindOf, type Thing } from './things.ts';

export const AREA = { camp: 0, wilds: 1 };

export interface Land {
  plan: MapPlan;
  moodName: MoodName;
  mood: Mood;
  ground: GroundPlan;
  grid: Grid;
  /** From back to front. */
  things: readonly Thing[];
}

/** So often the woods are planted anew, to leave out a way to what they have cut off. */
const MOST_CUTTINGS = 4;

/** Grid and scenery from the same shapes, so that what looks solid is solid. */
export function makeLand(plan: MapPlan): Land {
  const random = new Random(plan.id);
  const moodName = plan.mood ?? random.pick(moodNames);
  const mood = moodOf(moodName);
  const ground = planGround(plan, mood);
  let land = cultivate(plan, moodName, ground);
  for (let i = 0; i < MOST_CUTTINGS && land.missedWays.length; i++) {
    for (const { x, y } of land.missedWays) ground.keepOpen({ x, y }, 1.5);
    land = cultivate(plan, moodName, ground);
  }
  const { grid, things } = land;
  for (const { x, y } of grid.all()) {
    const inCamp = Math.hypot(x - plan.entry.x, y - plan.entry.y) < CAMP_RADIUS;
    grid.setArea(x, y, inCamp ? AREA.camp : AREA.wilds);
  }
  check(plan, grid);
  return { plan, moodName, mood, ground, grid, things };
}

/** Plants and buildings, and where they leave room to walk. */
function cultivate(plan: MapPlan, moodName: MoodName, ground: GroundPlan) {
  const random = new Random(`${plan.id} plants`);
  const grid = new Grid(plan.cols, plan.rows);
  const site: Site = { plan, moodName, ground, grid, covers: [], random };
  blockGround(site);
  const isGarden = plan.camp === 'garden';
  if (isGarden) enclose(site);
  if (!plan.exhibits) plantWoods(site);
  const things = plan.exhibits ? thingsOf(plan.exhibits) : [...furnish(site), ...plants(site), ...buildings(site)];
  if (isGarden) things.push(...layGarden());
  const cutOff = followOutlines(site, things);
  things.push(...fillPockets(cutOff.ground, random));
  return { grid, things: things.sort(byDepth), missedWays: cutOff.ways };
}

/** What lies on the ground is below everything that stands, and else in the order in which it was laid. */
function byDepth(a: Thing, b: Thing): number {
  const [lies, liesToo] = [a, b].map(({ kind }) => Number(kindOf(kind).isFlat ?? false));
  return lies || liesToo ? liesToo! - lies! : a.y - b.y;
}

/** Water, raised ground and its face: a cell is solid when its middle or two of four points round it are. */
function blockGround(site: Site): void {
  const { water, high } = site.ground;
  for (const { x, y } of site.grid.all()) {
    const isSolid = ([dx, dy]: readonly number[]) => {
      const [px, py] = [centre(x) + dx!, centre(y) + dy!];
      return water.at(px, py) > 0.5 || high.at(px, py) > 0.5 || high.at(px, py - FACE) > 0.5;
    };
    const round = [
      [-18, -16],
      [18, -16],
      [-18, 16],
      [18, 16],
    ].filter(isSolid);
    if (isSolid([0, 0]) || round.length >= 2) cover(site, x, y, 'ground');
  }
}

function check({ id, entry, gates, places = [], rooms = [] }: MapPlan, grid: Grid): void {
  const reached = grid.reachableFrom(entry);
  const needed = [
    { name: 'the entry', ...entry },
    ...gates.map((gate) => ({ name: 'a transfer point', ...gate })),
    ...places,
    ...rooms.flatMap(cellsOf).map((cell) => ({ name: 'the floor of a room', ...cell })),
  ];
  for (const { name, x, y } of needed) {
    if (!reached(x, y)) throw new Error(`map ${id}: ${name} at cell (${x}, ${y}) is blocked or cut off from the entry`);
  }
}
