import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../feature';
import { GameUtils } from '../../core/game-utils';
import { MyLog } from '../../core/my-log';
import { stage } from '../../engine/game';
import { currentScene, loadScene, setSceneLoader } from '../../engine/scenes';
import { storage } from '../../engine/storage';
import { runSeconds } from '../../engine/testing/finger';
import { buttonNamed, shownTexts } from '../../engine/testing/shown-texts';
import { HttpUtils } from '../../net/http-utils';
import { NetClient } from '../../net/net-client';
import { build, type HostApis } from '../hosts/hosts';
import { imitations } from '../hosts/imitations';
import type { ChannelName } from '../platform/platform';
import { PlatformManager } from '../platform/platform-manager';
import type { ServerInfo } from './server-info';

/** Requests that wait for their answers. */
const requests: { url: string; answer: (body?: object | string) => void }[] = [];
const next = (part: string) => {
  const at = requests.findIndex(({ url }) => url.includes(part));
  expect(at, `${part} among ${requests.map(({ url }) => url)}`).not.toBe(-1);
  return requests.splice(at, 1)[0]!;
};
const server = (index: number, more: { [Field in keyof ServerInfo]?: unknown } = {}) => ({
  code: 0,
  result: { index, id: `s${index}`, name: `Server ${index}`, status: 1, ip: `/game/${index}`, ...more },
});

const isShown = (name: string) => stage.find(name)?.isShown ?? false;
const press = (name: string) => buttonNamed(name).onTap!();

async function open(host?: keyof HostApis, channel: ChannelName = 'qovexwxmj', failures = 0): Promise<void> {
  build.apis = host ? { [host]: imitations[host]({ account: 'ann', failures }) } : {};
  build.channel = channel;
  PlatformManager.init();
  PlatformManager.resetData();
  await loadScene('zoneServer');
  // Waits until the host has signed the player in.
  await new Promise((done) => setTimeout(done));
  runSeconds(0.1);
}

const connect = vi.fn<(ip?: string) => Promise<boolean>>();

beforeEach(() => {
  requests.length = 0;
  vi.stubGlobal('location', { href: 'https://game.test/', search: '' });
  vi.spyOn(MyLog, 'log').mockReturnValue();
  vi.spyOn(HttpUtils, 'requestByGet').mockImplementation((url, callback) => {
    requests.push({ url, answer: (body) => callback?.(body !== undefined, body as never) });
  });
  vi.spyOn(NetClient, 'connect').mockImplementation(connect);
  connect.mockReset().mockResolvedValue(true);
  for (const key of ['notice_ver', 'firstEnterPlat', 'zoneServer_yinsi']) storage.remove(key);
});

test('answers for a server that isn’t chosen any more are ignored, and so are all answers after "Enter Game"', async () => {
  await open();
  next('login').answer(server(45));
  runSeconds(4.1);
  const look = next('index=45');
  press('lastServer');
  next('servers').answer({ code: 0, result: { max: 45, history: '3' } });
  runSeconds(0.1);
  press('svrItem');
  next('index=3').answer(server(3));
  look.answer(server(45));
  expect(shownTexts()).toContain('Server 3');

  runSeconds(4.1);
  const late = next('index=3');
  press('btnEnter');
  late.answer(server(3, { ip: '/game/elsewhere' }));
  await vi.waitFor(() => expect(currentScene()).toBe('main'));
  expect([connect.mock.calls, PlatformManager.ip, PlatformManager.serverId]).toEqual([[['/game/3']], '/game/3', 's3']);
});

test.each([
  ['enters it as soon as it answers', server(3), 'main', ['/game/3']],
  ['stays when it has no answer', undefined, 'zoneServer', undefined],
])('a player who taps "Enter Game" before the chosen server has answered %s', async (_what, answer, scene, ip) => {
  await open();
  next('login').answer(server(45));
  press('lastServer');
  next('servers').answer({ code: 0, result: { max: 45, history: '3' } });
  runSeconds(0.1);
  press('svrItem');
  press('btnEnter');
  expect(connect).not.toHaveBeenCalled();
  next('index=3').answer(answer);
  await vi.waitFor(() => expect(currentScene()).toBe(scene));
  expect(connect.mock.calls[0]).toEqual(ip);
});

