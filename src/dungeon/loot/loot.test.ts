import { create } from '@bufbuild/protobuf';
import { expect, test } from 'vitest';
import {
  AllocationLogSchema,
  AllocationRstSchema,
  HeroDWLootListSchema,
  LAItemInfoSchema,
  LootAllocationListSchema,
} from '../../../proto/generated/index';
import type { Body, PartialBody } from '../../net/bodies';
import {
  applyLootMessage,
  canChoose,
  isGroupOpen,
  isOutbid,
  type Loot,
  type LootChoice,
  type LootMessage,
  type LootMode,
  LootType,
} from './loot';

const NOW = 1_000_000;
type List = PartialBody<Body<'LootAllocationList'>>;

const bid = (id: string) => ({ playerMsg: { id }, bidNum: 50 });
const three = (own = -1) => [0, 1, 2].map((row) => ({ type: row && 1, playerBid: row === own ? [bid('me')] : [] }));

/**
 * Returns a list with two groups, one of which is being given away. Its end is 30 seconds away, in the format of the
 * mode.
 */
function list(live: number, { mode = 'shared' as LootMode, left = 30, own = -1, ...more }: Options = {}): LootMessage {
  const leftime = mode === 'shared' ? NOW / 1000 + left : left * 1000;
  const msg = [0, 1].map((i) => ({
    item: three(i === live ? own : -1),
    status: i < live ? 2 : i === live ? 1 : 0,
    leftime: i === live ? leftime : 0,
  }));
  const schema = mode === 'shared' ? LootAllocationListSchema : HeroDWLootListSchema;
  return { told: create(schema, { msg, curIndex: live, ...more } as never) as never, mode, selfId: 'me' };
}
interface Options extends Pick<List, 'type' | 'refreshPanel'> {
  mode?: LootMode;
  left?: number;
  own?: number;
}

const choice: LootChoice = { group: 0, row: 1, num: 0 };
const other: LootChoice = { group: 0, row: 2, num: 0 };
const asked = { asked: choice };
const yes = { answered: choice, code: 0 };
const no = { answered: choice, code: 7 };
const log: LootMessage = { log: create(AllocationLogSchema, { playerName: 'Maud' }) as never };
const result = (type: number, left = 30): LootMessage => ({
  result: create(AllocationRstSchema, { type, bidNum: 9, leftime: NOW / 1000 + left }) as never,
});
/** Returns a result for the modes in which every player chooses freely. */
const still = (seconds: number): LootMessage => ({
  result: create(AllocationRstSchema, { leftime: seconds * 1000 }) as never,
});
const won = (index: number, chooose = 0): LootMessage => ({
  piece: create(LAItemInfoSchema, { index, winner: { value: 'me' }, chooose }) as never,
});

/** Returns what the player sees: who has which piece of each group, and which rows can be chosen now. */
function describe(loot: Loot | undefined) {
  if (!loot) return 'nothing';
  return loot.groups.map((group, i) => {
    const rows = [0, 1, 2].filter((row) => canChoose(loot, i, row)).join('');
    const holds = group.accepted < 0 ? '' : `has ${group.accepted}`;
    const left = isGroupOpen(loot, i) ? `${(group.end - NOW) / 1000}s` : '';
    const winner = group.pieces.flatMap(({ winner }, row) => (winner?.value ? `won ${row}` : []));
    const told = [group.log.length && 'log', group.result && 'result'].filter(Boolean);
    return [rows && `free ${rows}`, holds, left, ...winner, ...told].filter(Boolean).join(', ');
  });
}

const BID = { type: 1 };
const REALM = { mode: 'realm' } as const;

test.each<[string, LootMessage[], string | string[]]>([
  ['a list', [list(0)], ['free 012, 30s', '']],
  ['a choice on its way', [list(0), asked], ['free 1, 30s', '']],
  ['accepted: the row stays chosen', [list(0), asked, yes], ['free 1, has 1, 30s', '']],
  ['refused: all are free again', [list(0), asked, no], ['free 012, 30s', '']],
  ['the answer comes when the next group is live', [list(0), asked, list(1), yes], ['has 1', 'free 012, 30s']],
  ['an answer that belongs to an earlier chest', [list(0), asked, 'over', list(0), yes], ['free 012, 30s', '']],
  ['an answer to an earlier choice', [list(0), asked, { asked: other }, yes], ['free 2, 30s', '']],
  ['a repeated list changes nothing', [list(0), asked, yes, log, list(0)], ['free 1, has 1, 30s, log', '']],
  ['a group that begins anew', [list(0), asked, yes, list(0, { refreshPanel: 1 })], ['free 012, 30s', '']],
  [
    'after a reconnect the list has the player’s choice',
    [list(0, { refreshPanel: 1, own: 2 })],
    ['free 2, has 2, 30s', ''],
  ],
  ['a higher bid gains time', [list(0, BID), result(0, 38)], ['free 012, 38s, result', '']],
  ['a higher bid never shortens the time', [list(0, BID), result(0, 8)], ['free 012, 30s, result', '']],
  [
    'the highest bidder has left',
    [list(0, BID), result(0, 38), list(0, { ...BID, refreshPanel: 1 })],
    ['free 012, 30s', ''],
  ],
  ['the final result of bids', [list(0, BID), result(1), won(2)], ['won 2, result', '']],
  ['a result of dice is final at once', [list(0), result(0)], ['result', '']],
  ['only one piece is won', [list(0), won(0), won(1)], ['free 012, 30s, won 1', '']],
  ['messages before any list', [log, result(0), won(0), asked, yes], 'nothing'],
  ['the end comes first', ['over', log], 'nothing'],
  ['a result without its group', [list(5), result(0), log], ['', '']],
  ['free choice: nothing can be changed', [list(0, REALM), asked], ['30s', '']],
  ['free choice, refused', [list(0, REALM), asked, no], ['free 012, 30s', '']],
  [
    'free choice: a repeated list doesn’t reset the time',
    [list(0, REALM), list(0, { ...REALM, left: 12 })],
    ['free 012, 30s', ''],
  ],
  [
    'free choice: the time is sent as milliseconds left',
    [list(0, { ...REALM, ...BID }), still(38)],
    ['free 012, 38s, result', ''],
  ],
  [
    'free choice: the piece says what the player has chosen',
    [list(0, REALM), asked, won(1, 1), no],
    ['has 1, 30s, won 1', ''],
  ],
  [
    'free choice: each group has its own choice',
    [list(0, REALM), asked, yes, list(1, REALM)],
    ['has 1', 'free 012, 30s'],
  ],
])('%s', (_, messages, expected) => {
  const loot = messages.reduce<Loot | undefined>((known, message) => applyLootMessage(known, message, NOW), undefined);
  expect(describe(loot)).toEqual(expected);
});

test.each([
  ['a higher bid outbids the player', LootType.GOLD, 60, true],
  ['his own bid does not outbid the player', LootType.GOLD, 50, false],
  ['a higher roll does not outbid the player: nobody can roll again', LootType.ROLL, 60, false],
])('%s', (_, type, bidNum, isIt) => {
  const bids = { result: create(AllocationRstSchema, { bidNum, leftime: NOW / 1000 + 30 }) as never };
  const before = applyLootMessage(undefined, list(0, { type, own: 1 }), NOW);
  expect(isOutbid(applyLootMessage(before, bids, NOW)!, 'me')).toBe(isIt);
});
