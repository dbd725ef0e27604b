import {
  canThrow,
  fishIn,
  haul,
  isOver,
  kinds,
  LASTS,
  PAUSE,
  THROWS,
} from '../../../../../src/commerce/events/pond/waters.ts';
import { HOUR } from '../../../../../src/core/time/time-display.ts';
import { hash, Random } from '../../../../art/draw/random.ts';
import { pools } from '../../../../tables/pond.ts';
import { dayOf, endOfDay } from '../../../server/days.ts';
import type { Person } from '../../../social/people.ts';

/** Milliseconds from one look at the water to the next. */
const GLANCE = 250;
/** What somebody has for a day, at most. */
const BAITS = 9;
/** From one pool to the next. */
const LEVELS = 22;
const DAY = 24;

/** A cast as somebody plays it: who is patient lets small fish pass as long as there is time for better ones. */
export function playCast(seed: number, pool: (typeof pools)[number], patience: number): number {
  const fish = fishIn(seed, pool.rates);
  const random = new Random(seed);
  const throws: number[] = [];
  const worth = (times: readonly number[]) => {
    const caught = haul(fish, times).at(-1);
    return caught ? kinds[fish[caught.fish]!.kind]!.points : 0;
  };
  let points = 0;
  for (let time = random.below(GLANCE); !isOver(throws, time); time += GLANCE) {
    if (!canThrow(throws, time)) continue;
    const spare = (LASTS - time - (THROWS - throws.length) * PAUSE) / LASTS;
    if (patience && worth([...throws, time]) < Math.max(1, spare * patience * 12)) continue;
    // Whoever doesn't look throws when he likes.
    if (!patience && random.chance(0.8)) continue;
    throws.push(Math.max(time + random.between(-60, 60), (throws.at(-1) ?? -PAUSE) + PAUSE, 0));
    points += worth(throws);
  }
  return points * pool.times;
}

interface Round {
  hour: number;
  points: number;
}
let today = 0;
const rounds = new Map<Person, readonly Round[]>();

function roundsOf(person: Person, day: number): readonly Round[] {
  if (day !== today) rounds.clear();
  today = day;
  let known = rounds.get(person);
  if (!known) {
    const random = new Random(`${person.id} fishes on ${day}`);
    const patience = new Random(person.id).next();
    // Whoever has been here for long knows the better pools.
    const pool = pools[Math.min(pools.length - 1, Math.floor(person.lv / LEVELS))]!;
    const casts = 1 + Math.floor(random.below(BAITS + 1) / Number(pool.price[1]));
    known = Array.from({ length: casts }, (_, i) => ({
      hour: (person.from + random.below(person.hours)) % DAY,
      points: playCast(1 + (hash(`${person.id} ${day} ${i}`) % 2_000_000_000), pool, patience),
    }));
    rounds.set(person, known);
  }
  return known;
}

/** What somebody who lives here has caught on that day by then. */
export function catchOf(person: Person, ms: number): number | undefined {
  const hour = DAY - (endOfDay(ms) - ms) / HOUR;
  const done = roundsOf(person, dayOf(ms)).filter((round) => round.hour <= hour);
  return done.reduce((sum, { points }) => sum + points, 0) || undefined;
}
