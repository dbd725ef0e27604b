import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { addGoods, goods, TICKET } from './items.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';
import type { Temper } from './talk.ts';

/** Limits and prices of arena fights. */
export const arenaRules = {
  /** Free fights a day. */
  tiaoZhanMax: 10,
  /** Price of other opponents, in bound gold. */
  refreshTzUser: 500,
  /** Points from which players can skip watching their fights. */
  kuaisuTiaozhan: 1200,
  tiaoZhanCost: 'I0020051,1',
  /** Price of another attempt, and how many attempts can be bought a day. */
  buyCost: `${goods.boundDiamonds},20`,
  buyMax: 10,
};
addRows(
  DataFileName.arenaConstData,
  Object.entries(arenaRules).map(([id, value]) => ({ id, value: `${value}` })),
);

export const honourCoin = '11001';
export const conquerPoint = '11004';
const arena = ['Arena', 'open', 'ArenaDlg'];

// biome-ignore format: a table, one row to a line
addGoods([
  ['I0020051', 2, 'Arena attempt', 'crossed_swords', { ...TICKET, desc: 'Gives you one more arena fight today.' }],
  [honourCoin, 2, 'Honor coin', 'honour', { desc: 'You earn these by fighting in the arena.', ways: [arena] }],
  [conquerPoint, 2, 'Conquer pt', 'medal0', { desc: 'You earn these in the Grand Arena, against teams of other servers.', ways: [arena] }],
]);

type Rewards = readonly (readonly [item: string, count: string])[];

/** Builds a list of rewards. Those with a count of 0 are left out. */
const rewards = (...all: readonly (readonly [item: string, count: number])[]): Rewards =>
  all.filter(([, count]) => count).map(([item, count]) => [item, `${count}`]);

/** Rewards of a fight for the attacker: coins of that arena, and bound gold. */
export const fightRewards = { victory: [20, 300], defeat: [8, 0] } as const;

/** Chests for a number of victories in a day. */
export const boxes = [
  { count: 1, rewards: rewards([goods.boundGold, 500], [goods.healthPotion, 3]) },
  { count: 3, rewards: rewards([goods.boundGold, 1000], [goods.refineStone, 1]) },
  { count: 6, rewards: rewards([goods.boundGold, 1500], [goods.enhancementStone, 2]) },
  { count: 10, rewards: rewards([goods.boundDiamonds, 20], [goods.luckyCoin, 1]) },
];
addRows(DataFileName.arenaChallengeData, boxes);

/** Rewards for a range of ranks. */
export interface RankReward {
  rank: readonly [from: number, to: number];
  rewards: Rewards;
}

const LAST_RANK = 9999;
/** Builds rewards by rank. Each row holds its last rank, and the coins, bound diamonds and bound gold for it. */
const rankRewards = (coin: string, rows: readonly (readonly [number, number, number, number])[]): RankReward[] =>
  rows.map(([to, coins, diamonds, gold], i) => ({
    rank: [(rows[i - 1]?.[0] ?? 0) + 1, to],
    rewards: rewards([coin, coins], [goods.boundDiamonds, diamonds], [goods.boundGold, gold]),
  }));

export const dayRewards = rankRewards(honourCoin, [
  [1, 150, 30, 5000],
  [2, 130, 25, 4500],
  [3, 120, 20, 4000],
  [10, 100, 15, 3500],
  [20, 80, 10, 3000],
  [50, 60, 5, 2500],
  [100, 45, 0, 2000],
  [LAST_RANK, 30, 0, 1500],
]);
addRows(DataFileName.arenaDayRankData, dayRewards);

export const weekRewards = rankRewards(honourCoin, [
  [1, 1000, 200, 30_000],
  [2, 850, 160, 26_000],
  [3, 750, 140, 23_000],
  [10, 600, 100, 20_000],
  [20, 500, 80, 17_000],
  [50, 400, 60, 14_000],
  [100, 300, 40, 11_000],
  [LAST_RANK, 200, 20, 8000],
]);
addRows(DataFileName.arenaWeekRankData, weekRewards);

