import { type Affix, affixesAt } from '../../../tables/dungeons/seasons.ts';
import type { Party } from '../party.ts';
import { seasonNumber } from '../realm/season.ts';

/** The rules that a party has let in. */
export const affixesFor = ({ floor = 0, isChallenge }: Party): ReadonlySet<Affix> =>
  new Set(isChallenge ? affixesAt(seasonNumber(), floor) : []);
