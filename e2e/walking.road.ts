import assert from 'node:assert/strict';
import type { Game } from './driver/game.ts';
import { road } from './driver/road.ts';

interface Point {
  x: number;
  y: number;
}

interface State {
  map: { id: string; view: Point; isSharp: boolean };
  player: { cell: Point; action: string };
  entities: (Point & { id: string })[];
}

const CELL = 60;
const CAPTAIN = 'N1001001';
/** Whoever stands that near to a touch may take it. */
const NEAR = 120;

const stateOf = async (game: Game) => (await game.state()) as unknown as State;

async function until(game: Game, isSo: (state: State) => unknown): Promise<State> {
  const end = Date.now() + 20_000;
  for (;;) {
    const state = await stateOf(game);
    if (isSo(state)) return state;
    if (Date.now() > end) throw new Error(`It stays like this: ${JSON.stringify(state.player)} on ${state.map.id}.`);
    await game.page.waitForTimeout(30);
  }
}

const stands = (cell: Point) => (state: State) =>
  state.player.cell.x === cell.x && state.player.cell.y === cell.y && state.player.action === 'idle';

/** Touches a place on the screen as soon as nobody else stands there. */
async function touch(game: Game, placeIn: (state: State) => Point & { id?: string }): Promise<void> {
  const state = await until(game, (state) => {
    const place = placeIn(state);
    return state.entities.every(({ id, x, y }) => id === place.id || Math.hypot(x - place.x, y - place.y) > NEAR);
  });
  const { x, y } = placeIn(state);
  await game.page.touchscreen.tap(x, y);
}

/** Touches the ground, and waits until the character is there. */
async function walkTo(game: Game, cell: Point): Promise<void> {
  await touch(game, ({ map: { view } }) => ({
    x: (cell.x + 0.5) * CELL - view.x,
    y: (cell.y + 0.5) * CELL - view.y,
  }));
  await game.shot(`on the way to ${cell.x}, ${cell.y}`);
  await until(game, stands(cell));
}

async function enter(game: Game, account: string): Promise<State> {
  await game.open(`/?account=${account}`);
  await game.tap('noticeBtnOk');
  await game.tap('btnEnter');
  await game.tap('btnStart');
  await game.tap('btn_go');
  await game.see('Settings');
  return until(game, ({ map, player, entities }) => player && map.isSharp && entities.some(({ id }) => id === CAPTAIN));
}

road('a touch sends the character up to a captain, and round a lake', async (game) => {
  await enter(game, 'walker');
  await touch(game, ({ entities }) => entities.find(({ id }) => id === CAPTAIN)!);
  await until(game, stands({ x: 19, y: 16 }));
  await game.shot('beside the captain');
  await walkTo(game, { x: 14, y: 14 });
  await walkTo(game, { x: 9, y: 12 });
  await walkTo(game, { x: 13, y: 5 });
  await game.shot('behind the lake');
});

road('a character runs after the finger, through a gate and on', async (game) => {
  await enter(game, 'runner');
  await game.drag('Rock', { x: 258, y: 60 }, 12_000);
  const { map, player } = await stateOf(game);
  await game.shot('behind the gate');
  assert.equal(map.id, 'm1002');
  assert.ok(player.cell.x > 5, `he stands on ${JSON.stringify(player.cell)}`);
  assert.equal(player.action, 'idle');
});
