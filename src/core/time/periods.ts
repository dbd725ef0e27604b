import { DateUtils } from './date-utils';
import { SvrTimeUtils } from './svr-time-utils';
import { DAY } from './time-display';

/** Milliseconds until daily or weekly limits are reset. At midnight, the time until the next midnight. */
export const timeUntilReset = (period: 'day' | 'week'): number =>
  period === 'day'
    ? DateUtils.getZeroDownTime(SvrTimeUtils.getSvrTimeSecond()) * 1000
    : DateUtils.getTimeToThisSunday24() || 7 * DAY;

/** Time of the daily reset on the device's clock, such as "06:00". */
export const dailyResetTime = (): string =>
  DateUtils.formatTime2Date(SvrTimeUtils.svrCurTime + timeUntilReset('day'), 'HH:MM');
