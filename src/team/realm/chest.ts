import { HOUR, MINUTE } from '../../core/time/time-display';
import type { Amount } from './tables';

/** Minimum and maximum hours in which the chest fills, and the number of cleared floors that add an hour. */
const CHEST_HOURS = { least: 12, most: 24, floors: 10 };

/** Time since which the chest fills, and the highest cleared floor of each mode. */
interface RealmProgress {
  boxFrom: number;
  modes: readonly { type: number; floor: number }[];
}

export const chestHours = ({ modes }: Pick<RealmProgress, 'modes'>): number => {
  const floors = modes.reduce((sum, { floor }) => sum + floor, 0);
  return Math.min(CHEST_HOURS.most, CHEST_HOURS.least + Math.floor(floors / CHEST_HOURS.floors));
};

/** Earnings of the chest per minute, with one entry for each item. `speedOf`: earnings for one floor. */
export function chestRates(
  { modes }: Pick<RealmProgress, 'modes'>,
  speedOf: (type: number, floor: number) => readonly Amount[],
): Amount[] {
  const rates = new Map<string, number>();
  for (const [item, amount] of modes.flatMap(({ type, floor }) => speedOf(type, floor)))
    rates.set(item, (rates.get(item) ?? 0) + amount);
  return [...rates];
}

/** Content of the chest at the time `now`, in whole items. */
export function chestContent(realm: RealmProgress, speedOf: Parameters<typeof chestRates>[1], now: number): Amount[] {
  const time = Math.min(Math.max(0, now - realm.boxFrom), chestHours(realm) * HOUR);
  const minutes = Math.floor(time / MINUTE);
  // Rates are fractions of an hour: without the tolerance, sixty minutes could fall short of a whole item.
  return chestRates(realm, speedOf).map(([item, amount]) => [item, Math.floor(amount * minutes + 1e-6)]);
}
