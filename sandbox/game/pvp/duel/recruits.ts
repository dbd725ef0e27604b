import { MINUTE } from '../../../../src/core/time/time-display.ts';
import type { Role } from '../../characters/role.ts';
import { shuffled } from '../../items/luck.ts';
import { playersOf } from '../../social/guilds/gossip.ts';
import { awayFor } from '../../social/guilds/presence.ts';
import { isOnline, personOf } from '../../social/people.ts';
import type { Band } from './band.ts';
import { isOfficer, register, signUp, whyNot } from './sign-up.ts';
import { season } from './stages.ts';

/** Milliseconds until officers register their guild, also once a player is away, and until half of its members have signed up. */
const SOON = MINUTE;
const EAGER = 2 * MINUTE;

export const playersIn = ({ guild }: Band): Role[] => playersOf(guild).filter(isOnline);

/** Officers leave all to the player when he is one of them, even if his connection breaks. */
export const isRuledByPlayer = ({ guild }: Band): boolean =>
  playersOf(guild).some((role) => isOfficer(role) && awayFor(role.id) < SOON);

function makePlans(band: Band): void {
  const from = band.registeredAt!;
  const members = shuffled([...band.guild.members.keys()].filter(personOf));
  const rest = season.end - from - EAGER;
  for (const [i, id] of members.entries()) {
    const isEager = i < members.length / 2;
    band.plans.set(id, from + (isEager ? Math.random() * EAGER : EAGER + Math.random() * Math.max(0, rest)));
  }
}

/** Members who live here sign up, as soon as somebody has registered their guild. */
export function gather(band: Band, now: number): void {
  if (!band.isRegistered) {
    // Also when nobody has looked for hours.
    const time = Math.max(season.begin + SOON, season.now);
    if (now < time || isRuledByPlayer(band) || whyNot(band)) return;
    register(band, time);
  }
  if (!band.plans.size) makePlans(band);
  for (const [id, time] of band.plans)
    if (time <= now && !band.entrants.has(id) && band.guild.members.has(id)) signUp(band, id);
}
