import type { ServerSumRow, TaskRewardRow, TrainingPackRow } from '../../src/commerce/training/tables.ts';
import { TASK_TYPE } from '../../src/core/record/quests.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { PackList } from '../../src/core/tables/packs.ts';
import { goods } from './items.ts';
import { addPacks, DIAMONDS } from './packs.ts';
import { addRows } from './tables.ts';

export const TRAINING_DAYS = 5;

type Prize = readonly [id: string, count: string];
type Deed = readonly [desc: string, condition: string, pars: readonly (string | number)[], ...cmd: string[]];

const { lesson, healthPotion, refineStone, enhancementStone, dungeonTicket, boundGold, boundDiamonds, runeTicket } =
  goods;
const { luckyCoin, wayHome, groupTicket } = goods;
const BREAD = 'I0010004';
const LORE = 'I0020030';

const HUNT = 'hunt';
const HALL = ['mainbottom', '0'] as const;
const PLACES = ['mainbottom', '1', '1'] as const;
const { TASK_BRANCH, TASK_MAINLINE } = TASK_TYPE;

const rowOf = (
  id: string,
  day: number,
  [desc, finishCondition, pars, ...cmd]: Deed,
  awards: readonly Prize[],
): TaskRewardRow => ({ id, day, desc, finishCondition, finishConditionPars: pars.map(String), cmd, awards });

// biome-ignore format: a table, one row to a line
const days: readonly (readonly (readonly [Deed, Prize, Prize])[])[] = [
  [
    [['Reach level 10', 'F_PlayerLevel', [10], 'open', 'TaskDlg'], [lesson, '5'], [boundDiamonds, '20']],
    [['Defeat 20 monsters', 'F_KillMonster', [20], HUNT], [healthPotion, '10'], [BREAD, '10']],
    [['Talk to five people', 'F_Talk', [5], 'people'], [wayHome, '2'], [boundGold, '300']],
    [['Enhance gear three times', 'F_EquipStreng', [3], ...PLACES], [enhancementStone, '10'], [boundGold, '500']],
    [['Hand in three main quests', 'F_FinishTaskMType', [TASK_MAINLINE, 3], 'open', 'TaskDlg'], [LORE, '1'], [BREAD, '5']],
  ],
  [
    [['Reach level 15', 'F_PlayerLevel', [15], 'open', 'TaskDlg'], [lesson, '8'], [boundDiamonds, '30']],
    [['Clear a dungeon', 'F_CopyMapAny', [1], ...HALL], [dungeonTicket, '1'], [healthPotion, '10']],
    [['Defeat 50 monsters', 'F_KillMonster', [50], HUNT], [refineStone, '2'], [boundGold, '800']],
    [['Hand in two side quests', 'F_FinishTaskMType', [TASK_BRANCH, 2], 'open', 'TaskDlg'], [LORE, '2'], [boundGold, '500']],
    [['Enhance gear five times', 'F_EquipStreng', [5], ...PLACES], [enhancementStone, '15'], [boundGold, '800']],
  ],
  [
    [['Reach level 20', 'F_PlayerLevel', [20], 'open', 'TaskDlg'], [lesson, '10'], [boundDiamonds, '40']],
    [['Clear three dungeons', 'F_CopyMapAny', [3], ...HALL], [refineStone, '4'], [dungeonTicket, '2']],
    [['Join a guild', 'F_Guild', [1], 'open', 'GuildDlg'], [luckyCoin, '1'], [BREAD, '20']],
    [['Enhance gear ten times', 'F_EquipStreng', [10], ...PLACES], [enhancementStone, '20'], [refineStone, '2']],
    [['Defeat 80 monsters', 'F_KillMonster', [80], HUNT], [LORE, '2'], [boundGold, '1000']],
  ],
  [
    [['Reach level 24', 'F_PlayerLevel', [24], 'open', 'TaskDlg'], [lesson, '12'], [boundDiamonds, '50']],
    [['Fight in the arena three times', 'F_ArenaFight', [3], 'open', 'ArenaDlg'], [refineStone, '4'], [healthPotion, '15']],
    [['Clear four dungeons', 'F_CopyMapAny', [4], ...HALL], [dungeonTicket, '2'], [LORE, '3']],
    [['Defeat a rare boss', 'F_KillRare', [1], 'open', 'XiYouBossDlg'], [runeTicket, '2'], [boundGold, '1500']],
    [['Hand in three side quests', 'F_FinishTaskMType', [TASK_BRANCH, 3], 'open', 'TaskDlg'], [enhancementStone, '20'], [boundGold, '1000']],
  ],
  [
    [['Reach level 28', 'F_PlayerLevel', [28], 'open', 'TaskDlg'], [lesson, '15'], [boundDiamonds, '80']],
    [['Win two fights in the arena', 'F_ArenaWon', [2], 'open', 'ArenaDlg'], [luckyCoin, '1'], [refineStone, '5']],
    [['Clear five dungeons', 'F_CopyMapAny', [5], ...HALL], [groupTicket, '1'], [dungeonTicket, '2']],
    [['Defeat two rare bosses', 'F_KillRare', [2], 'open', 'XiYouBossDlg'], [runeTicket, '3'], [boundGold, '2000']],
    [['Defeat 120 monsters', 'F_KillMonster', [120], HUNT], [LORE, '4'], [enhancementStone, '25']],
  ],
];

