import type { Game, Point } from './driver/game.ts';
import { road } from './driver/road.ts';

interface State {
  map: { id: string; view: Point; isSharp: boolean };
  player: { cell: Point; action: string };
  entities: (Point & { id: string })[];
}

type Place = Point & { id?: string };

const CELL = 60;
/** Milliseconds in which the character sets out. */
const REACTION = 3000;
const CAPTAIN = 'N1001001';
/** Whoever stands that near to a touch may take it. */
const NEAR = 120;

const stateOf = async (game: Game) => (await game.state()) as unknown as State;

async function until(game: Game, isSo: (state: State) => unknown): Promise<State> {
  const end = Date.now() + 40_000;
  for (;;) {
    const state = await stateOf(game);
    if (await isSo(state)) return state;
    if (Date.now() > end) throw new Error(`It stays like this: ${JSON.stringify(state.player)} on ${state.map.id}.`);
    await game.page.waitForTimeout(30);
  }
}

const stands = (cell: Point) => (state: State) =>
  state.player.cell.x === cell.x && state.player.cell.y === cell.y && state.player.action === 'idle';

const isFree = ({ x, y, id }: Place, { entities }: State): boolean =>
  entities.every((other) => other.id === id || Math.hypot(other.x - x, other.y - y) > NEAR);

/** Touches a place as soon as nobody else stands there, and again while nothing comes of it, until the way ends there. */
async function walk(game: Game, cell: Point, placeIn: (state: State) => Place): Promise<void> {
  let next = 0;
  await until(game, async (state) => {
    if (stands(cell)(state)) return true;
    const place = placeIn(state);
    if (state.player.action !== 'idle' || Date.now() < next || !isFree(place, state)) return false;
    next = Date.now() + REACTION;
    await game.touch(place);
    return false;
  });
}

const walkTo = (game: Game, cell: Point) =>
  walk(game, cell, ({ map: { view } }) => ({
    x: (cell.x + 0.5) * CELL - view.x,
    y: (cell.y + 0.5) * CELL - view.y,
  }));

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
  await walk(game, { x: 19, y: 16 }, ({ entities }) => entities.find(({ id }) => id === CAPTAIN)!);
  await walkTo(game, { x: 14, y: 14 });
  await walkTo(game, { x: 9, y: 12 });
  await walkTo(game, { x: 13, y: 5 });
});

road('a character runs after the finger, through a gate and on', async (game) => {
  await enter(game, 'runner');
  await game.drag('Rock', { x: 258, y: 60 }, () =>
    until(game, ({ map, player }) => map.id === 'm1002' && player?.cell.x > 5),
  );
  await until(game, ({ player }) => player.action === 'idle');
});
