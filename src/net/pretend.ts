import { EventCenter } from '../core/events/event-center';
import { TimeManager } from '../core/time/time-manager';
import type { AnswerBody, AnswerId, Answers, RequestId } from './message-proto';
import { NetClient } from './net-client';

/**
 * Seconds until a pretended message arrives. The real answers of the server have come by then, and don't replace it.
 */
const PUSH_DELAY_SECONDS = 0.3;

let isDisabled = false;

/**
 * Runs a function while the `pretend…` functions do nothing. A dialog can then be opened with the parameters of a
 * sample, but shows the real data.
 */
export function withoutPretending<Answer>(ask: () => Answer): Answer {
  isDisabled = true;
  try {
    return ask();
  } finally {
    isDisabled = false;
  }
}

/** For samples: emits a message as if the server had sent it to the open dialog. Managers don't store it. */
export function pretendPush<N extends AnswerId>(id: N, body: Answers[N]): void {
  if (!isDisabled) TimeManager.doOnce(() => EventCenter.instance.emit(id as number, 0, body), PUSH_DELAY_SECONDS);
}

/** For samples: answers a request with this body while the dialog opens, in place of the server. */
export function pretendAnswer<N extends RequestId>(id: N, body: AnswerBody<N>): void {
  const { sendMsg, sendMsgCallBack } = NetClient;
  const answer = (asked: RequestId, question: never, hear: (...reply: unknown[]) => void, ...extra: never[]) => {
    if (asked === id) hear(...extra, body, 0);
    else sendMsgCallBack(asked, question, hear, ...extra);
  };
  pretendState(NetClient, {
    sendMsg: (asked, question) =>
      asked === (id as RequestId) ? pretendPush(id as never, body as never) : sendMsg(asked, question),
    sendMsgCallBack: answer as typeof sendMsgCallBack,
  });
}

const restoreFunctions: (() => void)[] = [];

/** For samples: changes fields of an object while the dialog opens, and restores them afterwards. */
export function pretendState<Thing extends object>(thing: Thing, change: Partial<Thing>): void {
  if (isDisabled) return;
  const keys = Object.keys(change) as (keyof Thing)[];
  const before = keys.map((key) => thing[key]);
  if (!restoreFunctions.length)
    queueMicrotask(() => {
      for (const undo of restoreFunctions.splice(0).reverse()) undo();
    });
  restoreFunctions.push(() => {
    for (const [i, key] of keys.entries()) thing[key] = before[i]!;
  });
  Object.assign(thing, change);
}
