import { Component } from '../engine/component';
import { BaseView } from '../ui/dialogs/base-view';
import type { AnswerBody, RequestBody, RequestId } from './message-proto';
import { NetClient } from './net-client';
import { tellLossLater } from './refusals';

/** The button that was tapped. A view may ask by itself: then nothing looks busy. */
export interface Asker {
  busy?: boolean;
  readonly isValid: boolean;
  /** Nobody knows what came of it: a window that would sell the same once more had better close. */
  onLost?: () => void;
}

/** Asks for what isn't bound to a view: the answer is heard in any case. */
export const anybody: Asker = { isValid: true };

/** Who waits for an answer, and what he does with it, or without it when it is lost with the connection. */
interface Listener {
  hear: (answer: object | undefined, code: number) => void;
  lose?: () => void;
}
type Waiting = Map<Asker, Listener>;

/** Where buttons stand. It may draw them anew before their answers come. */
const views = new WeakMap<Asker, BaseView>();
const isThere = (asker: Asker): boolean => asker.isValid || !!views.get(asker)?.isValid;

function noteView(asker: Asker): void {
  for (let node = asker instanceof Component ? asker.node : null; node; node = node.parentNode) {
    const view = node.getComponent(BaseView);
    if (view) return void views.set(asker, view);
  }
}

/** By what was asked. */
const open = new Map<string, Waiting>();

/**
 * For buttons that cost or change something. The button is busy until the answer comes, and what is open isn't sent
 * again, whichever button asks it: the last one hears. `done` hears of success, and what it was about: the view may
 * show something else by then, and have drawn the button anew. A view that has gone hears nothing: `[button, anybody]`
 * hears in any case. The connection tells why something is refused; `refused` is for the messages in `ownTexts`. When the
 * answer is lost, the player reads that as soon as he is back, or `lost` finds out what came of it.
 */
export function ask<N extends RequestId>(
  asker: Asker | readonly Asker[],
  id: N,
  body: RequestBody<N>,
  done?: (answer: AnswerBody<N>, asked: RequestBody<N>) => void,
  refused?: (code: number, asked: RequestBody<N>) => void,
  lost?: () => void,
): void {
  const askers = [asker].flat();
  if (askers.some((one) => (one.isValid ? one.busy : !isThere(one)))) return;
  const question = `${id} ${JSON.stringify(body)}`;
  const waiting: Waiting = open.get(question) ?? new Map();
  const hear = (answer: object | undefined, code: number) => {
    if (code === 0) done?.(answer as AnswerBody<N>, body);
    else refused?.(code, body);
  };
  for (const one of askers) {
    waiting.set(one, { hear, lose: lost });
    if (!one.isValid) continue;
    noteView(one);
    if ('busy' in one) one.busy = true;
  }
  if (open.has(question)) return;
  open.set(question, waiting);
  const end = () => {
    open.delete(question);
    for (const one of waiting.keys()) if ('busy' in one && one.isValid && !isAsking(one)) one.busy = false;
  };
  const last = () => [...waiting].findLast(([one]) => isThere(one))?.[1];
  const answer = (...reply: [answer: object | undefined, code: number]) => {
    end();
    last()?.hear(...reply);
  };
  const onLost = () => {
    end();
    for (const one of waiting.keys()) if (one.isValid) one.onLost?.();
    const lose = last()?.lose;
    if (lose) lose();
    else if (!NetClient.isOpen) tellLossLater();
  };
  NetClient.sendMsgCallBack(id, body, Object.assign(answer, { onLost }));
}

/** The button of a row may show another item by now, and have asked for that one too. */
const isAsking = (asker: Asker): boolean => [...open.values()].some((waiting) => waiting.has(asker));
