import { type Affix, affixesAt } from '../../../tables/dungeons/seasons.ts';
import type { Party } from '../party.ts';
import { seasonNumber } from '../realm/season.ts';

/** Rules of the season that apply to a team's run; none if the team hasn't chosen a challenge. */
export const affixesFor = ({ floor = 0, isChallenge }: Party): ReadonlySet<Affix> =>
  new Set(isChallenge ? affixesAt(seasonNumber(), floor) : []);
