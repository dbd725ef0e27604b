import { beforeEach, expect, test, vi } from 'vitest';
import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { MsgId } from './message-proto';
import { queryServer } from './query-server';
import { sentRequests, sentRequestsOf, server } from './testing';

const shown = vi.fn();
const search = (viewer: object, strValue: string) =>
  queryServer(viewer, MsgId.C2S_253, { strValue }, () => shown(strValue));

beforeEach(async () => {
  shown.mockReset();
  // Removes the queries of earlier tests that still wait for an answer.
  EventCenter.instance.emit(EventType.INIT_MANAGER);
  await server.open();
});

test('a view gets the answer to its last query, in whatever order the answers arrive', () => {
  const [view, other] = [{ isValid: true }, { isValid: true }];
  search(view, 'a');
  search(view, 'ab');
  search(other, 'b');
  queryServer(view, MsgId.C2S_274, {}, () => shown('bosses'));
  for (const one of sentRequests.toReversed()) one.answer();
  expect(shown.mock.calls.flat()).toEqual(['bosses', 'b', 'ab']);
});

test('a view that repeats the same query gets each answer', () => {
  const view = { isValid: true };
  for (const _ of 'two') search(view, 'a');
  sentRequests[0]!.answer();
  expect(shown).toHaveBeenCalledOnce();
});

test('refusals and closed views show nothing, managers always get their answers', () => {
  const [view, manager] = [{ isValid: true }, {}];
  search(view, 'a');
  sentRequests[0]!.refuse();
  search(view, 'gone');
  view.isValid = false;
  sentRequests[1]!.answer();
  search(manager, 'manager');
  sentRequests[2]!.answer();
  expect(shown.mock.calls.flat()).toEqual(['manager']);
});

test('lost queries are sent again after a reconnect, unless their view is closed', async () => {
  const [view, closed] = [{ isValid: true }, { isValid: true }];
  search(view, 'a');
  search(view, 'ab');
  search(closed, 'closed');
  queryServer(view, MsgId.C2S_274, {}, () => shown('bosses'));
  sentRequestsOf(MsgId.C2S_274)[0]!.answer();
  closed.isValid = false;
  await server.loseAndReconnect();
  sentRequests.length = 0;
  EventCenter.instance.emit(EventType.SOCKET_RECONNECT_SUCCEED);
  expect(sentRequests.map(({ body }) => body)).toMatchObject([{ strValue: 'ab' }]);
  sentRequests[0]!.answer();
  expect(shown.mock.calls.flat()).toEqual(['bosses', 'ab']);
});
