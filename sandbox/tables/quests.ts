import { TASK_TYPE, type TaskRow } from '../../src/core/record/quests.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { ItemRow, NpcRow } from '../../src/core/tables/rows.ts';
import { vocations } from './characters.ts';
import './gear.ts';
import { patches } from './gatherables.ts';
import { huntingSpotKey } from './hunting.ts';
import { monsters } from './monsters.ts';
import './npcs.ts';
import './potions-and-food.ts';
import './reputation.ts';
import './scrolls-and-boxes.ts';
import { BOOTS, clanWords, crown, errands, PLANTS, POTIONS, type Quest, story, type Task, VEST } from './story.ts';
import { addRows, tables } from './tables.ts';
import './training.ts';

export interface QuestRow extends Omit<TaskRow, 'reTaksTimes' | 'weekReTaks'> {
  reTaksTimes: number | null;
  weekReTaks: number | null;
  /** Quest that must be handed in before this one is offered. */
  after: string;
  /** Seconds in which the quest must be completed. 0: no limit. */
  limit: number;
  /** Name of the boss who drops the item for players who have the quest, wherever they meet him. */
  leftBy: string;
}

const pluralOf = (name: string): string => `${name.replace(/f$/, 've')}s`;
const wordForms = [(name: string) => name, pluralOf].flatMap((form) => [
  form,
  (name: string) => form(name).toLowerCase(),
]);
const clanWordOf = new Map(
  Object.entries(clanWords).flatMap(([own, theirs]) => wordForms.map((form) => [form(own), form(theirs)] as const)),
);
const replacedWords = new RegExp(`\\b(${[...clanWordOf.keys()].join('|')})\\b`, 'g');
const questsForClans = (quests: readonly Quest[]): readonly Quest[] =>
  JSON.parse(JSON.stringify(quests).replace(replacedWords, (word) => clanWordOf.get(word)!));

const findMonster = (name: string) => monsters.find((row) => row.name === name);
const monsterId = (name: string): string => findMonster(name)!.id;

/**
 * Finds a plant or ore by its name, or by the name of its item: on a map, or else elsewhere in the same half of the
 * world.
 */
function findPatch(name: string, home: string) {
  const known = patches.filter(({ mapId, plant }) => {
    const isMeant = plant.name === name || getGoods(plant.itemId)?.name === name;
    const isAny = name === PLANTS && !plant.resId.startsWith('chest');
    return (isMeant || isAny) && mapId.slice(0, 2) === home.slice(0, 2);
  });
  return known.find(({ mapId }) => mapId === home) ?? known[0];
}
const getGoods = (id: string) => (tables.get(DataFileName.Item) as readonly ItemRow[]).find((row) => row.tempId === id);

/** Finds an NPC by one word of his name. */
const person = (name: string): NpcRow =>
  (tables.get(DataFileName.Npc) as readonly NpcRow[]).find((row) => row.name.split(' ').includes(name))!;

const itemId = (name: string): string =>
  [DataFileName.Item, DataFileName.Equip]
    .flatMap((table) => tables.get(table) as readonly ItemRow[])
    .find((row) => row.name === name)!.tempId;

/** Names of the conditions and their parameters, by kind of task. */
const conditions: Readonly<
  Record<Task[0], (count: string, what: string, mapId: string) => [name: string, ...pars: string[]]>
> = {
  kill: (count, name) => ['F_KillMonsterByTid', monsterId(name), count],
  killAny: (count) => ['F_KillMonster', count],
  killHere: (count, _, mapId) => ['F_KillInMap', count, mapId],
  gatherAny: (count) => ['F_Gather', count],
  talk: (count) => ['F_Talk', count],
  gather: (count, name, mapId) => ['F_Gather', count, findPatch(name, mapId)!.plant.id],
  bring: (count, name) => ['F_BringItem', count, itemId(name)],
  reach: (count) => ['F_PlayerLevel', count],
  finish: (count, mapId) => ['F_CopyMapSucc', mapId, count],
};

/** Command that opens the list of dungeons. */
const HALL = ['mainbottom', '0'];
/** Command that leads from one NPC to the next. */
const PEOPLE = ['people'];

/** Returns the command that leads to a plant, to a monster, or to an NPC. */
function commandTo(name: string, home: string): string[] {
  const patch = findPatch(name, home);
  if (patch) return ['goto', patch.mapId, `${patch.x}`, `${patch.y}`];
  return findMonster(name) ? ['monster', monsterId(name)] : ['npc', person(name).id];
}

function taskColumns({ task, by, leftBy }: Quest): Pick<TaskRow, 'finishCondition' | 'finishConditionPars' | 'docmd'> {
  if (!task) return { finishCondition: '', finishConditionPars: [], docmd: [] };
  const [kind, count, what, near = what] = task;
  const { mapId } = person(by[0]);
  const [finishCondition, ...finishConditionPars] = conditions[kind](`${count}`, what, mapId);
  const docmd = kind === 'finish' || leftBy ? HALL : kind === 'talk' ? PEOPLE : commandTo(near, mapId);
  return { finishCondition, finishConditionPars, docmd };
}

