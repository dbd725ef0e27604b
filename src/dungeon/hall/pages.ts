/** Indexes of the hall's tabs. */
export const [DUNGEONS_TAB, FINDER_TAB, RAIDS_TAB] = [0, 1, 2];
