import type { AnswerBody, RequestBody, RequestId } from './message-proto';
import { NetClient } from './net-client';

/** What everybody has asked last, by the number of the message. */
const questions = new WeakMap<object, Map<RequestId, string>>();

/**
 * For what is only looked at: it costs and changes nothing, and can be asked again at any time. `show` hears of success,
 * as long as the view is there and has asked nothing else with that message since. Managers are always there.
 */
export function look<N extends RequestId>(
  viewer: { readonly isValid?: boolean } | object,
  id: N,
  body: RequestBody<N>,
  show: (answer: AnswerBody<N>) => void,
): void {
  const question = JSON.stringify(body);
  const last = questions.get(viewer) ?? new Map<RequestId, string>();
  questions.set(viewer, last.set(id, question));
  NetClient.sendMsgCallBack(id, body, (answer, code) => {
    const isThere = !('isValid' in viewer) || viewer.isValid;
    if (code === 0 && isThere && last.get(id) === question) show(answer as AnswerBody<N>);
  });
}
