import type { ReadConstant } from '../../../../src/commerce/events/feast.ts';
import type { FeastConstantRow } from '../../../../src/commerce/events/tables.ts';
import { Registry } from '../../../../src/core/registry.ts';
import type { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import { DAY } from '../../../../src/core/time/time-display.ts';
import { plans } from '../../../tables/feasts/feasts.ts';
import { beginOf, closingOf, endOf, type FeastPlan } from '../../../tables/feasts/plan.ts';
import { goods, remains } from '../../../tables/items.ts';
import { tables } from '../../../tables/tables.ts';
import { nextTime } from '../../../tables/year.ts';
import type { Awards } from '../../characters/awards.ts';
import { moments } from '../../characters/moments.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf, heirOf } from '../../growth/account.ts';
import { bagsOf } from '../../items/bags.ts';
import { bagFor } from '../../items/goods.ts';
import { svrTime } from '../../server/clock.ts';
import { dayOf, endOfDay } from '../../server/days.ts';
import { atEndOf } from '../../server/periods.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { sendLeftovers } from '../../social/leftovers.ts';
import { gates } from '../shops/store.ts';

const OVER = addReason(11700, 'This event is over. Unclaimed rewards were sent by mail.');
const CLOSED = addReason(11707, 'This exchange has closed.');
export const NOT_DUE = addReason(11701, 'There is nothing to claim yet.');

/** Reads the constants of a feast. */
export function constantsIn(name: DataFileName): ReadConstant {
  const rows = tables.get(name) as readonly FeastConstantRow[];
  return (key) => rows.find((row) => row.key === key)?.value ?? '';
}

/** What the characters of an account have in common at a feast. Once its stall has closed nothing is left of it. */
export interface FeastBook {
  /** Who of them has played last: letters go to him. */
  last: Role;
  /** Days of the feast on which one of them was there. */
  readonly seen: Set<number>;
}
const books = new Map<FeastPlan, Map<object, FeastBook>>(plans.map((plan) => [plan, new Map()]));

export function feastBookOf(role: Role, plan: FeastPlan): FeastBook {
  const all = books.get(plan)!;
  const family = familyOf(role) ?? role;
  const book = all.get(family) ?? { last: role, seen: new Set() };
  if (isStallOpen(plan, role)) all.set(family, book);
  return book;
}

/** Something that stands in that book: next time it begins anew. */
export function oneAtFeast<Thing>(plan: FeastPlan, make: () => Thing): (role: Role) => Thing {
  const thingOf = oneForEach((_book: FeastBook) => make());
  return (role) => thingOf(feastBookOf(role, plan));
}

const births = new WeakMap<object, number>();
/** The midnight before the first day of an account on this server. */
export function birthOf(role: Role): number {
  const family = familyOf(role) ?? [role];
  const first = () => Math.min(...family.map(({ record }) => Number(record.roleCreateTime)));
  const birth = births.get(family) ?? endOfDay(first()) - DAY;
  births.set(family, birth);
  return birth;
}

/** Feasts that begin for each with his first day are on for somebody, or not at all. */
const isBetween =
  (end: typeof endOf) =>
  (plan: FeastPlan, role?: Role, ms = svrTime()) => {
    const birth = plan.begins === undefined && role ? birthOf(role) : 0;
    return ms >= beginOf(plan, birth, ms) && ms < end(plan, birth, ms);
  };
export const isOn = isBetween(endOf);
export const isStallOpen = isBetween(closingOf);

/** The first one is 1. */
export const dayIn = (plan: FeastPlan, role: Role, ms = svrTime()): number =>
  dayOf(ms) - dayOf(beginOf(plan, birthOf(role))) + 1;

export function checkOn(plan: FeastPlan, role?: Role): void {
  if (!isOn(plan, role)) refuse(OVER);
}
export function checkStall(plan: FeastPlan, role: Role): void {
  if (!isStallOpen(plan, role)) refuse(CLOSED);
}

/** What somebody of an account has earned there and not fetched, and what of it becomes of it: it is claimed then. */
export const dues = new Registry<string, (plan: FeastPlan, role: Role) => Awards>();

/** Until he has its level it is locked for him. */
const isFor = ({ lv }: FeastPlan, { record }: Role): boolean => record.lv >= lv;

const note = (role: Role) => {
  for (const plan of plans) {
    if (!isOn(plan, role) || !isFor(plan, role)) continue;
    const book = feastBookOf(role, plan);
    book.last = role;
    book.seen.add(dayIn(plan, role));
  }
};
moments.enters.add('feasts', note);
moments.does.add('feasts', note);
// One may begin while he stands there and does nothing.
moments.lives.add('feasts', (role) => role.player && note(role));

export function sendDues({ feast, coins }: FeastPlan, role: Role, awards: Awards): void {
  const { title, ticket, currency } = feast;
  const useful = awards.map(([id, count]) => (id === ticket ? [currency, Number(count) * CHANGE] : [id!, count!]));
  // The letter lies there for longer than the stall.
  const advice = useful.some(([id]) => id === currency) ? ` Spend your ${coins} before the exchange closes.` : '';
  const text = `The event is over, and these rewards were still yours. We swept them up for you.${advice}`;
  sendLeftovers(role, { sender: 'Fernhollow Post', title, text }, useful);
}

/** All that his account has of something is gone: so much was it. */
export function collect(role: Role, tempId: string): number {
  const family = familyOf(role) ?? [role];
  const count = family.reduce((sum, one) => sum + bagsOf(one).count(tempId), 0);
  for (const one of family) removeAll(one, tempId);
  return count;
}

dues.add('tickets', ({ feast: { ticket } }, role) => {
  const count = ticket && collect(role, ticket);
  return count ? [[ticket, count]] : [];
});

// One may come only then: paid late, or out of a letter that nobody has opened.
moments.packs.add('late tickets', (role, container) => {
  for (const plan of plans) {
    const { ticket } = plan.feast;
    if (!ticket || container !== bagFor(ticket) || isOn(plan, role) || !isStallOpen(plan, role)) continue;
    const count = bagsOf(role).count(ticket);
    if (!count) continue;
    removeAll(role, ticket);
    sendDues(plan, role, [[ticket, count]]);
  }
});

/** So much of the feast's money is a ticket worth when there is nothing to draw any more. */
const CHANGE = 10;

function removeAll(role: Role, tempId: string): void {
  bagsOf(role).change((draft) => {
    for (const item of [...draft.in(bagFor(tempId))]) if (item?.tempId === tempId) draft.remove(item);
  });
}

function settle(plan: FeastPlan, { last }: FeastBook): void {
  if (!isFor(plan, last)) return;
  const heir = heirOf(last);
  const awards = dues.entries().flatMap(([, dueFor]) => [...dueFor(plan, heir)]);
  sendDues(plan, heir, awards);
}

/** Once its stall has closed a coin is worth what that has paid in gold. */
function melt(plan: FeastPlan, role: Role): void {
  const { currency, ticket } = plan.feast;
  const worth = remains.get(currency)!;
  for (const [id, coins] of Object.entries({ [currency]: 1, [ticket]: CHANGE })) {
    const count = bagsOf(role).count(id);
    if (!count) continue;
    removeAll(role, id);
    sendDues(plan, role, [[goods.boundGold, Math.floor(count * coins * worth)]]);
  }
}

// Some come only then, out of a letter. Where a feast ends for all together its things know their end.
moments.packs.add('late coins', (role, container) => {
  for (const plan of plans) {
    if (plan.begins !== undefined || container !== bagFor(plan.feast.currency) || isStallOpen(plan, role)) continue;
    melt(plan, role);
  }
});

for (const plan of plans) {
  const { ticketGoods } = plan.feast;
  if (ticketGoods) gates.add(ticketGoods, (role) => checkOn(plan, role));
  const all = books.get(plan)!;
  const name = `feast ${plan.feast.name}`;
  const { begins, days } = plan;
  if (begins !== undefined) {
    const endAfter = (ms: number) => nextTime(begins, days, ms) + days * DAY;
    atEndOf(endAfter, name, () => {
      for (const book of all.values()) settle(plan, book);
    });
    atEndOf(
      (ms) => closingOf(plan, 0, ms),
      `${name}, its stall`,
      () => all.clear(),
    );
  } else
    atEndOf('day', name, (midnight) => {
      for (const [family, book] of all) {
        const heir = heirOf(book.last);
        const birth = birthOf(heir);
        if (endOf(plan, birth) <= midnight) settle(plan, book);
        if (closingOf(plan, birth) > midnight) continue;
        for (const role of familyOf(heir) ?? [heir]) melt(plan, role);
        all.delete(family);
      }
    });
}
