import { attackButtonPosition, slotPositions } from '../../combat/quick-bar/button-positions';
import { circle, type Drawing, verticalGradient } from '../../ui/kit/art/drawing';

const CORNER_RADIUS = 18;

const roundedRect = (x: number, y: number, w: number, h: number, r: number) =>
  `M${x + r} ${y}h${w - 2 * r}a${r} ${r} 0 0 1 ${r} ${r}v${h - 2 * r}a${r} ${r} 0 0 1 ${-r} ${r}h${2 * r - w}` +
  `a${r} ${r} 0 0 1 ${-r} ${-r}v${2 * r - h}a${r} ${r} 0 0 1 ${r} ${-r}Z`;

/** The two arcs on which the slots lie, given by the first and the last slot. */
const slotArcs = [slotPositions[0]!, slotPositions.at(-1)!].map(({ left, up, size }) => ({
  reach: Math.hypot(left, up),
  size,
}));

/** Draws the background of the skill bar, with the arcs around the thumb at `x`, `y`. */
export const barBackground = (width: number, height: number, x: number, y: number): Drawing => {
  const frame = roundedRect(3, 3, width - 6, height - 6, CORNER_RADIUS);
  return [
    { d: frame, line: '#161C38', width: 6 },
    { d: frame, fill: verticalGradient(0, height, '#43558F', '#2C3A6C', '#1F284F') },
    { d: circle(x, y, attackButtonPosition.size / 2 + 20), fill: '#FFFFFF', alpha: 0.07 },
    ...slotArcs.map(({ reach, size }) => ({
      d: `M${x - reach} ${y + reach * 0.22}A${reach} ${reach} 0 0 1 ${x + reach * 0.2} ${y - reach * 0.98}`,
      line: '#FFFFFF',
      width: size + 10,
      alpha: 0.07,
    })),
    { d: roundedRect(5, 5, width - 10, height - 10, CORNER_RADIUS - 2), line: '#D2963A', width: 3 },
  ];
};
