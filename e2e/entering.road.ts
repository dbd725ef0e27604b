import assert from 'node:assert/strict';
import type { Game } from './driver/game.ts';
import { requestsOf } from './driver/requests.ts';
import { road } from './driver/road.ts';

/** Made by the page for the game. */
declare const canvas: HTMLCanvasElement | undefined;

const requestsIn = (game: Game, account: string) => requestsOf(account, (path) => game.page.request.get(path));

/** Milliseconds for all that the client asks for, on a busy machine too. */
const PATIENCE = 200_000;

/** Listens until the client has asked for all of them, and gives what it has asked for. The server soon forgets. */
async function hear(game: Game, account: string, wanted: readonly number[]): Promise<number[]> {
  const heard = new Set<number>();
  const end = Date.now() + PATIENCE;
  while (!wanted.every((number) => heard.has(number))) {
    assert.ok(Date.now() < end, `never asked for: ${wanted.filter((number) => !heard.has(number))}`);
    for (const number of await requestsIn(game, account)) heard.add(number);
    await game.page.waitForTimeout(100);
  }
  return [...heard];
}

async function enterServer(game: Game, account: string): Promise<void> {
  await game.open(`/?account=${account}`);
  await game.tap('Confirm'); // the notice
  await game.tap('Enter Game');
}

/** The game's code comes once the page has lost the picture that it has made meanwhile. */
const losePictureAhead = ({ page }: Game) =>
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
      // The page may close meanwhile.
      return isLost.then(() => route.continue()).catch(() => {});
    },
    { times: 1 },
  );

road('a new player makes a character and stands in the game', async (game) => {
  const fetched: string[] = [];
  game.page.on('request', (request) => fetched.push(request.url()));
  /** On a busy machine words come first, and what the player has turned from is never asked for. */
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
  // The keyboard takes the lower part of the page. The game stays as large as it was, and slides up.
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
  // Once the main screen stands, it asks for one thing after the other.
  const [requests] = await Promise.all([
    hear(game, 'newcomer', [1, 2, 3, 7, 23, 221, 223, 233, 696, 941, 1145]),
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

road('whoever comes back finds his server and his newest character first', async (game) => {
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
  // The phone's back key.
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

road('whoever loses the picture for good is told so, and can load the game anew', async (game) => {
  // Shaders that are asked for meanwhile.
  game.allow('PixiJS Error');
  await losePictureAhead(game);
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
