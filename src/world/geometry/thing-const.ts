/** Kinds of destinations for an automatic walk. */
export const AUTOMOVE_TYPE = { default: 0, move_to_pos: 1, move_to_npc: 2 } as const;
export type AUTOMOVE_TYPE = (typeof AUTOMOVE_TYPE)[keyof typeof AUTOMOVE_TYPE];
