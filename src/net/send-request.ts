import { Component } from '../engine/component';
import { BaseView } from '../ui/dialogs/base-view';
import type { AnswerBody, RequestBody, RequestId } from './message-proto';
import { NetClient } from './net-client';
import { showAnswerLostLater } from './refusals';

/**
 * Sender of a request: mostly the tapped button, which looks busy until the answer comes. A view can send requests too,
 * but has no `busy`.
 */
export interface RequestSender {
  busy?: boolean;
  readonly isValid: boolean;
  /**
   * Called when the answer is lost, so that nobody knows whether the request succeeded. A shop window should close
   * then: the player might buy the same thing twice.
   */
  onLost?: () => void;
}

/** Sender for requests that don't depend on a view: their callbacks always run. */
export const unboundSender: RequestSender = { isValid: true };

/** Callbacks of one sender: for the answer, and for the case that it is lost with the connection. */
interface AnswerCallbacks {
  hear: (answer: object | undefined, code: number) => void;
  lose?: () => void;
}
type PendingSenders = Map<RequestSender, AnswerCallbacks>;

/** The view in which each button stands. A view may replace its buttons before their answers come. */
const viewOfSender = new WeakMap<RequestSender, BaseView>();
const canReceiveAnswer = (asker: RequestSender): boolean => asker.isValid || !!viewOfSender.get(asker)?.isValid;

function rememberView(asker: RequestSender): void {
  for (let node = asker instanceof Component ? asker.node : null; node; node = node.parentNode) {
    const view = node.getComponent(BaseView);
    if (view) return void viewOfSender.set(asker, view);
  }
}

/** Requests without an answer so far, by number and body. */
const pendingRequests = new Map<string, PendingSenders>();

/**
 * Sends a request that costs or changes something. The button is busy until the answer comes. While a request is
 * pending it isn't sent a second time: if another button sends it as well, that one gets the answer.
 *
 * `done` is called on success, with the request's body too, as the view may show something else by then. It is also
 * called if the view has replaced the button, but not once the view itself is gone. With `[button, unboundSender]` it
 * is always called. The connection tells the player why a request is refused; `refused` is for messages in `messagesWithOwnTexts`,
 * which it leaves out. `lost` is called when the answer is lost, to find out whether the request succeeded. Without it,
 * the player is told of the loss after the reconnect.
 */
export function sendRequest<N extends RequestId>(
  asker: RequestSender | readonly RequestSender[],
  id: N,
  body: RequestBody<N>,
  done?: (answer: AnswerBody<N>, asked: RequestBody<N>) => void,
  refused?: (code: number, asked: RequestBody<N>) => void,
  lost?: () => void,
): void {
  const askers = [asker].flat();
  if (askers.some((one) => (one.isValid ? one.busy : !canReceiveAnswer(one)))) return;
  const question = `${id} ${JSON.stringify(body)}`;
  const waiting: PendingSenders = pendingRequests.get(question) ?? new Map();
  const hear = (answer: object | undefined, code: number) => {
    if (code === 0) done?.(answer as AnswerBody<N>, body);
    else refused?.(code, body);
  };
  for (const one of askers) {
    waiting.set(one, { hear, lose: lost });
    if (!one.isValid) continue;
    rememberView(one);
    if ('busy' in one) one.busy = true;
  }
  if (pendingRequests.has(question)) return;
  pendingRequests.set(question, waiting);
  const end = () => {
    pendingRequests.delete(question);
    for (const one of waiting.keys()) if ('busy' in one && one.isValid && !isWaiting(one)) one.busy = false;
  };
  const last = () => [...waiting].findLast(([one]) => canReceiveAnswer(one))?.[1];
  const answer = (...reply: [answer: object | undefined, code: number]) => {
    end();
    last()?.hear(...reply);
  };
  const onLost = () => {
    end();
    for (const one of waiting.keys()) if (one.isValid) one.onLost?.();
    const lose = last()?.lose;
    if (lose) lose();
    else if (!NetClient.isOpen) showAnswerLostLater();
  };
  NetClient.sendMsgCallBack(id, body, Object.assign(answer, { onLost }));
}

/**
 * Whether a button waits for any answer. The button of a list row may have sent one request for each item that it has
 * shown.
 */
const isWaiting = (asker: RequestSender): boolean =>
  [...pendingRequests.values()].some((waiting) => waiting.has(asker));
