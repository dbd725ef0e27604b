/*
 * Finds the affixes of the current season, either all of them or those of the first band that
 * covers a floor.
 */
import { affixBandTable, seasonTable } from '../realm/tables';
import { FubenManager } from '../rooms/fuben-manager';
import { type Affix, buildAffixMap } from './affix-map';

export const affixesOfSeason = (): Affix[] => [...buildAffixMap(seasonTable.get(FubenManager.curSeason)).values()];

/** Returns the affixes that apply to a challenge on a floor. */
export function affixesOf(floor: number): Affix[] {
  const season = FubenManager.curSeason;
  // Both ends belong to the band. Compared as text, '11' would come before '8'.
  const holds = ([lowest, highest]: readonly [string, string]) => Number(lowest) <= floor && floor <= Number(highest);
  const band = affixBandTable.all().find(({ seasonType, id }) => seasonType === season && holds(id));
  const affixes = buildAffixMap(seasonTable.get(season));
  // Drops keys that the season doesn't define.
  return (band?.affixes ?? []).flatMap((key) => affixes.get(key) ?? []);
}
