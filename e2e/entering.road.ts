import assert from 'node:assert/strict';
import type { Game } from './driver/game.ts';
import { requestsOf } from './driver/requests.ts';
import { road } from './driver/road.ts';

/** Canvas that the page creates before the game's code has loaded. */
declare const canvas: HTMLCanvasElement | undefined;

const requestsIn = (game: Game, account: string) => requestsOf(account, (path) => game.page.request.get(path));

/** Milliseconds within which the client has to send all expected requests, on a busy machine too. */
const TIMEOUT_MS = 200_000;

/**
 * Waits until the client has sent all these requests, and returns everything that it has sent. The server keeps only
 * the latest messages, so they are collected.
 */
async function waitForRequests(game: Game, account: string, wanted: readonly number[]): Promise<number[]> {
  const heard = new Set<number>();
  const end = Date.now() + TIMEOUT_MS;
  while (!wanted.every((number) => heard.has(number))) {
    assert.ok(Date.now() < end, `never asked for: ${wanted.filter((number) => !heard.has(number))}`);
    for (const number of await requestsIn(game, account)) heard.add(number);
    await game.page.waitForTimeout(100);
  }
  return [...heard];
}

async function enterServer(game: Game, account: string): Promise<void> {
  await game.open(`/?account=${account}`);
  await game.tap('OK'); // the notice
  await game.tap('Enter Game');
}

/** Delays the game's code until the canvas that the page has created meanwhile has lost its WebGL context. */
const loseEarlyContext = ({ page }: Game) =>
  page.route(
    '**/*.js',
    (route) => {
      const isLost = page.waitForFunction(() => {
        try {
          canvas?.getContext('webgl2')?.getExtension('WEBGL_lose_context')?.loseContext();
          return !canvas;
        } catch {
          return false;
        }
      });
      // The page can close meanwhile.
      return isLost.then(() => route.continue()).catch(() => {});
    },
    { times: 1 },
  );

road('a new player creates a character and enters the game', async (game) => {
  const fetched: string[] = [];
  game.page.on('request', (request) => fetched.push(request.url()));
  /**
   * Waits until files with these parts in their URLs are requested. They may come late on a busy machine, as texts load
   * first, and pictures of an option that the player has left again are never requested.
   */
  const fetches = (...parts: string[]) =>
    Promise.all(
      parts.map((part) => fetched.some((url) => url.includes(part)) || game.page.waitForRequest(new RegExp(part))),
    );

  await enterServer(game, 'newcomer');
  await game.see('Create Role');
  await game.tap('Clans');
  await game.tap('race6');
  await game.tap('tab3');
  await game.see('Still water, a ripple, and the fight is over.');
  await fetches('pifu/fenfolk_rogue', 'home_fenfolk_mh');
  await game.tap('Accord');
  await game.tap('race3');
  await game.tap('tab1');
  await game.see('Dwarves keep their fire in the beard, where it is warm.');
  await game.see('Stone Skin');
  await fetches('pifu/dwarf_mage', 'home_dwarf', 'sign_mage');
  await game.tap('inputName');
  // The keyboard takes the lower part of the page. The game keeps its size, and slides up.
  const page = game.page.viewportSize()!;
  const { width } = (await game.find('inputName'))!;
  await game.page.setViewportSize({ ...page, height: Math.round(page.height * 0.57) });
  await game.page.waitForFunction(() => {
    const { y, height } = window.game!.find('inputName')!;
    return y + height < innerHeight;
  });
  assert.equal((await game.find('inputName'))!.width, width);
  await game.page.keyboard.press('Control+A');
  await game.type('Bruni');
  await game.page.setViewportSize(page);
  await game.tap('btnStart');

  await game.see('Lv.1 Dwarf');
  // The main screen sends its requests one after the other.
  const [requests] = await Promise.all([
    waitForRequests(game, 'newcomer', [1, 2, 3, 7, 23, 221, 223, 233, 696, 941, 1145]),
    game.tap('btn_go'),
    game.see('Settings'),
    game.see('Bruni'),
  ]);
  assert.deepEqual(
    requests.filter((number) => [1, 2, 3].includes(number)),
    [1, 2, 3],
  );
  assert.deepEqual((await game.state()).steps, [
    'ShowZoneServerUI',
    'ZoneActive',
    'SelectedSvr',
    'StartLoadingRes',
    'ShowCreateRole',
    'CreateRole',
    'EnterGameSuc',
    'RoleInfo',
  ]);
});

road('a player who comes back finds his server and his newest character first', async (game) => {
  const enterAgain = async () => {
    await game.open('/?account=regular');
    await game.see('41 · Paperwing');
    await game.tap('btnEnter');
  };
  const create = async (vocation: string) => {
    await game.tap(vocation);
    const name = (await game.find('inputName'))!.text;
    await game.tap('btnStart');
    await game.see('Create New Role');
    return name;
  };

  await game.open('/?account=regular');
  await game.tap('noticeBtnOk');
  await game.tap('lastServer');
  await game.tap('41-45 Server');
  await game.tap('41 · Paperwing');
  await game.tap('btnEnter');
  await create('tab0');
  await game.tap('btn_go');
  await game.see('Settings');

  await enterAgain();
  await game.tap('Create New Role');
  const newest = await create('tab2');
  await game.tap('btn_go');
  await game.see('Settings');
  await game.see(newest);

  await enterAgain();
  await game.see('Select Role');
  // The back key of the phone.
  await game.page.goBack();
  await game.see('[Switch]');
  await game.tap('btnEnter');
  await game.tap('btn_go');
  await game.see(newest);
  assert.deepEqual(
    (await requestsIn(game, 'regular')).filter((number) => number <= 3),
    [1, 3],
  );
});

road('a player whose WebGL context is lost for good is told so, and can reload the game', async (game) => {
  // PixiJS logs errors for shaders that it compiles without a context.
  game.allowErrors('PixiJS Error');
  await loseEarlyContext(game);
  await game.open('/?account=regular');
  await game.see('Notice');
  await game.page.evaluate(() =>
    document
      .querySelector<HTMLCanvasElement>('main canvas')!
      .getContext('webgl2')!
      .getExtension('WEBGL_lose_context')!
      .loseContext(),
  );
  await game.page.getByText('Your browser has stopped showing the game.').waitFor();
  await Promise.all([game.page.waitForEvent('load'), game.page.getByText('Retry').tap()]);
  await game.see('Notice');
});
