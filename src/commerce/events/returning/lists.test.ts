/*
 * Checks how server records and table rows are merged into the lists of the event: which entries
 * stay, in what order, and in which state. The functions under test are called directly with small
 * hand-made data, so no server or scene is needed. Ids and values are chosen so that a wrong sort
 * or filter changes the expected result.
 */
import { expect, test } from 'vitest';
import { groupByServer, personOf, serverNameOf } from './choice/old-servers';
import { packsOf } from './pack-list';
import { tasksOf } from './task-list';

test('tasks of this server and list, with those to claim first and claimed ones last', () => {
  // Row 5 has another type and row 6 another serProgress, so both drop out. Row 4 has an empty
  // blink and therefore gets no onGo.
  const row = { type: 1, serProgress: 2, dec: '', maxCount: 3, awards: ['I1', '1'] as const, blink: ['hunt'] };
  const rows = [
    ...['1', '2', '3', '10'].map((ID) => ({ ...row, ID })),
    { ...row, ID: '4', blink: [] },
    { ...row, ID: '5', type: 2 },
    { ...row, ID: '6', serProgress: 1 },
  ];
  // Row 3 has no record and must come out as open with 0 done.
  const records = [
    { id: '1', status: 3 },
    { id: '10', status: 2 },
    { id: '2', status: 1 },
  ].map((record) => ({ ...record, limit: 0, list: [{ it1: 0, it2: 2 }] }));
  const tasks = tasksOf(rows, records as never, 2, 1, () => {});
  expect(tasks.map(({ id, state, done, onGo }) => [id, state, done, !!onGo])).toEqual([
    ['10', 'claimable', 2, true],
    ['2', 'open', 2, true],
    ['3', 'open', 0, true],
    ['4', 'open', 0, false],
    ['1', 'claimed', 2, true],
  ]);
});

test.each([
  ['for real money their number', true, ['1', '3', '2 gone']],
  ['for money of the game the server', false, ['1', '2', '3 gone']],
])('packs: %s decides which ones are used up, and these come last', (_, isReal, shown) => {
  const rows = ['1', '2', '3'].map((id) => ({ id, awards: [], currPrice: 1, buyNum: 2, describe: '' }));
  // Pack 2 is bought twice of 2, but its it2 is 1: gone for real money, still there otherwise. Id
  // 9 has no row and is dropped.
  const gift = [
    { it1: 3, it2: isReal ? 1 : 2, it3: 0 },
    { it1: 2, it2: 1, it3: 2 },
    { it1: 1, it2: 1, it3: 1 },
    { it1: 9, it2: 1, it3: 0 },
  ];
  expect(packsOf(rows, gift as never, isReal).map(({ row, isGone }) => row.id + (isGone ? ' gone' : ''))).toEqual(
    shown,
  );
});

test('old servers keep their order, and each begins with its strongest character', () => {
  const player = (serId: string, name: string, zhanli: number) => ({ serId, name, zhanli, lv: 1, curTouxinag: '' });
  const players = [player('1_17', 's1.s17.Ithaca', 5), player('3', 'Argo', 1), player('1_17', 'Nestor', 9)];
  const homes = [...groupByServer(players as never)];
  expect(homes.map(([id, who]) => [serverNameOf(id), ...who.map((one) => personOf(one).name)])).toEqual([
    ['17', 'Nestor', 'Ithaca'],
    ['3', 'Argo'],
  ]);
});
