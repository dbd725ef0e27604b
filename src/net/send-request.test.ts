import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { BaseView } from '../ui/dialogs/base-view';
import { Button } from '../ui/kit/button';
import { MsgManager } from '../ui/messages/msg-manager';
import { MsgId } from './message-proto';
import { NetClient } from './net-client';
import { sendRequest, unboundSender } from './send-request';
import { sentRequests, server } from './testing';

const button = () => ({ busy: false, isValid: true });
const done = vi.fn();
const say = vi.spyOn(MsgManager, 'showErrorText').mockReturnValue();
const buy = (one: { busy: boolean; isValid: boolean }, str = 'u1') =>
  sendRequest(one, MsgId.C2S_541, { str }, done, done);

beforeEach(async () => {
  vi.useFakeTimers();
  done.mockReset();
  say.mockClear();
  await server.open();
});
afterEach(() => {
  vi.useRealTimers();
});

test('a busy button sends nothing, and its callback gets the body of the request', () => {
  const one = button();
  for (const _ of 'two') buy(one);
  expect([one.busy, sentRequests.length]).toEqual([true, 1]);
  sentRequests[0]!.answer();
  expect([one.busy, done.mock.calls]).toEqual([false, [[expect.objectContaining({ strValue: '' }), { str: 'u1' }]]]);
  buy(one);
  sentRequests[1]!.refuse(7);
  expect([one.busy, done.mock.lastCall]).toEqual([false, [7, { str: 'u1' }]]);
});

test('a row that shows another item can send its request too, and no item is requested twice', () => {
  const [one, other] = [button(), button()];
  buy(one);
  one.busy = false;
  buy(one, 'u2');
  // Meanwhile the first item has moved to the row of the other button.
  buy(other);
  expect(sentRequests).toHaveLength(2);
  sentRequests[0]!.answer();
  expect([one.busy, other.busy, done.mock.calls.length]).toEqual([true, false, 1]);
  sentRequests[1]!.answer();
  expect([one.busy, done.mock.lastCall![1]]).toEqual([false, { str: 'u2' }]);
});

test('a button whose view is gone gets no answers and sends no requests', () => {
  const one = button();
  buy(one);
  one.isValid = false;
  sentRequests[0]!.answer();
  buy(one);
  expect([done.mock.calls.length, sentRequests.length]).toEqual([0, 1]);
});

test('a button that its view has replaced still gets its answer, and can send another request', () => {
  const view = new BaseView();
  const drawn = () => {
    const one = new Button();
    view.replaceChildren(one);
    return one;
  };
  const one = drawn();
  const buyTwo = () => sendRequest(one, MsgId.C2S_541, { str: 'u1' }, () => buy(one, 'u2'));
  buyTwo();
  drawn();
  for (const { answer } of sentRequests) answer();
  expect(sentRequests.map(({ body }) => body)).toEqual([{ str: 'u1' }, { str: 'u2' }]);
  expect(done).toHaveBeenCalledOnce();

  buy(drawn());
  view.destroy();
  sentRequests[2]!.answer();
  expect(done).toHaveBeenCalledOnce();
});

test('with an unbound sender the callback runs although the button is gone, but a busy button sends nothing', () => {
  const one = button();
  const sell = () => sendRequest([one, unboundSender], MsgId.C2S_541, { str: 'u1' }, done);
  for (const _ of 'two') sell();
  expect([one.busy, sentRequests.length]).toEqual([true, 1]);
  one.isValid = false;
  sentRequests[0]!.answer();
  expect(done).toHaveBeenCalledOnce();
});

test('a lost connection frees the button, sends nothing again, and is explained after the reconnect', async () => {
  const one = { ...button(), onLost: vi.fn() };
  buy(one);
  server.close();
  expect([one.busy, one.onLost.mock.calls.length]).toEqual([false, 1]);
  buy(one);
  expect(one.busy).toBe(false);
  await NetClient.connect();
  expect([sentRequests.length, done.mock.calls, say.mock.calls.length]).toEqual([1, [], 0]);
  for (const _ of 'two') EventCenter.instance.emit(EventType.SOCKET_RECONNECT_SUCCEED);
  expect(say).toHaveBeenCalledOnce();
});

test('a late answer counts as lost only once a later heartbeat is back', async () => {
  const one = button();
  buy(one);
  await vi.advanceTimersByTimeAsync(14_000);
  expect(one.busy).toBe(true);
  // Heartbeats are sent, but their answers arrive only in the next microtask.
  vi.advanceTimersByTime(4000);
  expect(one.busy).toBe(true);
  await Promise.resolve();
  expect([one.busy, done.mock.calls, say.mock.calls.length]).toEqual([false, [], 1]);
});
