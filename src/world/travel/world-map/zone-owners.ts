/** Zones of the eastern continent where both factions may go. */
const PUBLIC_ZONES: readonly string[] = ['m1008', 'm1009', 'm1010', 'm1011', 'm1012'];

/** Faction to which a zone belongs. 0: none. */
export function zoneOwner(mapId: string): 0 | 1 | 2 {
  if (PUBLIC_ZONES.includes(mapId)) return 0;
  return mapId.startsWith('m2') ? 2 : 1;
}
