/*
 * Runs ask through the real NetClient against a fake WebSocket, with fake timers. Buttons are
 * plain objects whose busy flag shows what ask did to them; the socket records the requests, and
 * the tests send answers, heartbeats or a disconnection back by hand.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { MsgManager } from '../ui/messages/msg-manager';
import { ask } from './ask';
import { type AnswerFrame, HEARTBEAT, readRequest, writeAnswer, writeTime } from './frames';
import { MsgId } from './message-proto';
import { NetClient } from './net-client';

/** The test answers for the server. */
class OpenSocket {
  static last: OpenSocket;
  onopen?: () => void;
  onclose?: () => void;
  onmessage?: (event: { data: unknown }) => void;
  readonly heard: { number: number; sequence: number }[] = [];
  constructor() {
    OpenSocket.last = this;
    // Deferred, because the handlers are assigned only after the constructor has returned.
    queueMicrotask(() => this.onopen!());
  }
  send(frame: Uint8Array): void {
    this.heard.push(readRequest(frame)!);
  }
  close(): void {}
}

const asked = () => OpenSocket.last.heard.filter(({ number }) => number !== HEARTBEAT);
/**
 * Answers the newest request that isn't a heartbeat, with success and an empty body, unless the
 * given fields override that. It passes on the buffer because readAnswer accepts nothing but an
 * ArrayBuffer.
 */
const answer = (frame: Partial<AnswerFrame> = {}) =>
  OpenSocket.last.onmessage!({
    data: writeAnswer({ ...asked().at(-1)!, code: 0, body: new Uint8Array(), ...frame }).buffer,
  });
const beat = () => answer({ ...OpenSocket.last.heard.at(-1)!, body: writeTime(0) });

/**
 * Not a Component, so ask finds no view for it, and isValid alone decides whether it is still
 * there.
 */
const button = () => ({ busy: false, isValid: true });
const done = vi.fn();
/**
 * The same mock hears success and refusal: its first argument is a body in one case and a code in
 * the other.
 */
const buy = (one: { busy: boolean; isValid: boolean }, str = 'u1') => ask(one, MsgId.C2S_541, { str }, done, done);

beforeEach(async () => {
  vi.useFakeTimers();
  vi.stubGlobal('WebSocket', OpenSocket);
  done.mockReset();
  await NetClient.connect('ws://shop.test');
});
afterEach(() => {
  NetClient.destroyInstance();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('a button asks once, and hears what it was about', () => {
  const one = button();
  // The string has three letters, so this taps three times. The first tap sets busy, and the other
  // two return early.
  for (const _ of 'two') buy(one);
  expect([one.busy, asked().length]).toEqual([true, 1]);
  answer();
  expect([one.busy, done.mock.calls]).toEqual([false, [[expect.objectContaining({ strValue: '' }), { str: 'u1' }]]]);
  buy(one);
  answer({ code: 7 });
  expect([one.busy, done.mock.lastCall]).toEqual([false, [7, { str: 'u1' }]]);
});

test('a row that shows another item meanwhile asks for that one, and the first item is in no danger', () => {
  const [one, other] = [button(), button()];
  buy(one);
  one.busy = false;
  buy(one, 'u2');
  // The first item has moved to another row.
  buy(other);
  // Three taps make two requests: the tap on the other button repeats the open question about u1
  // and only joins its listeners.
  const [first, second] = asked();
  expect(asked()).toHaveLength(2);
  answer(first);
  // The answer about u1 frees the other button, but the first one still waits for u2 and stays
  // busy.
  expect([one.busy, other.busy, done.mock.calls.length]).toEqual([true, false, 1]);
  answer(second);
  expect([one.busy, done.mock.lastCall![1]]).toEqual([false, { str: 'u2' }]);
});

test('a view that has gone hears nothing, and asks for nothing', () => {
  const one = button();
  buy(one);
  one.isValid = false;
  answer();
  buy(one);
  expect([done.mock.calls.length, asked().length]).toEqual([0, 1]);
});

test('a lost connection lets go of the button, and nothing is sent again by itself', async () => {
  const one = button();
  buy(one);
  OpenSocket.last.onclose!();
  expect(one.busy).toBe(false);
  buy(one);
  expect(one.busy).toBe(false);
  await NetClient.connect();
  // The last socket is the one of the new connection, so its empty list shows that nothing was
  // repeated.
  expect([asked(), done.mock.calls]).toEqual([[], []]);
});

test('an answer is lost when it is late and a later heartbeat has come back; else it is slow', () => {
  const say = vi.spyOn(MsgManager, 'showErrorText').mockReturnValue();
  const one = button();
  buy(one);
  // Below the limit of 15 seconds, so the heartbeat that follows leaves the request waiting. At 18
  // seconds the time alone changes nothing either; only the next heartbeat gives the request up.
  vi.advanceTimersByTime(14_000);
  beat();
  expect(one.busy).toBe(true);
  vi.advanceTimersByTime(4000);
  expect(one.busy).toBe(true);
  beat();
  expect([one.busy, done.mock.calls, say.mock.calls.length]).toEqual([false, [], 1]);
});
