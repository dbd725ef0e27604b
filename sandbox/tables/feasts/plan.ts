import type { Feast } from '../../../src/commerce/events/feast.ts';
import type { FeastConstantRow } from '../../../src/commerce/events/tables.ts';
import { DAY } from '../../../src/core/time/time-display.ts';
import { svrTime } from '../../game/server/clock.ts';
import { nextTime } from '../year.ts';

type Pair = readonly [tempId: string, count: string];
/** How a thing of the feast is called and drawn. */
type Named = readonly [name: string, icon: string, desc: string];

/** When a feast is, and what it is rich in. Everything else follows from that. */
export interface FeastPlan {
  feast: Feast;
  /** The button of its function in the town, and the few letters below it. */
  button?: string;
  short?: string;
  /** From this level on it is for him. */
  lv: number;
  /** On which day of the year, from 0 on. Without it, it begins for everybody with his first day. */
  begins?: number;
  days: number;
  /** So many days longer its stall is open. */
  rest?: number;
  coin: Named;
  /** As people call them. */
  coins: string;
  ticket?: Named;
  /** Nobody finds its coins: they come with what it gives and sells. */
  isHidden?: boolean;
  /** What only this feast has: the first one for whoever comes every day. */
  stars: readonly Pair[];
  /** Words on its packs: a free one and three others on each list. */
  sayings?: readonly [readonly string[], readonly string[]];
  /** What else its constants say. */
  constants?: readonly FeastConstantRow[];
}

const REST = 3;

/**
 * In milliseconds; `birth` is the midnight before the first day of whom it is about. It comes again each year: this is
 * the one whose stall still has to close at that time.
 */
export const beginOf = ({ begins, days, rest = REST }: FeastPlan, birth = 0, ms = svrTime()): number =>
  begins === undefined ? birth : nextTime(begins, days + rest, ms);
export const endOf = (plan: FeastPlan, birth?: number, ms?: number): number =>
  beginOf(plan, birth, ms) + plan.days * DAY;
export const closingOf = (plan: FeastPlan, birth?: number, ms?: number): number =>
  endOf(plan, birth, ms) + (plan.rest ?? REST) * DAY;
