/** Data of a room for a dungeon or raid that is shared in the chat. */
export interface RoomShare {
  roomId: string;
  mapId: string;
  mapName: string;
  /** How loot is shared, an `AllocationType`. */
  allocationType: number;
  /** Number of members. */
  num: number;
  /** A `FubenTeamType`, only for dungeons. */
  teamMode?: number;
  isChallenge?: boolean;
  /** Level that players need to enter; 0: none. */
  mapLv: number;
}
