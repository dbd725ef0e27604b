/*
 * Builds the daily quests of both factions and the chests that their points open, and registers
 * both on load. tasksOf lists the quests in short form, with destinations looked up in the patches
 * and quests of the faction, and rowOf widens each into a full quest row. The six quests are worth
 * 100 points in all, exactly what the last chest of type 1 needs.
 */
import { TASK_TYPE } from '../../src/core/record/quests.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { ChestRow } from '../../src/hud/daily/chest-table.ts';
import { BAIT, GLOVES } from './cycle.ts';
import { patches } from './gatherables.ts';
import { goods } from './items.ts';
import { type QuestRow, quests } from './quests.ts';
import { addRows } from './tables.ts';

interface Daily {
  name: string;
  points: number;
  /**
   * The name of the condition, then its parameters. rowOf splits them into two columns.
   */
  condition: readonly [name: string, ...pars: string[]];
  docmd: readonly string[];
}

/** First map of each faction on which plants grow. */
const gardens = { 1: 'm1001', 2: 'm2002' } as const;

/**
 * The factions differ in two quests only: where to gather, and whose Night Watch to do.
 */
function tasksOf(faction: 1 | 2): readonly Daily[] {
  // Throws on load if the garden of the faction has no patch, so a change to the patches must keep
  // one on m1001 and one on m2002.
  const { mapId, x, y } = patches.find((patch) => patch.mapId === gardens[faction])!;
  // Found by its English name and the start of its id, TB1 or TB2. Renaming that quest in
  // quests.ts breaks the lookup, and reading watch.id below then throws.
  const watch = quests.find(({ id, name }) => name === 'Night Watch' && id.startsWith(`TB${faction}`))!;
  return [
    { name: 'Defeat 30 monsters', points: 20, condition: ['F_KillMonster', '30'], docmd: ['hunt'] },
    {
      name: 'Gather 5 plants or ores',
      points: 15,
      condition: ['F_Gather', '5'],
      docmd: ['goto', mapId, `${x}`, `${y}`],
    },
    {
      name: 'Hand in a side quest',
      points: 15,
      condition: ['F_FinishTaskMType', `${TASK_TYPE.TASK_BRANCH}`, '1'],
      docmd: ['open', 'TaskDlg'],
    },
    {
      name: 'Do the quest “Night Watch”',
      points: 20,
      condition: ['F_FinishTaskById', watch.id, '1'],
      docmd: ['npc', watch.acceptNpcId],
    },
    { name: 'Talk to three people', points: 15, condition: ['F_Talk', '3'], docmd: ['people'] },
    { name: 'Gain a level or 2,000 XP', points: 15, condition: ['F_Learn', '2000'], docmd: ['hunt'] },
  ];
}

/**
 * The id is TD, the faction and the position in five digits: the second quest of faction 1 is
 * TD100002. Reordering the quests therefore gives them other ids. finishResult and
 * finishResultPars run in parallel, so the one result has one list of parameters, such as ['20'].
 */
const rowOf = ({ name, points, condition, docmd }: Daily, i: number, faction: number): QuestRow => {
  const [finishCondition, ...finishConditionPars] = condition;
  return {
    id: `TD${faction}${`${i + 1}`.padStart(5, '0')}`,
    name,
    type: TASK_TYPE.TASK_HUOYUE,
    subType: 0,
    order: i + 1,
    taskLv: 1,
    lv: 1,
    nextTask: '',
    desc: name,
    completeDesc: name,
    relayDesc: '',
    relayDialogue: '',
    finishCondition,
    finishConditionPars,
    finishResult: ['addHuoYue'],
    finishResultPars: [[`${points}`]],
    docmd,
    commitcmd: [],
    acceptNpcId: '',
    relayNpcId: '',
    quality: 0,
    monsterPoint: '',
    reTaksTimes: null,
    weekReTaks: null,
    after: '',
    limit: 0,
    leftBy: '',
  };
};

/**
 * Passes the faction explicitly, since map would hand rowOf the whole array as its third argument.
 */
const rowsOf = (faction: 1 | 2) => tasksOf(faction).map((task, i) => rowOf(task, i, faction));

/** Daily quests of each faction. */
export const dailyTasks: Readonly<Record<number, readonly QuestRow[]>> = { 1: rowsOf(1), 2: rowsOf(2) };

/**
 * Takes counts as numbers and stores them as strings, as award lists do elsewhere: [goods.lesson,
 * 2] becomes [tempId, '2'].
 */
const chest = (
  id: number,
  type: number,
  need: number,
  ...awards: readonly (readonly [string, number])[]
): ChestRow => ({
  id,
  type,
  need,
  awards: awards.map(([tempId, count]) => [tempId, `${count}`]),
});

/** Chests for the points of a day. Later ones hold more. */
export const chests: readonly ChestRow[] = [
  chest(1, 1, 20, [goods.boundGold, 200], [goods.lesson, 2]),
  chest(2, 1, 40, [goods.healthPotion, 5], [goods.manaPotion, 5], [BAIT, 3]),
  chest(3, 1, 60, [goods.boundGold, 400], [goods.wayHome, 1], [goods.broom, 1]),
  chest(4, 1, 80, [goods.refineStone, 1], [goods.dungeonTicket, 1], [GLOVES, 3]),
  chest(5, 1, 100, [goods.boundDiamonds, 10], [goods.refineStone, 2]),
  chest(6, 2, 120, [goods.boundGold, 1000], [goods.lesson, 10]),
  chest(7, 2, 240, [goods.refineStone, 3], [goods.groupTicket, 1]),
  chest(8, 2, 360, [goods.luckyCoin, 1], [goods.boundGold, 1500]),
  chest(9, 2, 480, [goods.boundDiamonds, 30], [goods.groupTicket, 1]),
  chest(10, 2, 600, [goods.luckyCoin, 2], [goods.boundDiamonds, 50]),
];

// Flattens both factions into one list of twelve rows, those of faction 1 first.
addRows<QuestRow>(DataFileName.Task, Object.values(dailyTasks).flat());
addRows<ChestRow>(DataFileName.HuoYueDuData, chests);
