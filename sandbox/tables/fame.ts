import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { FameRow } from '../../src/social/fame/tables.ts';
import type { MsgRow } from '../../src/ui/messages/msg-manager.ts';
import { allDungeons } from './dungeons/all-dungeons.ts';
import { addRows } from './tables.ts';

/** Kinds of records that players can be the first to reach. */
export const RecordKind = { LEVEL: 1, DUNGEON: 2, HEROIC: 3, RAID: 4 } as const;
const PICTURES: Readonly<Record<number, string>> = {
  [RecordKind.LEVEL]: 'experience',
  [RecordKind.DUNGEON]: 'shield',
  [RecordKind.HEROIC]: 'crown',
  [RecordKind.RAID]: 'banner',
};
/** Classes for which there are records. 0: all classes together. */
const CLASSES = [0, 1, 2, 3, 4, 5, 6];
const DIAMONDS = '10003';
/** Diamonds for the first player of all, from the easiest record to the hardest. The first one of a class gets half. */
const PRIZES = [50, 80, 120, 160, 200];

/** Level or dungeon of a record, and its name. */
type Goal = readonly [par: string, name: string];

const levels = [20, 30, 40, 50, 60].map((lv): Goal => [`${lv}`, `Lv ${lv}`]);
const dungeons = (isHeroic: boolean): Goal[] =>
  [...allDungeons.values()]
    .filter((place) => place.isHeroic === isHeroic && !place.isRealm && !place.raid && !place.feastCoins)
    .toSorted((a, b) => a.lv - b.lv)
    .map(({ id, name }) => [id, name.replace(/^(The|Heroic) /, '')]);

/** Second raid of each location, which unlocks when the first is cleared. */
const raids = [...allDungeons.values()]
  .filter(({ raid }) => raid?.order === 2 && !raid.isAbyss)
  .map(({ id, name }): Goal => [id, name]);

/** The list is sorted by these ids: kind, class, and difficulty. */
const rowOf = (type1: number, jobLimit: number, [par, dec]: Goal, rank: number): FameRow => ({
  id: `${type1}${jobLimit}0${rank + 1}`,
  type1,
  jobLimit,
  dec,
  pic: PICTURES[type1]!,
  ignore: 0,
  awards: [DIAMONDS, `${PRIZES[rank]! / (jobLimit ? 2 : 1)}`],
  finishConditionPars: [par],
});

const forEachClass = (type1: number, goals: readonly Goal[]) =>
  CLASSES.flatMap((job) => goals.map((goal, rank) => rowOf(type1, job, goal, rank)));

/** All records on this server. */
export const firsts: readonly FameRow[] = [
  ...forEachClass(RecordKind.LEVEL, levels),
  ...forEachClass(RecordKind.DUNGEON, dungeons(false)),
  ...dungeons(true).map((goal, rank) => rowOf(RecordKind.HEROIC, 0, goal, rank)),
  ...raids.map((goal, rank) => rowOf(RecordKind.RAID, 0, goal, rank)),
];
addRows<FameRow>(DataFileName.mingRenTangData, firsts);

const PLAYER_NAME = '<color=#F1FF57>%s</color>';
const RECORD_NAME = '<color=#2EEF15>%s</color>';
/** Number that is added to the kind of a record for the id of its announcement. */
export const ANNOUNCEMENT_OFFSET = 620;
addRows<MsgRow>(DataFileName.MsgData, [
  {
    id: `${ANNOUNCEMENT_OFFSET + RecordKind.LEVEL}`,
    msg: `${PLAYER_NAME} is the first %s on the server to reach ${RECORD_NAME}!`,
  },
  {
    id: `${ANNOUNCEMENT_OFFSET + RecordKind.DUNGEON}`,
    msg: `${PLAYER_NAME} is the first %s on the server to complete ${RECORD_NAME}!`,
  },
  {
    id: `${ANNOUNCEMENT_OFFSET + RecordKind.HEROIC}`,
    msg: `${PLAYER_NAME} and friends are the first %s on the server to complete ${RECORD_NAME}!`,
  },
  {
    id: `${ANNOUNCEMENT_OFFSET + RecordKind.RAID}`,
    msg: `${PLAYER_NAME} and friends are the first %s on the server to bring down ${RECORD_NAME}!`,
  },
]);