export const goals: readonly TaskRewardRow[] = days.flatMap((list, i) =>
  list.map(([deed, ...awards], at) => rowOf(`xg${i + 1}${at + 1}`, i + 1, deed, awards)),
);

/** Tasks for the supplies of each day: the same deed, more and more often. */
// biome-ignore format: a table, one row to a line
const trails: readonly (readonly [times: readonly number[], desc: (n: number) => string, condition: string, ...cmd: string[]])[] = [
  [[10, 30, 60, 100], (n) => `Defeat ${n} monsters`, 'F_KillMonster', HUNT],
  [[2, 4, 7, 10], (n) => `Talk to ${n} people`, 'F_Talk', 'people'],
  [[1, 2, 4, 6], (n) => `Clear dungeons: ${n}`, 'F_CopyMapAny', ...HALL],
  [[1, 3, 5, 8], (n) => `Fight in the arena: ${n}`, 'F_ArenaFight', 'open', 'ArenaDlg'],
  [[30, 80, 150, 250], (n) => `Defeat ${n} monsters`, 'F_KillMonster', HUNT],
];
export const trail: readonly TaskRewardRow[] = trails.flatMap(([times, desc, condition, ...cmd], i) =>
  times.map((n, at) =>
    rowOf(
      `xt${i + 1}${at + 1}`,
      i + 1,
      [desc(n), condition, [n], ...cmd],
      [[boundGold, `${200 * (i + 1) * (at + 1)}`]],
    ),
  ),
);

/** Diamonds and money that simulated players spend in a day. Players add to it. */
export const daily = { cost: 200_000, topUp: 5000 } as const;
const STEPS = 5;
/** Rows for sums that all players reach together, so that those of a day are reached in the course of it. */
const sumsOf = (prefix: string, aDay: number, awardOf: (step: number, day: number) => Prize): ServerSumRow[] =>
  Array.from({ length: TRAINING_DAYS * STEPS }, (_, i) => {
    const [day, step] = [Math.floor(i / STEPS) + 1, (i % STEPS) + 1];
    return { id: `${prefix}${day}${step}`, day, need: (aDay / STEPS) * (i + 1), awards: [awardOf(step, day)] };
  });
export const costs = sumsOf('xc', daily.cost, (step, day) => [enhancementStone, `${2 * step + 2 * day}`]);
export const topUps = sumsOf('xp', daily.topUp, (step, day) => [boundDiamonds, `${2 * (step + day)}`]);

addRows<TaskRewardRow>(DataFileName.xinBingTargetData, goals);
addRows<TaskRewardRow>(DataFileName.xinBingSupplyData, trail);
addRows<ServerSumRow>(DataFileName.xinBingCostData, costs);
addRows<ServerSumRow>(DataFileName.xinBingSponsorData, topUps);

// biome-ignore format: a table, one row to a line
const packs: readonly (readonly [name: string, price: number, oldPrice: number, ...Prize[]])[] = [
  ['Boots That Almost Fit', 1, 5, [lesson, '10'], [healthPotion, '20'], [DIAMONDS, '60']],
  ['A Sword With a Handle', 1, 5, [enhancementStone, '30'], [refineStone, '5'], [DIAMONDS, '60']],
  ['Somebody Else\'s Lunch', 5, 10, [dungeonTicket, '5'], [LORE, '10'], [DIAMONDS, '300']],
  ['The Good Straw', 5, 15, [refineStone, '20'], [runeTicket, '5'], [DIAMONDS, '300']],
  ['What the Sergeant Drinks', 10, 20, [luckyCoin, '5'], [refineStone, '30'], [DIAMONDS, '680']],
];
const giftAt = (day: number): string => `${51_000 + day}`;
addPacks(
  packs.map(([name, price, oldPrice, ...things], i) => ({
    id: giftAt(i + 1),
    type: PackList.TRAINING,
    name,
    price,
    oldPrice,
    limit: '1',
    goods: things,
  })),
);
export const trainingPacks: readonly TrainingPackRow[] = packs.map(([, , oldPrice], i) => ({
  giftId: giftAt(i + 1),
  day: i + 1,
  oldPrice,
}));
addRows<TrainingPackRow>(DataFileName.xinBingGiftData, trainingPacks);
