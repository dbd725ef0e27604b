import type { Role } from '../characters/role.ts';
import type { Fellow } from '../dungeon/party.ts';

/** Five mercenaries whom somebody has hired into his room for a raid. */
export interface Company {
  /** Of the owner's company: the room knows it by that, too. */
  teamId: string;
  name: string;
  owner: Role;
  /** Taken from whoever leads the room when all set out. */
  price: number;
  members: readonly Fellow[];
}

/** What rooms ask of whoever lends them, who answers it. */
export const lending = {
  /** All are about to set out: refuses a leader who can't pay for them. */
  check(_leader: Role, _mapId: string, _companies: readonly Company[]): void {},
  /** They go with him. */
  pay(_leader: Role, _mapId: string, _companies: readonly Company[]): void {},
  /** Sent away, or the room has ended before: it costs nothing. */
  giveBack(_leader: Role, _company: Company): void {},
};
