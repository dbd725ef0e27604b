import { step } from '../frame';
import { touches } from '../game';

/** Seconds of one frame. */
export const FRAME_SECONDS = 1 / 60;

let time = 0;

interface Distance {
  x?: number;
  y?: number;
}

/** Runs frames for a number of seconds. */
export function runSeconds(seconds: number, frame = FRAME_SECONDS): void {
  for (let left = seconds; left > 1e-6; left -= frame) {
    time += frame * 1000;
    step(frame);
  }
}

export function press(x: number, y: number): void {
  touches.start(1, x, y, time);
}

export function move(x: number, y: number): void {
  touches.move(1, x, y, time);
}

export function lift(x: number, y: number): void {
  touches.end(1, x, y, time);
}

/** Puts a finger down, moves it by a distance within a time, and lifts it. A short time makes a fling. */
export function swipe(x: number, y: number, by: Distance, seconds = 0.1): void {
  drag(x, y, by, seconds);
  lift(x + (by.x ?? 0), y + (by.y ?? 0));
}

/** Like `swipe`, but the finger stays down. */
export function drag(x: number, y: number, by: Distance, seconds = 0.1): void {
  press(x, y);
  const frames = Math.round(seconds / FRAME_SECONDS);
  for (let frame = 1; frame <= frames; frame++) {
    runSeconds(FRAME_SECONDS);
    const part = frame / frames;
    move(x + (by.x ?? 0) * part, y + (by.y ?? 0) * part);
  }
}

export function tap(x: number, y: number): void {
  press(x, y);
  lift(x, y);
}
