import { DAY, HOUR, MINUTE } from '../../../../../src/core/time/time-display.ts';
import { endOfDay } from '../../../server/days.ts';

/** Twice a day it is fed, may come out, and lies down again. */
export interface Round {
  /** 0 or 1. */
  number: number;
  begins: number;
  opens: number;
  closes: number;
}

/** After midnight. */
const hours = [
  { begins: 0, opens: 12 * HOUR, closes: 12 * HOUR + 15 * MINUTE },
  { begins: 14 * HOUR, opens: 20 * HOUR, closes: 20 * HOUR + 15 * MINUTE },
];

const roundsOf = (midnight: number): Round[] =>
  hours.map(({ begins, opens, closes }, number) => ({
    number,
    begins: midnight + begins,
    opens: midnight + opens,
    closes: midnight + closes,
  }));

const around = (ms: number): Round[] => [endOfDay(ms) - DAY, endOfDay(ms)].flatMap(roundsOf);

/** The one that has begun last. */
export const roundAt = (ms: number): Round => around(ms).findLast(({ begins }) => begins <= ms)!;

/** The next one whose gate has still to open. */
export const nextRound = (ms: number): Round => around(ms).find(({ opens }) => opens > ms)!;
