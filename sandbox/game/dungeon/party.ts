import type { Role } from '../characters/role.ts';

/** `allocationType` of a player who enters alone with partners. */
export const SOLO = 3;
/** `allocationType` in the realm, where all members choose their loot themselves. */
export const PERSONAL = 4;
/** `teamMode` of a team that follows its leader. */
export const LED = 1;

/** Team member whom nobody plays. */
export interface Fellow {
  role: Role;
  /** Number of the skill set that the member uses. */
  skillSet: number;
  /** Player whose partner the member is; undefined for a simulated player. */
  master?: Role;
}

/** One of several teams in a raid: a player with partners, a hired company, or all supporters. */
export interface Team {
  /** Id of this team in the raid's lobby. */
  gid: string;
  kind: 'own' | 'hired' | 'support';
  /** For a hired company, the `gid` of the team that the company follows. */
  follows?: string;
  /** The player who has brought the team comes first. */
  members: readonly Role[];
}

/** Characters who enter a dungeon together, and the terms that they have agreed on. */
export interface Party {
  /** Id of the dungeon. */
  mapId: string;
  leader: Role;
  players: readonly Role[];
  fellows: readonly Fellow[];
  allocationType: number;
  teamMode: number;
  /** Floor of the realm that the characters try, and whether the season's rules apply. */
  floor?: number;
  isChallenge?: boolean;
  /** Teams of a raid. All their members are also in `players` or `fellows`. */
  teams?: readonly Team[];
}

const kindOf = ({ teams }: Party, role: Role): Team['kind'] =>
  teams?.find(({ members }) => members.includes(role))?.kind ?? 'own';

export const isSupport = (party: Party, role: Role): boolean => kindOf(party, role) === 'support';

/** Whether a member gets loot from bosses. Partners don't, nor do supporters in a raid. */
export const canGetLoot = (party: Party, { role, master }: Pick<Fellow, 'role' | 'master'>): boolean =>
  !master && kindOf(party, role) === 'own';
