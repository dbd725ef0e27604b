/*
 * Checks against the loaded tables that the tasks a character can be given can be done, and that
 * the items merchants order can be had. The possible actions come from the source text of
 * sandbox/game, found with a regular expression and filled in with ids from the tables. They are
 * told to a TaskProgress for each task until its count stands still. Items, attributes and the
 * last level follow in that order, and all tasks of a case share one role.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { beforeAll, expect, test } from 'vitest';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import type { NpcRow } from '../../../src/core/tables/rows.ts';
import { ORDER_TYPE_ITEM, type OrderRow } from '../../../src/items/vault/order-tables.ts';
import { loadFolder } from '../../load-folder.ts';
import { allDungeons } from '../../tables/dungeons/all-dungeons.ts';
import { funds } from '../../tables/funds.ts';
import { patches } from '../../tables/gatherables.ts';
import { type GroundRow, monsterRow } from '../../tables/monsters.ts';
import { type QuestRow, quests } from '../../tables/quests.ts';
import { tables } from '../../tables/tables.ts';
import { attributes } from '../characters/attributes.ts';
import { newRole } from '../characters/new-role.ts';
import { fullStrengthAt, gainExperience } from '../characters/strength.ts';
import { LAST_LEVEL } from '../combat/rules.ts';
import { bagsOf } from '../items/bags.ts';
import { TaskProgress } from './task-progress.ts';

// The functions above and below read `tables` only when they are called. That must stay so,
// because this hook runs after the module's top level and before the first test.
beforeAll(() => loadFolder('tables'));

/**
 * Rows come from many tables, and those for funds are put together by hand, so only the id and the
 * condition are certain. Fields such as `lv` and `leftBy` may be absent.
 */
type Work = Pick<QuestRow, 'id' | 'finishCondition' | 'finishConditionPars'> & Partial<QuestRow>;

/**
 * The caller names the row type and nothing checks it against the table.
 */
const rowsOf = <Row>(name: DataFileName) => tables.get(name) as readonly Row[];

/** Conditions of the tavern's weekly tasks, which are counted elsewhere. */
const SUM_CONDITIONS = ['F_Spend', 'F_TopUp'];
/** All tasks of all tables. */
const allTasks = (): Work[] => [
  ...([...tables.values()].flat() as Work[]).filter(
    (row) => row.finishCondition && !SUM_CONDITIONS.includes(row.finishCondition),
  ),
  ...funds.map(({ name, condition, steps }) => ({
    id: name,
    finishCondition: condition,
    finishConditionPars: [`${steps.at(-1)![0]}`],
  })),
];

/** Whether a faction has this task. Ids such as "TM1…" and "MX2…" hold the faction's number; others are for both. */
const isFor = (faction: number, { id = '' }: Work): boolean => !/^(T[A-Z]|MX)/.test(id) || id[2] === `${faction}`;

