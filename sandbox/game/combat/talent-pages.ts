import type { Role } from '../characters/role.ts';

/** What pages of talents have to do with skills. Whoever knows of talents answers these. */
export const talentPages = {
  /** The page in use; 0: none. */
  inUse: (_role: Role): number => 0,
  /** The same, when its skill is learned already. */
  teaching: (_role: Role): number => 0,
  /** A set of skills brings its page. */
  use: (_role: Role, _page: number): void => {},
};
