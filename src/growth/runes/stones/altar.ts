/*
 * Builds the ground as a list of filled and stroked paths around the middle of the area, from the
 * backdrop to the ornaments. The sizes of both golden circles follow from the ring's radius and
 * the size of its stones.
 */
import { circle, type Drawing, rect, verticalGradient } from '../../../ui/kit/art/drawing';
import { polygonCorners, raysPath } from '../../../ui/kit/art/rays';

function diamonds(x: number, y: number, reach: number, count: number, size: number): string {
  const at = polygonCorners(x, y, count, reach);
  return Array.from({ length: count }, (_, i) => {
    const [cx, cy] = at(i);
    return `M${cx} ${cy - size}L${cx + size} ${cy}L${cx} ${cy + size}L${cx - size} ${cy}Z`;
  }).join('');
}

/** Draws the ground for a ring of stones: rays, and two golden circles between which the stones lie. */
export const altar =
  (radius: number, stone: number) =>
  (width: number, height: number): Drawing => {
    const [x, y] = [width / 2, height / 2];
    // For radius 214 and stone 98 the circles get radii of about 294 and 141. The stones
    // themselves reach from 165 to 263, so they clear both.
    const [outer, inner] = [radius + stone * 0.82, radius - stone * 0.74];
    // The dark line is 9 wide and the golden one 3, which leaves a dark edge of 3 on both sides.
    const golden = (r: number): Drawing => [
      { d: circle(x, y, r), line: '#161C38', width: 9 },
      { d: circle(x, y, r), line: '#F3CB6D', width: 3 },
    ];
    return [
      { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#3E4F8C', '#27346A', '#161D40') },
      { d: raysPath(x, y, 20, Math.hypot(width, height)), fill: '#8FA2DE', alpha: 0.1 },
      { d: circle(x, y, outer), fill: '#141A38', alpha: 0.5 },
      ...golden(outer),
      { d: circle(x, y, inner), fill: '#3A4A86' },
      ...golden(inner),
      { d: raysPath(x, y, 16, radius - stone * 0.8), fill: '#FFE9B0', alpha: 0.13 },
      { d: diamonds(x, y, outer, 20, 6), fill: '#F3CB6D' },
    ];
  };
