/*
 * Checks the countdown of `TimerComp` on a clock that the tests move by hand. `start` sets up a
 * timer with a mocked end handler, `pass` advances the server time and the timers together, and
 * the tests then compare the text and the calls of the handler.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { SingletonManager } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { TimeManager } from '../../core/time/time-manager';
import { TimerComp } from './timer-comp';

afterEach(() => SingletonManager.destroyAllInstances());

const pass = (seconds: number) => {
  // Repeated subtraction of 0.05 leaves a rounding error, which could add a frame if this compared
  // with 0.
  for (let left = seconds; left > 1e-6; left -= 0.05) {
    // The server time goes first, since `TimerComp` reads it for the time left when its timer
    // fires.
    SvrTimeUtils.onFrame(0.05);
    TimeManager.getInstance().onFrame(0.05);
  }
};

function start(ms: number, pattern: string | undefined, display: string) {
  const timer = new TimerComp();
  const onEnd = vi.fn();
  timer.init(pattern, 'Ended', display, onEnd);
  timer.startTimer(ms);
  return { timer, onEnd };
}

test.each([
  { ms: 5000, pattern: 'Send ({0})', display: TimeDisplay.Display_9, texts: ['Send (5)', 'Send (4)', 'Send (3)'] },
  { ms: 9500, pattern: undefined, display: TimeDisplay.Display_10, texts: ['10S', '9S', '8S'] },
  { ms: 61_000, pattern: '{0}', display: TimeDisplay.Display_3, texts: ['01:01', '01:00', '00:59'] },
  { ms: 90_061_000, pattern: '{0}', display: TimeDisplay.DISPLAY_D_OR_H, texts: ['1d 01:01:01', '1d 01:01:00'] },
])('$ms ms read $texts', ({ ms, pattern, display, texts }) => {
  const { timer } = start(ms, pattern, display);
  // Each text is read before its second passes: 9500 ms read 10S, then 8500 ms read 9S.
  const seen = texts.map(() => {
    const { text } = timer;
    pass(1);
    return text;
  });
  expect(seen).toEqual(texts);
});

test('calls back once at the end', () => {
  const { timer, onEnd } = start(2000, '{0}', TimeDisplay.Display_3);
  pass(1.9);
  expect([timer.text, onEnd.mock.calls.length]).toEqual(['00:01', 0]);
  pass(3);
  expect([timer.text, onEnd.mock.calls.length]).toEqual(['Ended', 1]);
});

test('a repeated countdown starts again at its end', () => {
  const { timer } = start(0, '{0}', TimeDisplay.Display_3);
  // This replaces the end handler. The first round ends after 2 s, so at 2.5 s the second has 1.5
  // s left, rounded up to 00:02.
  timer.startRounds(() => 2000);
  pass(2.5);
  expect(timer.text).toBe('00:02');
});

// Many owners ask the server again when their time is over. An end that is long past must not make them ask endlessly.
test('without any time left, the end text is shown and nobody is called back', () => {
  const { timer, onEnd } = start(0, '{0}', TimeDisplay.Display_3);
  pass(1);
  expect(timer.text).toBe('Ended');
  expect(onEnd).not.toHaveBeenCalled();
});

test.each<[string, (timer: TimerComp) => void]>([
  ['stopped', (timer) => timer.stop()],
  ['cleared', (timer) => timer.clear()],
  ['destroyed', (timer) => timer.destroy()],
  ['started anew', (timer) => timer.startTimer(9000)],
])('a countdown that is %s no longer changes its text', (_, end) => {
  const { timer, onEnd } = start(2000, '{0}', TimeDisplay.Display_3);
  end(timer);
  const { text } = timer;
  // Half a second keeps even the new countdown of 9000 ms at its first text, as 8500 ms round up
  // to 9 s.
  pass(0.5);
  expect(timer.text).toBe(text);
  pass(4);
  expect(onEnd).not.toHaveBeenCalled();
});
