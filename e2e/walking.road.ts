import { AStarPath } from '../src/world/grid/a-star-path.ts';
import { Bresenham } from '../src/world/grid/bresenham.ts';
import { readMapFile } from '../src/world/grid/map-file.ts';
import type { MapGrid } from '../src/world/grid/map-grid.ts';
import type { Game, Point } from './driver/game.ts';
import { road } from './driver/road.ts';
import { isClear, type State } from './driver/state.ts';

const CELL = 60;
/** Milliseconds in which the character sets out. */
const REACTION = 3000;
const CAPTAIN = 'N1001001';
/** Cells up to which the character goes to somebody. */
const BESIDE = 2;

const distance = (a: Point, b: Point) => Math.max(Math.abs(a.x - b.x), Math.abs(a.y - b.y));

/** Touches a place, and again while nothing comes of it, until the character stands that near to its cell. */
async function walk(game: Game, reach: number, placeIn: (state: State) => (Point & { cell: Point }) | undefined) {
  let next = 0;
  await game.until(async (state) => {
    const place = placeIn(state);
    if (!place || state.player.action !== 'idle') return false;
    if (distance(state.player.cell, place.cell) <= reach) return true;
    if (Date.now() < next) return false;
    next = Date.now() + REACTION;
    await game.touch(place);
    return false;
  });
}

const captainIn = ({ entities }: State) => entities.find(({ id }) => id === CAPTAIN);

const placeOf = (cell: Point, { map: { view } }: State) => ({
  cell,
  x: (cell.x + 0.5) * CELL - view.x,
  y: (cell.y + 0.5) * CELL - view.y,
});

async function gridOf(game: Game): Promise<MapGrid> {
  const file = await game.page.request.get('/cdn/remote_res/config/1001.bin');
  return readMapFile(Uint8Array.from(await file.body()).buffer).grid;
}

/** Of the free cells that can be touched, the one to which the way is the least straight; with `straight` any will do. */
function findDetour(state: State, grid: MapGrid, straight = false): Point | undefined {
  const { cell: from } = state.player;
  let best = { cell: undefined as Point | undefined, turns: straight ? 0 : 1 };
  for (let y = 0; y < grid.rows; y++) {
    for (let x = 0; x < grid.columns; x++) {
      const cell = { x, y };
      if (!isClear(placeOf(cell, state), state.entities)) continue;
      if (grid.isBlocked(x, y) || (!straight && Bresenham.checkPass(from, cell, grid))) continue;
      const turns = AStarPath.find(from, cell, grid)?.length ?? 0;
      if (turns > best.turns) best = { cell, turns };
    }
  }
  return best.cell;
}

/** Round what stands in the way, and elsewhere when somebody has stepped before the goal. */
async function walkRound(game: Game, grid: MapGrid): Promise<void> {
  let goal = await game.until((state) => findDetour(state, grid));
  await walk(game, 0, (state) => {
    const { action, cell } = state.player;
    const isOnHisWay = action !== 'idle' || distance(cell, goal) === 0;
    // Who was stopped half way may have nothing but open ground in sight: he goes on from there.
    if (!isOnHisWay && !isClear(placeOf(goal, state), state.entities))
      goal = findDetour(state, grid) ?? findDetour(state, grid, true) ?? goal;
    return placeOf(goal, state);
  });
}

async function enter(game: Game, account: string): Promise<void> {
  await game.open(`/?account=${account}`);
  await game.tap('noticeBtnOk');
  await game.tap('btnEnter');
  await game.tap('btnStart');
  await game.tap('btn_go');
  await game.see('Settings');
  await game.until((state) => state.map.isSharp && captainIn(state));
}

road('a touch sends the character up to a captain, and round what stands in the way', async (game) => {
  await enter(game, 'walker');
  await walk(game, BESIDE, captainIn);
  const grid = await gridOf(game);
  for (let ways = 0; ways < 3; ways++) await walkRound(game, grid);
});

road('a character runs after the finger, through a gate and on', async (game) => {
  await enter(game, 'runner');
  await game.drag('Rock', { x: 258, y: 60 }, () =>
    game.until(({ map, player }) => map.id === 'm1002' && player.cell.x > 5),
  );
  await game.until(({ player }) => player.action === 'idle');
});
