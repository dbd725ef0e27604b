/*
 * Builds the chat line for sharing a dungeon room, with the room itself embedded as tagged JSON.
 */
import { CHAT_LINK_TAG } from '../../core/constants/codes';
import type { RoomShare } from '../../dungeon/rooms/room-share';
import { fubenTable } from '../../dungeon/tables';

/** Chat message that invites other players to a dungeon room. */
export function recruitMessage(share: RoomShare): string {
  const { mapId, mapLv, num, allocationType, teamMode = 0 } = share;
  // `tag` comes after the spread, so it wins over a field of that name in the share.
  const room = `Lv${mapLv}【<fbroom>${JSON.stringify({ ...share, tag: CHAT_LINK_TAG })}</fbroom>】`;
  const loot = `<fbCost>${allocationType}</fbCost>`;
  // A map without a table row gets the ordinary team text.
  return fubenTable.get(mapId)?.mainType
    ? `I am recruiting ${room}(${num}/5) Raid team. Join and fight together！${loot}`
    : `I am recruiting ${room}<teamCost>${teamMode}</teamCost>(${num}/5) team. Join and fight together! ${loot}`;
}
