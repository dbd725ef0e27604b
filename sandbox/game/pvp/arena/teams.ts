import { gameDayOf } from '../../../../src/core/time/game-day.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf } from '../../growth/account.ts';
import { SERVER_OPENED_AT, svrTime } from '../../server/clock.ts';
import { cross } from './arena.ts';
import type { Contestant } from './contestant.ts';
import { SimulatedContestant } from './simulated-contestants.ts';

/** Day since the server's opening, and level of the account's best character, from which teams can fight. */
const TEAM_UNLOCK = { day: 15, lv: 50 };
const RANKING_LENGTH = 100;
/** Length of the ranking for players who can't fight in the team arena yet. */
const LOCKED_RANKING_LENGTH = 10;
/** Milliseconds between the creation of two simulated characters. */
const CREATION_INTERVAL_MS = 25;

export function canFightTeams(role: Role): boolean {
  const day = gameDayOf(svrTime()) - gameDayOf(SERVER_OPENED_AT) + 1;
  return day >= TEAM_UNLOCK.day && !!familyOf(role)?.some(({ record }) => record.lv >= TEAM_UNLOCK.lv);
}

export const teamRankingFor = (role: Role): Contestant[] =>
  cross.ranking().slice(0, canFightTeams(role) ? RANKING_LENGTH : LOCKED_RANKING_LENGTH);

/**
 * Creates the simulated characters of the ranking in the background, one after the other, so that a player needn't wait
 * for them.
 */
function createNextTeamMember(role: Role): void {
  const team = (one: Contestant) => (one instanceof SimulatedContestant ? one.team : []);
  const next = teamRankingFor(role)
    .flatMap(team)
    .find(({ isCreated: isBorn }) => !isBorn);
  if (next?.role) setTimeout(() => createNextTeamMember(role), CREATION_INTERVAL_MS).unref();
}
characterEvents.becomesReady.add('teams', (role) => {
  if (canFightTeams(role)) createNextTeamMember(role);
});
