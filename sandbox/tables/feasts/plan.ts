import type { Feast } from '../../../src/commerce/events/feast.ts';
import type { FeastConstantRow } from '../../../src/commerce/events/tables.ts';
import { DAY } from '../../../src/core/time/time-display.ts';
import { endOfDay } from '../../game/server/days.ts';

type Pair = readonly [tempId: string, count: string];
/** How a thing of the feast is called and drawn. */
type Named = readonly [name: string, icon: string, desc: string];

/** When a feast is, and what it is rich in. Everything else follows from that. */
export interface FeastPlan {
  feast: Feast;
  /** Its button in the town, and the few letters below it. */
  button: string;
  short: string;
  /** From this level on it is for him. */
  lv: number;
  /** Days since the midnight before the server has started. */
  begins: number;
  days: number;
  coin: Named;
  /** As people call them. */
  coins: string;
  ticket: Named;
  /** What only this feast has: the first one for whoever comes every day. */
  stars: readonly Pair[];
  /** Words on its packs: a free one and three others on each list. */
  sayings: readonly [readonly string[], readonly string[]];
  /** What else its constants say. */
  constants?: readonly FeastConstantRow[];
}

/** So many days longer its stall is open. */
const REST = 3;
const midnight = endOfDay() - DAY;

/** In milliseconds. */
export const beginOf = ({ begins }: FeastPlan): number => midnight + begins * DAY;
export const endOf = (plan: FeastPlan): number => beginOf(plan) + plan.days * DAY;
export const closingOf = (plan: FeastPlan): number => endOf(plan) + REST * DAY;
