import type { Body } from '../../../net/bodies';

export type Raider = Body<'Raider'>;

/** A team in a raid. */
export interface Squad {
  /** Number of the team in the raid room, from 1. */
  duiwuIndex: number;
  isSupport: boolean;
  isOwn: boolean;
  members: readonly Raider[];
}

/** All teams in a raid, the player's own team first. */
export interface Roster {
  leaderId: string;
  squads: readonly Squad[];
}

export function rosterOf({ leaderId, players }: Body<'TeamFuBenPlayer'>, selfId: string): Roster {
  const squads = players.map(
    ({ iszhuzhan, teamGroup: members }, i): Squad => ({
      duiwuIndex: i + 1,
      isSupport: iszhuzhan === 1,
      isOwn: members.some(({ id }) => id === selfId),
      members,
    }),
  );
  return { leaderId, squads: squads.sort((a, b) => Number(b.isOwn) - Number(a.isOwn)) };
}
