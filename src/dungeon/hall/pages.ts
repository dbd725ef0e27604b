/** The pages of the hall, in the order of their tabs. */
export const [PLACES, FINDER, RAIDS] = [0, 1, 2];
