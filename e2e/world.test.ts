import assert from 'node:assert/strict';
import { test } from 'vitest';
import { AStarPath } from '../src/world/grid/a-star-path.ts';
import { Bresenham } from '../src/world/grid/bresenham.ts';
import { readMapFile } from '../src/world/grid/map-file.ts';
import type { MapGrid } from '../src/world/grid/map-grid.ts';
import type { Point } from './driver/game.ts';
import { type Player, pass, play } from './driver/play.ts';
import { isUnobstructed, type State } from './driver/state.ts';

const CELL_SIZE = 60;
/** Milliseconds within which the character starts to walk after a touch. */
const REACTION_MS = 3000;
const CAPTAIN_ID = 'N1001001';
/** Distance in cells at which the character stops in front of somebody. */
const MAX_DISTANCE = 2;

const MONSTER_KIND = 4;
const PICK_UP_REQUEST = 'C2S_55 ';
/** Column at which the hoppers are some eight cells away. */
const LOOKOUT_COLUMN = 26;

const distance = (a: Point, b: Point) => Math.max(Math.abs(a.x - b.x), Math.abs(a.y - b.y));

/**
 * Touches a point until the character stands within `reach` cells of it. Touches again if the character hasn't moved.
 */
async function walkTo(player: Player, reach: number, placeIn: (state: State) => (Point & { cell: Point }) | undefined) {
  let next = 0;
  await player.until((state) => {
    const place = placeIn(state);
    if (!place || state.player.action !== 'idle') return false;
    if (distance(state.player.cell, place.cell) <= reach) return true;
    if (Date.now() < next) return false;
    next = Date.now() + REACTION_MS;
    player.touch(place);
    return false;
  });
}

const findCaptain = ({ entities }: State) => entities.find(({ id }) => id === CAPTAIN_ID);

const cellOnScreen = (cell: Point, { map: { view } }: State) => ({
  cell,
  x: (cell.x + 0.5) * CELL_SIZE - view.x,
  y: (cell.y + 0.5) * CELL_SIZE - view.y,
});

async function loadGrid(map: string): Promise<MapGrid> {
  const file = await fetch(`/cdn/remote_res/config/${map}.bin`);
  return readMapFile(await file.arrayBuffer()).grid;
}

/**
 * Returns the free cell in sight with the most turns on the path to it. With `straight`, straight paths count as well.
 */
function findDetour(state: State, grid: MapGrid, straight = false): Point | undefined {
  const { cell: from } = state.player;
  let best = { cell: undefined as Point | undefined, turns: straight ? 0 : 1 };
  for (let y = 0; y < grid.rows; y++) {
    for (let x = 0; x < grid.columns; x++) {
      const cell = { x, y };
      if (!isUnobstructed(cellOnScreen(cell, state), state.entities)) continue;
      if (grid.isBlocked(x, y) || (!straight && Bresenham.checkPass(from, cell, grid))) continue;
      const turns = AStarPath.find(from, cell, grid)?.length ?? 0;
      if (turns > best.turns) best = { cell, turns };
    }
  }
  return best.cell;
}

/** Walks round an obstacle. Chooses another goal when somebody steps in front of the first one. */
async function walkRoundObstacle(player: Player, grid: MapGrid): Promise<void> {
  let goal = await player.until((state) => findDetour(state, grid));
  await walkTo(player, 0, (state) => {
    const { action, cell } = state.player;
    const isOnHisWay = action !== 'idle' || distance(cell, goal) === 0;
    // If the character was stopped half way, there may be no obstacle in sight any more: then any free cell will do.
    if (!isOnHisWay && !isUnobstructed(cellOnScreen(goal, state), state.entities))
      goal = findDetour(state, grid) ?? findDetour(state, grid, true) ?? goal;
    return cellOnScreen(goal, state);
  });
}

test('a tap sends the character to a captain, and round obstacles', async () => {
  const walker = await play('account=walker&open');
  await walkTo(walker, MAX_DISTANCE, findCaptain);
  const grid = await loadGrid('1001');
  for (let ways = 0; ways < 3; ways++) await walkRoundObstacle(walker, grid);
});

test('a character runs after the finger, through a gate and on', async () => {
  const runner = await play('account=runner&open');
  await runner.drag('Rock', { x: 258, y: 60 }, 0.3, () =>
    runner.until(({ map, player }) => map.id === 'm1002' && player.cell.x > 5),
  );
  await runner.until(({ player }) => player.action === 'idle');
});

