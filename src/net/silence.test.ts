import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { MsgId } from './message-proto';
import { socketAddress } from './my-socket';
import { NetClient } from './net-client';

/** Nobody is at its other end. */
class DeadSocket {
  static last: DeadSocket;
  onopen?: () => void;
  onclose?: () => void;
  constructor() {
    DeadSocket.last = this;
  }
  send(): void {}
  close(): void {}
}

const lost = vi.fn();
let end: () => void;
beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('WebSocket', DeadSocket);
  end = EventCenter.instance.on(EventType.SOCKET_CONNECT_ERROR, lost);
});
afterEach(() => {
  end();
  lost.mockClear();
  NetClient.destroyInstance();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('an opening fails after 10 seconds, or as soon as somebody says no', async () => {
  const slow = NetClient.connect('ws://slow.test');
  await vi.advanceTimersByTimeAsync(9999);
  expect(await Promise.race([slow, 'waiting'])).toBe('waiting');
  await vi.advanceTimersByTimeAsync(1);
  expect(await slow).toBe(false);

  const refused = NetClient.connect('ws://refused.test');
  DeadSocket.last.onclose!();
  expect(await refused).toBe(false);
  expect(lost).not.toHaveBeenCalled();
});

test.each([
  ['three heartbeats', 45_000, () => {}],
  ['a login', 15_000, () => NetClient.sendMsg(MsgId.C2S_1)],
])('without an answer to %s the connection is lost after %i ms', async (_, limit, ask) => {
  const opening = NetClient.connect('ws://silent.test');
  DeadSocket.last.onopen!();
  expect(await opening).toBe(true);
  ask();
  vi.advanceTimersByTime(limit - 1);
  expect(lost).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(lost).toHaveBeenCalledOnce();
  expect(NetClient.isOpen).toBe(false);
});

test('nobody is told of a connection that the client closes itself', async () => {
  const opening = NetClient.connect('ws://silent.test');
  DeadSocket.last.onopen!();
  await opening;
  const answer = vi.fn();
  NetClient.sendMsgCallBack(MsgId.C2S_7, null, answer);
  NetClient.destroyInstance();
  DeadSocket.last.onclose?.();
  expect(lost).not.toHaveBeenCalled();
  expect(answer).not.toHaveBeenCalled();
});

test.each([
  ['/game/1', 'https://vellicorn.test/play/?a=1', 'wss://vellicorn.test/game/1'],
  ['/game/1', 'http://localhost:5173/', 'ws://localhost:5173/game/1'],
  ['ws://one.test:99/x', 'https://vellicorn.test/', 'ws://one.test:99/x'],
])('%s on %s is %s', (ip, page, address) => {
  expect(socketAddress(ip, page)).toBe(address);
});
