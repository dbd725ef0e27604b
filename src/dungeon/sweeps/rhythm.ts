/** Seconds from one boss to the next. */
const STEP = 0.5;

/** When each place comes into view and when each of its bosses falls, in seconds, and when all is done. */
export function rhythmOf(bossCounts: readonly number[]) {
  let start = 0;
  const places = bossCounts.map((count, i) => {
    const place = { start, bosses: Array.from({ length: count }, (_, k) => start + STEP * (k + 1)) };
    // The second place doesn't wait for the first one.
    start += i ? STEP * count : STEP;
    return place;
  });
  return { places, end: start + STEP };
}
