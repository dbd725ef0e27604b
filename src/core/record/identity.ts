/** The peoples of the two factions. */
export const racesByFaction: readonly (readonly number[])[] = [
  [1, 2, 3, 4],
  [5, 6, 7],
];

export const factionOf = (race: number): 1 | 2 => (racesByFaction[1]!.includes(race) ? 2 : 1);

/** Full names are a server's prefix and the name: "s1.Ava". A name may hold more full stops, or none at all. */
export const nameWithoutPrefix = (fullName: string): string => fullName.slice(fullName.indexOf('.') + 1);
