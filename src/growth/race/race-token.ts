/** One of them is spent on each change. */
export const RACE_TOKEN = 'I0020050';
