import { Flex } from './flex';
import { advanceMotions } from './motion';
import { guard, report } from './report';
import { advanceTimers } from './schedule';

/** An object whose methods are called in frames. */
export interface FrameListener {
  isStarted: boolean;
  start?(): void;
  update?(seconds: number): void;
  lateUpdate?(seconds: number): void;
}

const starting = new Set<FrameListener>();
const updating = new Set<FrameListener>();
const updatingLate = new Set<FrameListener>();

export function addFrameListener(one: FrameListener): void {
  if (!one.isStarted) starting.add(one);
  if (one.update) updating.add(one);
  if (one.lateUpdate) updatingLate.add(one);
}

export function removeFrameListener(one: FrameListener): void {
  for (const list of [starting, updating, updatingLate]) list.delete(one);
}

/** Milliseconds of a frame for work that is spread over several frames. */
const CHUNK_MS = 20;

/**
 * Takes entries from the start of a list, as many as one frame has time for. The others are left for the next frames.
 */
export function* takeWithinFrame<T>(list: T[]): Generator<T> {
  const end = performance.now() + CHUNK_MS;
  while (list.length && performance.now() < end) yield list.shift()!;
}

/** Number of frames that have begun. */
export const frames = { count: 0 };

/** Runs one frame of the game without drawing it. Tests call it by hand. */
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
