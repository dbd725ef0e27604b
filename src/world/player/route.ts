/**
 * Finds a route from one map to another: the destination comes first, the next map last. Empty if there is none.
 * Returns the first route found, which may not be the shortest.
 */
export function findRoute(
  from: string,
  to: string,
  nextTo: (mapId: string) => readonly string[] | undefined,
  route: string[] = [],
): string[] {
  const before = new Map<string, string>();
  const waiting = [from];
  for (let map = waiting.pop(); map !== undefined; map = waiting.pop()) {
    if (map === to) {
      for (let step = to; step !== from; step = before.get(step)!) route.push(step);
      return route;
    }
    for (const next of nextTo(map) ?? []) {
      if (before.has(next)) continue;
      before.set(next, map);
      waiting.push(next);
    }
  }
  return [];
}
