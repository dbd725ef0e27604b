import { UTC_OFFSET } from './game-day';
import { SvrTimeUtils } from './svr-time-utils';
import { DAY, DateDisplay, HOUR, MINUTE, patternFor, TimeDisplay } from './time-display';

/** Units, and how many of each make one of the next unit. */
const shortTimeUnits = [
  ['S', 60],
  ['min', 60],
  ['hh', 24],
  ['dd', 31],
  ['mm', 12],
] as const;

const twoDigits = (number: number): string => `${number}`.padStart(2, '0');
const modulo = (a: number, b: number): number => ((a % b) + b) % b;
/** Date in the device's time zone. 0 stands for now. */
const localDate = (ms: number): Date => new Date(ms > 0 ? ms : SvrTimeUtils.svrCurTime);

/** Formats dates and lengths of time, and calculates the time until the game's midnight. */
export class DateUtils {
  // Parts of patterns. They are case-sensitive: "mm" is the month, "MM" the minutes.
  static readonly YEAR = 'YYYY';
  static readonly MONTH = 'mm';
  static readonly DAY = 'DD';
  static readonly HOUR = 'HH';
  static readonly MIN = 'MM';
  static readonly SECOND = 'SS';
  static readonly M_SECOND = 'MS';

  static readonly ONE_DAY_MS = DAY;
  static readonly ONE_HOUR_MS = HOUR;
  static readonly UTC_OFFSET = UTC_OFFSET;
  static readonly SECONDS_ONE_DAY = DAY / 1000;
  static readonly weeks = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'] as const;

  /** Units from the largest on. Milliseconds are shown as hundredths of a second. */
  private static readonly units = [
    [DateUtils.DAY, DAY],
    [DateUtils.HOUR, HOUR],
    [DateUtils.MIN, MINUTE],
    [DateUtils.SECOND, 1000],
    [DateUtils.M_SECOND, 10],
  ] as const;

  /**
   * Formats a length of time. The largest unit in the pattern has no limit: 50 hours are "50:00:00". Negative times
   * count as 0.
   */
  static formatLeftTime(ms: number, display: string = TimeDisplay.Display_2, pad = true): string {
    let rest = Math.max(0, ms);
    const pattern = patternFor(rest, display);
    let [text, hasBegun] = [pattern, false];
    for (const [token, size] of DateUtils.units) {
      hasBegun ||= pattern.includes(token) || token === DateUtils.SECOND;
      if (!hasBegun) continue;
      const count = Math.floor(rest / size);
      text = text.replaceAll(token, pad && token !== DateUtils.DAY ? twoDigits(count) : `${count}`);
      rest %= size;
    }
    return text;
  }

  /** Formats a date in the device's time zone. */
  static formatTime2Date(ms: number, pattern: string = DateDisplay.DISPLAY_1, pad = true): string {
    const date = new Date(ms);
    const write = pad ? twoDigits : String;
    return pattern
      .replaceAll(DateUtils.YEAR, `${date.getFullYear()}`)
      .replaceAll(DateUtils.MONTH, write(date.getMonth() + 1))
      .replaceAll(DateUtils.DAY, write(date.getDate()))
      .replaceAll(DateUtils.HOUR, write(date.getHours()))
      .replaceAll(DateUtils.MIN, write(date.getMinutes()))
      .replaceAll(DateUtils.SECOND, write(date.getSeconds()))
      .replaceAll(DateUtils.M_SECOND, `${date.getMilliseconds()}`);
  }

  /** Formats a day as "Dec 29". */
  static formatDay(ms: number): string {
    return new Date(ms).toLocaleDateString('en', { month: 'short', day: 'numeric' });
  }

  /** Formats a length of time in the largest unit that fits. */
  static formatTimeMax(ms: number): string {
    let count = ms / 1000;
    for (const [unit, most] of shortTimeUnits) {
      if (count <= most) return `${Math.floor(count)}${unit}`;
      count /= most;
    }
    return `${Math.floor(count)}yy`;
  }

  static getWeek(ms?: number, asName?: false): number;
  static getWeek(ms: number, asName: true): string;
  static getWeek(ms = 0, asName = false): number | string {
    const day = localDate(ms).getDay();
    return asName ? DateUtils.weeks[day]! : day;
  }

  static getMonthDays(ms = 0): number {
    const date = localDate(ms);
    return new Date(date.getFullYear(), date.getMonth() + 1, 0).getDate();
  }

  /** Seconds from a server time, given in seconds, to the next midnight of the game. A whole day at midnight. */
  static getZeroDownTime(seconds: number): number {
    return DateUtils.SECONDS_ONE_DAY - modulo(seconds + UTC_OFFSET, DateUtils.SECONDS_ONE_DAY);
  }

  /** Milliseconds to the start of the next Sunday of the game. 0 at its midnight. */
  static getTimeToThisSunday24(): number {
    const seconds = SvrTimeUtils.getSvrTimeSecond() + UTC_OFFSET;
    // 1 January 1970, where the time is counted from, was a Thursday.
    return modulo(3 * DateUtils.SECONDS_ONE_DAY - seconds, 7 * DateUtils.SECONDS_ONE_DAY) * 1000;
  }

  /** Number of days until Sunday. */
  static getDayTheWeek(): number {
    return (7 - DateUtils.getWeek()) % 7;
  }

  static dealNumberShow(seconds: number): string {
    if (seconds < 60) return `${seconds}`;
    return seconds < 3600 ? `${Math.floor(seconds / 60)}m` : `${Math.floor(seconds / 3600)}h`;
  }

  static formatChallengeDuration(ms: number): string {
    const seconds = Math.floor(ms / 1000);
    const [h, m, s] = [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60];
    if (h) return m ? `${h}hh ${twoDigits(m)}min` : `${h}hh`;
    if (m) return s ? `${m}min ${twoDigits(s)}s` : `${m}min`;
    return `${s}s`;
  }

  /** Month and day of each day of this week, from Monday on. */
  static getWeekDates(): string[] {
    const today = localDate(0);
    const monday = today.getDate() - modulo(today.getDay() - 1, 7);
    return Array.from({ length: 7 }, (_, i) => {
      const date = new Date(today.getFullYear(), today.getMonth(), monday + i);
      return `${date.getMonth() + 1}.${date.getDate()}`;
    });
  }
}
