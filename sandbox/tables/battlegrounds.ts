import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { RankRewardRow, ScoreRewardRow, ValleyTaskRow } from '../../src/pvp/battlefront/tables.ts';
import type { BattlegroundRow } from '../../src/world/travel/zone-map/map-tables.ts';
import { strongholds as places } from '../../src/world/travel/zone-map/strongholds.ts';
import type { Landmark } from '../art/maps/valley/layout.ts';
import { addBuff, HELPFUL } from './buffs.ts';
import type { GatherableRow } from './gatherables.ts';
import { addGoods, goods } from './items.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

/** Value of `mainType` for flags. */
const FLAG = 502;
const COMMON = 501;

/**
 * Cells of the strongholds' flags in the valley, and of the buffs that players can find. The buffs are equally far from
 * both camps.
 */
export const strongholds: BattlegroundRow = {
  id: 'mxzc',
  blueFarmFlag: [48, 12],
  redFarmFlag: [12, 38],
  loggingFlag: [14, 12],
  smithyFlag: [46, 38],
  mineFlag: [30, 25],
  rageBuff: [30, 8],
  healBuff: [30, 34],
  speedBuff: [30, 43],
};

/** Cells of the camps from which both sides start. */
export const camps = { red: { x: 7, y: 25 }, blue: { x: 53, y: 25 } } as const;

const { blueFarmFlag, redFarmFlag, loggingFlag, smithyFlag, mineFlag, ...buffs } = strongholds;
const flags = {
  blueFarm: blueFarmFlag,
  redFarm: redFarmFlag,
  logging: loggingFlag,
  smithy: smithyFlag,
  mine: mineFlag,
};

/** Landmarks of the valley, which are visible from far away. */
export const landmarks: readonly Landmark[] = [
  ...Object.entries(flags).map(([group, [x, y]]) => ({ group: group as keyof typeof flags, x, y })),
  ...[buffs.rageBuff, buffs.healBuff, buffs.speedBuff].map(([x, y]) => ({ group: 'clearing' as const, x, y })),
  { group: 'redCamp', ...camps.red },
  { group: 'blueCamp', ...camps.blue },
];

addRows<BattlegroundRow>(DataFileName.moxiZhanChangInfoData, [strongholds]);

/** Flags over a stronghold: neutral, red and blue. */
const banners = [
  ['White flag', 'qizi_bai'],
  ['Red flag', 'qizi_hong'],
  ['Blue flag', 'qizi_lan'],
] as const;
export const flagRows: ReadonlyMap<string, GatherableRow> = new Map(
  places.flatMap(({ tempIds }) =>
    tempIds.map((id, owner) => {
      const [name, resId] = banners[owner]!;
      return [id, { id, name, resId, mainType: FLAG, itemId: '' }] as const;
    }),
  ),
);

const valleyBuff = (id: string, name: string, resId: string, buff: string, place: keyof typeof strongholds) => ({
  row: { id, name, resId, mainType: COMMON, itemId: '' },
  buff,
  cell: strongholds[place] as readonly [number, number],
});
/** Buffs that appear in the valley from time to time. */
export const valleyBuffs = {
  rage: valleyBuff('Cj50050120', 'Enrage Buff', 'crystal_ember', 'valley_rage', 'rageBuff'),
  heal: valleyBuff('Cj50050121', 'Restoration Buff', 'crystal_moss', 'valley_mend', 'healBuff'),
  speed: valleyBuff('Cj50050122', 'Speed Buff', 'crystal_frost', 'valley_wind', 'speedBuff'),
} as const;
export type ValleyBuffName = keyof typeof valleyBuffs;

addRows<GatherableRow>(DataFileName.CollectData, [
  ...flagRows.values(),
  ...Object.values(valleyBuffs).map(({ row }) => row),
]);

const PICKED_UP = { causeType: HELPFUL, lasts: 30 } as const;
addBuff(
  'valley_rage',
  { name: 'Enraged', desc: 'Deals a third more damage.', icon: 'enrage', ...PICKED_UP },
  { harm: 1.33 },
);
addBuff('valley_mend', {
  name: 'Restored',
  desc: 'Restores a little health all the time.',
  icon: 'health_increase',
  ...PICKED_UP,
});
addBuff('valley_wind', { name: 'Hurried', desc: 'Moves 50% faster.', icon: 'wingfoot', ...PICKED_UP }, { pace: 1.5 });

/** Chat messages that players can send with one tap. */
const quickTexts = [
  'To the mine!',
  'To the farm!',
  'I hold the flag. Cover me!',
  'Help at the smithy!',
  'They are coming. All of them.',
  'I need a healer!',
  'Fall back!',
  'Well fought!',
];

/** Milliseconds until a battle starts, maximum of honour points a week, and resource points that end a battle. */
export const valleyRules = { readyTime: 20_000, honorLimit: 600, resourceMax: 1600 } as const;

const toAmounts = (...all: readonly (readonly [item: string, count: number])[]) =>
  all.map(([item, count]) => [item, `${count}`] as const);

