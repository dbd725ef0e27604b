import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { MyLog } from '../core/my-log';
import { SvrTimeUtils } from '../core/time/svr-time-utils';
import { type AnswerFrame, HEARTBEAT_NUMBER, writeAnswer, writeTime } from './frames';
import { MsgId } from './message-proto';
import { socketAddress } from './my-socket';
import { NetClient } from './net-client';

/** WebSocket with a server that never answers by itself. */
class SilentSocket {
  static last: SilentSocket;
  onopen?: () => void;
  onclose?: (event: { wasClean: boolean }) => void;
  onmessage?: (event: { data: unknown }) => void;
  constructor() {
    SilentSocket.last = this;
  }
  send(): void {}
  close(): void {}
}

const frame = (answer: Partial<AnswerFrame>): ArrayBuffer =>
  writeAnswer({ number: HEARTBEAT_NUMBER, sequence: 0, code: 0, body: new Uint8Array(), ...answer }).buffer;

const receiveMessage = (number: number) => SilentSocket.last.onmessage!({ data: frame({ number }) });

/** Delivers a heartbeat with the server's time. */
const receiveHeartbeat = (ms: number) => SilentSocket.last.onmessage!({ data: frame({ body: writeTime(ms) }) });

async function open(): Promise<void> {
  const opening = NetClient.connect('ws://silent.test');
  SilentSocket.last.onopen!();
  expect(await opening).toBe(true);
}

