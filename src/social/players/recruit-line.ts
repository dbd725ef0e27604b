import { CHAT_LINK_TAG } from '../../core/constants/codes';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** A room for a dungeon or a raid, as its dialog shares it. */
export interface RoomShare {
  roomId: string;
  mapId: string;
  mapName: string;
  /** How loot is shared out. */
  allocationType: number;
  /** How many are in it. */
  num: number;
  /** Of rooms for dungeons. */
  teamMode?: number;
  isChallenge?: boolean;
  /** From which level on one can enter, or 0. */
  mapLv: number;
}

const dungeonTable = table<{ id: string; mainType?: number }>(DataFileName.FubenConfig);

/** What others read who might join. */
export function recruitLine(share: RoomShare): string {
  const { mapId, mapLv, num, allocationType, teamMode = 0 } = share;
  const room = `Lv${mapLv}【<fbroom>${JSON.stringify({ ...share, tag: CHAT_LINK_TAG })}</fbroom>】`;
  const loot = `<fbCost>${allocationType}</fbCost>`;
  return dungeonTable.get(mapId)?.mainType
    ? `I am recruiting ${room}(${num}/5) Raid team. Join and fight together！${loot}`
    : `I am recruiting ${room}<teamCost>${teamMode}</teamCost>(${num}/5) team. Join and fight together! ${loot}`;
}
