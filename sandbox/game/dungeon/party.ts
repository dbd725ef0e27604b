import type { Role } from '../characters/role.ts';

/** `allocationType` of whoever is alone among his partners. */
export const SOLO = 3;
/** Of the realm, where everybody chooses for himself. */
export const PERSONAL = 4;
/** `teamMode` of a party that follows its leader. */
export const LED = 1;

/** A character who comes along although nobody plays him. */
export interface Fellow {
  role: Role;
  /** The skill set that he fights with. */
  skillSet: number;
  /** Whose partner he is; nobody's: a stranger who seems to be played. */
  master?: Role;
}

/** Some who have come into a raid together: somebody with his partners, a hired company, or all who support the others. */
export interface Team {
  /** By which the room knows it. */
  gid: string;
  kind: 'own' | 'hired' | 'support';
  /** Of a hired one: the `gid` of the team that it follows. */
  follows?: string;
  /** Whoever has brought it comes first. */
  members: readonly Role[];
}

/** Who enters a dungeon together, and on what terms. */
export interface Party {
  /** Of the dungeon. */
  mapId: string;
  leader: Role;
  players: readonly Role[];
  fellows: readonly Fellow[];
  allocationType: number;
  teamMode: number;
  /** In the realm: how high they try to come, and whether the season's rules hold there. */
  floor?: number;
  isChallenge?: boolean;
  /** Of a raid. All of them are among `players` and `fellows`, too. */
  teams?: readonly Team[];
}

const kindOf = ({ teams }: Party, role: Role): Team['kind'] =>
  teams?.find(({ members }) => members.includes(role))?.kind ?? 'own';

export const isSupport = (party: Party, role: Role): boolean => kindOf(party, role) === 'support';

/** What bosses leave is for those who have come to take it: not for partners, nor for those who help others in a raid. */
export const isHeir = (party: Party, { role, master }: Pick<Fellow, 'role' | 'master'>): boolean =>
  !master && kindOf(party, role) === 'own';
