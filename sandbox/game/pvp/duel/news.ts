import { Listeners } from '../../characters/listeners.ts';
import type { Role } from '../../characters/role.ts';
import { guildOf } from '../../social/guilds/guilds.ts';
import { played } from '../../social/people.ts';
import { clocks } from '../../world/world.ts';
import { isInSuspense } from '../fights/suspense.ts';
import type { Band } from './band.ts';

/** Milliseconds between two times that members hear of it, however much happens. */
const PAUSE = 2000;

/** What a member is told when something about his guild's duel has changed. */
export const tidings = new Listeners<[role: Role, band: Band]>();

const news = new Set<Band>();
/** When its members have heard of it last. */
const told = new WeakMap<Band, number>();

export function changed(...some: readonly Band[]): void {
  for (const band of some) news.add(band);
}

clocks.add('guild duel news', (now) => {
  for (const band of news) {
    if (now < (told.get(band) ?? 0) + PAUSE) continue;
    news.delete(band);
    told.set(band, now);
    // Whoever looks on at his own fight isn't told how it ends.
    for (const role of played()) if (guildOf(role) === band.guild && !isInSuspense(role)) tidings.tell(role, band);
  }
});
