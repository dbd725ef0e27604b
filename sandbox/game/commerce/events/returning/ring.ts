/*
 * Runs the prize draws of a returning player. A request either draws once or ten times for a
 * price, or claims the grand prize that enough draws earn. `Ring` keeps luck and draws for the
 * whole event, while a separate tally limits the draws of each day. Both belong to the event, so
 * the account's characters on one server share them. A grand prize that is due but unclaimed is
 * handed over for the mail when the event ends.
 */
import type { CardRow } from '../../../../../src/commerce/events/returning/ring/tables.ts';
import type { Pair } from '../../../../../src/commerce/events/tables.ts';
import { DataFileName } from '../../../../../src/core/tables/data-file-name.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { cards, columns } from '../../../../tables/returning-ring.ts';
import { oneForEach } from '../../../characters/one-for-each.ts';
import type { Role } from '../../../characters/role.ts';
import { bagsOf } from '../../../items/bags.ts';
import { makeItem } from '../../../items/item.ts';
import { on } from '../../../server/handlers.ts';
import { addReason, refuse } from '../../../server/refusals.ts';
import { tallyOf } from '../../../server/tallies.ts';
import { constantsIn, NOT_DUE } from '../event-book.ts';
import { chooseByChance } from '../hunts/draws.ts';
import { checkHomecoming, type Homecoming, homecomingOf, unclaimedReturnRewards } from './homecoming.ts';

const WRONG_COUNT = addReason(11791, 'You can draw once, or 10 times at once.');
const NO_DRAWS_LEFT = addReason(11790, 'You have used all of today’s draws.');
const TOO_FEW_DRAWS_LEFT = addReason(11789, 'You have fewer than 10 draws left today.');

/**
 * Number in the request that claims the grand prize. It must stay outside the indexes of
 * `drawOptions`, which are 0 and 1.
 */
const GRAND_PRIZE = 2;
/**
 * States of the grand prize, as the client gets them in `bigRecard`.
 */
const [OPEN, DUE, CLAIMED] = [0, 1, 2];
/** Types of prizes: those in the outer ring, and those in the inner rings. The grand prize lies in no ring. */
const [COMMON, RARE] = [1, 2];

const read = constantsIn(DataFileName.HuiGuiActCLData);
const [LUCK_PER_DRAW, FULL_LUCK] = [Number(read('luckyVal')), Number(read('luckyValCount'))];
const [DRAWS_FOR_GRAND_PRIZE, MAX_DRAWS_PER_DAY] = [Number(read('baodiCount')), Number(read('drawCount'))];
/** Number of draws and their price, by the number in the request. */
const drawOptions = [
  { count: 1, cost: read('xunBaoCost').split(',') },
  { count: 10, cost: read('xunBaoCost10').split(',') },
];

/** Prize draws of a returning account. Each return begins with a new ring. */
export class Ring {
  luck = 0;
  draws = 0;
  hasClaimed = false;

  /**
   * A claimed prize stays claimed, however many draws follow.
   */
  get grand(): number {
    if (this.hasClaimed) return CLAIMED;
    return this.draws < DRAWS_FOR_GRAND_PRIZE ? OPEN : DUE;
  }

  /** Draws a prize. When the luck is full, it is used up for a rare prize. */
  draw(): CardRow {
    // Luck is checked before this draw adds to it, so the draw that fills it is still a usual one.
    // With 4 per draw and 100 as full, draw 25 reaches 100, and draw 26 is lucky and leaves 4.
    const isLucky = this.luck >= FULL_LUCK;
    this.luck = (isLucky ? 0 : this.luck) + LUCK_PER_DRAW;
    this.draws++;
    return chooseByChance(cards.filter((card) => card.rewardType >= (isLucky ? RARE : COMMON)));
  }
}

export const ringOf = oneForEach((_home: Homecoming) => new Ring());
const drawsToday = (home: Homecoming) => tallyOf('doors', home, 'day');

function describe(home: Homecoming) {
  const { luck, draws, grand } = ringOf(home);
  return { todayCountDraw: drawsToday(home).count, curLuckly: luck, drawCount: draws, bigRecard: grand };
}

on(MsgId.C2S_1343, ({ role }) => {
  // Unlike a draw, this also answers after the end of the event. Without an event there is no
  // answer.
  const home = homecomingOf(role);
  return home && describe(home);
});

on(MsgId.C2S_1339, (player, { it }) => {
  const { role } = player;
  const home = checkHomecoming(role);
  const finds =
    it === GRAND_PRIZE ? [claimGrandPrize(role, home)] : drawPrizes(role, home, drawOptions[it] ?? refuse(WRONG_COUNT));
  player.push(MsgId.S2C_44, { items: finds.map(({ thing }) => makeItem(thing[0], Number(thing[1]))) });
  // The microtask runs after this handler has returned, so the new state follows the reply with
  // the prizes.
  queueMicrotask(() => player.push(MsgId.S2C_1343, describe(home)));
  return { strs: finds.map(({ id }) => id) };
});

function drawPrizes(role: Role, home: Homecoming, { count, cost: [money = '', price] }: (typeof drawOptions)[number]) {
  const today = drawsToday(home);
  // Ten draws are refused as a whole if they don't all fit: after 41 of 50 draws the player is
  // told that fewer than ten are left, and after 50 that none are.
  if (today.count + count > MAX_DRAWS_PER_DAY)
    refuse(today.count < MAX_DRAWS_PER_DAY ? TOO_FEW_DRAWS_LEFT : NO_DRAWS_LEFT);
  // The server's progress picks the column, so the same card can bring different things on
  // different servers.
  const { serRewardType: column } = columns.find(({ type }) => type === `${home.progress}`)!;
  let finds: { id: string; thing: Pair }[] = [];
  bagsOf(role).change((draft) => {
    // Payment comes before the draws, because they change the ring, which isn't part of the bag's
    // draft. A refused payment then leaves luck and draws as they were.
    draft.spend(role, money, Number(price));
    const drawn = Array.from({ length: count }, () => ringOf(home).draw());
    finds = drawn.map((card) => ({ id: card.id, thing: card[column][0]! }));
    for (const { thing } of finds) draft.earn(role, thing[0], Number(thing[1]));
  });
  // Counted after the change of the bags, so failed draws don't use up the day's limit.
  today.count += count;
  return finds;
}

const { id: grandId, reward01 } = cards.find(({ bigReward }) => bigReward === 1)!;
/**
 * The grand prize comes from `reward01` whatever the server's progress is.
 */
const grand = { id: grandId, thing: reward01[0]! };

function claimGrandPrize(role: Role, home: Homecoming) {
  const ring = ringOf(home);
  if (ring.grand !== DUE) refuse(NOT_DUE);
  const [id, count] = grand.thing;
  bagsOf(role).change((draft) => draft.earn(role, id, Number(count)));
  // Set after the prize is in the bag; if that change fails, the prize can still be claimed.
  ring.hasClaimed = true;
  return grand;
}

unclaimedReturnRewards.add('ring', (home) => {
  const ring = ringOf(home);
  // Also covers events without any draws, whose new ring isn't due.
  if (ring.grand !== DUE) return [];
  ring.hasClaimed = true;
  return [grand.thing];
});
