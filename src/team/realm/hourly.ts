/** Formats an amount per minute as an amount per hour, such as "0.75" or "30". */
export const hourlyText = (aMinute: number): string => (aMinute * 60).toFixed(2).replace(/\.00$/, '');
