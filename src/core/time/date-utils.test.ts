import { expect, test } from 'vitest';
import { DateUtils } from './date-utils';
import { SvrTimeUtils } from './svr-time-utils';
import { DateDisplay, TimeDisplay } from './time-display';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

test.each<[ms: number, pattern: string | undefined, text: string, pad?: boolean]>([
  [HOUR + 2 * MINUTE + 5 * SECOND, undefined, '01:02:05'],
  [25 * HOUR, undefined, '25:00:00'],
  [125 * MINUTE, TimeDisplay.Display_3, '125:00'],
  [5 * MINUTE + 9 * SECOND, TimeDisplay.Display_101, '05M09S'],
  [5 * MINUTE + 9 * SECOND, TimeDisplay.Display_1, '05M09S'],
  [2 * HOUR + 5 * MINUTE, TimeDisplay.Display_1, '02h05m'],
  [9 * SECOND, TimeDisplay.Display_10, '09S'],
  [5 * SECOND, TimeDisplay.Display_9, '5', false],
  [DAY, TimeDisplay.DISPLAY_D_OR_H, '24:00:00'],
  [DAY + 1, TimeDisplay.DISPLAY_D_OR_H, '1d 00:00:00'],
  [HOUR, TimeDisplay.DISPLAY_D_OR_H, '60:00'],
  [-16, TimeDisplay.DISPLAY_D_OR_H, '00:00'],
  [59 * SECOND, TimeDisplay.Display_Max2, '59s'],
  [61 * SECOND, TimeDisplay.Display_Max2, '01m'],
  [12 * DAY, TimeDisplay.Display_Max, '12d'],
  [26 * HOUR, TimeDisplay.DISPLAY_SPECIAL, '1d 02h:00m'],
  [26 * HOUR, TimeDisplay.DISPLAY_SPECIAL_1, '1d 02h'],
  [DAY + 2 * HOUR + 3 * MINUTE + 4 * SECOND + 56, TimeDisplay.Display_Test, '1d 02h 03m 04s 05ms'],
  [61 * SECOND + 230, 'MS', '23'],
  [0, TimeDisplay.Display_None, ''],
  [DAY, TimeDisplay.Display_5, '5'],
])('%i ms as "%s" are "%s"', (ms, pattern, text, pad) => {
  expect(DateUtils.formatLeftTime(ms, pattern, pad)).toBe(text);
});

test('dates are written in local time', () => {
  const march = new Date(2024, 2, 5, 7, 8, 9, 4).getTime();
  const write = (pattern?: string, pad?: boolean) => DateUtils.formatTime2Date(march, pattern, pad);
  expect(write()).toBe('2024.03.05 07:08:09');
  expect(write('mm month DD day')).toBe('03 month 05 day');
  expect(write(DateDisplay.DISPLAY_5, false)).toBe('3.5 7:8');
  expect(write('SS.MS')).toBe('09.4');
  expect(DateUtils.getWeek(march, true)).toBe('Tuesday');
  expect(DateUtils.getMonthDays(new Date(2024, 1, 1).getTime())).toBe(29);
});

test.each([
  [DateUtils.formatTimeMax, { 0: '0S', 45e3: '45S', 60e3: '60S', 61e3: '1min', [90 * MINUTE]: '1hh' }],
  [DateUtils.formatTimeMax, { [30 * DAY]: '30dd', [40 * DAY]: '1mm', [400 * DAY]: '1yy' }],
  [DateUtils.dealNumberShow, { 59: '59', 3599: '59m', 3600: '1h' }],
  [DateUtils.formatChallengeDuration, { 0: '0s', 59999: '59s', [MINUTE]: '1min', 187000: '3min 07s' }],
  [DateUtils.formatChallengeDuration, { [HOUR]: '1hh', [HOUR + 9 * SECOND]: '1hh', [65 * MINUTE]: '1hh 05min' }],
])('short texts of %o', (write, texts) => {
  for (const [number, text] of Object.entries(texts)) expect(write(Number(number))).toBe(text);
});

// 7 January 2024 was a Sunday. The game's day begins at 5:00 UTC.
test.each([
  ['2024-01-07T05:00:00Z', 0, 86400],
  ['2024-01-07T05:00:01Z', 7 * DAY - SECOND, 86399],
  ['2024-01-07T04:59:59Z', SECOND, 1],
  ['2024-01-06T17:00:00Z', 12 * HOUR, 43200],
  ['2024-01-08T05:00:00Z', 6 * DAY, 86400],
])('from %s it is %i ms to the end of the week, %i s to that of the day', (time, toSunday, toMidnight) => {
  SvrTimeUtils.setServerTime(Date.parse(time));
  expect(DateUtils.getTimeToThisSunday24()).toBe(toSunday);
  expect(DateUtils.getZeroDownTime(SvrTimeUtils.svrCurTime / 1000)).toBe(toMidnight);
});

test.each([
  [new Date(2024, 2, 10, 12), 0],
  [new Date(2024, 2, 4, 12), 6],
  [new Date(2024, 2, 9, 12), 1],
])('the week of %s begins on Monday, and its Sunday is %i days away', (today, toSunday) => {
  SvrTimeUtils.setServerTime(today.getTime());
  expect(DateUtils.getDayTheWeek()).toBe(toSunday);
  expect(DateUtils.getWeekDates()).toEqual(['3.4', '3.5', '3.6', '3.7', '3.8', '3.9', '3.10']);
});
