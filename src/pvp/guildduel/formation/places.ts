/** Position in one of the three teams. */
export interface Place {
  team: number;
  place: number;
}

export const TEAM_SIZE = 3;

/** Ids of the fighters in each team; empty for a free place. */
export type Teams = readonly (readonly string[])[];

export const isFree = (teams: Teams, { team, place }: Place): boolean => !teams[team]?.[place];

export function firstFreePlace(teams: Teams): Place | undefined {
  const team = teams.findIndex((ids) => ids.includes(''));
  return team < 0 ? undefined : { team, place: teams[team]!.indexOf('') };
}

/** Place that follows a given one: in the same team, or in another one when the team is complete. */
export function nextPlace(teams: Teams, { team, place }: Place): Place {
  const others = [1, 2].map((step) => ({ team, place: (place + step) % TEAM_SIZE }));
  // The given place counts as taken: its request may still be on the way.
  const rest = teams.map((ids, i) => (i === team ? ids.with(place, 'somebody') : ids));
  return others.find((other) => isFree(teams, other)) ?? firstFreePlace(rest) ?? others[0]!;
}

/** Converts the server's list, in which places can be missing. */
export function teamsFromSlots(slots: readonly { team: number; place: number; id: string }[]): string[][] {
  const teams = Array.from({ length: TEAM_SIZE }, () => Array.from({ length: TEAM_SIZE }, () => ''));
  for (const { team, place, id } of slots) if (teams[team]?.[place] !== undefined) teams[team][place] = id;
  return teams;
}

const JOIN_ACTION = 0;
const LEAVE_ACTION = 1;

/** Requests that put a character on a place, or remove him from it. */
export const joinRequest = (id: string, { team, place }: Place) => ({
  intValue: JOIN_ACTION,
  intValue2: team,
  intValue3: place,
  strValue: id,
});
export const leaveRequest = (id: string, place: Place) => ({ ...joinRequest(id, place), intValue: LEAVE_ACTION });
