import { GlobalData } from '../../core/record/global-data';

/** `own`: he belongs to them already; `closed`: his vocation can't, or nobody can yet. */
export type RaceState = 'own' | 'free' | 'closed';

const offersVocation = (race: number): boolean =>
  !!GlobalData.vocationlist[race - 1]?.includes(GlobalData.playerData.vocation);

/** In the order in which the game offers them. */
export const racesOf = (faction: number): readonly number[] =>
  (GlobalData.blAndLmArr[faction] ?? []).filter((race) => GlobalData.racelist.includes(race));

export function stateOf(race: number): RaceState {
  if (race === GlobalData.playerData.race) return 'own';
  return offersVocation(race) && !GlobalData.raceUnopen.includes(race) ? 'free' : 'closed';
}

/** One of its peoples has his vocation. */
export const canChooseFaction = (faction: number): boolean =>
  (GlobalData.blAndLmArr[faction] ?? []).some(offersVocation);

export const firstFree = (faction: number): number | undefined =>
  racesOf(faction).find((race) => stateOf(race) === 'free');
