import type { Role } from '../characters/role.ts';
import type { Fellow } from '../dungeon/party.ts';

/** Team of five mercenaries, hired for a raid. */
export interface HiredTeam {
  /** Id of the hired team, also in the raid's lobby. */
  teamId: string;
  name: string;
  owner: Role;
  /** Price that the leader of the raid's lobby pays when the raid begins. */
  price: number;
  members: readonly Fellow[];
}

/**
 * Functions for hired teams. The module of mercenaries replaces these defaults, as the lobby of a raid can't import it.
 */
export const hireHandlers = {
  /** Called before a raid begins. Throws a refusal if the leader can't pay for the hired teams. */
  check(_leader: Role, _mapId: string, _companies: readonly HiredTeam[]): void {},
  /** Called when the raid begins, so that the leader pays for the hired teams. */
  pay(_leader: Role, _mapId: string, _companies: readonly HiredTeam[]): void {},
  /** Called when a hired team leaves the lobby before the raid has begun. Then the team costs nothing. */
  release(_leader: Role, _company: HiredTeam): void {},
};
