/*
 * Sells funds, which are ladders of rewards that a character climbs by doing what the fund counts.
 * Actions feed one counter for each character and fund, while an account's `LadderBook` holds what
 * is paid and claimed. Requests and reward pages combine the two. Requests number the funds from
 * 1, and the arrays here begin at 0.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { fundRows, funds } from '../../../tables/funds.ts';
import { award } from '../../characters/awards.ts';
import { characterEvents } from '../../characters/events.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { oneForFamily } from '../../growth/account.ts';
import { conditions as work } from '../../quests/conditions.ts';
import { TaskProgress } from '../../quests/task-progress.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { LadderBook } from '../ladder-book.ts';
import { sold } from '../purchase/orders.ts';
import { saleConditions } from '../purchase/sales.ts';
import { rewardPages, Welfare } from './reward-pages.ts';

const NOTHING_DUE = addReason(11613, 'Nothing waits for you there yet.');

const DUE = 1;

const rowsOf = (type: number) => fundRows.filter((row) => row.type === type);

/** Progress of each character in the actions that the funds count. */
const fundProgressOf = oneForEach((role: Role) =>
  funds.map(({ condition: finishCondition }, i) => {
    // The last row holds the goal, so one counter serves the whole ladder. A fund without rows
    // would throw here.
    const most = Number(rowsOf(i + 1).at(-1)!.conditionPara);
    return new TaskProgress({ id: `${i + 1}`, finishCondition, finishConditionPars: [most] }, role);
  }),
);
characterEvents.performsAction.add('funds', (role, deed) => {
  for (const one of fundProgressOf(role)) one.countDeed(deed);
});

/**
 * The count is read from the task's description. A type that doesn't exist gives 0.
 */
const countOf = (role: Role, type: number): number => fundProgressOf(role)[type - 1]?.describe(0).list[0]?.it2 ?? 0;

/** Rewards that an account has bought and claimed, by fund. */
const booksOf = oneForFamily(() => funds.map((_, i) => new LadderBook(rowsOf(i + 1))));
const bookOf = (role: Role, type: number) => booksOf(role)[type - 1] ?? refuse(NOTHING_DUE);

const describe = (role: Role, type: number) => bookOf(role, type).describe(countOf(role, type));

on(MsgId.C2S_491, ({ role }, { it }) => describe(role, it));

on(MsgId.C2S_492, (player, { it1: type, it3: track }) => {
  const { role } = player;
  // Awards are handed out inside the call, and the ids of the claimed rows come back. An empty
  // list means that nothing was due.
  const ids = bookOf(role, type).claim(track, countOf(role, type), (awards) => award(player, awards));
  if (!ids.length) refuse(NOTHING_DUE);
  return { intValue: type, intValue2: track, strs: ids };
});

/**
 * Type of the fund that a purchase belongs to, or 0 if it is something else. The second fund gives
 * 1 + 1 = 2. For other purchases the callers look up index -1, find no book, and leave the sale
 * alone.
 */
const boughtWith = (id: string): number => funds.findIndex(({ rechargeId }) => rechargeId === id) + 1;
saleConditions.add('funds', (role, { row }) => !booksOf(role)[boughtWith(row.id) - 1]?.isPaid);
// `means` isn't looked at, so an order paid with items opens the fund as well.
sold.add('funds', (role, { row }) => {
  const book = booksOf(role)[boughtWith(row.id) - 1];
  if (book) book.isPaid = true;
});

// The fund at index 0 has the page `Welfare.FUNDS` and type 1.
for (const i of funds.keys())
  rewardPages.add(Welfare.FUNDS + i, {
    system: 'so_jijin',
    waits: (role) => describe(role, i + 1).list.some(({ it2, it3 }) => it2 === DUE || it3 === DUE),
  });

addWorldCommand(
  'fund',
  'Fund',
  '2 to 5, and how often you have done what it counts',
  ({ role }, [type, count = '1']) => {
    // An unknown fund or condition yields no deed, and then the loop doesn't run.
    const deed = work[funds[Number(type) - 1]?.condition ?? '']?.deed?.([]);
    for (let i = 0; deed && i < Number(count); i++) fundProgressOf(role)[Number(type) - 1]!.countDeed(deed);
  },
);
