import type { Acquaintance } from './acquaintance';

/** Sorts players who are online first, then the strongest ones. */
const comparePlayers = (a: Acquaintance, b: Acquaintance): number => b.isOnLine - a.isOnLine || b.zhanli - a.zhanli;

/** Sorts players. Those whose ids are in `before` keep that order, and the others follow. */
export function sortPlayers(people: readonly Acquaintance[], before: readonly string[] = []): Acquaintance[] {
  const places = new Map(before.map((id, place) => [id, place]));
  const placeOf = ({ id }: Acquaintance) => places.get(id) ?? places.size;
  return [...people].sort((a, b) => placeOf(a) - placeOf(b) || comparePlayers(a, b));
}
