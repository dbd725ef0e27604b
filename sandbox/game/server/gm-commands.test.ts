/*
 * Runs GM commands as text through runGmCommand and compares the pushes they return, without a
 * connection. The two imports without names add commands as they load. The tests share one giver,
 * whose attributes are the starting values for the expected results.
 */
import { expect, test } from 'vitest';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { svrTime } from './clock.ts';
import { type CommandGiver, runGmCommand } from './gm-commands.ts';
import { Refusal } from './refusals.ts';
import '../characters/gm-commands.ts';
import './broadcast-commands.ts';

const attributes: Record<number, number> = {
  [NET_ATT.net_money]: 100,
  [NET_ATT.net_lv]: 12,
  [NET_ATT.net_exp]: 800,
  [NET_ATT.net_maxExp]: 1000,
};
const giver: CommandGiver = {
  serverId: 's1',
  netData: { getNumber: (key) => attributes[key] ?? 0 },
  activityStatus: ['0', '0', '1'],
};

// New values are totals sent as text: 100 money plus 250 gives '350'. The space in 'addexp, 3300'
// needs the trimming in runGmCommand.
test.each([
  ['addmoney,250', { [NET_ATT.net_money]: '350' }],
  ['addexp, 3300', { [NET_ATT.net_exp]: '260', [NET_ATT.net_lv]: '13' }],
  ['rename,Rowan', { [NET_ATT.net_name]: 's1.Rowan' }],
])('%s', (order, changes) => {
  const attrs = Object.entries(changes).map(([key, value]) => ({ key: Number(key), value }));
  expect(runGmCommand(order, giver)).toEqual([{ id: 11, body: { id: '', attrs: expect.arrayContaining(attrs) } }]);
});

// The position in reddot counts from 0, so 'reddot,1,1' turns 0,0,1 into 0,1,1. A date with a time
// is local time; one without means 5:00 UTC.
test.each([
  ['reddot,1,1', { strs: ['0', '1', '1'] }],
  ['reddot,2,0', { strs: ['0', '0', '0'] }],
  ['tv,1,Ava,The Spiral Horn', { id: 1, strs: ['Ava', 'The Spiral Horn'] }],
  ['tv,The gates are open', { id: 0, strs: ['The gates are open'] }],
  ['date,2027/01/31/12/30/00', { ms: new Date(2027, 0, 31, 12, 30).getTime() }],
  ['date,2027/1/31', { ms: Date.UTC(2027, 0, 31, 5) }],
])('%s', (order, body) => {
  expect(runGmCommand(order, giver).map((push) => push.body)).toEqual([body]);
});

test.each(['date', 'date,soon'])('%s is refused, and the clock stays as it is', (order) => {
  const before = svrTime();
  expect(() => runGmCommand(order, giver)).toThrow(Refusal);
  // The clock runs on during the test, so the two readings need not be equal.
  expect(svrTime() - before).toBeLessThan(1000);
});

// A word without a command gives an empty list, not an error.
test.each(['setlv', 'dance'])('%s changes nothing', (order) => {
  expect(runGmCommand(order, giver)).toEqual([]);
});
