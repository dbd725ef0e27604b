import type { ReadConstant } from '../../../../src/commerce/events/feast.ts';
import type { FeastConstantRow } from '../../../../src/commerce/events/tables.ts';
import { Registry } from '../../../../src/core/registry.ts';
import type { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import { DAY } from '../../../../src/core/time/time-display.ts';
import { eventPlans } from '../../../tables/feasts/feasts.ts';
import { beginOf, closingOf, type EventPlan, endOf } from '../../../tables/feasts/plan.ts';
import { goods, refunds } from '../../../tables/items.ts';
import { tables } from '../../../tables/tables.ts';
import { nextBegin } from '../../../tables/year.ts';
import type { Awards } from '../../characters/awards.ts';
import { characterEvents } from '../../characters/events.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf, mailRecipientOf } from '../../growth/account.ts';
import { bagsOf } from '../../items/bags.ts';
import { bagFor } from '../../items/item.ts';
import { svrTime } from '../../server/clock.ts';
import { dayOf, endOfDay } from '../../server/days.ts';
import { atEndOf } from '../../server/periods.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { sendLeftovers } from '../../social/leftovers.ts';
import { saleChecks } from '../shops/store.ts';

const EVENT_IS_OVER = addReason(11700, 'This event is over. Unclaimed rewards were sent by mail.');
const EXCHANGE_IS_CLOSED = addReason(11707, 'This exchange has closed.');
export const NOT_DUE = addReason(11701, 'There is nothing to claim yet.');

export function constantsIn(name: DataFileName): ReadConstant {
  const rows = tables.get(name) as readonly FeastConstantRow[];
  return (key) => rows.find((row) => row.key === key)?.value ?? '';
}

/**
 * State of an account in a seasonal event, shared by the account's characters. Deleted when the event's exchange
 * closes.
 */
export interface EventBook {
  /** The character who was played last, and who gets the mail. */
  last: Role;
  /** Days of the event on which a character of the account was in the game. */
  readonly seen: Set<number>;
}
const eventBooks = new Map<EventPlan, Map<object, EventBook>>(eventPlans.map((plan) => [plan, new Map()]));

export function eventBookOf(role: Role, plan: EventPlan): EventBook {
  const all = eventBooks.get(plan)!;
  const family = familyOf(role) ?? role;
  const book = all.get(family) ?? { last: role, seen: new Set() };
  if (isExchangeOpen(plan, role)) all.set(family, book);
  return book;
}

/** Returns a function that finds an account's own object for an event. The next event begins with a new object. */
export function oneForEvent<Thing>(plan: EventPlan, make: () => Thing): (role: Role) => Thing {
  const thingOf = oneForEach((_book: EventBook) => make());
  return (role) => thingOf(eventBookOf(role, plan));
}

const accountStarts = new WeakMap<object, number>();
/** The midnight before the account's first day on this server. */
export function accountStartOf(role: Role): number {
  const family = familyOf(role) ?? [role];
  const first = () => Math.min(...family.map(({ record }) => Number(record.roleCreateTime)));
  const birth = accountStarts.get(family) ?? endOfDay(first()) - DAY;
  accountStarts.set(family, birth);
  return birth;
}

/**
 * Returns a function that tells whether a time lies between an event's beginning and `end`. Some events begin with each
 * account's first day; without `role` these events count as not running.
 */
const isBetween =
  (end: typeof endOf) =>
  (plan: EventPlan, role?: Role, ms = svrTime()) => {
    const birth = plan.begins === undefined && role ? accountStartOf(role) : 0;
    return ms >= beginOf(plan, birth, ms) && ms < end(plan, birth, ms);
  };
export const isRunning = isBetween(endOf);
export const isExchangeOpen = isBetween(closingOf);

/** Number of the event's current day, beginning with 1. */
export const dayOfEvent = (plan: EventPlan, role: Role, ms = svrTime()): number =>
  dayOf(ms) - dayOf(beginOf(plan, accountStartOf(role))) + 1;

export function checkRunning(plan: EventPlan, role?: Role): void {
  if (!isRunning(plan, role)) refuse(EVENT_IS_OVER);
}
export function checkExchangeOpen(plan: EventPlan, role: Role): void {
  if (!isExchangeOpen(plan, role)) refuse(EXCHANGE_IS_CLOSED);
}

/**
 * Functions that return an account's unclaimed rewards of an event, and mark them as claimed. Each part of an event
 * adds one.
 */
export const unclaimedRewards = new Registry<string, (plan: EventPlan, role: Role) => Awards>();

const isUnlockedFor = ({ lv }: EventPlan, { record }: Role): boolean => record.lv >= lv;

const markDayAsSeen = (role: Role) => {
  for (const plan of eventPlans) {
    if (!isRunning(plan, role) || !isUnlockedFor(plan, role)) continue;
    const book = eventBookOf(role, plan);
    book.last = role;
    book.seen.add(dayOfEvent(plan, role));
  }
};
characterEvents.enters.add('feasts', markDayAsSeen);
characterEvents.performsAction.add('feasts', markDayAsSeen);
// Checked all the time, as an event may begin while the player is in the game and does nothing.
characterEvents.ticks.add('feasts', (role) => role.player && markDayAsSeen(role));

export function sendUnclaimed({ feast, coins }: EventPlan, role: Role, awards: Awards): void {
  const { title, ticket, currency } = feast;
  const useful = awards.map(([id, count]) =>
    id === ticket ? [currency, Number(count) * CURRENCY_PER_TICKET] : [id!, count!],
  );
  // Players have to spend the currency in time: the mail can be read for longer than the exchange is open.
  const advice = useful.some(([id]) => id === currency) ? ` Spend your ${coins} before the exchange closes.` : '';
  const text = `The event is over, and these rewards were still yours. We swept them up for you.${advice}`;
  sendLeftovers(role, { sender: 'Fernhollow Post', title, text }, useful);
}

/** Removes an item from the bags of all characters in the account, and returns how many there were. */
export function takeFromAccount(role: Role, tempId: string): number {
  const family = familyOf(role) ?? [role];
  const count = family.reduce((sum, one) => sum + bagsOf(one).count(tempId), 0);
  for (const one of family) removeAll(one, tempId);
  return count;
}

unclaimedRewards.add('tickets', ({ feast: { ticket } }, role) => {
  const count = ticket && takeFromAccount(role, ticket);
  return count ? [[ticket, count]] : [];
});

// Exchanges tickets that arrive after the event, by a late payment or from mail that is opened late.
characterEvents.changesItems.add('late tickets', (role, container) => {
  for (const plan of eventPlans) {
    const { ticket } = plan.feast;
    if (!ticket || container !== bagFor(ticket) || isRunning(plan, role) || !isExchangeOpen(plan, role)) continue;
    const count = bagsOf(role).count(ticket);
    if (!count) continue;
    removeAll(role, ticket);
    sendUnclaimed(plan, role, [[ticket, count]]);
  }
});

/** Event currency for each ticket that is left when the event ends. */
const CURRENCY_PER_TICKET = 10;

function removeAll(role: Role, tempId: string): void {
  bagsOf(role).change((draft) => {
    for (const item of [...draft.slotsIn(bagFor(tempId))]) if (item?.tempId === tempId) draft.remove(item);
  });
}

function sendAllUnclaimed(plan: EventPlan, { last }: EventBook): void {
  if (!isUnlockedFor(plan, last)) return;
  const heir = mailRecipientOf(last);
  const awards = unclaimedRewards.entries().flatMap(([, dueFor]) => [...dueFor(plan, heir)]);
  sendUnclaimed(plan, heir, awards);
}

/** Exchanges event currency and tickets for gold, after the event's exchange has closed. */
function exchangeForGold(plan: EventPlan, role: Role): void {
  const { currency, ticket } = plan.feast;
  const worth = refunds.get(currency)!;
  for (const [id, coins] of Object.entries({ [currency]: 1, [ticket]: CURRENCY_PER_TICKET })) {
    const count = bagsOf(role).count(id);
    if (!count) continue;
    removeAll(role, id);
    sendUnclaimed(plan, role, [[goods.boundGold, Math.floor(count * coins * worth)]]);
  }
}

// Exchanges event currency that arrives after the exchange has closed, from mail that is opened late. If an event ends
// for all players at once, its items expire by themselves.
characterEvents.changesItems.add('late coins', (role, container) => {
  for (const plan of eventPlans) {
    if (plan.begins !== undefined || container !== bagFor(plan.feast.currency) || isExchangeOpen(plan, role)) continue;
    exchangeForGold(plan, role);
  }
});

for (const plan of eventPlans) {
  const { ticketGoods } = plan.feast;
  if (ticketGoods) saleChecks.add(ticketGoods, (role) => checkRunning(plan, role));
  const all = eventBooks.get(plan)!;
  const name = `feast ${plan.feast.name}`;
  const { begins, days } = plan;
  if (begins !== undefined) {
    const endAfter = (ms: number) => nextBegin(begins, days, ms) + days * DAY;
    atEndOf(endAfter, name, () => {
      for (const book of all.values()) sendAllUnclaimed(plan, book);
    });
    atEndOf(
      (ms) => closingOf(plan, 0, ms),
      `${name}, its stall`,
      () => all.clear(),
    );
  } else
    atEndOf('day', name, (midnight) => {
      for (const [family, book] of all) {
        const heir = mailRecipientOf(book.last);
        const birth = accountStartOf(heir);
        if (endOf(plan, birth) <= midnight) sendAllUnclaimed(plan, book);
        if (closingOf(plan, birth) > midnight) continue;
        for (const role of familyOf(heir) ?? [heir]) exchangeForGold(plan, role);
        all.delete(family);
      }
    });
}
