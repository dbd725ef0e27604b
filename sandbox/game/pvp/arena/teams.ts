import { gameDayOf } from '../../../../src/core/time/game-day.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf } from '../../growth/account.ts';
import { OPENED, svrTime } from '../../server/clock.ts';
import { cross } from './arena.ts';
import type { Contestant } from './contestant.ts';
import { Stranger } from './strangers.ts';

/** Teams fight from this day of the server on, if a character of the account has that level. */
const OPEN = { day: 15, lv: 50 };
const LISTED = 100;
/** Whoever can't fight there yet has only heard of these. */
const FAMOUS = 10;
/** Milliseconds between two births. */
const PAUSE = 25;

export function canMeetTeams(role: Role): boolean {
  const day = gameDayOf(svrTime()) - gameDayOf(OPENED) + 1;
  return day >= OPEN.day && !!familyOf(role)?.some(({ record }) => record.lv >= OPEN.lv);
}

export const teamsFor = (role: Role): Contestant[] => cross.ranking().slice(0, canMeetTeams(role) ? LISTED : FAMOUS);

/** One after the other, as soon as somebody plays who could meet them: then he needn't wait for the ranking. */
function bring(role: Role): void {
  const team = (one: Contestant) => (one instanceof Stranger ? one.team : []);
  const next = teamsFor(role)
    .flatMap(team)
    .find(({ isBorn }) => !isBorn);
  if (next?.role) setTimeout(() => bring(role), PAUSE).unref();
}
moments.isReady.add('teams', (role) => {
  if (canMeetTeams(role)) bring(role);
});
