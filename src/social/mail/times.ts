import { DateUtils } from '../../core/time/date-utils';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { DAY, DateDisplay, HOUR, MINUTE } from '../../core/time/time-display';

/** When a letter came: today the hour, before that the date. Of some nobody knows it. */
export function sentAt(ms: number): string {
  if (!ms) return '';
  const isToday = new Date(ms).toDateString() === new Date(SvrTimeUtils.svrCurTime).toDateString();
  return isToday ? DateUtils.formatTime2Date(ms, DateDisplay.DISPLAY_7) : DateUtils.dayOf(ms);
}

const units = [
  [DAY, 'Day'],
  [HOUR, 'Hour'],
  [MINUTE, 'Minute'],
] as const;

/** How long a letter stays. When its time is over, what has no room in the bags keeps it there. */
export function timeLeft(ms: number): string {
  if (ms <= 0) return 'Needs bag space';
  const [unit, name] = units.find(([size]) => ms >= size) ?? units[2];
  const count = Math.max(1, Math.round(ms / unit));
  return `${count} ${name}${count > 1 ? 's' : ''} Remaining`;
}

/** It goes today. */
export const isEnding = (ms: number): boolean => ms < DAY;
