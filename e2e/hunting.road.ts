import type { Game, Point } from './driver/game.ts';
import { requestsOf } from './driver/requests.ts';
import { road } from './driver/road.ts';

interface State {
  map: { isSharp: boolean };
  player: { cell: Point; action: string };
  fight: { target: string | null; isAuto: boolean };
  rising: string[];
  entities: (Point & { id: string; kind: number; cell: Point })[];
}

const ACCOUNT = 'first-hunt';
const MONSTER = 4;
/** The message. */
const PICK_UP = 55;
const PATIENCE = 40_000;
/** From this column on, the hoppers are some eight cells away. */
const LOOKOUT = 26;
/** Whoever stands that near to a touch may take it. */
const NEAR = 110;

const far = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);

/** Asks again until it is so. */
async function until<T>(game: Game, what: string, answer: (state: State) => T | undefined | false): Promise<T> {
  const end = Date.now() + PATIENCE;
  for (;;) {
    const state = (await game.state()) as unknown as State;
    const found = state.player && answer(state);
    if (found) return found;
    if (Date.now() > end) throw new Error(`${what}: it stays at ${JSON.stringify([state.player, state.fight])}.`);
    await game.page.waitForTimeout(30);
  }
}

const isFree = ({ entities }: State, place: Point): boolean =>
  entities.every((other) => other === place || far(other, place) > NEAR);

/** Once he stands: a free place to the east of him, or that he has gone far enough. */
const placeAhead = (state: State) => {
  if (state.player.action !== 'idle') return undefined;
  const places = [620, 680, 740, 800].map((y) => ({ x: 600, y })).filter((place) => isFree(state, place));
  return state.player.cell.x >= LOOKOUT ? 'there' : places[0];
};

/** A monster that nobody covers, on the visible part of the map. */
const prey = (state: State) =>
  state.entities.find(
    (one) => one.kind === MONSTER && one.x > 100 && one.x < 640 && one.y > 250 && one.y < 800 && isFree(state, one),
  );

road('a new warrior taps a marsh hopper and strikes it down', async (game) => {
  await game.open(`/?account=${ACCOUNT}`);
  await game.tap('noticeBtnOk');
  await game.tap('btnEnter');
  await game.tap('tab0');
  await game.tap('btnStart');
  await game.tap('btn_go');
  await game.see('Settings');
  await until(game, 'the map comes', ({ map }) => map.isSharp);
  const next = () => until(game, 'he walks on', placeAhead);
  for (let place = await next(); place !== 'there'; place = await next()) await game.touch(place as Point);

  const hopper = await until(game, 'a hopper stands free', prey);
  await game.touch(hopper);
  const target = await until(game, 'it is his target', ({ fight }) => fight.target ?? false);
  await game.see('Marsh hopper');
  await game.see('Auto-battle');
  await game.see('Bound Gold');
  await until(game, 'he learns from it', ({ rising }) => rising.includes('XP: 10'));
  await until(game, 'he turns to the next one', ({ fight }) => fight.target !== null && fight.target !== target);
  // His first prey leaves something behind. It lies there for a moment, and then flies to him.
  const end = Date.now() + PATIENCE;
  while (!(await requestsOf(game, ACCOUNT)).includes(PICK_UP)) {
    if (Date.now() > end) throw new Error('He picks nothing up.');
    await game.page.waitForTimeout(100);
  }
});
