/*
 * Converts the players of a company, as the server describes them, into flat members for lists,
 * and cuts team members down to what a party scene draws.
 */
import type { PartyFigure } from '../../dungeon/party-scene';
import { type TeamMember, toTeamMember } from '../../dungeon/team-member';
import type { Body } from '../../net/bodies';

type ViewedPlayer = Body<'ViewPlayer'>;

/** Member of a mercenary company, as lists and pictures show him. */
export interface Mercenary extends TeamMember {
  serverId: string;
  gearLevel: number;
}

export const mercenariesOf = (players: readonly ViewedPlayer[]): Mercenary[] =>
  players.flatMap((player) => {
    // Players for whom this gives no member drop out of the list, so the result can be shorter
    // than the input.
    const member = toTeamMember(player);
    const { serverId = '', equiplv: gearLevel = 0 } = player.playerMsg ?? {};
    return member ? { ...member, serverId, gearLevel } : [];
  });

export const figureOf = ({ id, name, look }: TeamMember): PartyFigure => ({ id, name, look });
