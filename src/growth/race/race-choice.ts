import { GlobalData } from '../../core/record/global-data';

/**
 * State of a race for the player's character. `own`: the current race; `closed`: the race doesn't allow his class, or
 * isn't open yet.
 */
export type RaceState = 'own' | 'free' | 'closed';

const allowsOwnClass = (race: number): boolean =>
  !!GlobalData.vocationlist[race - 1]?.includes(GlobalData.playerData.vocation);

/** Races of a faction, in the order in which the game offers them. */
export const racesOf = (faction: number): readonly number[] =>
  (GlobalData.blAndLmArr[faction] ?? []).filter((race) => GlobalData.racelist.includes(race));

export function raceStateOf(race: number): RaceState {
  if (race === GlobalData.playerData.race) return 'own';
  return allowsOwnClass(race) && !GlobalData.raceUnopen.includes(race) ? 'free' : 'closed';
}

/** Whether a race of the faction allows the character's class. */
export const canChooseFaction = (faction: number): boolean =>
  (GlobalData.blAndLmArr[faction] ?? []).some(allowsOwnClass);

export const firstAvailableRace = (faction: number): number | undefined =>
  racesOf(faction).find((race) => raceStateOf(race) === 'free');
