import type { Vista } from '../art/vista.ts';
import { journeys } from '../tables/adventure.ts';
import { zones } from '../tables/zones.ts';

/** `_03` is the fourth zone on the way of the Accord, `1_03` that of the Clans. */
export function briefVista(name: string): string | undefined {
  const [, ofClans, place] = /^(1?)_0(\d)$/.exec(name) ?? [];
  const mapId = journeys[ofClans ? 1 : 0][Number(place)];
  const zone = zones.find(({ id }) => id === mapId);
  return zone && JSON.stringify({ mapId: zone.id, mood: zone.mood, camp: zone.camp ?? 'tents' } satisfies Vista);
}
