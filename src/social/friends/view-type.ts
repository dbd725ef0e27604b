/** A friend; somebody who would like to be one; somebody who was found and may be asked; somebody who is blocked. */
export const ViewType = { friend: 1, apply: 2, search: 3, black: 4 } as const;
export type ViewType = (typeof ViewType)[keyof typeof ViewType];
