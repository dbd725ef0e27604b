import { circle, type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { raysPath } from '../../ui/kit/art/rays';

/** Number of light rays, and distance of the stone below the chest from the lower edge. */
const RAY_COUNT = 22;
const STONE_HEIGHT = 32;

const archPath = (width: number, height: number, inset: number) =>
  `M${inset} ${height}V${inset + 50}Q${inset} ${inset} ${inset + 50} ${inset}H${width - inset - 50}Q${width - inset} ${inset} ${width - inset} ${inset + 50}V${height}`;

/** Draws the dark vault behind a boss chest. All light comes from the chest. */
export function makeVault(width: number, height: number): Drawing {
  const [x, y] = [width / 2, height * 0.58];
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#1B1840', '#3A2B6B', '#6A4C9E') },
    { d: archPath(width, height, 36), line: '#15122F', width: 22, alpha: 0.8 },
    { d: archPath(width, height, 40), line: '#7F62C4', width: 10 },
    { d: raysPath(x, y, RAY_COUNT, width), fill: '#FFE9B0', alpha: 0.16 },
    { d: circle(x, y, 176), fill: '#FFE9B0', alpha: 0.14 },
    { d: circle(x, y, 120), fill: '#FFE9B0', alpha: 0.18 },
    { d: circle(x, height - STONE_HEIGHT, 216, 42), fill: '#2A1F52' },
    { d: circle(x, height - STONE_HEIGHT - 8, 212, 38), fill: '#8C74C8' },
    { d: circle(x, height - STONE_HEIGHT - 14, 204, 32), fill: '#CDBBF2' },
  ];
}
