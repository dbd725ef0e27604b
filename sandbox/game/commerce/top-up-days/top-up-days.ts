/*
 * Fills boxes for days on which an account has paid enough real money, and a chest for each kind
 * of box once all its days are filled. Completed sales raise the day's total and fill boxes,
 * requests describe or open them, and the end of the week mails what is still full and starts
 * afresh. The boxes and chests live in one `TopUpWeek`, while the money is in a daily tally.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { stairs, topUpDays } from '../../../tables/top-up-days.ts';
import type { Awards } from '../../characters/awards.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf, oneForFamily } from '../../growth/account.ts';
import { bagsOf } from '../../items/bags.ts';
import { svrTime } from '../../server/clock.ts';
import { dayOf, endOfWeek } from '../../server/days.ts';
import { on } from '../../server/handlers.ts';
import { atEndOf } from '../../server/periods.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';
import { mailReceivers, sendLeftovers } from '../../social/leftovers.ts';
import { sold } from '../purchase/orders.ts';

const NOTHING_TO_CLAIM = addReason(11094, 'There is nothing to claim.');
/**
 * A box goes from closed to full to claimed. Closed has to stay 0, because the code below takes
 * any truthy state as already filled.
 */
const State = { closed: 0, full: 1, claimed: 2 } as const;
type State = (typeof State)[keyof typeof State];

/** Boxes that an account fills with top-ups during a week. */
class TopUpWeek {
  readonly end = endOfWeek();
  readonly days = new Map<string, State>();
  readonly chests = new Map<number, State>();
  /** Day on which a box of each kind was last filled. */
  readonly filledOn = new Map<number, number>();
}

/**
 * The week sits in a wrapper object, so that it can be replaced while the wrapper stays the same.
 */
const weeks = oneForFamily(() => ({ now: new TopUpWeek() }));

const topUpWeekOf = (role: Role): TopUpWeek => weeks(role).now;

const leftoversMail = {
  sender: 'Fernhollow Post',
  title: 'Your boxes',
  text: 'You have filled them, and left them standing on the stair. Here they are.',
};

/** Sends filled boxes that weren't claimed by mail, and starts a new week. */
atEndOf('week', 'top-up days', () => {
  for (const role of mailReceivers()) {
    const { days, chests } = topUpWeekOf(role);
    // The old maps are already in hand, so the week can be replaced before the mail goes out. If a
    // later receiver shares this wrapper, he finds an empty week, and the same boxes aren't sent
    // twice.
    weeks(role).now = new TopUpWeek();
    sendLeftovers(role, leftoversMail, [
      ...topUpDays.filter(({ id }) => days.get(id) === State.full).flatMap(({ awards }) => awards),
      ...stairs.filter(({ type }) => chests.get(type) === State.full).flatMap(({ box }) => box),
    ]);
  }
});

const paidToday = (role: Role) => tallyOf('top-ups', familyOf(role) ?? role, 'day');

function describe(role: Role) {
  const { end, days, chests } = topUpWeekOf(role);
  return {
    endTime: end,
    money: paidToday(role).count,
    days: topUpDays.map(({ id }) => ({ it1: Number(id), it2: days.get(id) ?? State.closed })),
    chests: stairs.map(({ type }) => ({ it1: type, it2: chests.get(type) ?? State.closed })),
  };
}

/** Counts a payment. Only one box of each kind can be filled a day. */
sold.add('top-up days', (role, { row }, { means }) => {
  // Orders with `means` fill no boxes.
  if (means) return;
  const week = topUpWeekOf(role);
  const paid = paidToday(role);
  // Payments of a day add up. If a box needs 30, payments of 10 and 20 fill it with the second
  // one.
  paid.count += row.rmb;
  const today = dayOf(svrTime());
  for (const { type, money } of stairs) {
    // The first box of this kind, in table order, that is neither full nor claimed. Days without a
    // payment therefore skip no box; the next payment goes on where the last one stopped.
    const next = topUpDays.find((day) => day.type === type && !week.days.get(day.id));
    // One payment can fill a box of several kinds, since each kind is checked against the same
    // total. The day in `filledOn` stops further payments from filling a second box of the same
    // kind.
    if (paid.count < money || !next || week.filledOn.get(type) === today) continue;
    week.filledOn.set(type, today);
    week.days.set(next.id, State.full);
    // Claimed boxes count as filled here. Once the last box is filled there is no `next` any more,
    // so a claimed chest can't become full again.
    const isLast = topUpDays.every((day) => day.type !== type || week.days.get(day.id));
    if (isLast) week.chests.set(type, State.full);
  }
});

on(MsgId.C2S_1091, ({ role }) => describe(role));

/**
 * Opens a day's box or a chest. A key without a state is refused like a closed or claimed box, and
 * the new state makes a repeated request fail.
 */
function openBox<Key>(role: Role, boxes: Map<Key, State>, key: Key, awards: Awards = []): { it: number } {
  if (boxes.get(key) !== State.full) refuse(NOTHING_TO_CLAIM);
  boxes.set(key, State.claimed);
  bagsOf(role).change((draft) => {
    for (const [id, count] of awards) draft.earn(role, `${id}`, Number(count));
  });
  return { it: State.claimed };
}

// Days are kept under text ids and chests under numbers, so only here is the number turned into
// text.
on(MsgId.C2S_1092, ({ role }, { it }) =>
  openBox(role, topUpWeekOf(role).days, `${it}`, topUpDays.find(({ id }) => id === `${it}`)?.awards),
);
on(MsgId.C2S_1093, ({ role }, { it }) =>
  openBox(role, topUpWeekOf(role).chests, it, stairs.find(({ type }) => type === it)?.box),
);
