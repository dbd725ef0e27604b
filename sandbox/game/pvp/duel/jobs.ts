import type { Role } from '../../characters/role.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import type { Band } from './band.ts';
import { hisBand } from './bands.ts';
import { changed } from './news.ts';
import { isOfficer } from './sign-up.ts';
import { Stage, season } from './stages.ts';
import { teamPowerOf } from './teams.ts';

const NOT_YOURS = addReason(12010, 'Only the leader and the officers arrange the guild formation.');
const NO_PLACE = addReason(12011, 'There is no such place.');
export const TAKEN = addReason(12012, 'This slot is taken.');
const NOT_SIGNED_UP = addReason(12013, 'That member has not signed up.');
const ELSEWHERE = addReason(12014, 'This member is already in the formation.');
const FIXED = addReason(12015, "The battle has begun. The formation can't be changed now.");
const OVER = addReason(12016, 'The battle is over. The next guild formation comes with the next sign-up.');

/** The guild for which he may decide. */
export function ledBy(role: Role): Band {
  const band = hisBand(role);
  if (!isOfficer(role)) refuse(NOT_YOURS);
  if (season.stage === Stage.TRUCE) refuse(OVER);
  return band;
}

export function appoint(band: Band, job: number, place: number, id: string): void {
  const places = band.jobs[job] ?? refuse(NO_PLACE);
  if (places[place] === undefined) refuse(NO_PLACE);
  if (places[place]) refuse(TAKEN);
  if (!band.entrants.has(id)) refuse(NOT_SIGNED_UP);
  if (band.jobs.some((some) => some.includes(id))) refuse(ELSEWHERE);
  places[place] = id;
  changed(band);
}

export function release(band: Band, id: string): void {
  if (season.stage === Stage.BATTLE) refuse(FIXED);
  band.dismiss(id);
  changed(band);
}

/** The strongest take the places that are free. */
export function autoAssign(band: Band): void {
  const free = [...band.entrants.values()]
    .filter(({ job }) => !job)
    .toSorted((a, b) => teamPowerOf(b.id) - teamPowerOf(a.id));
  for (const places of band.jobs)
    for (const [place, id] of places.entries()) if (!id) places[place] = free.shift()?.id ?? '';
  changed(band);
}
