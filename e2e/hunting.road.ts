import { requestsOf } from './driver/requests.ts';
import { road } from './driver/road.ts';
import { isClear, type State } from './driver/state.ts';

const ACCOUNT = 'first-hunt';
const MONSTER = 4;
/** The message. */
const PICK_UP = 55;
/** From this column on, the hoppers are some eight cells away. */
const LOOKOUT = 26;

/** Once he stands: a free place to the east of him, or that he has gone far enough. */
const placeAhead = ({ player, entities }: State) => {
  if (player.action !== 'idle') return undefined;
  const places = [620, 680, 740, 800].map((y) => ({ x: 600, y }));
  return player.cell.x >= LOOKOUT ? ('there' as const) : places.find((place) => isClear(place, entities));
};

/** A monster that nobody covers. */
const prey = ({ entities }: State) => entities.find((one) => one.kind === MONSTER && isClear(one, entities));

road('a new warrior taps a marsh hopper and strikes it down', async (game) => {
  await game.open(`/?account=${ACCOUNT}`);
  await game.tap('noticeBtnOk');
  await game.tap('btnEnter');
  await game.tap('tab0');
  await game.tap('btnStart');
  await game.tap('btn_go');
  await game.see('Settings');
  await game.until(({ map }) => map.isSharp);
  const next = () => game.until(placeAhead);
  for (let place = await next(); place !== 'there'; place = await next()) await game.touch(place);

  await game.touch(await game.until(prey));
  const target = await game.until(({ fight }) => fight.target);
  await game.see('Marsh hopper');
  await game.see('Auto-battle');
  await game.see('Bound Gold');
  await game.until(({ rising }) => rising.includes('XP: 10'));
  await game.until(({ fight }) => fight.target !== null && fight.target !== target);
  // His first prey leaves something behind. It lies there for a moment, and then flies to him.
  await game.until(async () => (await requestsOf(game, ACCOUNT)).includes(PICK_UP));
});