export const battleRewards = {
  victory: toAmounts([goods.boundGold, 3000], [goods.refineStone, 4], [goods.runeFragment, 10]),
  draw: toAmounts([goods.boundGold, 2000], [goods.refineStone, 2]),
  defeat: toAmounts([goods.boundGold, 1200], [goods.refineStone, 1]),
};

addRows<{ id: string; value: readonly (readonly string[])[] }>(DataFileName.moxiZhanChangConstData, [
  { id: 'quickText', value: quickTexts.map((text) => [text]) },
  { id: 'openTimeDes', value: [['Every hour for 50 minutes', '']] },
  { id: 'honorLimit', value: [[`${valleyRules.honorLimit}`]] },
  { id: 'zhanchangReadyTime', value: [[`${valleyRules.readyTime}`]] },
  { id: 'resourceMax', value: [[`${valleyRules.resourceMax}`]] },
  { id: 'victoryReward', value: battleRewards.victory },
  { id: 'drawReward', value: battleRewards.draw },
  { id: 'failReward', value: battleRewards.defeat },
]);

/** Tasks of a week. They count for all characters of an account together. */
// biome-ignore format: a table, one row to a line
const weekTasks = [
  ['Fight in the battleground (BG)', 'F_Battle', 1, [[goods.boundGold, 2000]]],
  ['Win battles', 'F_BattleWon', 2, [[goods.refineStone, 5]]],
  ['Raise flags', 'F_Flag', 5, [[goods.runeFragment, 15]]],
  ['Defeat enemies in the valley', 'F_Fell', 20, [[goods.starDust, 20]]],
  ['Heal or fight in three battles', 'F_Battle', 3, [[goods.boundGold, 4000]]],
  ['Find power-ups in the valley', 'F_Blessing', 4, [[goods.enhancementStone, 8]]],
  ['Fight in the arena', 'F_ArenaFight', 5, [[goods.luckyCoin, 2]]],
  ['Win in the arena', 'F_ArenaWon', 3, [[goods.boundDiamonds, 50]]],
] as const;

export const valleyTasks: readonly ValleyTaskRow[] = weekTasks.map(([desc, finishCondition, count, awards], i) => ({
  id: `${i + 1}`,
  desc,
  finishCondition,
  finishConditionPars: [`${count}`],
  cmd: finishCondition.startsWith('F_Arena') ? ['open', 'ArenaDlg'] : [],
  awards: toAmounts(...awards),
}));
addRows<ValleyTaskRow>(DataFileName.moxiZhanChangTaskData, valleyTasks);

/** Ranges of ranks in the ranking of the week: first rank, last rank, and a factor for the rewards. */
const weekRanks = [
  [1, 1, 10],
  [2, 2, 8],
  [3, 3, 7],
  [4, 10, 5],
  [11, 50, 3],
  [51, 200, 2],
] as const;
/** Rewards by rank. The more servers take part, the more a rank is worth. */
const crossServerRewards = (servers: readonly [from: number, to: number], part: number): RankRewardRow[] =>
  weekRanks.map(([from, to, worth], i) => ({
    id: `${servers[0]}_${i + 1}`,
    servers,
    rank: [from, to],
    rewards: toAmounts(
      [goods.boundDiamonds, 60 * worth * part],
      [goods.refineStone, 4 * worth * part],
      [goods.boundGold, 5000 * worth * part],
    ),
  }));
export const placeRewards = [...crossServerRewards([1, 4], 0.5), ...crossServerRewards([5, 8], 1)];
addRows<RankRewardRow>(DataFileName.moxiZhanChangRankData, placeRewards);

/** Rewards by points. */
export const scoreRewards: readonly ScoreRewardRow[] = [50, 150, 300, 500, 800].map((score, i) => ({
  id: `${i + 1}`,
  score,
  rewards: toAmounts([goods.boundGold, 2000 * (i + 1)], [goods.runeFragment, 6 * (i + 1)]),
}));
addRows<ScoreRewardRow>(DataFileName.moxiZhanChangRank1Data, scoreRewards);

addHelpText('moxizhanchang', 'Zeriva Valley', [
  'The valley opens every hour, for 50 minutes. Sign up alone or with two more of your characters.',
  'Two sides of 15 fight for five places. Raise your flag at one to hold it: each brings your side one resource a second.',
  `The first side with ${valleyRules.resourceMax.toLocaleString('en')} resources wins, or the side with more of them after 12 minutes.`,
  'It takes 5 seconds to raise a flag. If you are hit, you have to start again.',
  'Now and then a power-up appears in the valley.',
  `Battles bring you up to ${valleyRules.honorLimit} honour a week, but only if you fight, heal or raise a flag. If you leave early, you lose and can’t join again for 10 minutes.`,
]);
addHelpText('junxian', 'Military rank', [
  'Defeat at least one enemy player in the valley this week to get a rank for next week.',
  'The more enemies you defeat, the higher you rank among the players of your faction.',
  'Your rank also brings chests. What is in them is sent by mail when the new week begins.',
]);

// biome-ignore format: a table, one row to a line
addGoods([
  ['11005', 2, 'BG Honor', 'arena', { desc: 'You earn these in Zeriva Valley. Spend them at the valley’s quartermaster.' }],
]);
