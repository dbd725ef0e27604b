/*
 * Runs the first-purchase gifts, whose items are claimed over three days. A sale starts a gift for
 * the whole account and records the day number of the purchase; the state of a day is worked out
 * from that and from the set of claimed days whenever it is needed. The states last reported are
 * kept in each role's extension, and comparing with them shows which messages to push. Code that
 * changes a gift must therefore call sendChangesToAll afterwards.
 */
import { firstTopUpItems, PackList } from '../../../../src/core/tables/packs.ts';
import type { GearRow } from '../../../../src/items/model/rows.ts';
import { fitsVocation } from '../../../../src/items/model/wearing.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { FIRST_TIER, firstCharges } from '../../../tables/first-charge.ts';
import { packs } from '../../../tables/packs.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf, oneForFamily } from '../../growth/account.ts';
import { offerButtons } from '../../guides/offers.ts';
import { bagsOf } from '../../items/bags.ts';
import { makeItem, rowOf } from '../../items/item.ts';
import { svrTime } from '../../server/clock.ts';
import { dayOf } from '../../server/days.ts';
import { on } from '../../server/handlers.ts';
import { atEndOf } from '../../server/periods.ts';
import { players } from '../../server/player.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { mailItems } from '../../social/mail.ts';
import { sold } from './orders.ts';
import { boughtOf } from './sales.ts';

const NOT_DUE = addReason(11604, 'That day has not come yet.');

const Day = { UNPAID: -1, WAITING: 0, CLAIMABLE: 1, CLAIMED: 2 } as const;
const DAYS = [0, 1, 2] as const;

/** Gifts of an account by id, with the day of the purchase and the days that were claimed. */
const giftsOf = oneForFamily(() => new Map<string, { since: number; claimed: Set<number> }>());

/**
 * For a gift bought on day number 100, on day 101 the difference is 1: days 0 and 1 can be
 * claimed, day 2 still waits. A day that was not claimed in time stays claimable. The claimed set
 * is checked first, as the difference alone would offer the day again.
 */
function stateOf(role: Role, id: string, day: number): number {
  const gift = giftsOf(role).get(id);
  if (!gift) return Day.UNPAID;
  if (gift.claimed.has(day)) return Day.CLAIMED;
  return dayOf(svrTime()) - gift.since >= day ? Day.CLAIMABLE : Day.WAITING;
}

const awardsOf = (role: Role, id: string) => {
  const vocation = role.vocation;
  const fits = (gearId: string) => fitsVocation({ row: rowOf(gearId) as GearRow }, vocation);
  return firstTopUpItems(firstCharges.find((row) => row.id === id)!, fits);
};

/** Sends the player the states that have changed, and updates the login data. */
function sendChanges(role: Role): void {
  // Must be read before the extension is overwritten below, or no change would ever be found.
  const known = role.extension.shouChongStatus ?? [];
  const now = firstCharges.map(({ id: str }) => ({ str, ints: DAYS.map((day) => stateOf(role, str, day)) }));
  role.extension = { ...role.extension, shouChongStatus: now };
  for (const [tier, { str, ints }] of now.entries())
    for (const [day, state] of ints.entries())
      if (role.player?.showsCharacter && known[tier]?.ints[day] !== state)
        role.player.push(MsgId.S2C_478, { strValue: str, intValue: day, intValue2: state });
}

const sendChangesToAll = (role: Role): void => (familyOf(role) ?? [role]).forEach(sendChanges);

/** Starts a gift. A player who has paid twice, because payments are slow, gets the gift again by mail. */
function startGift(role: Role, id: string): void {
  if (giftsOf(role).has(id)) {
    const items = awardsOf(role, id).flatMap((day) => day.map(([tempId, count]) => makeItem(tempId, Number(count))));
    const text = 'You have paid for this gift twice, so here it is once more, and all at once.';
    mailItems(role, { box: 1, sender: 'Fernhollow Post', title: 'First Buy', text, items });
    return;
  }
  giftsOf(role).set(id, { since: dayOf(svrTime()), claimed: new Set() });
  sendChangesToAll(role);
}

// The order matters: when the smallest gift itself is bought, the first line starts it, so the
// check below finds it and doesn't start it again, which would mail a second set of items.
sold.add('first charge', (role, { row, pack }) => {
  if (pack?.type === PackList.FIRST_CHARGE) startGift(role, pack.id);
  const isTopUp = row.goodsType > 0;
  if (!isTopUp || giftsOf(role).has(FIRST_TIER)) return;
  // Uses up the purchase of the smallest pack, so that the player can't pay for a gift that the
  // top-up has just brought.
  boughtOf(role, packs.get(FIRST_TIER)!).count++;
  startGift(role, FIRST_TIER);
});

on(MsgId.C2S_477, ({ role }, { intValue: day, strValue: id }) => {
  // Covers unpaid and claimed days too, and ensures that the gift exists for the lines below.
  if (stateOf(role, id, day) !== Day.CLAIMABLE) refuse(NOT_DUE);
  bagsOf(role).change((draft) => {
    for (const [tempId, count] of awardsOf(role, id)[day]!) draft.earn(role, tempId, Number(count));
  });
  // Marked only after the bags have changed, so a failure there leaves the day claimable.
  giftsOf(role).get(id)!.claimed.add(day);
  sendChangesToAll(role);
});

characterEvents.enters.add('first charge', sendChanges);
characterEvents.becomesReady.add('first charge', sendChanges);
// Waiting days become claimable by the change of date alone, without a request that would send the
// new states.
atEndOf('day', 'first charge', () => {
  for (const player of players) if (player.showsCharacter) sendChanges(player.role);
});

/** GM command that resets all gifts as if nobody had ever paid, or marks all gifts as claimed. */
offerButtons.set('shouChongBtn', ({ role }, length) => {
  const gifts = giftsOf(role);
  gifts.clear();
  for (const { id } of firstCharges) {
    boughtOf(role, packs.get(id)!).count = Number(!length);
    // The day 0 of the purchase has no effect here, since stateOf looks at the claimed days first.
    if (!length) gifts.set(id, { since: 0, claimed: new Set(DAYS) });
  }
  sendChangesToAll(role);
});
