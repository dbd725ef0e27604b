/**
 * Returns the positions of rewards on a track as shares of its length: each where its count is reached, but at least
 * `apart` from the next one.
 */
export function rewardPositions(needs: readonly number[], apart: number): readonly number[] {
  const most = needs.at(-1) || 1;
  const last = needs.length - 1;
  let before = -apart / 2;
  return needs.map((need, i) => {
    before = Math.min(Math.max(need / most, before + apart), 1 - (last - i) * apart);
    return before;
  });
}

/** Returns how far a player has come on a track with rewards, as a share of its length. */
export function trackProgress(count: number, needs: readonly number[], places: readonly number[]): number {
  const next = needs.findIndex((need) => need > count);
  if (next < 0) return 1;
  const [need, place] = [needs[next - 1] ?? 0, places[next - 1] ?? 0];
  return place + ((count - need) / (needs[next]! - need)) * (places[next]! - place);
}
