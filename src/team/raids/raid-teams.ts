import type { Room } from '../../dungeon/rooms/room-kinds';
import type { Body } from '../../net/bodies';

/** Team in a raid room, with its number there. */
export type RaidTeam = Body<'GroupInfo'> & { index: number };

export const raidTeamsOf = ({ ginfoList }: Pick<Room, 'ginfoList'>): RaidTeam[] =>
  ginfoList.map((team, i) => ({ ...team, index: i + 1 }));
