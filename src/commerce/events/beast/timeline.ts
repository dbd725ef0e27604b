/** The day of a beast. */
export const TimelineType = {
  FIRST_DONATE: 0,
  FIRST_KILL_NIAN: 1,
  NIAN_REST_PERIOD_1: 2,
  SECOND_DONATE: 3,
  SECOND_KILL_NIAN: 4,
  NIAN_REST_PERIOD_2: 5,
} as const;

const { FIRST_DONATE, FIRST_KILL_NIAN, NIAN_REST_PERIOD_1, SECOND_DONATE, SECOND_KILL_NIAN, NIAN_REST_PERIOD_2 } =
  TimelineType;

export const isFed = (phase: number): boolean => phase === FIRST_DONATE || phase === SECOND_DONATE;
export const isHunted = (phase: number): boolean => phase === FIRST_KILL_NIAN || phase === SECOND_KILL_NIAN;

const MIDDAY = '12:00-12:15';
const EVENING = '20:00-20:15';
/** When it comes out next, or until when it is out. */
export const hoursOf = (phase: number): string =>
  phase < NIAN_REST_PERIOD_1 || phase === NIAN_REST_PERIOD_2 ? MIDDAY : EVENING;
