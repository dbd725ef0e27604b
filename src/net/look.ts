import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import type { AnswerBody, RequestBody, RequestId } from './message-proto';
import { NetClient } from './net-client';

/** What everybody has asked last, by the number of the message. */
const questions = new WeakMap<object, Map<RequestId, string>>();

/** What nobody has answered yet: the line may have broken just then. */
const open = new Set<() => void>();
EventCenter.instance.on(EventType.INIT_MANAGER, () => open.clear());
EventCenter.instance.on(EventType.SOCKET_RECONNECT_SUCCEED, () => {
  for (const askAgain of [...open]) askAgain();
});

/**
 * For what is only looked at: it costs and changes nothing, and can be asked again at any time. `show` hears of success,
 * as long as the view is there and has asked nothing else with that message since. Managers are always there. What the
 * line has swallowed is asked again when that is back. Without `show` it is for whoever hears the message.
 */
export function look<N extends RequestId>(
  viewer: { readonly isValid?: boolean } | object,
  id: N,
  body?: RequestBody<N>,
  show?: (answer: AnswerBody<N>) => void,
): void {
  const question = JSON.stringify(body ?? {});
  const last = questions.get(viewer) ?? new Map<RequestId, string>();
  questions.set(viewer, last.set(id, question));
  const isWanted = () => (!('isValid' in viewer) || viewer.isValid) && last.get(id) === question;
  const send = () => {
    open.delete(send);
    if (!isWanted()) return;
    open.add(send);
    NetClient.sendMsgCallBack(id, body, (answer, code) => {
      open.delete(send);
      if (code === 0 && isWanted()) show?.(answer as AnswerBody<N>);
    });
  };
  send();
}
