import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import type { AnswerBody, RequestBody, RequestId } from './message-proto';
import { NetClient } from './net-client';

/** The last query of each viewer for each message, as JSON. */
const lastQueries = new WeakMap<object, Map<RequestId, string>>();

/** Functions that send a query again, for those without an answer: they are called after a reconnect. */
const resendUnanswered = new Set<() => void>();
EventCenter.instance.on(EventType.INIT_MANAGER, () => resendUnanswered.clear());
EventCenter.instance.on(EventType.SOCKET_RECONNECT_SUCCEED, () => {
  for (const askAgain of [...resendUnanswered]) askAgain();
});

/**
 * Requests data that is only shown. Such a query costs and changes nothing, so it can be repeated at any time: if its
 * answer is lost with the connection, it is sent again after the reconnect.
 *
 * `show` is called on success, unless the viewer is a view that is gone, or has sent another query with the same
 * message since. Without `show` the answer is left to those who listen to the message.
 */
export function queryServer<N extends RequestId>(
  viewer: { readonly isValid?: boolean } | object,
  id: N,
  body?: RequestBody<N>,
  show?: (answer: AnswerBody<N>) => void,
): void {
  const question = JSON.stringify(body ?? {});
  const last = lastQueries.get(viewer) ?? new Map<RequestId, string>();
  lastQueries.set(viewer, last.set(id, question));
  const isWanted = () => (!('isValid' in viewer) || viewer.isValid) && last.get(id) === question;
  const send = () => {
    resendUnanswered.delete(send);
    if (!isWanted()) return;
    resendUnanswered.add(send);
    NetClient.sendMsgCallBack(id, body, (answer, code) => {
      resendUnanswered.delete(send);
      if (code === 0 && isWanted()) show?.(answer as AnswerBody<N>);
    });
  };
  send();
}
