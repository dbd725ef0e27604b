import type { SKRSContext2D } from '@napi-rs/canvas';
import { Random } from '../draw/random.ts';
import { exhibitWalls } from './exhibits.ts';
import { FIELD_STEP, Field } from './field.ts';
import { CELL, type Cell, centre, Grid, ROCK_FACE_HEIGHT } from './grid.ts';
import type { MapPlan } from './map-plan.ts';
import type { Mood } from './moods.ts';
import { drawFloors, drawRivers, drawRooms, floorCells, isAmongWater, passagesOf } from './rooms.ts';

interface Road {
  points: readonly Cell[];
  width: number;
}

/** Ratio of width to height of patches of ground, as maps are seen at a slant. */
const FLATNESS = 1.25;

/** Radius in cells round a landmark where nothing grows. */
const LANDMARK_RADIUS = 7;

/** Ellipse of ground, with its radius in cells. */
interface Disc extends Cell {
  radius: number;
}

export interface GroundPlan {
  /** Whether a cell must stay open: nothing may grow or rise there, so that all paths stay free. */
  open: (x: number, y: number) => boolean;
  keepOpen: (at: Cell, radius: number) => void;
  /** Cells of the ruins off the road. */
  sights: readonly Cell[];
  water: Field;
  /** Raised ground. */
  high: Field;
  road: Field;
  /** Noise that makes outlines irregular. */
  wobble: Field;
}

const invert = (value: number) => 1 - value;

const distance = (a: Cell, b: Cell) => Math.hypot(a.x - b.x, a.y - b.y);

/** Plans the roads, lakes and ridges of a map: first the ground that must stay open, then what fits beside it. */
export function planGround(plan: MapPlan, mood: Mood): GroundPlan {
  const { id, cols, rows, entry, gates, places = [], rooms, town, camp, exhibits, landmarks } = plan;
  const isGarden = camp === 'garden';
  const isBare = rooms || exhibits;
  const random = new Random(`${id} ground`);
  const share = (cols * rows) / 2000;
  const sights = landmarks ?? (isBare || isGarden ? [] : findSights(Math.ceil(share / 2), plan, random));
  const roads = rooms
    ? []
    : [...gates, ...sights].map((to, i) => bentRoad(entry, to, i < gates.length ? 104 : 66, random));

  const kept = new Grid(cols, rows);
  const keep = (at: Cell, radius: number) => {
    for (let y = Math.floor(at.y - radius); y <= at.y + radius; y++) {
      for (let x = Math.floor(at.x - radius); x <= at.x + radius; x++)
        if (distance({ x, y }, at) < radius) kept.block(x, y);
    }
  };
  for (const { points } of roads)
    for (const point of points) keep({ x: point.x / CELL - 0.5, y: point.y / CELL - 0.5 }, 1.5);
  keep(entry, rooms ? 2.5 : town ? 14 : isGarden ? 10 : 6);
  for (const gate of gates) keep(gate, 2.8);
  for (const sight of sights) keep(sight, landmarks ? LANDMARK_RADIUS : 4.2);
  for (const floor of rooms ? [...rooms, ...passagesOf(rooms)] : [])
    for (const { x, y } of floorCells(floor)) kept.block(x, y);
  const hubs = rooms ?? [entry];
  for (const place of [...places, ...(rooms ? [entry, ...gates] : [])]) {
    keep(place, 1.6);
    const hub = hubs.reduce((best, other) => (distance(other, place) < distance(best, place) ? other : best));
    for (let part = 0; part < 1; part += 0.02)
      keep({ x: hub.x + (place.x - hub.x) * part, y: hub.y + (place.y - hub.y) * part }, rooms ? 2 : 1);
  }
  const open = (x: number, y: number) => kept.has(x, y) && !kept.isFree(x, y);

  const lakes = isGarden
    ? gardenPonds(plan)
    : isBare
      ? []
      : placeLakes(Math.round(mood.lakes * share), plan, open, random);
  const ridges =
    isBare || isGarden
      ? exhibitWalls(exhibits ?? [])
      : placeRidges(Math.round(mood.ridges * share), plan, open, lakes, random);

  const [width, height] = [(cols * CELL) / FIELD_STEP, (rows * CELL) / FIELD_STEP];
  const wobble = Field.noise(width, height, `${id} wobble`, [
    [150, 1],
    [46, 0.4],
  ]).map((value) => value / 2);
  const lively = (value: number, i: number) => (value > 0.02 && value < 0.98 ? value + wobble.values[i]! / 2 : value);
  const drawn = (blur: number, draw: (g: SKRSContext2D) => void) => Field.drawn(width, height, blur, draw);
  const isLake = isAmongWater(plan);
  const water = isLake
    ? drawn(26, (g) => drawFloors(g, plan)).map(invert)
    : drawn(26, (g) => (rooms ? drawRivers(g, plan) : drawDiscs(g, lakes)));
  const high =
    rooms && !isLake ? drawn(16, (g) => drawRooms(g, plan, open)).map(invert) : drawn(16, (g) => drawDiscs(g, ridges));
  return {
    open,
    keepOpen: keep,
    sights,
    wobble,
    water: water.map(lively),
    high: high.map(lively),
    road: Field.drawn(width, height, 20, (g) => drawRoads(g, roads, plan)).map(
      (value, i) => value + (value > 0.02 ? wobble.values[i]! * 0.7 : 0),
    ),
  };
}

