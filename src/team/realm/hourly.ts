/** What comes in an hour of something that is counted by the minute: "0.75", "30". */
export const hourly = (aMinute: number): string => (aMinute * 60).toFixed(2).replace(/\.00$/, '');
