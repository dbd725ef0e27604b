import { DateUtils } from '../../../core/time/date-utils';
import { gameDayOf, UTC_OFFSET } from '../../../core/time/game-day';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { DAY, HOUR, MINUTE } from '../../../core/time/time-display';

/** Phases of the beast's day. */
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

export const isFeedingPhase = (phase: number): boolean => phase === FIRST_DONATE || phase === SECOND_DONATE;
export const isHuntingPhase = (phase: number): boolean => phase === FIRST_KILL_NIAN || phase === SECOND_KILL_NIAN;

/** Hours of the game's day at which the beast comes out, and the minutes for which it stays. */
const [MIDDAY, EVENING] = [12, 20];
const OUT_MINUTES = 15;

/** Returns the hours of the current or next hunt, in the player's own time zone. */
export function huntHours(phase: number): string {
  const hour = phase < NIAN_REST_PERIOD_1 || phase === NIAN_REST_PERIOD_2 ? MIDDAY : EVENING;
  const opens = gameDayOf(SvrTimeUtils.svrCurTime) * DAY - UTC_OFFSET * 1000 + hour * HOUR;
  return [opens, opens + OUT_MINUTES * MINUTE].map((time) => DateUtils.formatTime2Date(time, 'HH:MM')).join('-');
}
