import type { SKRSContext2D } from '@napi-rs/canvas';
import { decorOf } from './decor.ts';
import { CELL, type Cell, FACE } from './grid.ts';

import type { Floor, MapPlan } from './map-plan.ts';

/** How wide it is from one room to the next. */
const PASSAGE = 4;

/** Straight ways from each room to the next, which lies above, below or beside it. */
export const passagesOf = (rooms: readonly Floor[]): Floor[] =>
  rooms.slice(1).map((to, i) => {
    const from = rooms[i]!;
    const across = common(from.x, from.width, to.x, to.width);
    const down = common(from.y, from.height, to.y, to.height);
    const isUpright = across.length > down.length;
    return {
      x: across.middle,
      y: down.middle,
      width: isUpright ? PASSAGE : -across.length,
      height: isUpright ? -down.length : PASSAGE,
    };
  });

/** What two spans have in common. With a length below 0 it is the gap between them. */
function common(from: number, fromLength: number, to: number, toLength: number) {
  const start = Math.max(from - fromLength / 2, to - toLength / 2);
  const end = Math.min(from + fromLength / 2, to + toLength / 2);
  return { length: end - start, middle: (start + end) / 2 };
}

export function cellsOf({ x, y, width, height }: Floor): Cell[] {
  const cells: Cell[] = [];
  for (let row = Math.ceil(y - height / 2); row < y + height / 2; row++)
    for (let column = Math.ceil(x - width / 2); column < x + width / 2; column++) cells.push({ x: column, y: row });
  return cells;
}

/** Cells between a room's floor and what bounds it: there stands what it is furnished with. */
const MARGIN = { side: 2.6, behind: 1, front: 1, river: 3.4 };

export const isAmongWater = ({ decor }: MapPlan) => decor !== undefined && decorOf(decor).between === 'water';
const hasRivers = ({ decor }: MapPlan) => decor !== undefined && decorOf(decor).rivers === true;

/** Rooms and passages, cut into the rock. */
export function drawRooms(g: SKRSContext2D, plan: MapPlan, open: (x: number, y: number) => boolean): void {
  drawFloors(g, plan);
  const above = FACE * 1.2; // the wall behind reaches down that far
  for (let y = 0; y < plan.rows; y++) {
    for (let x = 0; x < plan.cols; x++)
      if (open(x, y)) g.fillRect((x - 0.3) * CELL, y * CELL - above, CELL * 1.6, CELL + above);
  }
}

/** Islands, and what leads from one to the next. */
export function drawFloors(g: SKRSContext2D, plan: MapPlan): void {
  const { rooms = [] } = plan;
  const front = hasRivers(plan) ? MARGIN.river : MARGIN.front;
  for (const room of rooms) fill(g, room, MARGIN.side, MARGIN.behind, front);
  for (const passage of passagesOf(rooms)) fill(g, passage);
}

/** One along the front of each room. */
export function drawRivers(g: SKRSContext2D, plan: MapPlan): void {
  if (!hasRivers(plan)) return;
  const { rooms = [] } = plan;
  for (const { x, y, width, height } of rooms) fill(g, { x, y: y + height / 2 + 2, width, height: 1 });
  g.globalCompositeOperation = 'destination-out';
  for (const passage of passagesOf(rooms)) fill(g, passage);
}

function fill(g: SKRSContext2D, { x, y, width, height }: Floor, side = 0.5, behind = 0.5, front = 0.5): void {
  const [left, top] = [x - width / 2 - side, y - height / 2 - behind];
  g.beginPath();
  g.roundRect(left * CELL, top * CELL, (width + 2 * side) * CELL, (height + behind + front) * CELL, 2 * CELL);
  g.fill();
}
