import { expect, test, vi } from 'vitest';
import { EventProxy } from '../events/event-proxy';
import { EventType } from '../events/event-type';
import { SvrTimeUtils } from './svr-time-utils';

const at = (time: string) => Date.parse(`2024-01-${time}Z`);

test('the game’s day changes once, and not because of a login', () => {
  const changed = vi.fn();
  const proxy = EventProxy.create();
  proxy.addEvent(EventType.DAY_UPDATE, changed);

  SvrTimeUtils.setServerTime(at('08T04:59:50'), at('01T04:00'));
  SvrTimeUtils.onFrame(5);
  expect(SvrTimeUtils.svrCurTime).toBe(at('08T04:59:55'));
  expect([SvrTimeUtils.getOpenServerDay(), changed.mock.calls.length]).toEqual([8, 0]);
  // The server's day may begin a moment later.
  SvrTimeUtils.onFrame(5);
  expect([SvrTimeUtils.getOpenServerDay(), changed.mock.calls.length]).toEqual([9, 0]);
  SvrTimeUtils.onFrame(1);
  expect(changed).toHaveBeenCalledTimes(1);

  // The server corrects the clock, which was a little ahead, and later one that has missed midnight.
  SvrTimeUtils.setServerTime(at('08T04:59:59'));
  SvrTimeUtils.onFrame(2);
  expect(changed).toHaveBeenCalledTimes(1);
  SvrTimeUtils.setServerTime(at('09T08:00'));
  SvrTimeUtils.onFrame(0.1);
  expect(changed).toHaveBeenCalledTimes(2);

  SvrTimeUtils.setServerTime(at('20T08:00'), at('20T07:00'));
  SvrTimeUtils.onFrame(0.1);
  expect([SvrTimeUtils.getOpenServerDay(), changed.mock.calls.length]).toEqual([1, 2]);
  proxy.destroy();
});

test.each([
  ['was on its way', 10_000, 0],
  ['was on its way for long', 9300, 0],
  ['is from another day', 70_000, 60_400],
  ['was set back', 5000, -4600],
])('a time that %s changes the clock accordingly', (_, ms, by) => {
  SvrTimeUtils.setServerTime(9200);
  const askedAt = SvrTimeUtils.clientTime;
  SvrTimeUtils.onFrame(0.8);
  SvrTimeUtils.compareServerTime(ms, askedAt);
  expect(SvrTimeUtils.svrCurTime).toBe(10_000 + by);
});
