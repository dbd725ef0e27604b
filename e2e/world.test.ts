import assert from 'node:assert/strict';
import { test } from 'vitest';
import { AStarPath } from '../src/world/grid/a-star-path.ts';
import { Bresenham } from '../src/world/grid/bresenham.ts';
import { readMapFile } from '../src/world/grid/map-file.ts';
import type { MapGrid } from '../src/world/grid/map-grid.ts';
import type { Point } from './driver/game.ts';
import { type Player, pass, play } from './driver/play.ts';
import { isClear, type State } from './driver/state.ts';

const CELL = 60;
/** Milliseconds in which the character sets out. */
const REACTION = 3000;
const CAPTAIN = 'N1001001';
/** Cells up to which the character goes to somebody. */
const BESIDE = 2;

const MONSTER = 4;
const PICK_UP = 'C2S_55 ';
/** From this column on, the hoppers are some eight cells away. */
const LOOKOUT = 26;

const distance = (a: Point, b: Point) => Math.max(Math.abs(a.x - b.x), Math.abs(a.y - b.y));

/** Touches a place, and again while nothing comes of it, until the character stands that near to its cell. */
async function walk(player: Player, reach: number, placeIn: (state: State) => (Point & { cell: Point }) | undefined) {
  let next = 0;
  await player.until((state) => {
    const place = placeIn(state);
    if (!place || state.player.action !== 'idle') return false;
    if (distance(state.player.cell, place.cell) <= reach) return true;
    if (Date.now() < next) return false;
    next = Date.now() + REACTION;
    player.touch(place);
    return false;
  });
}

const captainIn = ({ entities }: State) => entities.find(({ id }) => id === CAPTAIN);

const placeOf = (cell: Point, { map: { view } }: State) => ({
  cell,
  x: (cell.x + 0.5) * CELL - view.x,
  y: (cell.y + 0.5) * CELL - view.y,
});

async function gridOf(map: string): Promise<MapGrid> {
  const file = await fetch(`/cdn/remote_res/config/${map}.bin`);
  return readMapFile(await file.arrayBuffer()).grid;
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
async function walkRound(player: Player, grid: MapGrid): Promise<void> {
  let goal = await player.until((state) => findDetour(state, grid));
  await walk(player, 0, (state) => {
    const { action, cell } = state.player;
    const isOnHisWay = action !== 'idle' || distance(cell, goal) === 0;
    // Who was stopped half way may have nothing but open ground in sight: he goes on from there.
    if (!isOnHisWay && !isClear(placeOf(goal, state), state.entities))
      goal = findDetour(state, grid) ?? findDetour(state, grid, true) ?? goal;
    return placeOf(goal, state);
  });
}

test('a touch sends the character up to a captain, and round what stands in the way', async () => {
  const walker = await play('account=walker&open');
  await walk(walker, BESIDE, captainIn);
  const grid = await gridOf('1001');
  for (let ways = 0; ways < 3; ways++) await walkRound(walker, grid);
});

test('a character runs after the finger, through a gate and on', async () => {
  const runner = await play('account=runner&open');
  await runner.drag('Rock', { x: 258, y: 60 }, 0.3, () =>
    runner.until(({ map, player }) => map.id === 'm1002' && player.cell.x > 5),
  );
  await runner.until(({ player }) => player.action === 'idle');
});

test('whoever touches a place on the map sets out for it', async () => {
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

const ENTRY = standsOn('m1001', 18, 17);

test('a stuck character gets back to the entry, and the world map leads over the sea', async () => {
  const sailor = await play('account=sailor&open');
  await sailor.until(ENTRY);
  await sailor.drag('Rock', { x: 0, y: 60 }, 0.3, () => sailor.until((state) => !ENTRY(state)));
  for (const button of ['Settings', 'btnKasi', 'btnSolve']) await sailor.tap(button);
  await sailor.until(ENTRY);
  await sailor.tap('btnClose');

  // To the gate that leads to the harbour.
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

/** Once he stands: a free place to the east of him, or that he has gone far enough. */
const placeAhead = ({ player, entities }: State) => {
  if (player.action !== 'idle') return undefined;
  const places = [680, 740, 620, 800].map((y) => ({ x: 600, y }));
  return player.cell.x >= LOOKOUT ? ('there' as const) : places.find((place) => isClear(place, entities));
};

/** The health of a marsh hopper. Whatever else strays there has more. */
const HOPPER = 120;
/** One that lives and that nobody covers. */
const prey = ({ entities }: State) =>
  entities.find((one) => one.kind === MONSTER && one.health && one.health <= HOPPER && isClear(one, entities));

test('a new warrior taps a marsh hopper and strikes it down', async () => {
  const hunter = await play('account=first-hunt');
  for (const button of ['noticeBtnOk', 'btnEnter', 'tab0']) await hunter.tap(button);
  // The one that he is offered may be taken.
  await hunter.write('inputName', 'Hanno');
  for (const button of ['btnStart', 'btn_go']) await hunter.tap(button);
  await hunter.until(({ map }) => map.isSharp);
  const next = () => hunter.until(placeAhead);
  for (let place = await next(); place !== 'there'; place = await next()) {
    hunter.touch(place);
    await pass(0.2);
  }

  hunter.touch(await hunter.until(prey));
  const target = await hunter.until(({ fight }) => fight.target);
  await hunter.see('Marsh hopper');
  await hunter.see('Auto-battle');
  // Others hunt here, too: nobody knows what he sees first of what it brings.
  await Promise.all([
    hunter.until(() => hunter.texts().some((text) => text.includes('Bound Gold'))),
    hunter.until(({ rising }) => rising.includes('XP: 10')),
    hunter.until(({ fight }) => fight.target !== null && fight.target !== target),
    // His first prey leaves something behind. It lies there for a moment, and then flies to him.
    hunter.until(({ net }) => net.last.some((line) => line.startsWith(PICK_UP))),
  ]);
});
