/** Whether a map belongs to a run, and not to the world that all share. */
export const isDungeon = (mapId: string): boolean => mapId.includes('f');
