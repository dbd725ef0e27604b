import type { Room } from '../rooms/room-kinds';
import type { RoomShare } from '../rooms/room-share';
import { fubenTable, minLevelFor } from '../tables';

type RealmFloor = Pick<Room, 'ceng' | 'isChallenge'>;

/** Returns the title of a room in the great realm. */
export const titleOfFloor = (place: string, { ceng, isChallenge }: RealmFloor): string =>
  `${isChallenge ? '【Challenge】' : ''}${place}-${ceng} Floor`;

/** Returns the title of a room. In the great realm it contains the floor. */
export function titleOf({ mapId, ...climb }: RealmFloor & Pick<Room, 'mapId'>): string {
  const { name = '', maxCeng } = fubenTable.get(mapId) ?? {};
  return maxCeng ? titleOfFloor(name, climb) : name;
}

/** Returns the data with which a room is shared in the chat. */
export function roomShareOf(room: Room): RoomShare {
  const { roomId, mapId, allocationType, playersNum: num, teamMode, isChallenge } = room;
  const row = fubenTable.get(mapId);
  return {
    roomId,
    mapId,
    allocationType,
    num,
    teamMode,
    mapName: titleOf(room),
    mapLv: row ? minLevelFor(row) : 0,
    ...(row?.maxCeng && { isChallenge: isChallenge !== 0 }),
  };
}
