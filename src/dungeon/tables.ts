import { DataFileName } from '../core/tables/data-file-name';
import { table } from '../core/tables/table';

/** Item id and amount. */
type Cost = readonly [item: string, count: string];

/** Row of a dungeon or raid. The id is that of its map. */
export interface FubenRow {
  id: string;
  name: string;
  /** 1: normal, 2: heroic, 4: great realm. */
  isShow: number;
  /** 1: the dungeon isn't listed. */
  ignore: number;
  /** Number of floors, for dungeons of the great realm. */
  maxCeng?: number;
  /** For raids: number of the location, which several raids can share. */
  mainType?: number;
  /** Name of that location. */
  mainTypeName?: string;
  /** Images in `images/bg/` of the location, the raid and its boss. Without them the game shows its own drawings. */
  mainTypeImg?: string;
  subTypeImg?: string;
  subBossTypeImg?: string;
  /** 1: the raid belongs to the abyss. */
  isTuanBenSy?: number;
  /** Position among the raids of the same location. */
  sortIndex?: number;
  /** Number of free attempts in a week. */
  challengeCount?: number;
  /** Second of the server's clock at which the raid opens. */
  opentime?: number;
  /** Gear level that a player needs. */
  equipLv?: number;
  /** Map id of the raid that has to be cleared before. */
  checkMapId?: string;
  /** Recommended number of players. */
  zhuEnterCount?: number;
  /** Items in the chest for players who have hardly ever died. */
  teamDeadReward?: readonly (readonly [kind: string, item: string, count: string])[];
  /** Ids of the bosses in their order, with the last boss at the end. */
  boss: readonly string[];
  dropsGoods: readonly Cost[];
  /** Price to enter. `doubleTicket` is the price for players who go alone with partners. */
  tickets: readonly Cost[];
  doubleTicket: readonly Cost[];
  /** Power that a room can require. */
  zhanli: number;
  conditionMagicList: readonly string[];
  conditionMagicPars: readonly string[];
  /** Stats that are recommended for a normal dungeon. */
  stamina: number;
  armor: number;
  /** Short text that says how often the dungeon gives rewards. */
  note?: string;
}
export const fubenTable = table<FubenRow>(DataFileName.FubenConfig);

export interface FubenBossRow {
  id: string;
  mapId: string;
  name: string;
  /** Name of the boss's model in `monster/`. */
  model: string;
  scale: number;
  /** Items that the boss can drop, the best first. */
  drops: readonly Cost[];
  /** Rewards for the first kill. */
  firstDrops?: readonly Cost[];
  /** Items that the boss can drop for a single player, not for the team. */
  heroDiffPsnDrop?: readonly string[];
  /** Hint how to beat the boss, in one sentence. Only for the last boss of a dungeon. */
  tip?: string;
  /** For raids: texts about the boss's attributes and skills. */
  bossBasicAtt?: readonly string[];
  bossSkillsText?: readonly string[];
}
export const fubenBossTable = table<FubenBossRow>(DataFileName.FubenBossConfig);

/** Returns the level that a dungeon requires; 0: none. */
export function minLevelFor({ conditionMagicList, conditionMagicPars }: FubenRow): number {
  const place = conditionMagicList.indexOf('checkLv');
  return place < 0 ? 0 : Number(conditionMagicPars[place]);
}
