import { Listeners } from '../../characters/listeners.ts';
import type { Role } from '../../characters/role.ts';

/** A floor of the realm that a party has cleared. */
export interface Clear {
  mapId: string;
  floor: number;
  isChallenge: boolean;
  /** Milliseconds that it took. */
  time: number;
  /** Those whom somebody plays come first. */
  party: readonly Role[];
}

export const clears = new Listeners<[clear: Clear]>();
