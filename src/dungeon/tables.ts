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
  /** Of a raid. */
  mainType?: number;
  /** 1: the raid is in the abyss. */
  isTuanBenSy?: number;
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
}
export const fubenBossTable = table<FubenBossRow>(DataFileName.FubenBossConfig);

/** The level that a dungeon asks for; 0: none. */
export function levelFor({ conditionMagicList, conditionMagicPars }: FubenRow): number {
  const place = conditionMagicList.indexOf('checkLv');
  return place < 0 ? 0 : Number(conditionMagicPars[place]);
}
