/**
 * Where things stand on a way, as parts of it: each at what it takes, and those that would lie over each other as far apart
 * as they have to be.
 */
export function placesOn(needs: readonly number[], apart: number): readonly number[] {
  const most = needs.at(-1) || 1;
  const last = needs.length - 1;
  let before = -apart / 2;
  return needs.map((need, i) => {
    before = Math.min(Math.max(need / most, before + apart), 1 - (last - i) * apart);
    return before;
  });
}

/** How far somebody has come on it. */
export function wayTo(count: number, needs: readonly number[], places: readonly number[]): number {
  const next = needs.findIndex((need) => need > count);
  if (next < 0) return 1;
  const [need, place] = [needs[next - 1] ?? 0, places[next - 1] ?? 0];
  return place + ((count - need) / (needs[next]! - need)) * (places[next]! - place);
}
