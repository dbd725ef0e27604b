export const DAY = 86_400_000;
export const HOUR = 3_600_000;
export const MINUTE = 60_000;

/** Patterns for lengths of time: days "DD", hours "HH", minutes "MM", seconds "SS", hundredths "MS". */
export const TimeDisplay = {
  Display_None: '',
  Display_Test: 'DDd HHh MMm SSs MSms',
  Display_1: '1',
  Display_2: 'HH:MM:SS',
  Display_3: 'MM:SS',
  Display_4: 'HH:MM:SS',
  Display_5: '5',
  Display_6: 'DD:HH:MM:SS',
  Display_7: 'HH:MM:SS',
  Display_8: 'MM:SS',
  Display_9: 'SS',
  /** Seconds, followed by the letter S. */
  Display_10: 'SSS',
  DISPLAY_11: 'DDd HH:MM:SS',
  DISPLAY_D_OR_H: '1000',
  Display_100: 'HHhMMm',
  /** Minutes and the letter M, seconds and the letter S. */
  Display_101: 'MMMSSS',
  Display_Max: '1001',
  Display_Max2: '1002',
  DISPLAY_SPECIAL: '1003',
  DISPLAY_SPECIAL_1: '1004',
} as const;

/** Patterns that depend on the length of time in milliseconds. The first one whose minimum is exceeded is used. */
const patternsByLength: Record<string, readonly (readonly [longerThan: number, pattern: string])[]> = {
  [TimeDisplay.Display_1]: [
    [HOUR, TimeDisplay.Display_100],
    [-1, TimeDisplay.Display_101],
  ],
  [TimeDisplay.DISPLAY_D_OR_H]: [
    [DAY, TimeDisplay.DISPLAY_11],
    [HOUR, TimeDisplay.Display_4],
    [-1, TimeDisplay.Display_8],
  ],
  [TimeDisplay.Display_Max]: [
    [DAY, 'DDd'],
    [HOUR, 'HHh'],
    [MINUTE, 'MMm'],
    [-1, TimeDisplay.Display_10],
  ],
  [TimeDisplay.Display_Max2]: [
    [HOUR, 'HHh'],
    [MINUTE, 'MMm'],
    [-1, 'SSs'],
  ],
  [TimeDisplay.DISPLAY_SPECIAL]: [
    [DAY, 'DDd HHh:MMm'],
    [HOUR, TimeDisplay.Display_100],
    [-1, TimeDisplay.Display_8],
  ],
  [TimeDisplay.DISPLAY_SPECIAL_1]: [
    [DAY, 'DDd HHh'],
    [HOUR, TimeDisplay.Display_100],
    [-1, TimeDisplay.Display_8],
  ],
};

export const patternFor = (ms: number, display: string): string =>
  patternsByLength[display]?.find(([longerThan]) => ms > longerThan)?.[1] ?? display;

/** Patterns for dates: year "YYYY", month "mm", day "DD", hours "HH", minutes "MM", seconds "SS", milliseconds "MS". */
export const DateDisplay = {
  DISPLAY_1: 'YYYY.mm.DD HH:MM:SS',
  DISPLAY_2: 'HH:MM:SS',
  DISPLAY_3: 'YYYY-mm-DD',
  DISPLAY_4: 'YYYY.mm.DD',
  DISPLAY_5: 'mm.DD HH:MM',
  DISPLAY_6: 'YYYY/mm/DD HH:MM:SS',
  DISPLAY_7: 'HH:MM',
  DISPLAY_8: 'mm.DD HH:MM',
  DISPLAY_10: 'YYYY-mm-DD HH:MM:SS',
  DISPLAY_11: 'YYYY/mm/DD/HH/MM/SS',
  DISPLAY_12: 'YYYY.mm.DD',
} as const;
