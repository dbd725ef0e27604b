import { DAY } from '../../../../src/core/time/time-display.ts';
import { svrTime } from '../../server/clock.ts';
import { dayOf, endOfDay } from '../../server/days.ts';

/** Guilds sign up, fight, and then have a truce in which they open their vaults. */
export const Stage = { SIGN_UP: 0, BATTLE: 1, TRUCE: 2 } as const;
export type Stage = (typeof Stage)[keyof typeof Stage];

const { SIGN_UP, BATTLE, TRUCE } = Stage;
/** Stage of each day, from Sunday on. */
const stageByWeekday: readonly Stage[] = [TRUCE, SIGN_UP, BATTLE, TRUCE, SIGN_UP, BATTLE, TRUCE];

/** Day of the week; 0 is Sunday. Day 0 of the calendar was a Thursday. */
export const weekdayOf = (ms: number): number => (dayOf(ms) + 4) % 7;

export const stageAt = (ms: number): Stage => stageByWeekday[weekdayOf(ms)]!;

export function endOfStage(ms: number): number {
  const end = endOfDay(ms);
  return stageAt(end) === stageAt(ms) ? endOfStage(end) : end;
}

/** Time at which the next stage of this kind begins. */
export function nextStartOf(stage: Stage, from: number): number {
  const end = endOfStage(from);
  return stageAt(end) === stage ? end : nextStartOf(stage, end);
}

function startOfMatchup(ms: number): number {
  const begin = endOfDay(ms) - DAY;
  return stageAt(begin) === SIGN_UP ? begin : startOfMatchup(begin - 1);
}

const begin = startOfMatchup(svrTime());

/** The running stage, and the time up to which simulated players have acted in it. */
export const season = { stage: stageAt(begin), begin, end: endOfStage(begin), now: begin };

export const secondsUntil = (ms: number): number => Math.max(0, Math.ceil((ms - svrTime()) / 1000));
