/*
 * Checks which answers `look` passes on when queries overlap, fail, outlive their view or get lost
 * with the connection. The test server collects the queries in `asked`, and each test answers them
 * by hand in the order it needs.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { look } from './look';
import { MsgId } from './message-proto';
import { asked, askedFor, server } from './testing';

const shown = vi.fn();
/**
 * `shown` gets the text of the query instead of the answer, which tells whose callback was called.
 */
const search = (viewer: object, strValue: string) => look(viewer, MsgId.C2S_253, { strValue }, () => shown(strValue));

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
  look(view, MsgId.C2S_274, {}, () => shown('bosses'));
  // The answers arrive as `bosses`, `b`, `ab`, `a`. The last is dropped, because `ab` has replaced
  // it for the same view and message.
  for (const one of asked.toReversed()) one.answer();
  expect(shown.mock.calls.flat()).toEqual(['bosses', 'b', 'ab']);
});

test('a view that repeats the same query gets each answer', () => {
  const view = { isValid: true };
  // Sends the query three times, once per character. The first answer still counts, because
  // queries are compared by content.
  for (const _ of 'two') search(view, 'a');
  asked[0]!.answer();
  expect(shown).toHaveBeenCalledOnce();
});

test('refusals and closed views show nothing, managers always get their answers', () => {
  // Without a property `isValid` a viewer counts as always there.
  const [view, manager] = [{ isValid: true }, {}];
  search(view, 'a');
  asked[0]!.refuse();
  search(view, 'gone');
  view.isValid = false;
  asked[1]!.answer();
  search(manager, 'manager');
  asked[2]!.answer();
  expect(shown.mock.calls.flat()).toEqual(['manager']);
});

test('lost queries are sent again after a reconnect, unless their view is closed', async () => {
  const [view, closed] = [{ isValid: true }, { isValid: true }];
  search(view, 'a');
  search(view, 'ab');
  search(closed, 'closed');
  look(view, MsgId.C2S_274, {}, () => shown('bosses'));
  askedFor(MsgId.C2S_274)[0]!.answer();
  closed.isValid = false;
  await server.lose();
  asked.length = 0;
  EventCenter.instance.emit(EventType.SOCKET_RECONNECT_SUCCEED);
  // `a` is outdated, `closed` has lost its view and `bosses` was answered, so only `ab` is left.
  expect(asked.map(({ body }) => body)).toMatchObject([{ strValue: 'ab' }]);
  asked[0]!.answer();
  expect(shown.mock.calls.flat()).toEqual(['bosses', 'ab']);
});
