import { afterEach, expect, test, vi } from 'vitest';
import { MyLog } from '../my-log';
import { SingletonManager } from '../start/singleton';
import { TimeManager } from './time-manager';

afterEach(() => SingletonManager.destroyAllInstances());

const frames = (...seconds: number[]) => {
  for (const dt of seconds) TimeManager.getInstance().onFrame(dt);
};

/** Numbers of the frames in which a timer fires, counted from 1. */
function recordFirings(start: (run: () => void) => number, seconds: number[]): number[] {
  const fired: number[] = [];
  let frame = 0;
  const id = start(() => fired.push(frame));
  for (const dt of seconds) {
    frame++;
    frames(dt);
  }
  TimeManager.clearTimer(id);
  return fired;
}

const quarters = Array<number>(11).fill(0.25);

test.each<[string, (run: () => void) => number, number[], number[]]>([
  ['once, strictly after its time', (run) => TimeManager.doOnce(run, 1), quarters, [5]],
  ['once after 0 seconds', (run) => TimeManager.doOnce(run, 0), [0, 0.1, 0.1], [2]],
  ['again and again, dropping what it overran', (run) => TimeManager.doLoop(run, 1), quarters, [5, 10]],
  ['once in a long frame', (run) => TimeManager.doLoop(run, 1), [5, 0.5], [1]],
  ['as often as asked', (run) => TimeManager.doLoop(run, 0.1, null, 2), quarters, [1, 2]],
  ['at least once', (run) => TimeManager.doLoop(run, 0.1, null, 0), quarters, [1]],
])('fires %s', (_, start, seconds, expected) => {
  expect(recordFirings(start, seconds)).toEqual(expected);
});

test('a timer passes its parameter, or the seconds of the frame', () => {
  const run = vi.fn();
  for (const param of [undefined, null, 0, false, '']) TimeManager.doOnce(run, 0.1, param);
  frames(0.5);
  expect(run.mock.calls.flat()).toEqual([0.5, 0.5, 0, false, '']);
});

test('callbacks may stop and start timers, and throw errors', () => {
  const said: string[] = [];
  const error = vi.spyOn(MyLog, 'error').mockImplementation(() => {});
  const own = TimeManager.doLoop(() => {
    said.push('own');
    TimeManager.clearTimer(own);
    TimeManager.clearTimer(next);
    TimeManager.doOnce(() => said.push('new'), 0.1);
  }, 0.1);
  const next = TimeManager.doOnce(() => said.push('next'), 0.1);
  TimeManager.doLoop(() => {
    said.push('broken');
    throw new Error('broken');
  }, 0.1);
  TimeManager.doOnce(() => said.push('last'), 0.1);

  frames(0.2);
  expect(said.splice(0)).toEqual(['own', 'broken', 'last']);
  frames(0.2, 0.2);
  expect(said).toEqual(['new']);
  expect(error).toHaveBeenCalledOnce();
  expect(TimeManager.getInstance().size).toBe(0);
});

test('an old id never ends a timer of the next managers', () => {
  const old = TimeManager.doOnce(() => {}, 1);
  SingletonManager.destroyAllInstances();
  TimeManager.clearTimer(old);
  expect(SingletonManager.find(TimeManager)).toBeUndefined();
  const run = vi.fn();
  expect(TimeManager.doOnce(run, 1)).toBe(old + 1);
  TimeManager.clearTimer(old);
  frames(2);
  expect(run).toHaveBeenCalledOnce();
});
