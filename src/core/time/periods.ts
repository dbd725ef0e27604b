import { DateUtils } from './date-utils';
import { SvrTimeUtils } from './svr-time-utils';
import { DAY } from './time-display';

/** Milliseconds until the limits of a day or a week begin anew. With the midnight itself the next period has begun. */
export const restOf = (period: 'day' | 'week'): number =>
  period === 'day'
    ? DateUtils.getZeroDownTime(SvrTimeUtils.getSvrTimeSecond()) * 1000
    : DateUtils.getTimeToThisSunday24() || 7 * DAY;

/** When the game's day begins, as the device's clock shows it: only in one part of the world that is midnight. */
export const hourOfNewDay = (): string => DateUtils.formatTime2Date(SvrTimeUtils.svrCurTime + restOf('day'), 'HH:MM');