function bentRoad(from: Cell, to: Cell, width: number, random: Random): Road {
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  const bends = [random.between(-0.22, 0.22), random.between(-0.22, 0.22)] as const;
  const points = Array.from({ length: 41 }, (_, i) => {
    const t = i / 40;
    const aside = 3 * (1 - t) * t * ((1 - t) * bends[0] + t * bends[1]);
    return { x: centre(from.x + dx * t - dy * aside), y: centre(from.y + dy * t + dx * aside) };
  });
  return { points, width };
}

function findSights(count: number, { cols, rows, entry, gates, places = [] }: MapPlan, random: Random): Cell[] {
  const sights: Cell[] = [];
  for (let tries = 0; sights.length < count && tries < 200; tries++) {
    const at = { x: 8 + random.below(cols - 16), y: 8 + random.below(rows - 16) };
    const far = (others: readonly Cell[], cells: number) => others.every((other) => distance(at, other) > cells);
    if (far([entry], 11) && far(gates, 8) && far(places, 6) && far(sights, 25)) sights.push(at);
  }
  return sights;
}

type IsOpen = GroundPlan['open'];

/** Whether a disc, slightly enlarged, covers no open cell. */
const fitsBesideOpenCells = ({ x, y, radius }: Disc, open: IsOpen): boolean =>
  Array.from({ length: 16 }, (_, i) => (i / 16) * 2 * Math.PI).every((angle) =>
    [0, 0.6, 1.3].every((reach) => {
      const [dx, dy] = [Math.cos(angle) * radius * reach * FLATNESS, Math.sin(angle) * radius * reach];
      return !open(Math.floor(x + dx), Math.floor(y + dy));
    }),
  );

/** Ponds of the garden, behind its hedge. */
const gardenPonds = ({ cols }: MapPlan): Disc[] =>
  [
    [-4.8, 6.4, 1.4],
    [-1.8, 6.5, 2.2],
    [1.8, 6.2, 2.1],
    [5, 6.3, 1.5],
  ].map(([x, y, radius]) => ({ x: cols / 2 + x!, y: y!, radius: radius! }));

function placeLakes(count: number, { cols, rows }: MapPlan, open: IsOpen, random: Random): Disc[] {
  const lakes: Disc[] = [];
  for (let tries = 0, placed = 0; placed < count && tries < 300; tries++) {
    const lake = { x: random.between(6, cols - 6), y: random.between(6, rows - 6), radius: random.between(2.2, 3.6) };
    if (!fitsBesideOpenCells(lake, open) || lakes.some((other) => distance(lake, other) < 9)) continue;
    placed++;
    lakes.push(lake);
    for (let bay = 0; bay < 4; bay++) {
      const angle = random.between(0, 2 * Math.PI);
      lakes.push({
        x: lake.x + Math.cos(angle) * lake.radius * 1.05,
        y: lake.y + Math.sin(angle) * lake.radius * 0.8,
        radius: lake.radius * random.between(0.35, 0.62),
      });
    }
  }
  return lakes;
}

/** Places ridges as chains of discs, most of them from the edge inward. A single plateau in the open would look odd. */
function placeRidges(
  count: number,
  { cols, rows }: MapPlan,
  open: IsOpen,
  lakes: readonly Disc[],
  random: Random,
): Disc[] {
  const ridges: Disc[][] = [];
  for (let tries = 0; ridges.length < count && tries < 300; tries++) {
    const start = { x: random.between(5, cols - 5), y: random.between(4, rows - 8) };
    const edge = random.pick(['left', 'right', 'top', 'none'] as const);
    if (edge === 'top') start.y = 0;
    else if (edge !== 'none') start.x = edge === 'left' ? 0 : cols;
    const shortest = edge === 'none' ? 6 : 4;
    let heading = Math.atan2(rows / 2 - start.y, cols / 2 - start.x) + random.between(-0.7, 0.7);
    const ridge: Disc[] = [];
    for (let step = 0, { x, y } = start; step < 9; step++) {
      const disc = { x, y, radius: random.between(1.7, 2.7) * (1 - step * 0.06) };
      const foot = { ...disc, y: y + ROCK_FACE_HEIGHT / CELL }; // the rock face below the disc needs room, too
      const crowded = [...lakes, ...ridges.flat()].some(
        (other) => distance(disc, other) < disc.radius + other.radius + 3,
      );
      if (crowded || !fitsBesideOpenCells(disc, open) || !fitsBesideOpenCells(foot, open)) break;
      ridge.push(disc);
      heading += random.between(-0.5, 0.5);
      x += Math.cos(heading) * disc.radius * 1.15;
      y += Math.sin(heading) * disc.radius * 0.8;
    }
    if (ridge.length >= shortest) ridges.push(ridge);
  }
  return ridges.flat();
}

function drawDiscs(g: SKRSContext2D, discs: readonly Disc[]): void {
  for (const { x, y, radius } of discs) {
    g.beginPath();
    g.ellipse(x * CELL, y * CELL, radius * CELL * FLATNESS, radius * CELL, 0, 0, 2 * Math.PI);
    g.fill();
  }
}

function drawRoads(g: SKRSContext2D, roads: readonly Road[], { entry, gates, rooms, exhibits }: MapPlan): void {
  for (const { points, width } of roads) {
    g.lineWidth = width;
    g.beginPath();
    for (const { x, y } of points) g.lineTo(x, y);
    g.stroke();
  }
  const clearing = ({ x, y }: Cell, width: number, height: number) => {
    g.beginPath();
    g.ellipse(centre(x), centre(y), width, height, 0, 0, 2 * Math.PI);
    g.fill();
  };
  if (!rooms && !exhibits) clearing({ x: entry.x, y: entry.y - 1 }, 290, 190);
  for (const gate of gates) clearing(gate, 110, 78);
}
