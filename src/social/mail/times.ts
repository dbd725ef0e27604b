import { DateUtils } from '../../core/time/date-utils';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { DAY, DateDisplay, HOUR, MINUTE } from '../../core/time/time-display';

/**
 * Text for the time at which a mail was sent: the hour for today, otherwise the date; empty if the time isn't known.
 */
export function sentTimeText(ms: number): string {
  if (!ms) return '';
  const isToday = new Date(ms).toDateString() === new Date(SvrTimeUtils.svrCurTime).toDateString();
  return isToday ? DateUtils.formatTime2Date(ms, DateDisplay.DISPLAY_7) : DateUtils.formatDay(ms);
}

const timeUnits = [
  [DAY, 'Day'],
  [HOUR, 'Hour'],
  [MINUTE, 'Minute'],
] as const;

/** Text for the remaining time of a mail. Expired mail stays until its items fit into the bags. */
export function remainingTimeText(ms: number): string {
  if (ms <= 0) return 'Needs bag space';
  const [unit, name] = timeUnits.find(([size]) => ms >= size) ?? timeUnits[2];
  const count = Math.max(1, Math.round(ms / unit));
  return `${count} ${name}${count > 1 ? 's' : ''} Remaining`;
}

/** Whether a mail expires within a day. */
export const isExpiringSoon = (ms: number): boolean => ms < DAY;