test.each([
  [{ code: 1 }, 'Account is frozen', 'btnLogin'],
  [{ code: 2 }, 'Authentication failed', 'btnLogin'],
  [{ code: 22 }, 'Game server is busy', 'btnLogin'],
  [{ code: 7, message: '<b>Closed</b> today' }, '&lt;b&gt;Closed&lt;/b&gt; today', ''],
  [{ code: 0 }, 'Failed to get server information', ''],
  [undefined, 'Failed to get server information', ''],
  [server(45, { name: 12345 }), 'Failed to get server information', ''],
  [server(45, { ip: null }), 'Failed to get server information', ''],
  ['hello', 'Failed to get server information', ''],
])('after the answer %j the player reads "%s" and can go on', async (answer, text, button) => {
  await open();
  next('login').answer(answer);
  expect(shownTexts()).toContain(text);
  const confirm = buttonNamed('btnOk');
  if (!button) {
    runSeconds(2.9);
    expect([confirm.active, shownTexts()]).toEqual([false, expect.stringContaining('Retry (01)')]);
    runSeconds(0.2);
  }
  expect(confirm.active).toBe(true);
  confirm.onTap!();
  if (button) press(button);
  await vi.waitFor(() => next('login').answer(server(45)));
  expect(isShown('btnEnter')).toBe(true);
});

test('without a connection the request is repeated automatically until there is an answer', async () => {
  await open();
  next('login').answer();
  for (let i = 0; i < 3; i++) {
    expect(shownTexts()).toContain('Failed to get server information');
    runSeconds(5.1);
    next('login').answer(i < 2 ? undefined : server(45));
  }
  runSeconds(1);
  expect(shownTexts()).not.toContain('Failed');
  expect(isShown('btnEnter')).toBe(true);
  runSeconds(3);
  expect(requests).toEqual([]);
});

test('the server’s state is checked regularly, but not while a question is open', async () => {
  await open();
  next('login').answer(server(45));
  runSeconds(4.1);
  next('index=45').answer(server(45, { status: 0 }));
  press('btnEnter');
  expect(shownTexts()).toContain('server is under maintenance');
  runSeconds(4.1);
  next('index=45').answer({ code: 7, message: 'Closed' });
  runSeconds(10);
  expect(requests).toEqual([]);
  press('btnOk');
  // A busy server is requested again, and the player stays signed in.
  next('index=45').answer({ code: 22 });
  press('btnOk');
  runSeconds(4.1);
  next('index=45').answer(server(45));
  press('btnEnter');
  expect(connect).toHaveBeenCalledOnce();
});

test('one failed check of the server shows no error, a second one does', async () => {
  await open();
  next('login').answer(server(45));
  for (const isTold of [false, true]) {
    runSeconds(4.1);
    next('index=45').answer();
    expect(shownTexts().includes('Failed to get server information')).toBe(isTold);
  }
});

test('a server list that failed to load can be requested again, whatever the server’s state becomes meanwhile', async () => {
  await open();
  next('login').answer(server(45));
  press('lastServer');
  for (let i = 0; i < 2; i++) {
    runSeconds(4.1);
    next('index=45').answer();
  }
  expect(shownTexts()).toContain('Failed to get server information');
  runSeconds(5.1);
  const again = next('index=45');
  next('servers').answer();
  again.answer(server(45));
  runSeconds(5.1);
  expect(shownTexts()).toContain('Failed to get server list');
  press('btnOk');
  next('servers').answer({ code: 0, result: { max: 45 } });
  runSeconds(0.1);
  expect(shownTexts()).toContain('41-45');
});

test('operators can enter a server in maintenance, and see an error if the connection fails', async () => {
  const toast = vi.spyOn(GameUtils, 'showToast').mockReturnValue();
  connect.mockResolvedValue(false);
  await open();
  next('login').answer(server(44, { status: 0 }));
  press('lastServer');
  next('servers').answer({ code: 0, result: { max: 45, extr: '44' } });
  press('btnEnter');
  expect(isShown('btnEnter')).toBe(false);
  await vi.waitFor(() =>
    expect(toast).toHaveBeenCalledWith('Failed to connect to the server, please try again later', true),
  );
  expect([isShown('btnEnter'), currentScene()]).toEqual([true, 'zoneServer']);
});

