import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { FameRow } from '../../src/social/fame/tables.ts';
import type { MsgRow } from '../../src/ui/messages/msg-manager.ts';
import { places } from './dungeons/places.ts';
import { addRows } from './tables.ts';

/** What a record is about. */
export const Feat = { LEVEL: 1, DUNGEON: 2, HEROIC: 3, RAID: 4 } as const;
const PICTURES: Readonly<Record<number, string>> = {
  [Feat.LEVEL]: 'experience',
  [Feat.DUNGEON]: 'shield',
  [Feat.HEROIC]: 'crown',
  [Feat.RAID]: 'banner',
};
/** 0: whoever comes first. */
const CLASSES = [0, 1, 2, 3, 4, 5, 6];
const DIAMONDS = '10003';
/** So many for the first of all, from the easiest to the hardest; the first of a class gets half of it. */
const PRIZES = [50, 80, 120, 160, 200];

/** What has to be reached or finished, and its name. */
type Goal = readonly [par: string, name: string];

const levels = [20, 30, 40, 50, 60].map((lv): Goal => [`${lv}`, `Lv ${lv}`]);
const dungeons = (isHeroic: boolean): Goal[] =>
  [...places.values()]
    .filter((place) => place.isHeroic === isHeroic && !place.isRealm && !place.raid && !place.feastCoins)
    .toSorted((a, b) => a.lv - b.lv)
    .map(({ id, name }) => [id, name.replace(/^(The|Heroic) /, '')]);

/** Of each place the second one, which opens when the first is cleared. */
const raids = [...places.values()]
  .filter(({ raid }) => raid?.order === 2 && !raid.isAbyss)
  .map(({ id, name }): Goal => [id, name]);

/** The list shows them in the order of their ids: kind, class, and how hard it is. */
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

/** All that one can be the first to do here. */
export const firsts: readonly FameRow[] = [
  ...forEachClass(Feat.LEVEL, levels),
  ...forEachClass(Feat.DUNGEON, dungeons(false)),
  ...dungeons(true).map((goal, rank) => rowOf(Feat.HEROIC, 0, goal, rank)),
  ...raids.map((goal, rank) => rowOf(Feat.RAID, 0, goal, rank)),
];
addRows<FameRow>(DataFileName.mingRenTangData, firsts);

const HERO = '<color=#F1FF57>%s</color>';
const DEED = '<color=#2EEF15>%s</color>';
/** How everybody hears of it: so far above what it is about. */
export const NEWS = 620;
addRows<MsgRow>(DataFileName.MsgData, [
  { id: `${NEWS + Feat.LEVEL}`, msg: `${HERO} is the first %s on the server to reach ${DEED}!` },
  { id: `${NEWS + Feat.DUNGEON}`, msg: `${HERO} is the first %s on the server to complete ${DEED}!` },
  { id: `${NEWS + Feat.HEROIC}`, msg: `${HERO} and friends are the first %s on the server to complete ${DEED}!` },
  { id: `${NEWS + Feat.RAID}`, msg: `${HERO} and friends are the first %s on the server to bring down ${DEED}!` },
]);
