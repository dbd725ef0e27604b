import { HOUR } from '../../../../../src/core/time/time-display.ts';
import { Random } from '../../../../art/draw/random.ts';
import { dayOf, endOfDay } from '../../../server/days.ts';
import type { SimulatedPlayer } from '../../../social/simulated-players.ts';
import { deal } from './deal.ts';
import { solve } from './solver.ts';

const HOURS_PER_DAY = 24;
const MAX_GAMES_PER_DAY = 4;
/** Milliseconds for a move by the fastest simulated player, and how many more the slowest one needs. */
const [FASTEST_MOVE_MS, SLOWEST_EXTRA_MS] = [850, 2200];

interface PlayedGame {
  hour: number;
  ms: number;
}
let today = 0;
const gamesToday = new Map<SimulatedPlayer, readonly PlayedGame[]>();

function gamesOf(person: SimulatedPlayer, day: number): readonly PlayedGame[] {
  if (day !== today) gamesToday.clear();
  today = day;
  const known = gamesToday.get(person);
  if (known) return known;
  const random = new Random(`${person.id} tidies on ${day}`);
  const pace = FASTEST_MOVE_MS + SLOWEST_EXTRA_MS * new Random(`${person.id} tidies`).next();
  const made = Array.from({ length: 1 + random.below(MAX_GAMES_PER_DAY) }, () => ({
    hour: (person.onlineFromHour + random.between(0, person.onlineHours)) % HOURS_PER_DAY,
    ms: Math.round(solve(deal(random.next))!.length * pace * random.between(0.9, 1.2)),
  }));
  gamesToday.set(person, made);
  return made;
}

/** Best time of a simulated player on the day of `ms`, up to that time; undefined before the first game. */
export function bestOf(person: SimulatedPlayer, ms: number): number | undefined {
  const hour = HOURS_PER_DAY - (endOfDay(ms) - ms) / HOUR;
  const done = gamesOf(person, dayOf(ms)).filter((board) => board.hour <= hour);
  return done.length ? Math.min(...done.map((board) => board.ms)) : undefined;
}