test('if files of the game are missing after an update, "Retry" reloads the page', async () => {
  setSceneLoader('main', vi.fn().mockResolvedValue({}).mockRejectedValueOnce(new TypeError('Failed to fetch')));
  connect.mockResolvedValue(true);
  await open();
  const restart = vi.spyOn(PlatformManager.host, 'restart').mockReturnValue();
  next('login').answer(server(45));
  press('btnEnter');
  await vi.waitFor(() => expect(shownTexts()).toContain('There may be a new version'));
  press('btnOk');
  expect(restart).toHaveBeenCalledOnce();
});

test('a notice opens once automatically, and whenever its button is tapped', async () => {
  const notice = '{{title ="Hello",text ="The gates are open",type =1}}';
  for (const isNew of [true, false]) {
    await open();
    next('login').answer(server(45, { nver: 3 }));
    if (isNew) next('notice').answer(notice);
    expect(shownTexts().includes('The gates are open')).toBe(isNew);
  }
  press('btnNotice');
  next('notice').answer();
  expect(shownTexts()).toContain('No announcement notification for the time being');
});

test('while an app store reviews the game there is one server and no notice', async () => {
  await open();
  next('login').answer(server(45, { nver: 4, clientExt3: '1' }));
  press('lastServer');
  expect([shownTexts(), isShown('btnNotice'), requests]).toEqual([
    expect.stringContaining('No more servers to choose from!'),
    false,
    [],
  ]);
  PlatformManager.platformReview = PlatformManager.platformReview_native = false;
});

test.each([
  [undefined, true],
  ['huawei' as const, false],
])('after a change of servers, the game on %s enters without a tap: %s', async (host, isEntering) => {
  connect.mockReturnValue(new Promise(() => {}));
  PlatformManager.askAutoEnter();
  await open(host);
  next('login').answer(server(45, { nver: 5 }));
  expect([connect.mock.calls.length === 1, isShown('btnEnter')]).toEqual([isEntering, !isEntering]);
});

test('on hosts that demand consent the player can’t enter without it, and can withdraw it', async () => {
  await open('oppo', 'qovexoppo');
  next('login').answer(server(45));
  press('btnYes');
  press('agreeToggle');
  press('btnEnter');
  expect(shownTexts()).toContain('Please read and agree to the user agreement and privacy policy');
  await open('oppo', 'qovexoppo');
  next('login').answer(server(45));
  press('btnEnter');
  expect([isShown('btnYes'), connect.mock.calls.length]).toEqual([false, 0]);
  press('agreeToggle');
  press('btnEnter');
  expect(connect).toHaveBeenCalledOnce();
});

test('the beginning of the terms is shown at once, the rest a moment later', async () => {
  await open('xiaomi', 'xiaomiquick');
  press('userxieyi');
  const [first, last] = ['1. Who we are', '10. Last words'];
  expect([shownTexts().includes(first), shownTexts().includes(last)]).toEqual([true, false]);
  runSeconds(1.1);
  expect(shownTexts()).toContain(last);
});

test('a login that the host refuses can be repeated', async () => {
  await open('huawei', 'qovexwxmj', 1);
  await vi.waitFor(() => expect(shownTexts()).toContain('Login failed error :cancelled  7021'));
  press('btnLogin');
  await vi.waitFor(() =>
    expect(next('login').url).toContain('playerId=ann&displayName=Ava&playerLevel=1&ts=1&gameAuthSign=a%2Bb%2Fc%3D'),
  );
});

test('after "Account" a guest can choose his old character or start as a new player', async () => {
  vi.stubGlobal('history', { replaceState: vi.fn() });
  const guestIn = async () => {
    const { url, answer } = await vi.waitFor(() => next('login'));
    answer(server(45));
    return new URL(url, 'https://game.test').searchParams.get('account');
  };
  const leave = async () => {
    press('btnAccount');
    await vi.waitFor(() => expect(PlatformManager.accountId).toBe(''));
    await new Promise((done) => setTimeout(done, 20));
    runSeconds(0.5);
  };
  await open();
  const wren = await guestIn();
  expect(isShown('btnAccount')).toBe(false);
  PlatformManager.host.remember!('Wren', 'Silverbrook');
  storage.clear();
  await open();
  await guestIn();
  await leave();
  expect(shownTexts()).toContain('Wren | Silverbrook');
  press('btnNewGuest');
  expect(await guestIn()).not.toBe(wren);
  await leave();
  press('guests/guest');
  expect(await guestIn()).toBe(wren);
});
