/*
 * Makes up tidying times for people who live here. `bestOf` turns a moment into an hour of its day
 * and picks the shortest time among the boards finished by then, which `boardsOf` deals, solves
 * and keeps.
 */
import { HOUR } from '../../../../../src/core/time/time-display.ts';
import { Random } from '../../../../art/draw/random.ts';
import { dayOf, endOfDay } from '../../../server/days.ts';
import type { Person } from '../../../social/people.ts';
import { deal } from './deal.ts';
import { solve } from './solver.ts';

const DAY = 24;
const MOST_BOARDS = 4;
/** Milliseconds for a move: of the quickest, and how much longer the slowest need. */
const [QUICK, MORE] = [850, 2200];

interface Board {
  hour: number;
  ms: number;
}
let today = 0;
const boards = new Map<Person, readonly Board[]>();

function boardsOf(person: Person, day: number): readonly Board[] {
  // Only one day is kept, so asking for another day drops the boards of everybody.
  if (day !== today) boards.clear();
  today = day;
  const known = boards.get(person);
  if (known) return known;
  const random = new Random(`${person.id} tidies on ${day}`);
  // The day isn't part of this seed, so a person's pace stays the same from day to day.
  const pace = QUICK + MORE * new Random(`${person.id} tidies`).next();
  const made = Array.from({ length: 1 + random.below(MOST_BOARDS) }, () => ({
    hour: (person.from + random.between(0, person.hours)) % DAY,
    ms: Math.round(solve(deal(random.next))!.length * pace * random.between(0.9, 1.2)),
  }));
  boards.set(person, made);
  return made;
}

/** The best time of somebody who lives here on that day by then. */
export function bestOf(person: Person, ms: number): number | undefined {
  // Six hours before midnight this is 24 - 6 = 18.
  const hour = DAY - (endOfDay(ms) - ms) / HOUR;
  const done = boardsOf(person, dayOf(ms)).filter((board) => board.hour <= hour);
  return done.length ? Math.min(...done.map((board) => board.ms)) : undefined;
}
