import { circle, type Drawing, verticalGradient } from '../../../ui/kit/art/drawing';

/** Size of a stone in pixels. `depth` is the height of its round top in perspective. */
export const STONE_SIZE = { width: 208, depth: 17 } as const;
/** Heights of the stones in pixels: a team's needs space for three names. */
const STONE_HEIGHTS = { single: 210, team: 246 } as const;
export const stoneHeightFor = (team: number): number => STONE_HEIGHTS[team > 1 ? 'team' : 'single'];

const { width, depth } = STONE_SIZE;
const halfWidth = width / 2;
const sidePath = (height: number) =>
  `M4 ${depth}A${halfWidth - 4} ${depth} 0 0 0 ${width - 4} ${depth}V${height - depth}A${halfWidth - 4} ${depth} 0 0 1 4 ${height - depth}Z`;

const stonePainter =
  (light: string, dark: string) =>
  (_width: number, height: number): Drawing => [
    { d: circle(halfWidth, height - depth + 3, halfWidth, depth), fill: '#6B4527', alpha: 0.35 },
    { d: sidePath(height), fill: verticalGradient(depth, height, light, dark) },
    { d: circle(halfWidth, depth, halfWidth - 4, depth - 2), fill: light },
    { d: circle(halfWidth, depth, halfWidth - 14, depth - 6), line: dark, width: 2, alpha: 0.7 },
  ];

/** Drawings of the stones: an opponent with more points than the player stands on a golden one. */
export const stonePaintings = {
  better: stonePainter('#FBE7A8', '#D3A04A'),
  other: stonePainter('#F4F0E6', '#B9B2B4'),
} as const;
