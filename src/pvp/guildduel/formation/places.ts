/** A place in one of the three teams. */
export interface Place {
  team: number;
  place: number;
}

export const PER_TEAM = 3;

/** The ids of those who stand in each team; "": the place is free. */
export type Teams = readonly (readonly string[])[];

export const isFree = (teams: Teams, { team, place }: Place): boolean => !teams[team]?.[place];

export function firstFree(teams: Teams): Place | undefined {
  const team = teams.findIndex((ids) => ids.includes(''));
  return team < 0 ? undefined : { team, place: teams[team]!.indexOf('') };
}

/** Who comes after somebody stands beside him, or in the next team when this one is complete. */
export function nextPlace(teams: Teams, { team, place }: Place): Place {
  const others = [1, 2].map((step) => ({ team, place: (place + step) % PER_TEAM }));
  // He may still be on his way there.
  const rest = teams.map((ids, i) => (i === team ? ids.with(place, 'somebody') : ids));
  return others.find((other) => isFree(teams, other)) ?? firstFree(rest) ?? others[0]!;
}

/** From what the server says, in which places may be missing. */
export function teamsOf(slots: readonly { team: number; place: number; id: string }[]): string[][] {
  const teams = Array.from({ length: PER_TEAM }, () => Array.from({ length: PER_TEAM }, () => ''));
  for (const { team, place, id } of slots) if (teams[team]?.[place] !== undefined) teams[team][place] = id;
  return teams;
}

const COMES = 0;
const GOES = 1;

/** Who comes to a place, or leaves it. */
export const comes = (id: string, { team, place }: Place) => ({
  intValue: COMES,
  intValue2: team,
  intValue3: place,
  strValue: id,
});
export const goes = (id: string, place: Place) => ({ ...comes(id, place), intValue: GOES });
