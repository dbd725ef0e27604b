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
