import { DAY, HOUR, MINUTE } from '../../../../../src/core/time/time-display.ts';
import { endOfDay } from '../../../server/days.ts';

/** Round of the beast: players bring food, the beast comes out, and goes to rest. There are two rounds a day. */
export interface Round {
  /** 0 for the first round of the day, 1 for the second. */
  number: number;
  begins: number;
  opens: number;
  closes: number;
}

/** Times after midnight, in milliseconds. */
const roundTimes = [
  { begins: 0, opens: 12 * HOUR, closes: 12 * HOUR + 15 * MINUTE },
  { begins: 14 * HOUR, opens: 20 * HOUR, closes: 20 * HOUR + 15 * MINUTE },
];

const roundsOf = (midnight: number): Round[] =>
  roundTimes.map(({ begins, opens, closes }, number) => ({
    number,
    begins: midnight + begins,
    opens: midnight + opens,
    closes: midnight + closes,
  }));

const roundsNear = (ms: number): Round[] => [endOfDay(ms) - DAY, endOfDay(ms)].flatMap(roundsOf);

/** Returns the round that has begun last. */
export const roundAt = (ms: number): Round => roundsNear(ms).findLast(({ begins }) => begins <= ms)!;

/** Returns the next round in which the beast will come out. */
export const nextRound = (ms: number): Round => roundsNear(ms).find(({ opens }) => opens > ms)!;
