import type { Acquaintance } from './acquaintance';

/** Who plays now comes first, and of those the strongest. */
const byPresence = (a: Acquaintance, b: Acquaintance): number => b.isOnLine - a.isOnLine || b.zhanli - a.zhanli;

/** Whoever has had a place keeps it, and the others follow. */
export function inOrder(people: readonly Acquaintance[], before: readonly string[] = []): Acquaintance[] {
  const places = new Map(before.map((id, place) => [id, place]));
  const placeOf = ({ id }: Acquaintance) => places.get(id) ?? places.size;
  return [...people].sort((a, b) => placeOf(a) - placeOf(b) || byPresence(a, b));
}
