import type { Room } from '../../dungeon/rooms/room-kinds';
import type { Body } from '../../net/bodies';

/** Team in a raid room, with its number there. */
export type Group = Body<'GroupInfo'> & { index: number };

export const groupsOf = ({ ginfoList }: Pick<Room, 'ginfoList'>): Group[] =>
  ginfoList.map((team, i) => ({ ...team, index: i + 1 }));
