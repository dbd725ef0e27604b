import { beforeEach, expect, test } from 'vitest';
import { GlobalData } from '../../core/record/global-data';
import type { TaskRow } from '../../core/record/quests';
import { SingletonManager } from '../../core/start/singleton';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { textColor } from '../../ui/kit/theme';
import { TaskManager } from '../tasks/task-manager';
import { titleColor } from './quest';
import { mainQuestEntry, sideQuestEntry } from './tracker-rules';

const MAIN = 1;
const SIDE = 2;

const row = (id: string, type: number, order: number, more: Partial<TaskRow> = {}) => ({
  id,
  name: id,
  type,
  order,
  taskLv: 5,
  lv: 5,
  nextTask: '',
  desc: 'Hopper:%s/%s',
  completeDesc: 'Back',
  finishCondition: 'F_KillMonsterByTid',
  finishConditionPars: ['M1', '5'],
  monsterPoint: '',
  ...more,
});

/** Sets the finished, the available and the active quests. Active ones are written as "id status". */
function enter(finishTasks: string[], canAcceptTasks: string[], inHand: string[]): void {
  const acceptTasks = inHand.map((task) => {
    const [id = '', status] = task.split(' ');
    return { id, status: Number(status), list: [{ it1: 0, it2: 2 }], limit: 0 };
  });
  TaskManager.getInstance().initTask({ finishTasks, canAcceptTasks, acceptTasks } as never);
}

beforeEach(() => {
  SingletonManager.destroyAllInstances();
  GlobalData.playerData.level = 5;
  setTable(DataFileName.Npc, []);
  setTable(DataFileName.Task, [
    row('one', MAIN, 1, { nextTask: 'two' }),
    row('two', MAIN, 2, { nextTask: 'three' }),
    row('three', MAIN, 3, { lv: 9, monsterPoint: 'spot' }),
    row('daily', SIDE, 1, { reTaksTimes: 1 }),
    row('soup', SIDE, 2),
    row('errand', SIDE, 3),
  ]);
  setTable(DataFileName.TuiJianGuaJiData, [{ id: 'spot', zuobiao: ['m1', '3', '4'] }]);
});

test.each<[what: string, state: Parameters<typeof enter>, shown: object | undefined]>([
  ['nothing yet', [[], ['one'], []], { id: 'one', text: expect.stringContaining('Click to start new main quest') }],
  ['in hand', [[], [], ['one 1']], { id: 'one', mark: 'MainBusy', text: 'Hopper: 2/5', done: 2, need: 5 }],
  ['complete', [[], [], ['one 2']], { id: 'one', mark: 'MainDone', text: 'Back', state: 'complete' }],
  ['the next one', [['one'], ['two'], []], { id: 'two', mark: 'MainNew', state: 'waits' }],
  ['the next one is behind him already', [['one', 'two'], ['three'], []], { id: 'three', mark: 'MainNew' }],
  [
    'too young for the next one',
    [['one', 'two'], [], []],
    { mark: 'MainLater', title: 'Next main quest open at Lv 9' },
  ],
  ['the story is over', [['one', 'two', 'three'], [], []], undefined],
])('the row of the main quest with %s', (_, state, shown) => {
  enter(...state);
  const entry = mainQuestEntry();
  if (shown) expect(entry?.shown).toMatchObject(shown);
  else expect(entry).toBeUndefined();
});

test.each<[what: string, state: Parameters<typeof enter>, before: string, id: string, text: string]>([
  ['nothing', [[], [], []], '', '', 'AFK to Lv up'],
  ['one that can be taken', [[], ['daily', 'soup'], []], '', 'soup', 'Click to claim new quest'],
  ['the complete one first', [[], [], ['soup 1', 'errand 2']], '', 'errand', 'Back'],
  ['the one that was shown before', [[], [], ['soup 1', 'errand 2']], 'soup', 'soup', 'Hopper: 2/5'],
])('the row of the side quest with %s', (_, state, before, id, text) => {
  enter(...state);
  const { shown } = sideQuestEntry(before);
  expect(shown).toMatchObject({ id, text: expect.stringContaining(text) });
});

test.each([
  [{ taskLv: 8 }, textColor.ink.bad],
  [{ taskLv: 7 }, textColor.ink.gold],
  [{ taskLv: 2 }, textColor.ink.good],
  [{ taskLv: 2, weekReTaks: 1 }, '#8BE7FF'],
])('for a character of level 5 the title of %j is %s', (more, color) => {
  expect(titleColor(row('one', MAIN, 1, more) as unknown as TaskRow)).toBe(color);
});