/** Ids of an item for each class, in the order of the classes. */
const itemForEachClass = (choose: (vocation: (typeof vocations)[number]) => string): string =>
  vocations.map((vocation) => itemId(choose(vocation))).join('#');
const kits = {
  warrior: { potion: 'Health Potion', boots: 'Sabatons', vest: 'Breastplate' },
  mage: { potion: 'Mana Potion', boots: 'Slippers', vest: 'Robe' },
  priest: { potion: 'Mana Potion', boots: 'Slippers', vest: 'Robe' },
  rogue: { potion: 'Health Potion', boots: 'Boots', vest: 'Vest' },
  hunter: { potion: 'Mana Potion', boots: 'Treads', vest: 'Hauberk' },
  paladin: { potion: 'Mana Potion', boots: 'Sabatons', vest: 'Breastplate' },
};
const byVocation: Readonly<Record<string, string>> = {
  [POTIONS]: itemForEachClass((vocation) => kits[vocation].potion),
  [BOOTS]: itemForEachClass((vocation) => `${kits[vocation].boots} of the Long Road`),
  [VEST]: itemForEachClass((vocation) => `Wanderer's ${kits[vocation].vest}`),
};

function rewardsOf({ exp, gold, goods }: Quest): Pick<TaskRow, 'finishResult' | 'finishResultPars'> {
  const rewards: [kind: string, ...pars: string[]][] = [];
  if (exp) rewards.push(['addExp', `${exp}`]);
  if (gold) rewards.push(['addBindMoney', `${gold}`]);
  const own = byVocation[goods?.[0] ?? ''];
  if (goods && own) rewards.push(['addVocationItem', own, `${goods[1]}`]);
  else if (goods) rewards.push(['addItem', itemId(goods[0]), `${goods[1]}`]);
  return { finishResult: rewards.map(([kind]) => kind), finishResultPars: rewards.map(([, ...pars]) => pars) };
}

/** Texts of a quest. A quest without a task is completed as soon as the player accepts it. */
function textsOf({ by: [from, to], task }: Quest): Pick<TaskRow, 'desc' | 'completeDesc'> {
  if (!task) return { desc: `Talk to ${person(to!).name}`, completeDesc: 'Talk to %s' };
  const [kind, , what] = task;
  const desc = kind === 'finish' ? 'Clear the Silent Barrow:%s/%s' : `${what}:%s/%s`;
  if (!to) return { desc, completeDesc: 'Tap to complete' };
  return { desc, completeDesc: from === to ? 'Back to %s' : 'Go to %s' };
}

/** Id of a quest. Positions in the list count from 1. */
const idOf = (kind: 'TM' | 'TB', faction: number, place: number): string =>
  `${kind}${faction}${`${place}`.padStart(5, '0')}`;

/** Number of the quest in which the player brings news to the second map. After it he is known there. */
const NEWS = 8;
/** Last quest of the Accord, for which the client asks the player to confirm. */
const KEEPSAKE = 'TM120063';

function rowOf(quest: Quest, i: number, list: readonly Quest[], faction: number): QuestRow {
  const isMain = list.length === story.length;
  const id = (place: number) => idOf(isMain ? 'TM' : 'TB', faction, place);
  const { name, lv, by, words, spot, every, leftBy, limit = 0 } = quest;
  const [from, to] = by;
  const giver = person(from);
  const isAway = giver.mapId !== `m${faction}001`;
  return {
    id: id(i + 1),
    name,
    type: isMain ? TASK_TYPE.TASK_MAINLINE : TASK_TYPE.TASK_BRANCH,
    subType: 0,
    order: i + 1,
    taskLv: lv,
    lv,
    nextTask: quest === story.at(-1) ? KEEPSAKE : isMain && list[i + 1] ? id(i + 2) : '',
    ...textsOf(quest),
    relayDesc: words[0],
    relayDialogue: words[1] ?? '',
    ...taskColumns(quest),
    ...rewardsOf(quest),
    commitcmd: to ? [] : ['committask'],
    acceptNpcId: giver.id,
    relayNpcId: to ? person(to).id : '',
    reTaksTimes: every === 'day' ? 1 : null,
    weekReTaks: every === 'week' ? 1 : null,
    quality: 0,
    monsterPoint: spot ? huntingSpotKey(monsterId(spot)) : '',
    after: isMain ? (i ? id(i) : '') : isAway ? idOf('TM', faction, NEWS) : '',
    limit,
    leftBy: leftBy ?? '',
  };
}

const keepsake: QuestRow = { ...rowOf(crown, story.length, story, 1), id: KEEPSAKE };

export const quests: readonly QuestRow[] = [
  ...[
    [story, errands],
    [questsForClans(story), questsForClans(errands)],
  ].flatMap((lists, i) => lists.flatMap((list) => list.map((quest, place) => rowOf(quest, place, list, i + 1)))),
  keepsake,
];

addRows<QuestRow>(DataFileName.Task, quests);
