import { Listeners } from '../characters/listeners.ts';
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

/** What happens to those who were hired. */
export const companyMoments = {
  /** All are about to set out, and nobody has moved yet: may refuse. */
  setsOut: new Listeners<[leader: Role, mapId: string, companies: readonly Company[]]>(),
  /** Sent away, or the room has ended before: they cost nothing. */
  returns: new Listeners<[leader: Role, company: Company]>(),
};
