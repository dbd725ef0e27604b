import type { Feast } from '../../../src/commerce/events/feast.ts';
import type { FeastConstantRow } from '../../../src/commerce/events/tables.ts';
import { DAY } from '../../../src/core/time/time-display.ts';
import { svrTime } from '../../game/server/clock.ts';
import { nextBegin } from '../year.ts';

type Pair = readonly [tempId: string, count: string];
/** Name, icon and description of an item of the event. */
type Named = readonly [name: string, icon: string, desc: string];

/** Dates and rewards of a seasonal event. All its tables follow from them. */
export interface EventPlan {
  feast: Feast;
  /** Icon and short label of the event's button in the town. */
  button?: string;
  short?: string;
  /** Level from which players can take part. */
  lv: number;
  /**
   * Day of the year on which the event begins, from 0 on. `undefined`: it begins for each character with his first day.
   */
  begins?: number;
  days: number;
  /** Days after the end of the event for which its shop stays open. */
  rest?: number;
  coin: Named;
  /** Plural of the coin's name. */
  coins: string;
  ticket?: Named;
  /** Monsters don't drop the event's coins: they only come with rewards and packs. */
  isHidden?: boolean;
  /** Items that only this event has. The first one is for players who come every day. */
  stars: readonly Pair[];
  /** Names of the packs: a free one and three others for each list. */
  sayings?: readonly [readonly string[], readonly string[]];
  /** Additional rows for the constants of the event. */
  constants?: readonly FeastConstantRow[];
}

export const SHOP_DAYS_AFTER_END = 3;

/**
 * Begin of an event in milliseconds. `birth`: midnight before the character's first day, for events that depend on it.
 * Of a yearly event this is the one whose shop closes next.
 */
export const beginOf = ({ begins, days, rest = SHOP_DAYS_AFTER_END }: EventPlan, birth = 0, ms = svrTime()): number =>
  begins === undefined ? birth : nextBegin(begins, days + rest, ms);
export const endOf = (plan: EventPlan, birth?: number, ms?: number): number =>
  beginOf(plan, birth, ms) + plan.days * DAY;
export const closingOf = (plan: EventPlan, birth?: number, ms?: number): number =>
  endOf(plan, birth, ms) + (plan.rest ?? SHOP_DAYS_AFTER_END) * DAY;
