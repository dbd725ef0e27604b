import type { Role } from '../characters/role.ts';
import type { Fellow } from '../dungeon/party.ts';

/** A team of five mercenaries who were hired for a raid room. */
export interface HiredTeam {
  /** Id of the hired team, by which the room knows it too. */
  teamId: string;
  name: string;
  owner: Role;
  /** Price that the leader of the room pays when the raid begins. */
  price: number;
  members: readonly Fellow[];
}

/** Functions that raid rooms need from the mercenaries' module, which replaces them: rooms can't import it. */
export const hireHandlers = {
  /** Called before a raid begins. Refuses if the leader can't pay for the hired teams. */
  check(_leader: Role, _mapId: string, _companies: readonly HiredTeam[]): void {},
  /** Called when the raid begins: the leader pays. */
  pay(_leader: Role, _mapId: string, _companies: readonly HiredTeam[]): void {},
  /** Called when a hired team leaves the room before the raid has begun. It costs nothing. */
  release(_leader: Role, _company: HiredTeam): void {},
};
