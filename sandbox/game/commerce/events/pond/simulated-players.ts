import {
  canThrow,
  catchesOf,
  fishIn,
  fishKinds,
  isOver,
  MAX_THROWS,
  ROUND_MS,
  THROW_PAUSE_MS,
} from '../../../../../src/commerce/events/pond/rules.ts';
import { HOUR } from '../../../../../src/core/time/time-display.ts';
import { hash, Random } from '../../../../art/draw/random.ts';
import { pools } from '../../../../tables/pond.ts';
import { dayOf, endOfDay } from '../../../server/days.ts';
import type { SimulatedPlayer } from '../../../social/simulated-players.ts';

/** Milliseconds after which a simulated player decides again whether to throw the net. */
const LOOK_INTERVAL_MS = 250;
/** Most bait that a simulated player uses in a day. */
const MAX_BAIT_PER_DAY = 9;
/** Levels after which a simulated player fishes in the next pool. */
const LEVELS_PER_POOL = 22;
const HOURS_PER_DAY = 24;

/**
 * Simulates a cast and returns the points. Patient players let small fish pass, as long as there is time for better
 * ones.
 */
export function playCast(seed: number, pool: (typeof pools)[number], patience: number): number {
  const fish = fishIn(seed, pool.rates);
  const random = new Random(seed);
  const throws: number[] = [];
  const worth = (times: readonly number[]) => {
    const caught = catchesOf(fish, times).at(-1);
    return caught ? fishKinds[fish[caught.fish]!.kind]!.points : 0;
  };
  let points = 0;
  for (let time = random.below(LOOK_INTERVAL_MS); !isOver(throws, time); time += LOOK_INTERVAL_MS) {
    if (!canThrow(throws, time)) continue;
    const spare = (ROUND_MS - time - (MAX_THROWS - throws.length) * THROW_PAUSE_MS) / ROUND_MS;
    if (patience && worth([...throws, time]) < Math.max(1, spare * patience * 12)) continue;
    // An impatient player doesn't look at the fish, and throws at random.
    if (!patience && random.chance(0.8)) continue;
    throws.push(Math.max(time + random.between(-60, 60), (throws.at(-1) ?? -THROW_PAUSE_MS) + THROW_PAUSE_MS, 0));
    points += worth(throws);
  }
  return points * pool.times;
}

interface PlayedCast {
  hour: number;
  points: number;
}
let today = 0;
const castsToday = new Map<SimulatedPlayer, readonly PlayedCast[]>();

function castsOf(person: SimulatedPlayer, day: number): readonly PlayedCast[] {
  if (day !== today) castsToday.clear();
  today = day;
  let known = castsToday.get(person);
  if (!known) {
    const random = new Random(`${person.id} fishes on ${day}`);
    const patience = new Random(person.id).next();
    // Players of higher levels use better pools.
    const pool = pools[Math.min(pools.length - 1, Math.floor(person.lv / LEVELS_PER_POOL))]!;
    const casts = 1 + Math.floor(random.below(MAX_BAIT_PER_DAY + 1) / Number(pool.price[1]));
    known = Array.from({ length: casts }, (_, i) => ({
      hour: (person.onlineFromHour + random.below(person.onlineHours)) % HOURS_PER_DAY,
      points: playCast(1 + (hash(`${person.id} ${day} ${i}`) % 2_000_000_000), pool, patience),
    }));
    castsToday.set(person, known);
  }
  return known;
}

/** Points of a simulated player on the day of `ms`, up to that time; undefined before the first catch. */
export function pointsOnDay(person: SimulatedPlayer, ms: number): number | undefined {
  const hour = HOURS_PER_DAY - (endOfDay(ms) - ms) / HOUR;
  const done = castsOf(person, dayOf(ms)).filter((round) => round.hour <= hour);
  return done.reduce((sum, { points }) => sum + points, 0) || undefined;
}
