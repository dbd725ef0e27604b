/** Ids of the races in each of the two factions. */
export const racesByFaction: readonly (readonly number[])[] = [
  [1, 2, 3, 4],
  [5, 6, 7],
];

export const factionOf = (race: number): 1 | 2 => (racesByFaction[1]!.includes(race) ? 2 : 1);

/**
 * Removes the server's prefix from a full name, such as "s1.Ava". The name itself may contain full stops, and the
 * prefix may be missing.
 */
export const nameWithoutPrefix = (fullName: string): string => fullName.slice(fullName.indexOf('.') + 1);
