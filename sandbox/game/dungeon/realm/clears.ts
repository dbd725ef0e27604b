import { Listeners } from '../../characters/listeners.ts';
import type { Role } from '../../characters/role.ts';

/** Floor of the realm that a team has cleared. */
export interface Clear {
  mapId: string;
  floor: number;
  isChallenge: boolean;
  /** Duration of the run in milliseconds. */
  time: number;
  /** Members of the team, the real players first. */
  party: readonly Role[];
}

/** Listeners for cleared floors. */
export const clears = new Listeners<[clear: Clear]>();
