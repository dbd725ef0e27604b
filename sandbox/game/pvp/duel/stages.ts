import { DAY } from '../../../../src/core/time/time-display.ts';
import { svrTime } from '../../server/clock.ts';
import { dayOf, endOfDay } from '../../server/days.ts';

/** Guilds sign up, they fight, and then they rest. */
export const Stage = { SIGN_UP: 0, BATTLE: 1, TRUCE: 2 } as const;
export type Stage = (typeof Stage)[keyof typeof Stage];

const { SIGN_UP, BATTLE, TRUCE } = Stage;
/** From Sunday on. */
const week: readonly Stage[] = [TRUCE, SIGN_UP, BATTLE, TRUCE, SIGN_UP, BATTLE, TRUCE];

/** 0: it is Sunday. The count of days began on a Thursday. */
export const weekdayOf = (ms: number): number => (dayOf(ms) + 4) % 7;

export const stageAt = (ms: number): Stage => week[weekdayOf(ms)]!;

export function endOfStage(ms: number): number {
  const end = endOfDay(ms);
  return stageAt(end) === stageAt(ms) ? endOfStage(end) : end;
}

/** When such a stage begins, from then on. */
export function nextBegin(stage: Stage, from: number): number {
  const end = endOfStage(from);
  return stageAt(end) === stage ? end : nextBegin(stage, end);
}

function beginOfMatchup(ms: number): number {
  const begin = endOfDay(ms) - DAY;
  return stageAt(begin) === SIGN_UP ? begin : beginOfMatchup(begin - 1);
}

const begin = beginOfMatchup(svrTime());

/** The stage that runs, when it began and when it ends, and how far people have come in it. */
export const season = { stage: stageAt(begin), begin, end: endOfStage(begin), now: begin };

export const secondsUntil = (ms: number): number => Math.max(0, Math.ceil((ms - svrTime()) / 1000));
