import { DAY, HOUR } from '../../../../src/core/time/time-display.ts';
import { moments } from '../../characters/moments.ts';
import { svrTime } from '../../server/clock.ts';
import { absentees, isOnline, personOf } from '../people.ts';
import { bornRole } from './guilds.ts';

/** When players were seen last. */
const seen = new Map<string, number>();
moments.leaves.add('guilds', ({ id }) => void seen.set(id, svrTime()));

/** Milliseconds since somebody was here; 0: he is. */
export function awayFor(id: string): number {
  const person = personOf(id);
  if (!person) {
    const role = bornRole(id);
    return role && isOnline(role) ? 0 : Math.max(1000, svrTime() - (seen.get(id) ?? svrTime() - DAY));
  }
  const since = absentees.get(id);
  if (since) return svrTime() - since;
  if (isOnline(person)) return 0;
  const hour = (svrTime() % DAY) / HOUR;
  return ((hour - person.from - person.hours + 2 * 24) % 24) * HOUR || 1000;
}