/** Rewards by rank among several servers. The more servers play together, the more a rank is worth. */
const crossServerRewards = (servers: readonly [from: number, to: number], part: number) =>
  rankRewards(conquerPoint, [
    [1, 1200 * part, 300 * part, 40_000 * part],
    [2, 1000 * part, 240 * part, 35_000 * part],
    [3, 900 * part, 200 * part, 30_000 * part],
    [10, 700 * part, 150 * part, 25_000 * part],
    [20, 600 * part, 120 * part, 20_000 * part],
    [50, 500 * part, 80 * part, 16_000 * part],
    [100, 400 * part, 50 * part, 12_000 * part],
    [LAST_RANK, 250 * part, 30 * part, 9000 * part],
  ]).map((row) => ({ ...row, servers }));
export const crossWeekRewards = [...crossServerRewards([2, 4], 0.8), ...crossServerRewards([5, 8], 1)];
addRows(DataFileName.arenaKuaFuWeekRankData, crossWeekRewards);

/** Whispers of simulated players who have lost, by temper. */
export const defeatWhispers: Readonly<Record<Temper, readonly string[]>> = {
  helpful: [
    'Well fought, {name}! Your second blow was the good one.',
    'You had me there. Keep your left up, though.',
    'That was fair. Tea afterwards?',
  ],
  dry: [
    'Again? I was eating.',
    'I slipped. On your sword.',
    'Noted, {name}. I bill by the bruise.',
    'My horse saw that. We do not talk about it.',
  ],
  loud: ['REMATCH!! NOW!', 'THAT WAS THE SUN IN MY EYES!', 'HA! Nobody has ever hit me that hard! Again, {name}!'],
  shy: ['oh. that was quick', 'um, could you aim lower next time?', 'sorry i stood in your way'],
};

/**
 * Reward for points that a player has reached once. Ids are unique across both arenas, as a claim only names the id.
 */
interface CareerGoal {
  id: string;
  score: number;
  rewards: Rewards;
}

/** Builds the career goals of an arena. A player who wins nine of ten fights reaches all of them in a week. */
const careerGoals = (letter: string, coin: string): CareerGoal[] =>
  [1050, 1100, 1200, 1300, 1400, 1500, 1600, 1700].map((score, i) => ({
    id: `${letter}${i + 1}`,
    score,
    rewards: rewards([coin, 50 * (i + 1)], [goods.boundDiamonds, 10 * (i + 1)], [goods.luckyCoin, i % 2]),
  }));

export const localCareer = careerGoals('a', honourCoin);
export const crossCareer = careerGoals('k', conquerPoint);
addRows(DataFileName.arenaShengYaData, localCareer);
addRows(DataFileName.crossArenaShengYaData, crossCareer);

addHelpText('jingjichang', 'Arena', [
  'Sign up one of your characters for the week. Everybody starts with 1,000 points.',
  'You choose the opponent. Your character fights on its own, with its Gear, its talents, and the skill set that you choose when you sign up.',
  `You have ${arenaRules.tiaoZhanMax} attempts a day. A victory brings points, and more against stronger opponents. A defeat costs points.`,
  'Others can attack you, even while you are offline. The log shows these fights.',
  'Rewards for your rank are sent to you at the end of each day, and more when the week ends on Saturday. Then everybody starts again.',
]);
addHelpText('jingjichang_kf', 'Grand Arena', [
  'Sign up three of your characters for the week. They fight together against teams of other servers.',
  'Unlocks 15 days after your server has opened, for characters of Lv 50. If you sign up here, you can’t fight in the local arena that week.',
  `You have ${arenaRules.tiaoZhanMax} attempts a day. A victory brings points, and more against stronger teams. A defeat costs points.`,
  'Rewards for your rank are sent to you when the week ends on Saturday. Then everybody starts again.',
]);
