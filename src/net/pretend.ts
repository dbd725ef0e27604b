import { EventCenter } from '../core/events/event-center';
import { TimeManager } from '../core/time/time-manager';
import type { AnswerBody, AnswerId, Answers, RequestId } from './message-proto';
import { NetClient } from './net-client';

/** Seconds. By then the server has said what it knows itself. */
const LATER = 0.3;

let isHonest = false;

/** Nothing is pretended by samples that are asked for there: whoever plays wants to see what is true. */
export function honestly<Answer>(ask: () => Answer): Answer {
  isHonest = true;
  try {
    return ask();
  } finally {
    isHonest = false;
  }
}

/** For samples: as if the server told the open dialog so. No manager keeps it. */
export function pretend<N extends AnswerId>(id: N, body: Answers[N]): void {
  if (!isHonest) TimeManager.doOnce(() => EventCenter.instance.emit(id as number, 0, body), LATER);
}

/** For samples: as if the server answered so what is asked while the dialog opens. */
export function pretendAnswer<N extends RequestId>(id: N, body: AnswerBody<N>): void {
  const { sendMsg, sendMsgCallBack } = NetClient;
  const answer = (asked: RequestId, question: never, hear: (...reply: unknown[]) => void, ...extra: never[]) => {
    if (asked === id) hear(...extra, body, 0);
    else sendMsgCallBack(asked, question, hear, ...extra);
  };
  pretendThat(NetClient, {
    sendMsg: (asked, question) =>
      asked === (id as RequestId) ? pretend(id as never, body as never) : sendMsg(asked, question),
    sendMsgCallBack: answer as typeof sendMsgCallBack,
  });
}

const undoings: (() => void)[] = [];

/** For samples: as if something stood like that while the dialog opens. Afterwards it is as it was. */
export function pretendThat<Thing extends object>(thing: Thing, change: Partial<Thing>): void {
  if (isHonest) return;
  const keys = Object.keys(change) as (keyof Thing)[];
  const before = keys.map((key) => thing[key]);
  if (!undoings.length)
    queueMicrotask(() => {
      for (const undo of undoings.splice(0).reverse()) undo();
    });
  undoings.push(() => {
    for (const [i, key] of keys.entries()) thing[key] = before[i]!;
  });
  Object.assign(thing, change);
}
