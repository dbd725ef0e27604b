import { Flex } from './flex';
import { advanceMotions } from './motion';
import { guard, report } from './report';
import { advanceTimers } from './schedule';

/** Object whose `start` is called once, and whose `update` and `lateUpdate` are called in every frame. */
export interface FrameListener {
  isStarted: boolean;
  start?(): void;
  update?(seconds: number): void;
  lateUpdate?(seconds: number): void;
}

const listenersToStart = new Set<FrameListener>();
const updateListeners = new Set<FrameListener>();
const lateUpdateListeners = new Set<FrameListener>();

export function addFrameListener(one: FrameListener): void {
  if (!one.isStarted) listenersToStart.add(one);
  if (one.update) updateListeners.add(one);
  if (one.lateUpdate) lateUpdateListeners.add(one);
}

export function removeFrameListener(one: FrameListener): void {
  for (const list of [listenersToStart, updateListeners, lateUpdateListeners]) list.delete(one);
}

/** Milliseconds of a frame for work that is spread over several frames. */
const CHUNK_MS_PER_FRAME = 20;

/**
 * Takes entries from the start of a list, as many as one frame has time for. The others are left for the next frames.
 */
export function* takeWithinFrame<T>(list: T[]): Generator<T> {
  const end = performance.now() + CHUNK_MS_PER_FRAME;
  while (list.length && performance.now() < end) yield list.shift()!;
}

/** Number of frames that have begun. */
export const frameCounter = { count: 0 };

/** Runs one frame of the game without drawing it. Tests call it by hand. */
export function step(seconds: number): void {
  frameCounter.count++;
  for (const one of listenersToStart) {
    listenersToStart.delete(one);
    one.isStarted = true;
    guard('start', () => one.start?.());
  }
  for (const one of updateListeners) {
    try {
      one.update!(seconds);
    } catch (error) {
      report('update', error);
    }
  }
  advanceTimers(seconds);
  advanceMotions(seconds);
  for (const one of lateUpdateListeners) {
    try {
      one.lateUpdate!(seconds);
    } catch (error) {
      report('lateUpdate', error);
    }
  }
  Flex.layOut();
}
