import type { Room } from '../rooms/room-kinds';
import type { RoomShare } from '../rooms/room-share';
import { fubenTable, levelFor } from '../tables';

/** In the great secret realm with the floor. */
export function titleOf({ mapId, ceng, isChallenge }: Pick<Room, 'mapId' | 'ceng' | 'isChallenge'>): string {
  const { name = '', maxCeng } = fubenTable.get(mapId) ?? {};
  return maxCeng ? `${isChallenge ? '【Challenge】' : ''}${name}-${ceng} Floor` : name;
}

/** What others are told who might join. */
export function shareOf(room: Room): RoomShare {
  const { roomId, mapId, allocationType, playersNum: num, teamMode, isChallenge } = room;
  const row = fubenTable.get(mapId);
  return {
    ...{ roomId, mapId, allocationType, num, teamMode, mapName: titleOf(room), mapLv: row ? levelFor(row) : 0 },
    ...(row?.maxCeng && { isChallenge: isChallenge !== 0 }),
  };
}