/** All actions that the game's code reports, with "*" for variable parts. */
const reportedDeeds = readdirSync('sandbox/game', { recursive: true, encoding: 'utf8' })
  .filter((file) => /(?<!\.test)\.ts$/.test(file))
  .flatMap((file) => [
    ...readFileSync(`sandbox/game/${file}`, 'utf8').matchAll(
      /(?:performsAction\.\w+\(.*|(?:countAction|countDeed)\()(['`])(.+)\1\)/g,
    ),
  ])
  .map(([, , deed = '']) => deed.replace(/\$\{.*?\}/g, '*'));

/** Returns all actions that a character of this faction and level can do. */
function deedsFor(faction: number, lv: number): string[] {
  const grounds = rowsOf<GroundRow>(DataFileName.MonsterPointData);
  const open = quests.filter((quest) => isFor(faction, quest) && quest.lv <= lv);
  // The keys have to equal the templates in `reportedDeeds`, where each `${…}` has become "*". A
  // reported deed with a star but without an entry here yields no actions, so tasks that wait for
  // it stay open and the test fails.
  const whats: Readonly<Record<string, readonly (string | number)[]>> = {
    'killed *': grounds.map(({ id }) => id),
    'hunted *': grounds.map(({ mapId }) => mapId),
    'gathered *': patches.map(({ plant }) => plant.id),
    'talked * *': rowsOf<NpcRow>(DataFileName.Npc).map(({ mapId, id }) => `${mapId} ${id}`),
    'delivered *': open.map(({ id }) => id),
    'delivered quest *': open.map(({ type }) => type),
    'finished *': [...allDungeons.keys()],
    'finished kind *': [...allDungeons.keys()].map((id) => id.slice(0, 2)),
    'claimed *': allTasks().map(({ finishConditionPars: [, what = ''] }) => what),
    'led *': Array.from({ length: 10 }, (_, i) => i),
  };
  return reportedDeeds.flatMap((deed) => {
    // A deed without a star still needs one round of the map below, hence the list with one empty
    // string.
    const all = deed.includes('*') ? (whats[deed] ?? []) : [''];
    // The pattern reaches from the first star to the end, so one value fills several stars:
    // "talked * *" with "12 345" becomes "talked 12 345".
    return all.map((what) => deed.replace(/\*.*/, `${what}`));
  });
}

/** Does everything that counts for a task, until its progress doesn't change any more. */
function doAllFor(one: TaskProgress<Work>, deeds: readonly string[]): void {
  // Tells the task one deed and compares its shown count before and after. If the list is empty,
  // both are undefined and the deed passes for one without effect.
  const counts = (deed: string) => {
    const before = one.describe(0).list[0]?.it2;
    one.countDeed(deed);
    return one.describe(0).list[0]?.it2 !== before;
  };
  // Each round repeats only the deeds that moved the count in the last one. If the count stops at
  // 3, a fitting deed stays for three rounds and drops out in the fourth. A count without an upper
  // limit would keep this loop running forever.
  for (let left = deeds; left.length; ) left = left.filter(counts);
}

/** Whether an item comes from monsters, plants or shops. */
const isFound = (id: unknown): boolean =>
  rowsOf<GroundRow>(DataFileName.MonsterPointData).some((one) =>
    monsterRow(one.id).rewards.some(([it]) => it === id),
  ) ||
  patches.some(({ plant }) => plant.itemId === id) ||
  rowsOf<{ itemId: string }>(DataFileName.ShopData).some(({ itemId }) => itemId === id);

const isLord = (name: string): boolean =>
  [...allDungeons.values()].some(({ rooms }) => rooms.some(({ boss }) => boss && monsterRow(boss).name === name));

test.each([1, 2].flatMap((faction) => [10, 30, LAST_LEVEL].map((lv) => [faction, lv] as const)))(
  'whatever faction %i asks of somebody on level %i can be done',
  (faction, lv) => {
    const role = newRole({ serverId: 's1', name: 'Ann', race: faction === 1 ? 1 : 7, vocation: 1, lv });
    // A row without a level is treated as level 0 and so belongs to the cases of all levels.
    const rows = allTasks().filter((row) => isFor(faction, row) && (row.lv ?? 0) <= lv);
    const all = rows.map((row) => new TaskProgress(row, role));
    const deeds = deedsFor(faction, lv);
    for (const one of all) doAllFor(one, deeds);
    // Experience and a guild job are not among the deeds, so they are set on the shared role
    // directly.
    role.setAttributes(attributes({ ...gainExperience(role, 2000), net_guild_job: 1 }));
    for (const {
      finishCondition,
      finishConditionPars: [count, id],
      leftBy,
    } of rows) {
      // An item is handed over only if the tables have a source for it: a dungeon boss with the
      // name in `leftBy`, or else a monster, plant or shop. Without a source it isn't given, and
      // its task shows up in `left`.
      const isThere = finishCondition === 'F_BringItem' && (leftBy ? isLord(leftBy) : isFound(id));
      if (isThere) bagsOf(role).give(`${id}`, Number(count));
    }
    const left = all.filter(({ isDone }) => !isDone).map(({ row }) => row);
    // Tasks that ask for a level may still be open, as the role has yet to be raised. Comparing
    // rows with an empty list makes a failure print the tasks that can't be done.
    expect(left.filter(({ finishCondition }) => finishCondition !== 'F_PlayerLevel')).toEqual([]);
    // With the last level reached, the exception for level tasks ends and nothing may be left.
    role.setAttributes(attributes(fullStrengthAt(role, LAST_LEVEL)));
    expect(all.filter(({ isDone }) => !isDone)).toEqual([]);
  },
);

test('everything that merchants order can be obtained', () => {
  const orders = rowsOf<OrderRow>(DataFileName.HuozhanData).filter(({ type }) => type === ORDER_TYPE_ITEM);
  expect(orders.filter(({ param }) => !isFound(param[0]?.[0]))).toEqual([]);
});
