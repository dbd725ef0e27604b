import type { Vista } from '../art/vista.ts';
import { adventureZones } from '../tables/adventure.ts';
import { zones } from '../tables/zones.ts';

/**
 * Data for drawing the background of an adventure zone. `_03` is the fourth zone on the Accord's route, `1_03` that on
 * the Clans' route.
 */
export function briefVista(name: string): string | undefined {
  const [, ofClans, place] = /^(1?)_0(\d)$/.exec(name) ?? [];
  const mapId = adventureZones[ofClans ? 1 : 0][Number(place)];
  const zone = zones.find(({ id }) => id === mapId);
  return zone && JSON.stringify({ mapId: zone.id, mood: zone.mood, camp: zone.camp ?? 'tents' } satisfies Vista);
}
