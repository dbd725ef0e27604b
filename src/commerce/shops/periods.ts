import { DateUtils } from '../../core/time/date-utils';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { DAY } from '../../core/time/time-display';

/** Milliseconds until the limits of a day or a week begin anew. With the midnight itself the next period has begun. */
export const restOf = (period: 'day' | 'week'): number =>
  period === 'day'
    ? DateUtils.getZeroDownTime(SvrTimeUtils.getSvrTimeSecond()) * 1000
    : DateUtils.getTimeToThisSunday24() || 7 * DAY;
