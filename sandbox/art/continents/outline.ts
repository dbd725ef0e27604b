import type { ZoneShape } from '../../../src/world/travel/world-map/zone-shapes.ts';

type Outline = ZoneShape['outline'];

/** SVG path of a smooth curve through all points of a closed outline. */
export function ringPath(outline: Outline): string {
  const count = outline.length / 2;
  const at = (i: number) => {
    const place = ((i + count) % count) * 2;
    return [outline[place]!, outline[place + 1]!] as const;
  };
  const bends = Array.from({ length: count }, (_, i) => {
    const [[ax, ay], [bx, by], [cx, cy], [dx, dy]] = [at(i - 1), at(i), at(i + 1), at(i + 2)];
    return `C${bx + (cx - ax) / 6} ${by + (cy - ay) / 6} ${cx - (dx - bx) / 6} ${cy - (dy - by) / 6} ${cx} ${cy}`;
  });
  return `M${at(0).join(' ')}${bends.join('')}Z`;
}
