/*
 * Checks quest texts and rewards by comparing whole results. The text cases run through one table
 * of rows, with a replaced NPC table behind them; the name test writes to the global player data,
 * whereas the reward test passes the class as an argument.
 */
import { expect, test } from 'vitest';
import { VOCATION } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { getRewardItems } from './task-rewards';
import { getTaskText, replaceMiaoShuString } from './task-texts';

/**
 * For this condition the number to reach is the second parameter, '5'. An unknown condition falls
 * back to the first, hence the 'M1' in a case below.
 */
const hunt = { type: 1, finishCondition: 'F_KillMonsterByTid', finishConditionPars: ['M1', '5'] };

// Columns are title, quest row, status, progress and expected text. Status 2 selects
// `completeDesc`. The blank goes before the first digit outside markup, even inside an id: 'N9'
// becomes 'N 9'.
test.each([
  ['both numbers', { ...hunt, desc: 'Hopper:%s/%s' }, 1, [2], 'Hopper: 2/5'],
  ['only how far it is', { ...hunt, desc: 'Hoppers: now%s' }, 1, [2], 'Hoppers: now 2'],
  ['a condition that nobody knows', { ...hunt, finishCondition: 'F_Own', desc: '%s of%s' }, 1, [3], ' 3 ofM1'],
  ['what is missing', { ...hunt, finishCondition: 'F_CopyMapSucc', desc: 'Barrow:%s/%s' }, 0, 0, 'Barrow: 0/5'],
  [
    'numbers in markup',
    { type: 1, desc: '<color=#00FF00>Take 3</color> of 4' },
    1,
    [0],
    '<color=#00FF00>Take  3</color> of 4',
  ],
  ['who waits', { type: 1, completeDesc: 'Go to %s', relayNpcId: 'N1' }, 2, [0], 'Go to Hale'],
  ['somebody unknown', { type: 1, completeDesc: 'Go to%s', relayNpcId: 'N9' }, 2, [0], 'Go toN 9'],
  ['no texts', { type: -1, desc: 'x' }, 1, [0], ''],
  ['a text that is missing', { type: 1, name: 'Soup' }, 1, [0], 'Souperror'],
])('%s', (_, row, status, count, text) => {
  // Only N1 exists, so N9 is shown by its id.
  setTable(DataFileName.Npc, [{ id: 'N1', name: 'Hale' }]);
  expect(getTaskText(row, status, count)).toBe(text);
});

test("markup in a character's name is escaped", () => {
  Object.assign(GlobalData.playerData, { origanlName: 's1.<b>', vocation: VOCATION.MAGE, race: 1 });
  // The second `[name]` proves that repeated placeholders are replaced too.
  expect(replaceMiaoShuString('[name], [race] [job]! [name]?')).toBe('&lt;b&gt;, Human Mage! &lt;b&gt;?');
});

test('rewards depend on the class', () => {
  const kinds = ['addExp', 'addItem', 'gold', 'addBindMoney', 'money', 'addVocationItem', 'addItem_Vocation'];
  const pars = [['100'], ['I1', '3'], ['5'], ['50'], ['60'], ['A#B#C', '5'], ['X&Y', 1]];
  const items = (vocation: number) => getRewardItems(kinds, pars, vocation).map(({ tempId, count }) => [tempId, count]);
  const shared = [
    ['I1', 3],
    ['10003', 5],
    ['10002', 50],
    ['10002', 60],
  ];
  expect(items(2)).toEqual([...shared, ['B', 5], ['Y', 1]]);
  // 'X&Y' has no third entry, so class 3 gets one item fewer.
  expect(items(3)).toEqual([...shared, ['C', 5]]);
});
