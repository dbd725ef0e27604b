import { HOUR, MINUTE } from '../../core/time/time-display';
import type { Amount } from './tables';

/** How long it fills when nobody comes, and how many floors make that an hour more. */
const HOURS = { least: 12, most: 24, floors: 10 };

/** Since when it fills, and the highest floor of each mode. */
interface Realm {
  boxFrom: number;
  modes: readonly { type: number; floor: number }[];
}

export const chestHours = ({ modes }: Pick<Realm, 'modes'>): number => {
  const floors = modes.reduce((sum, { floor }) => sum + floor, 0);
  return Math.min(HOURS.most, HOURS.least + Math.floor(floors / HOURS.floors));
};

/** What it earns a minute, each thing once. `speedOf`: what a floor brings. */
export function chestRates(
  { modes }: Pick<Realm, 'modes'>,
  speedOf: (type: number, floor: number) => readonly Amount[],
): Amount[] {
  const rates = new Map<string, number>();
  for (const [item, amount] of modes.flatMap(({ type, floor }) => speedOf(type, floor)))
    rates.set(item, (rates.get(item) ?? 0) + amount);
  return [...rates];
}

/** What it holds by then: whole things only, and those first that it has begun with. */
export function reckonChest(realm: Realm, speedOf: Parameters<typeof chestRates>[1], now: number): Amount[] {
  const time = Math.min(Math.max(0, now - realm.boxFrom), chestHours(realm) * HOUR);
  const minutes = Math.floor(time / MINUTE);
  // Rates are parts of an hour: without the little bit more, sixty of them would miss a whole.
  return chestRates(realm, speedOf).map(([item, amount]) => [item, Math.floor(amount * minutes + 1e-6)]);
}
