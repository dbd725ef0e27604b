/*
 * Paints the two camps from back to front: blue over the whole area, rays, red over the left part,
 * then the rift and the gate. The gate is shifted down by 20, so its tips stand 39 above the lower
 * edge.
 */
import { type Drawing, rect, type Shape, verticalGradient } from '../../../ui/kit/art/drawing';
import { raysPath } from '../../../ui/kit/art/rays';

const INK = '#161C38';
/**
 * Must match the path of a post, which is 13 + 13 wide. A width of 100 takes 4 posts, which reach
 * to 104.
 */
const POST_WIDTH = 26;

/** Closed gate of wooden posts. */
const paintGate = (width: number, height: number): Shape[] =>
  Array.from({ length: Math.ceil(width / POST_WIDTH) }, (_, i) => ({
    d: `M${i * POST_WIDTH} ${height}v-44l13 -15l13 15v44Z`,
    line: INK,
    width: 4,
    fill: i % 2 ? '#A9744A' : '#97643E',
  }));

/** Picture of the red and the blue camp, parted by the valley between them. */
export function paintCamps(width: number, height: number): Drawing {
  // The border slants: at a width of 600 it runs from 318 at the top to 282 at the foot.
  const [top, foot] = [width / 2 + 18, width / 2 - 18];
  const rift = `M${top} 0L${foot} ${height}`;
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#1F4E86', '#3C7FB4', '#7FB0C4') },
    { d: raysPath(width * 0.76, height * 0.42, 14, width), fill: '#FFFFFF', alpha: 0.08 },
    { d: `M0 0H${top}L${foot} ${height}H0Z`, fill: verticalGradient(0, height, '#8A2540', '#C4504E', '#E69A72') },
    { d: rift, line: INK, width: 14 },
    { d: rift, line: '#FFE9A8', width: 6 },
    ...paintGate(width, height + 20),
  ];
}
