/** The corners of a regular shape, from the right one on. */
export const points = (x: number, y: number, count: number, reach: number) => (i: number) => {
  const turn = (i / count) * Math.PI * 2;
  return [x + Math.cos(turn) * reach, y + Math.sin(turn) * reach] as const;
};

/** Rays of paper round a point. Each fills so much of the way to the next one, from `start` on. */
export function rays(x: number, y: number, count: number, reach: number, width = 0.42, start = 0): string {
  const at = points(x, y, count, reach);
  return Array.from({ length: count }, (_, i) => `M${x} ${y}L${at(i + start)}L${at(i + start + width)}Z`).join('');
}
