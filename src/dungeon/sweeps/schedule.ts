/** Seconds from one boss to the next. */
const SECONDS_PER_BOSS = 0.5;

/**
 * Returns the seconds at which each dungeon appears, at which each of its bosses is defeated, and at which all is done.
 */
export function sweepSchedule(bossCounts: readonly number[]) {
  let start = 0;
  const places = bossCounts.map((count, i) => {
    const place = { start, bosses: Array.from({ length: count }, (_, k) => start + SECONDS_PER_BOSS * (k + 1)) };
    // The second dungeon doesn't wait until the first one is done.
    start += i ? SECONDS_PER_BOSS * count : SECONDS_PER_BOSS;
    return place;
  });
  return { places, end: start + SECONDS_PER_BOSS };
}
