import { MINUTE } from '../../../../../src/core/time/time-display.ts';
import { Random } from '../../../../art/draw/random.ts';
import { type Person, people } from '../../../social/people.ts';

/** From this level on they dare to go there, so many at a time, and each stays so long: more would hide the beast. */
const GROWN = 8;
export const CROWD = 24;
export const VISIT = 3 * MINUTE;
/** What somebody does to it in a second, for each of his levels, and how long a crowd needs for all of it. */
const PACE = 10;
const ENOUGH = 10 * 60;

const grown = () => people().filter(({ lv }) => lv >= GROWN);

/** Who is there at some time of a hunt: always others, in an order that each hunt has for itself. */
export function crowdAt(hunt: number, passed: number): Person[] {
  const order = grown()
    .map((person) => ({ person, luck: new Random(`${person.id} ${hunt}`).next() }))
    .sort((one, other) => one.luck - other.luck)
    .map(({ person }) => person);
  const first = Math.floor(passed / VISIT) * CROWD;
  return Array.from({ length: CROWD }, (_, i) => order.at((first + i) % order.length)).filter((one) => !!one);
}

/** What he does while nobody looks. */
export const harmOf = ({ lv }: Person, seconds: number): number =>
  Math.round(lv * PACE * seconds * (0.6 + 0.8 * Math.random()));

/** What a crowd can do to it in time. */
export function endurance(): number {
  const all = grown();
  const lv = all.reduce((sum, person) => sum + person.lv, 0) / all.length;
  return Math.round(lv * PACE * CROWD * ENOUGH);
}

/** A visit of somebody of that level is worth all that it can be when he has done so much. */
export const fullHarm = (lv: number): number => (lv * PACE * VISIT) / 1000;
