import type { Room } from '../rooms/room-kinds';
import type { RoomShare } from '../rooms/room-share';
import { fubenTable, levelFor } from '../tables';

type Climb = Pick<Room, 'ceng' | 'isChallenge'>;

/** Of a room for the great secret realm. */
export const titleOfFloor = (place: string, { ceng, isChallenge }: Climb): string =>
  `${isChallenge ? '【Challenge】' : ''}${place}-${ceng} Floor`;

/** In the great secret realm with the floor. */
export function titleOf({ mapId, ...climb }: Climb & Pick<Room, 'mapId'>): string {
  const { name = '', maxCeng } = fubenTable.get(mapId) ?? {};
  return maxCeng ? titleOfFloor(name, climb) : name;
}

/** What others are told who might join. */
export function shareOf(room: Room): RoomShare {
  const { roomId, mapId, allocationType, playersNum: num, teamMode, isChallenge } = room;
  const row = fubenTable.get(mapId);
  return {
    roomId,
    mapId,
    allocationType,
    num,
    teamMode,
    mapName: titleOf(room),
    mapLv: row ? levelFor(row) : 0,
    ...(row?.maxCeng && { isChallenge: isChallenge !== 0 }),
  };
}
