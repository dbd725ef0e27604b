/** A team among others: its number, and how many there are. */
export interface Squad {
  number: number;
  of: number;
  /** He himself leads it, behind the first one. */
  isLed?: boolean;
}

export const ONLY: Squad = { number: 0, of: 1 };

/** Of those who have to be struck at the same time, the one that falls to his team. */
export const ownOf = <T>(all: readonly T[], { number }: Squad): T | undefined => all[number % all.length];

/** Of those with whom a few can deal, the ones that fall to his team: perhaps none. */
export const shareOf = <T>(all: readonly T[], { number, of }: Squad): T[] => all.filter((_, i) => i % of === number);
