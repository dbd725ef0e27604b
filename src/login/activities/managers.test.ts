/*
 * Tests `WXManager` and `AlipayManager` on imitated hosts, with the game server replaced by a spy
 * on `sendMsgCallBack`. Each test first calls `playOn` to install its host, then drives a manager
 * and looks at the requests that were sent or at what came back to the host. The spy is shared, so
 * it is reset before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import '../../core/feature';
import { MyLog } from '../../core/my-log';
import { loadScene } from '../../engine/scenes';
import { NetClient } from '../../net/net-client';
import { build, type HostApis } from '../hosts/hosts';
import { imitations } from '../hosts/imitations';
import { AlipayManager } from '../platform/alipay-manager';
import { PlatformManager } from '../platform/platform-manager';
import { WXManager } from './wx-manager';

const asked = vi.spyOn(NetClient, 'sendMsgCallBack');
const player = { account: 'ann', failures: 0 };

/**
 * Has to run before the managers are used, as `PlatformManager.init` picks up the APIs set here.
 */
function playOn(apis: Partial<HostApis>): void {
  build.apis = apis;
  PlatformManager.init();
}

beforeEach(() => {
  vi.spyOn(MyLog, 'log').mockReturnValue();
  asked.mockReset();
});

test('the game server decrypts the club data, and unreadable data are ignored', async () => {
  const clubData = vi.fn(async () => ({ encryptedData: 'sealed', iv: 'iv' }));
  playOn({ wechat: { ...imitations.wechat(player), clubData } });
  PlatformManager.session_key = 'key';
  const answers = ['{"dataList":[{"type":4,"value":3}]}', '{"dataList"'];
  // Each request takes the next answer: first a complete JSON text, then one that breaks off and
  // can't be parsed.
  asked.mockImplementation((_id, _body, answer) => answer({ str: answers.shift() } as never, 0));
  const heard = vi.fn();
  WXManager.getGameClubData(heard);
  WXManager.getGameClubData(heard);
  // `clubData` is asynchronous, so the requests go out only after both calls have returned.
  await vi.waitFor(() => expect(asked).toHaveBeenCalledTimes(2));
  expect(clubData).toHaveBeenCalledWith([1, 4, 5, 8]);
  expect(asked.mock.calls[0]).toEqual([
    775,
    { encryptedData: 'sealed', iv: 'iv', sessionKey: 'key' },
    expect.any(Function),
  ]);
  // Type 4 keeps its 3 although the second answer was unreadable, and type 5, which no answer has,
  // gives 0. The method is passed to `map` on its own, so it has to work without its object.
  expect([4, 5].map(WXManager.getClubValueByType)).toEqual([3, 0]);
  // Two calls were made, but only the readable answer reaches the listener.
  expect(heard.mock.calls).toEqual([[[{ type: 4, value: 3 }]]]);
});

test('the game centre gets one listener, however often the player enters the game', () => {
  const onAuthorize = vi.fn();
  const setChatSignature = vi.fn();
  const gameCentre = { show: vi.fn(), setTabs: vi.fn(), onAuthorize, setChatSignature };
  playOn({ wechat: { ...imitations.wechat(player), gameCentre } });
  asked.mockImplementation((_id, _body, answer) => answer({ str: 'signed' } as never, 0));
  WXManager.init();
  WXManager.init();
  expect(onAuthorize).toHaveBeenCalledOnce();
  const [listener] = onAuthorize.mock.lastCall!;
  // Without `rawData` no signature may reach the game centre, so just the second call leads to
  // one.
  listener({});
  listener({ rawData: '{}' });
  expect(setChatSignature.mock.calls).toEqual([['signed']]);
});

test.each([
  [false, [826, 826]],
  [true, []],
])('on Alipay (on a computer: %s) visits from the home page are reported', async (isPc, requests) => {
  const launchOptions = () => ({ launch_from: 'homepage' });
  playOn({ alipay: { ...imitations.alipay({ ...player, isPc }), launchOptions } });
  await loadScene('main');
  AlipayManager.init();
  const { instance: events } = EventCenter;
  // The game goes to the background, comes back without launch options and then comes back from
  // the home page. Together with `init` that has to make two requests, or none on a computer.
  events.emit(EventType.GAME_ENTER_BG_CHANGE, true);
  events.emit(EventType.GAME_ENTER_BG_CHANGE, false, {});
  events.emit(EventType.GAME_ENTER_BG_CHANGE, false, launchOptions());
  expect(asked.mock.calls.map(([id]) => id)).toEqual(requests);
});
