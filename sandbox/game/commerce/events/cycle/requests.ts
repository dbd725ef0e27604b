/*
 * Answers the requests about the weekly goals and packs, and tells players when a free game is
 * waiting. One request serves both claims and purchases: the id is looked up among the goals
 * first, then among the wares. Purchase counts come from `purchaseTally` wherever they are
 * checked, listed or sent. The free games are compared at each tick with what was last sent.
 */
import type { FeastPackRow } from '../../../../../src/commerce/events/tables.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { cyclePacks, mentorGoods, supplies } from '../../../../tables/cycle.ts';
import { packs } from '../../../../tables/packs.ts';
import { award } from '../../../characters/awards.ts';
import { characterEvents } from '../../../characters/events.ts';
import { oneForEach } from '../../../characters/one-for-each.ts';
import type { Role } from '../../../characters/role.ts';
import { familyOf } from '../../../growth/account.ts';
import { bagsOf } from '../../../items/bags.ts';
import { endOfWeek } from '../../../server/days.ts';
import { on } from '../../../server/handlers.ts';
import { addReason, refuse } from '../../../server/refusals.ts';
import { tallyOf } from '../../../server/tallies.ts';
import { sold } from '../../purchase/orders.ts';
import { boughtOf } from '../../purchase/sales.ts';
import { type Game, hasFreeTry, runningGame } from './cycle.ts';
import { goalOf, progressOf } from './progress.ts';

const NOT_DUE = addReason(11780, 'You haven’t reached this goal yet.');
const SOLD_OUT = addReason(11781, 'You have reached the purchase limit.');

/** Lists of packs, with the period after which each can be bought again, and the message about a purchase. */
const packLists = [
  [supplies, 'day', MsgId.S2C_655],
  [cyclePacks, 'week', MsgId.S2C_656],
  [mentorGoods, 'week', MsgId.S2C_659],
] as const;
/**
 * Each ware keeps its period and message, so that later code needn't know its list.
 */
const allWares = packLists.flatMap(([rows, each, change]) => rows.map((row) => ({ row, each, change })));
type Ware = (typeof allWares)[number];

/**
 * Wares with a `giftId` are sold as packs, so their count is that of the pack's sales; the others
 * have a tally per account and period.
 */
const purchaseTally = (role: Role, { row, each }: Ware) =>
  row.giftId ? boughtOf(role, packs.get(row.giftId)!) : tallyOf(`cycle ${row.id}`, familyOf(role) ?? role, each);

const sendPurchaseCount = (role: Role, ware: Ware) =>
  role.player?.push(ware.change, { strValue: ware.row.id, intValue: purchaseTally(role, ware).count });

function buy(role: Role, ware: Ware, count: number): void {
  const { awards, currPrice, moneyType, buyNum }: FeastPackRow = ware.row;
  const tally = purchaseTally(role, ware);
  // Written as a negation so that NaN is refused too. With a limit of 5 and 3 bought, a count of 2
  // passes and 3 is refused.
  if (!(count >= 1 && count <= buyNum - tally.count)) refuse(SOLD_OUT);
  bagsOf(role).change((draft) => {
    if (currPrice) draft.spend(role, `${moneyType}`, currPrice * count);
    for (const [tempId, each] of awards) draft.earn(role, tempId, Number(each) * count);
  });
  // Counted only after the bags have changed, so a refused payment doesn't use up the limit.
  tally.count += count;
  sendPurchaseCount(role, ware);
}

on(MsgId.C2S_652, ({ role }) => ({
  endTime: endOfWeek(),
  game: runningGame(),
  tasks: progressOf(role).tasks,
  bought: allWares.map((ware) => ({ strValue: ware.row.id, intValue: purchaseTally(role, ware).count })),
}));

on(MsgId.C2S_651, (player, asked) => {
  const { intValue: count, strValue: id } = asked;
  const { role } = player;
  // Wares with a `giftId` are refused here, as they are bought through an order.
  const goal = goalOf(id);
  if (goal) {
    award(player, progressOf(role).claim(goal) ?? refuse(NOT_DUE));
    progressOf(role).sendGoal(goal);
  } else buy(role, allWares.find(({ row }) => row.id === id && !row.giftId) ?? refuse(SOLD_OUT), count);
  return asked;
});

sold.add('cycle packs', (role, { pack }) => {
  const ware = allWares.find(({ row }) => pack && row.giftId === pack.id);
  if (ware) sendPurchaseCount(role, ware);
});

// Free games of the tavern

const sentFreeTries = oneForEach((_role: Role) => new Map<Game, boolean>());

// Forgetting what was sent makes the next ticks send the state of every game again.
characterEvents.becomesReady.add('cycle', (role) => sentFreeTries(role).clear());
characterEvents.ticks.add('cycle', (role) => {
  if (!role.player?.showsCharacter) return;
  for (const [game, isFree] of hasFreeTry) {
    // A game that isn't on this week counts as not waiting, so its hint goes away when the week
    // changes.
    const waits = game === runningGame() && isFree(role);
    // Before the first message the entry is undefined, which differs from false too, so false is
    // also sent once.
    if (sentFreeTries(role).get(game) === waits) continue;
    sentFreeTries(role).set(game, waits);
    role.player.push(MsgId.S2C_660, { it1: game, it2: Number(waits) });
  }
});
