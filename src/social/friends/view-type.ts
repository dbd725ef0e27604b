/** Kinds of player lists: friends, friend requests, search results, and blocked players. */
export const ViewType = { friend: 1, apply: 2, search: 3, black: 4 } as const;
export type ViewType = (typeof ViewType)[keyof typeof ViewType];
