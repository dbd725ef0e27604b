import { DataFileName } from '../core/tables/data-file-name';
import { table } from '../core/tables/table';

/** An item, and how many. */
type Cost = readonly [item: string, count: string];

/** A place that a party enters by itself: its key is the id of its map. */
export interface FubenRow {
  id: string;
  name: string;
  /** 1: normal, 2: heroic, 4: great secret realm. */
  isShow: number;
  /** 1: not shown. */
  ignore: number;
  /** Floors of a great secret realm. */
  maxCeng?: number;
  /** Of a raid: the number of its place. */
  mainType?: number;
  /** How that place is called. */
  mainTypeName?: string;
  /** Pictures in `images/bg/`: of that place, of the raid, and of its boss. Without them they are as the game paints them. */
  mainTypeImg?: string;
  subTypeImg?: string;
  subBossTypeImg?: string;
  /** 1: the raid is in the abyss. */
  isTuanBenSy?: number;
  /** Where it stands among those of its place. */
  sortIndex?: number;
  /** So many times a week it costs nothing. */
  challengeCount?: number;
  /** Seconds of the server's clock before which it is shut. */
  opentime?: number;
  /** The level that somebody's gear needs. */
  equipLv?: number;
  /** The map of the one that has to be cleared before. */
  checkMapId?: string;
  /** How many should come. */
  zhuEnterCount?: number;
  /** What lies in the chest for whoever has hardly ever fallen. */
  teamDeadReward?: readonly (readonly [kind: string, item: string, count: string])[];
  /** Ids of its bosses, the last one at the end. */
  boss: readonly string[];
  dropsGoods: readonly Cost[];
  /** What it costs to enter; alone among partners the double. */
  tickets: readonly Cost[];
  doubleTicket: readonly Cost[];
  /** The power that a room may ask for. */
  zhanli: number;
  conditionMagicList: readonly string[];
  conditionMagicPars: readonly string[];
  /** What somebody should bring to a normal one. */
  stamina: number;
  armor: number;
  /** How often it brings something, in a few words. */
  note?: string;
}
export const fubenTable = table<FubenRow>(DataFileName.FubenConfig);

export interface FubenBossRow {
  id: string;
  mapId: string;
  name: string;
  /** Its figure, in `monster/`. */
  model: string;
  scale: number;
  /** What it leaves, the best first. */
  drops: readonly Cost[];
  /** What there is for the first victory over him. */
  firstDrops?: readonly Cost[];
  /** What it may leave for one player alone. */
  heroDiffPsnDrop?: readonly string[];
  /** How to beat him, in one sentence: of the last one of a place. */
  tip?: string;
  /** Of a raid's boss: what he can take and give, and what he does. */
  bossBasicAtt?: readonly string[];
  bossSkillsText?: readonly string[];
}
export const fubenBossTable = table<FubenBossRow>(DataFileName.FubenBossConfig);

/** The level that a dungeon asks for; 0: none. */
export function levelFor({ conditionMagicList, conditionMagicPars }: FubenRow): number {
  const place = conditionMagicList.indexOf('checkLv');
  return place < 0 ? 0 : Number(conditionMagicPars[place]);
}