test('a tap on a place on the map sends the character there', async () => {
  const scout = await play('account=scout&open');
  await scout.tap('openMap');
  for (const mark of ['Marshbrook', 'Captain Hale', 'Old Quillon', 'World Map']) await scout.see(mark);
  await scout.tap('lv.2  Pebble imp');
  await scout.until(({ player: { cell } }) => Math.hypot(cell.x - 7, cell.y - 31) < 6);
  await scout.tap('btnClose');
  await scout.see('Settings');
});

const standsOn =
  (mapId: string, x: number, y: number) =>
  ({ map, player }: State) =>
    map.id === mapId && !map.isUnderWay && player.cell.x === x && player.cell.y === y;

const isAtEntry = standsOn('m1001', 18, 17);

test('a stuck character gets back to the entry, and the world map leads over the sea', async () => {
  const sailor = await play('account=sailor&open');
  await sailor.until(isAtEntry);
  await sailor.drag('Rock', { x: 0, y: 60 }, 0.3, () => sailor.until((state) => !isAtEntry(state)));
  for (const button of ['Settings', 'btnKasi', 'btnSolve']) await sailor.tap(button);
  await sailor.until(isAtEntry);
  await sailor.tap('btnClose');

  // Goes to the gate that leads to the harbour.
  await sailor.tap('btnGm');
  await sailor.write('zr/txtInput', 'map,m1001,31,33');
  for (const button of ['zr/btnUse', 'btnClose']) await sailor.tap(button);
  await sailor.until(standsOn('m1001', 31, 33));
  for (const button of ['openMap', 'btn_worldMap']) await sailor.tap(button);
  for (const words of ['Saltquay', 'Go']) await sailor.tap(words);
  await sailor.until(({ dialogs }) => dialogs.includes('TransferSceneDlg'));
  await sailor.until(({ dialogs }) => !dialogs.includes('TransferSceneDlg'));
  const { map, dialogs } = sailor.state();
  assert.deepEqual([map.id, map.isUnderWay, dialogs], ['m1004', false, ['MainUI']]);
});

/** Returns a free point to the east once the character stands still, or "there" when it has gone far enough. */
const findNextStep = ({ player, entities }: State) => {
  if (player.action !== 'idle') return undefined;
  const places = [680, 740, 620, 800].map((y) => ({ x: 600, y }));
  return player.cell.x >= LOOKOUT_COLUMN ? ('there' as const) : places.find((place) => isUnobstructed(place, entities));
};

/** Health of a marsh hopper. All other monsters nearby have more. */
const HOPPER_HEALTH = 120;
/** Returns a marsh hopper that is alive and that nobody covers. */
const findHopper = ({ entities }: State) =>
  entities.find(
    (one) => one.kind === MONSTER_KIND && one.health && one.health <= HOPPER_HEALTH && isUnobstructed(one, entities),
  );

test('a new warrior taps a marsh hopper and defeats it', async () => {
  const hunter = await play('account=first-hunt');
  for (const button of ['noticeBtnOk', 'btnEnter', 'tab0']) await hunter.tap(button);
  // Keeps the suggested name, or enters another one.
  await hunter.write('inputName', 'Hanno');
  for (const button of ['btnStart', 'btn_go']) await hunter.tap(button);
  await hunter.until(({ map }) => map.isSharp);
  const next = () => hunter.until(findNextStep);
  for (let place = await next(); place !== 'there'; place = await next()) {
    hunter.touch(place);
    await pass(0.2);
  }

  hunter.touch(await hunter.until(findHopper));
  const target = await hunter.until(({ fight }) => fight.target);
  await hunter.see('Marsh hopper');
  await hunter.see('Auto-battle');
  // Other players hunt here as well, so the rewards can appear in any order.
  await Promise.all([
    hunter.until(() => hunter.texts().some((text) => text.includes('Bound Gold'))),
    hunter.until(({ rising }) => rising.includes('XP: 10')),
    hunter.until(({ fight }) => fight.target !== null && fight.target !== target),
    // The first monster drops an item, which lies on the ground for a moment and then flies to the character.
    hunter.until(({ net }) => net.last.some((line) => line.startsWith(PICK_UP_REQUEST))),
  ]);
});
