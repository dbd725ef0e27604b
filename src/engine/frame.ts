import { Flex } from './flex';
import { advanceMotions } from './motion';
import { guard, report } from './report';
import { advanceTimers } from './schedule';

/** What runs in frames. */
export interface Running {
  isStarted: boolean;
  start?(): void;
  update?(seconds: number): void;
  lateUpdate?(seconds: number): void;
}

const starting = new Set<Running>();
const updating = new Set<Running>();
const updatingLate = new Set<Running>();

export function enterFrames(one: Running): void {
  if (!one.isStarted) starting.add(one);
  if (one.update) updating.add(one);
  if (one.lateUpdate) updatingLate.add(one);
}

export function leaveFrames(one: Running): void {
  for (const list of [starting, updating, updatingLate]) list.delete(one);
}

/** Milliseconds that a frame gives to what comes in pieces. */
const PIECE = 20;

/** Takes the first ones from a list, as many as a frame has time for: the others are for the next frames. */
export function* takeInTime<T>(list: T[]): Generator<T> {
  const end = performance.now() + PIECE;
  while (list.length && performance.now() < end) yield list.shift()!;
}

/** Those that have begun. */
export const frames = { count: 0 };

/** One frame of the game without its drawing. Tests call it by hand. */
export function step(seconds: number): void {
  frames.count++;
  for (const one of starting) {
    starting.delete(one);
    one.isStarted = true;
    guard('start', () => one.start?.());
  }
  for (const one of updating) {
    try {
      one.update!(seconds);
    } catch (error) {
      report('update', error);
    }
  }
  advanceTimers(seconds);
  advanceMotions(seconds);
  for (const one of updatingLate) {
    try {
      one.lateUpdate!(seconds);
    } catch (error) {
      report('lateUpdate', error);
    }
  }
  Flex.layOut();
}