const lost = vi.fn();
let end: () => void;
beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('WebSocket', SilentSocket);
  end = EventCenter.instance.on(EventType.SOCKET_CONNECT_ERROR, lost);
});
afterEach(() => {
  end();
  lost.mockClear();
  NetClient.destroyInstance();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('connecting fails after 10 seconds, or as soon as the server refuses', async () => {
  const slow = NetClient.connect('ws://slow.test');
  await vi.advanceTimersByTimeAsync(9999);
  expect(await Promise.race([slow, 'waiting'])).toBe('waiting');
  await vi.advanceTimersByTimeAsync(1);
  expect(await slow).toBe(false);

  const refused = NetClient.connect('ws://refused.test');
  SilentSocket.last.onclose!({ wasClean: false });
  expect(await refused).toBe(false);
  expect(lost).not.toHaveBeenCalled();
});

test.each([
  ['22 heartbeats after the first', 46_000, () => receiveHeartbeat(0)],
  ['a login', 15_000, () => NetClient.sendMsg(MsgId.C2S_1)],
  ['role creation', 15_000, () => NetClient.sendMsg(MsgId.C2S_2)],
  ['the rest of the character data', 15_000, () => receiveMessage(MsgId.S2C_3)],
])('without %s the connection is lost after %i ms', async (_, limit, ask) => {
  await open();
  ask();
  vi.advanceTimersByTime(limit - 1);
  expect(lost).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(lost).toHaveBeenCalledOnce();
  expect(NetClient.isOpen).toBe(false);
});

test('connecting again reuses an open connection on which nothing has been sent', async () => {
  await open();
  const tried = SilentSocket.last;
  expect(await NetClient.connect('ws://silent.test')).toBe(true);
  expect(SilentSocket.last).toBe(tried);
  NetClient.sendMsg(MsgId.C2S_1);
  void NetClient.connect('ws://silent.test');
  expect(SilentSocket.last).not.toBe(tried);
});

test('after a lost connection the character is no longer on the cross-server', async () => {
  await open();
  receiveMessage(MsgId.S2C_41);
  expect(NetClient.isKuaFu()).toBe(true);
  SilentSocket.last.onclose!({ wasClean: false });
  await open();
  expect(NetClient.isKuaFu()).toBe(false);
});

test('silence is noticed within 5 seconds, ends with the next heartbeat, and keeps the connection', async () => {
  await open();
  receiveHeartbeat(0);
  vi.advanceTimersByTime(1999);
  expect(NetClient.isSilent).toBe(false);
  vi.advanceTimersByTime(3000);
  expect(NetClient.isSilent).toBe(true);
  vi.advanceTimersByTime(30_000);
  receiveHeartbeat(0);
  expect([NetClient.isSilent, NetClient.isOpen]).toEqual([false, true]);
});

test.each<[what: string, happen: (page: EventTarget) => void]>([
  ['changes its network', (page) => page.dispatchEvent(new Event('online'))],
  ['wakes up', () => EventCenter.instance.emit(EventType.GAME_ENTER_BG_CHANGE, false)],
])('when the device %s, three heartbeats decide whether the connection is lost', async (_, happen) => {
  const page = new EventTarget();
  for (const name of ['addEventListener', 'removeEventListener'] as const) vi.stubGlobal(name, page[name].bind(page));
  await open();
  receiveHeartbeat(0);
  happen(page);
  vi.advanceTimersByTime(7000);
  receiveHeartbeat(0);
  vi.advanceTimersByTime(30_000);
  expect(NetClient.isOpen).toBe(true);
  receiveHeartbeat(0);
  happen(page);
  vi.advanceTimersByTime(8000);
  expect(lost).toHaveBeenCalledOnce();
});

test('a server that never answers heartbeats may be silent for any time', async () => {
  await open();
  EventCenter.instance.emit(EventType.GAME_ENTER_BG_CHANGE, false);
  vi.advanceTimersByTime(60_000);
  expect([NetClient.isSilent, NetClient.isOpen]).toEqual([false, true]);
});

test('an answer without a sequence belongs to the oldest open request of its number', async () => {
  const heard: string[] = [];
  const ask = (who: string) => NetClient.sendMsgCallBack(MsgId.C2S_1315, { it: 0 }, () => heard.push(who));
  await open();
  for (const who of ['one', 'two', 'nobody']) ask(who);
  for (const number of [MsgId.S2C_1315, MsgId.S2C_43, MsgId.S2C_1315]) {
    receiveMessage(number);
    heard.push('|');
  }
  for (let second = 0; second < 20; second += 2) {
    vi.advanceTimersByTime(2000);
    receiveHeartbeat(0);
  }
  ask('three');
  receiveMessage(MsgId.S2C_1315);
  expect(heard.join(' ')).toBe('one | | two | three');
});

test.each<[string, unknown]>([
  ['a text', 'hello'],
  ['a short frame', new Uint8Array(3).buffer],
  ['a heartbeat without its time', frame({ body: new Uint8Array(2) })],
  ['a heartbeat with an invalid time', frame({ body: writeTime(Number.NaN) })],
])('%s is logged, and does not change the clock', async (_, data) => {
  const error = vi.spyOn(MyLog, 'error').mockReturnValue();
  const time = SvrTimeUtils.svrCurTime;
  await open();
  SilentSocket.last.onmessage!({ data });
  expect([error.mock.calls.length, SvrTimeUtils.svrCurTime]).toEqual([1, time]);
  error.mockRestore();
});

test('closing the connection in the client reports no loss', async () => {
  await open();
  const answer = vi.fn();
  NetClient.sendMsgCallBack(MsgId.C2S_7, null, answer);
  NetClient.destroyInstance();
  SilentSocket.last.onclose?.({ wasClean: false });
  expect(lost).not.toHaveBeenCalled();
  expect(answer).not.toHaveBeenCalled();
});

test.each([
  ['/game/1', 'https://vellicorn.test/play/?a=1', 'wss://vellicorn.test/game/1'],
  ['/game/1', 'http://localhost:5173/', 'ws://localhost:5173/game/1'],
  ['ws://one.test:99/x', 'https://vellicorn.test/', 'ws://one.test:99/x'],
  ['127.0.0.1:99', 'http://localhost:5173/', 'ws://127.0.0.1:99/'],
  ['one.test:99/x', 'https://vellicorn.test/play/', 'wss://one.test:99/x'],
])('%s on %s is %s', (ip, page, address) => {
  expect(socketAddress(ip, page)).toBe(address);
});
