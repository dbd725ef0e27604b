import { DAY, HOUR } from '../../../../src/core/time/time-display.ts';
import { characterEvents } from '../../characters/events.ts';
import { svrTime } from '../../server/clock.ts';
import { absentSince, isOnline, simulatedPlayerOf } from '../simulated-players.ts';
import { existingRole } from './guilds.ts';

/** Time at which each player was last online. */
const lastOnlineAt = new Map<string, number>();
characterEvents.leaves.add('guilds', ({ id }) => void lastOnlineAt.set(id, svrTime()));

/** Returns the milliseconds since a member was online; 0 if the member is online now. */
export function offlineMs(id: string): number {
  const person = simulatedPlayerOf(id);
  if (!person) {
    const role = existingRole(id);
    return role && isOnline(role) ? 0 : Math.max(1000, svrTime() - (lastOnlineAt.get(id) ?? svrTime() - DAY));
  }
  const since = absentSince.get(id);
  if (since) return svrTime() - since;
  if (isOnline(person)) return 0;
  const hour = (svrTime() % DAY) / HOUR;
  return ((hour - person.onlineFromHour - person.onlineHours + 2 * 24) % 24) * HOUR || 1000;
}
