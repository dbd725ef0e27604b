/*
 * Checks which gift reports the manager requests on each host and which answers it keeps, with a
 * spy in place of the real sending. `start` installs the host and sets up the platform before it
 * gets the manager, because the manager reads the host while it subscribes. Answers are imitated
 * by emitting an event with the message number, a code and a body.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { SingletonManager } from '../../core/start/singleton';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { build, type HostApis } from '../hosts/hosts';
import { imitations } from '../hosts/imitations';
import { PlatformManager } from '../platform/platform-manager';
import { ActManager } from './act-manager';

const { instance: events } = EventCenter;
const log = vi.spyOn(MyLog, 'log');
const sent = vi.spyOn(NetClient, 'sendMsg').mockReturnValue();

function start(id?: keyof HostApis, isPc = false): ActManager {
  sent.mockClear();
  log.mockReset();
  build.apis = id ? { [id]: imitations[id]({ account: 'ann', failures: 0, isPc }) } : {};
  PlatformManager.init();
  return ActManager.getInstance();
}
// Without this, `getInstance` could return the manager of the previous test, which is subscribed
// for another host.
afterEach(() => SingletonManager.destroyAllInstances());

// Each row lists its numbers once, and the test expects them twice: Alipay on a computer must send
// 828 at the start and 828 again after the reconnect.
test.each<[host: keyof HostApis | undefined, isPc: boolean, ...asked: number[]]>([
  [undefined, false],
  ['android', false],
  ['wechat', false, 773],
  ['alipay', false, 824],
  ['alipay', true, 828],
  ['bytedance', false, 777],
  ['huawei', false, 777],
  ['vivo', false, 777],
])('on %s (on a computer: %s) the gifts are requested at the start and after a reconnect', (host, isPc, ...asked) => {
  start(host, isPc);
  events.emit(EventType.SOCKET_RECONNECT_SUCCEED);
  expect(sent.mock.calls.map(([id]) => id)).toEqual([...asked, ...asked]);
});

test('data in a refused answer are ignored, except for the daily tasks', () => {
  const manager = start('bytedance');
  const tasks = { tasks: [], day: 20, week: 60, claimed: [], dayEnd: 0, weekEnd: 0 };
  const [old, refused] = [
    { it1: 1, it2: 0, it3: 0 },
    { it1: 0, it2: 0, it3: 0 },
  ];
  const updated = vi.fn();
  const end = events.on(EventType.DXACTIVITIES_UPDATE, updated);
  // The handler of 424 ignores the code, so code 7 doesn't keep the tasks out. For 777, code 7
  // returns before the body is kept and before the update is emitted, hence one update from two
  // answers.
  events.emit(424, 7, tasks);
  events.emit(777, 0, old);
  events.emit(777, 7, refused);
  events.emit(1461, 0, { intValue: 1, strValue: '99' });
  events.emit(1461, 7, { intValue: 0, strValue: '' });
  end();
  expect(manager.mrrwData).toBe(tasks);
  expect(manager.dxActivitiesData).toBe(old);
  expect(manager.jiheyuanzhengData).toEqual({ intValue: 1, strValue: '99' });
  expect(updated).toHaveBeenCalledOnce();
});

test('on WeChat, coming back to the game requests the gifts again', () => {
  start('wechat');
  events.emit(EventType.GAME_ENTER_BG_CHANGE, true);
  // Going to the background has sent a request too; it is dropped here so that just the return is
  // counted.
  sent.mockClear();
  events.emit(EventType.GAME_ENTER_BG_CHANGE, false, {});
  expect(sent.mock.calls.map(([id]) => id)).toEqual([MsgId.C2S_773]);
});

test('invite codes are not logged', () => {
  start('wechat');
  events.emit(MsgId.S2C_773, 0, { inviteCode: 'SECRET' } as never);
  expect(JSON.stringify(log.mock.calls)).not.toContain('SECRET');
});
