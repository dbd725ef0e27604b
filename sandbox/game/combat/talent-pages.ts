import type { Role } from '../characters/role.ts';

/** Functions about talent pages that skills need. The module of talents replaces these defaults. */
export const talentPages = {
  /** Number of the page in use; 0 if none. */
  inUse: (_role: Role): number => 0,
  /** Number of the page in use if the character has already learned the page's skill, else 0. */
  pageWithSkill: (_role: Role): number => 0,
  /** Switches to the page of a skill set. */
  switchTo: (_role: Role, _page: number): void => {},
};
