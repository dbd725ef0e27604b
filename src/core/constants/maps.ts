/** Whether a map belongs to a dungeon. Only the players of one run meet there. */
export const isDungeon = (mapId: string): boolean => mapId.includes('f');
