/** Returns the corners of a regular polygon by their number, beginning at the right. */
export const polygonCorners = (x: number, y: number, count: number, reach: number) => (i: number) => {
  const turn = (i / count) * Math.PI * 2;
  return [x + Math.cos(turn) * reach, y + Math.sin(turn) * reach] as const;
};

/**
 * Path of paper rays around a point. `width`: share of the space up to the next ray that each ray fills. `start`: turns
 * all rays by this share of the space.
 */
export function raysPath(x: number, y: number, count: number, reach: number, width = 0.42, start = 0): string {
  const at = polygonCorners(x, y, count, reach);
  return Array.from({ length: count }, (_, i) => `M${x} ${y}L${at(i + start)}L${at(i + start + width)}Z`).join('');
}
