import { Registry } from '../../../../src/core/registry.ts';
import { DAY } from '../../../../src/core/time/time-display.ts';
import { plans } from '../../../tables/feasts/feasts.ts';
import { beginOf, closingOf, endOf, type FeastPlan } from '../../../tables/feasts/plan.ts';
import type { Awards } from '../../characters/awards.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf } from '../../growth/account.ts';
import { makeItem } from '../../items/goods.ts';
import { svrTime } from '../../server/clock.ts';
import { dayOf } from '../../server/days.ts';
import { atEndOf } from '../../server/periods.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { post } from '../../social/mail.ts';

const OVER = addReason(11700, 'This feast is over.');
export const NOT_DUE = addReason(11701, 'There is nothing to claim yet.');

/** So many things come in a letter. */
const PARCEL = 5;

/** What the characters of an account have in common at a feast. */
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
  all.set(family, book);
  return book;
}

export const isOn = (plan: FeastPlan): boolean => svrTime() >= beginOf(plan) && svrTime() < endOf(plan);
export const isStallOpen = (plan: FeastPlan): boolean => svrTime() >= beginOf(plan) && svrTime() < closingOf(plan);

/** The first one is 1. */
export const dayIn = (plan: FeastPlan, ms = svrTime()): number => dayOf(ms) - dayOf(beginOf(plan)) + 1;

export function checkOn(plan: FeastPlan): void {
  if (!isOn(plan)) refuse(OVER);
}
export function checkStall(plan: FeastPlan): void {
  if (!isStallOpen(plan)) refuse(OVER);
}

/** What somebody of an account has earned there and not fetched, and what of it becomes of it: it is claimed then. */
export const dues = new Registry<string, (plan: FeastPlan, role: Role) => Awards>();

const note = (role: Role) => {
  for (const plan of plans) {
    if (!isOn(plan)) continue;
    const book = feastBookOf(role, plan);
    book.last = role;
    book.seen.add(dayIn(plan));
  }
};
moments.enters.add('feasts', note);
moments.does.add('feasts', note);

/** The same thing once, and money as it is. */
function gather(awards: Awards): [id: string, count: number][] {
  const sums = new Map<string, number>();
  for (const [id, count] of awards) sums.set(`${id}`, (sums.get(`${id}`) ?? 0) + Number(count));
  return [...sums];
}

export function sendDues(plan: FeastPlan, role: Role, awards: Awards): void {
  const things = gather(awards);
  const { title } = plan.feast;
  for (let i = 0; i < things.length; i += PARCEL)
    post(role, {
      ...{ box: 1, sender: 'Fernhollow Post', title },
      text: 'The tents are down, and this was still yours. We have swept it together.',
      items: things.slice(i, i + PARCEL).map(([id, count]) => makeItem(id, count)),
    });
}

const NEVER = Number.MAX_SAFE_INTEGER - DAY;

for (const plan of plans) {
  const endAfter = (end: number) => (ms: number) => (ms < end ? end : NEVER);
  atEndOf(endAfter(endOf(plan)), `feast ${plan.feast.name}`, () => {
    for (const { last } of books.get(plan)!.values()) {
      const awards = dues.entries().flatMap(([, dueFor]) => [...dueFor(plan, last)]);
      sendDues(plan, last, awards);
    }
  });
}
