/** Number of a team in a raid, and how many teams there are. */
export interface Squad {
  number: number;
  of: number;
  /** Whether this character leads the team. The leaders follow the first team. */
  isLed?: boolean;
}

export const SINGLE_SQUAD: Squad = { number: 0, of: 1 };

/** Returns the target of this team, if several targets have to be attacked at the same time. */
export const ownOf = <T>(all: readonly T[], { number }: Squad): T | undefined => all[number % all.length];

/**
 * Divides targets among the teams of a raid, and returns this team's targets; perhaps none. For targets that a few
 * characters can handle.
 */
export const shareOf = <T>(all: readonly T[], { number, of }: Squad): T[] => all.filter((_, i) => i % of === number);
