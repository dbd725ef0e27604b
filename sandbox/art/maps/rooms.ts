import type { SKRSContext2D } from '@napi-rs/canvas';
import { decorOf } from './decor.ts';
import { CELL, type Cell, ROCK_FACE_HEIGHT } from './grid.ts';

import type { Floor, MapPlan } from './map-plan.ts';

/** Width in cells of a passage between two rooms. */
const PASSAGE_WIDTH = 4;

/** Returns a straight passage from each room to the next, which lies above, below or beside it. */
export const passagesOf = (rooms: readonly Floor[]): Floor[] =>
  rooms.slice(1).map((to, i) => {
    const from = rooms[i]!;
    const across = overlapOf(from.x, from.width, to.x, to.width);
    const down = overlapOf(from.y, from.height, to.y, to.height);
    const isUpright = across.length > down.length;
    return {
      x: across.middle,
      y: down.middle,
      width: isUpright ? PASSAGE_WIDTH : -across.length,
      height: isUpright ? -down.length : PASSAGE_WIDTH,
    };
  });

/** Returns the overlap of two spans. A negative length is the gap between them. */
function overlapOf(from: number, fromLength: number, to: number, toLength: number) {
  const start = Math.max(from - fromLength / 2, to - toLength / 2);
  const end = Math.min(from + fromLength / 2, to + toLength / 2);
  return { length: end - start, middle: (start + end) / 2 };
}

export function floorCells({ x, y, width, height }: Floor): Cell[] {
  const cells: Cell[] = [];
  for (let row = Math.ceil(y - height / 2); row < y + height / 2; row++)
    for (let column = Math.ceil(x - width / 2); column < x + width / 2; column++) cells.push({ x: column, y: row });
  return cells;
}

/** Cells between a room's floor and its walls, where the furniture stands. */
const ROOM_MARGINS = { side: 2.6, behind: 1, front: 1, river: 3.4 };

export const isAmongWater = ({ decor }: MapPlan) => decor !== undefined && decorOf(decor).between === 'water';
const hasRivers = ({ decor }: MapPlan) => decor !== undefined && decorOf(decor).rivers === true;

/** Draws rooms and passages, which are cut into the rock. */
export function drawRooms(g: SKRSContext2D, plan: MapPlan, open: (x: number, y: number) => boolean): void {
  drawFloors(g, plan);
  const above = ROCK_FACE_HEIGHT * 1.2; // the rock face behind a room reaches down that far
  for (let y = 0; y < plan.rows; y++) {
    for (let x = 0; x < plan.cols; x++)
      if (open(x, y)) g.fillRect((x - 0.3) * CELL, y * CELL - above, CELL * 1.6, CELL + above);
  }
}

/** Draws the rooms as islands, and the passages between them. */
export function drawFloors(g: SKRSContext2D, plan: MapPlan): void {
  const { rooms = [] } = plan;
  const front = hasRivers(plan) ? ROOM_MARGINS.river : ROOM_MARGINS.front;
  for (const room of rooms) fillFloor(g, room, ROOM_MARGINS.side, ROOM_MARGINS.behind, front);
  for (const passage of passagesOf(rooms)) fillFloor(g, passage);
}

/** Draws a river along the front of each room. */
export function drawRivers(g: SKRSContext2D, plan: MapPlan): void {
  if (!hasRivers(plan)) return;
  const { rooms = [] } = plan;
  for (const { x, y, width, height } of rooms) fillFloor(g, { x, y: y + height / 2 + 2, width, height: 1 });
  g.globalCompositeOperation = 'destination-out';
  for (const passage of passagesOf(rooms)) fillFloor(g, passage);
}

function fillFloor(g: SKRSContext2D, { x, y, width, height }: Floor, side = 0.5, behind = 0.5, front = 0.5): void {
  const [left, top] = [x - width / 2 - side, y - height / 2 - behind];
  g.beginPath();
  g.roundRect(left * CELL, top * CELL, (width + 2 * side) * CELL, (height + behind + front) * CELL, 2 * CELL);
  g.fill();
}
