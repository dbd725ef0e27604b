/*
 * Keeps the guild formation, in which members who have signed up hold the places of each job.
 * Callers get the guild from requireOfficerGuild, which checks rank and stage, and pass it to the
 * functions that fill or clear places. Those don't check the rank themselves. Each of them marks
 * the guild as changed once it is done.
 */
import type { Role } from '../../characters/role.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import type { DuelGuild } from './duel-guild.ts';
import { ownDuelGuild } from './duel-guilds.ts';
import { isOfficer } from './sign-up.ts';
import { Stage, season } from './stages.ts';
import { teamPowerOf } from './teams.ts';
import { markChanged } from './updates.ts';

const NOT_YOURS = addReason(12010, 'Only the leader and the officers arrange the guild formation.');
const NO_PLACE = addReason(12011, 'There is no such place.');
export const TAKEN = addReason(12012, 'This slot is taken.');
const NOT_SIGNED_UP = addReason(12013, 'That member has not signed up.');
const ELSEWHERE = addReason(12014, 'This member is already in the formation.');
const FIXED = addReason(12015, "The battle has begun. The formation can't be changed now.");
const OVER = addReason(12016, 'The battle is over. The next guild formation comes with the next sign-up.');

/** Returns the character's guild, or throws a refusal if the character may not arrange the guild's formation. */
export function requireOfficerGuild(role: Role): DuelGuild {
  const band = ownDuelGuild(role);
  if (!isOfficer(role)) refuse(NOT_YOURS);
  if (season.stage === Stage.TRUCE) refuse(OVER);
  return band;
}

export function assignJob(band: DuelGuild, job: number, place: number, id: string): void {
  const places = band.jobs[job] ?? refuse(NO_PLACE);
  // A free place holds '', so only undefined means that the place doesn't exist.
  if (places[place] === undefined) refuse(NO_PLACE);
  if (places[place]) refuse(TAKEN);
  if (!band.entrants.has(id)) refuse(NOT_SIGNED_UP);
  // One member holds at most one place across all jobs, so the whole formation is searched and not
  // just this job.
  if (band.jobs.some((some) => some.includes(id))) refuse(ELSEWHERE);
  places[place] = id;
  markChanged(band);
}

export function removeFromFormation(band: DuelGuild, id: string): void {
  // requireOfficerGuild refuses only the truce, so the battle has to be ruled out here.
  if (season.stage === Stage.BATTLE) refuse(FIXED);
  band.removeFromJob(id);
  markChanged(band);
}

/** Gives the free jobs of the formation to the strongest members. */
export function autoAssign(band: DuelGuild): void {
  // The list holds entrants without a job, the strongest first, so shift() below hands out the
  // best one left.
  const free = [...band.entrants.values()]
    .filter(({ job }) => !job)
    .toSorted((a, b) => teamPowerOf(b.id) - teamPowerOf(a.id));
  // Places are filled job by job in the order of band.jobs, and taken ones stay as they are. With
  // free members x and y, ['a', '', '', ''] becomes ['a', x, y, '']: once nobody is left, places
  // stay empty.
  for (const places of band.jobs)
    for (const [place, id] of places.entries()) if (!id) places[place] = free.shift()?.id ?? '';
  markChanged(band);
}
