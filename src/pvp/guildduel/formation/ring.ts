/*
 * Computes the drawing behind a team of three and the light for a chosen place. Both functions
 * just return lists of shapes for a given size, from back to front: sky, hills, cord, pennants,
 * fence, sand, grounds and banner. The exported positions are shared with the lane, which lays
 * fighters and labels over the same spots, so they must change together with the picture.
 */
import { banner } from '../../../ui/kit/art/banner';
import { circle, type Drawing, rect, verticalGradient } from '../../../ui/kit/art/drawing';

/** Horizontal centres of the three places, and the height of their ground above the lower edge, in pixels. */
export const PLACE_CENTERS = [230, 388, 546] as const;
export const GROUND_HEIGHT = 62;
export const BANNER_POSITION = { x: 78, y: 22, scale: 0.54 } as const;

const PENNANT_COUNT = 11;
const POST_COUNT = 17;
const pennantColors = ['#E0606A', '#F3CB6D', '#3DC2A6'] as const;

/** Picture of the ring in the evening: sand, a fence, pennants, and the banner of a team. */
export const paintTeamRing = (width: number, height: number): Drawing => {
  // Top edge of the fence: 104 for a height of 196. The sand begins 34 lower, at 138.
  const fence = height - 92;
  const step = width / PENNANT_COUNT;
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, fence, '#33427F', '#8C8FC4', '#F4C9A2') },
    {
      d: `M0 ${fence - 26}Q${width * 0.25} ${fence - 58} ${width * 0.5} ${fence - 30}T${width} ${fence - 36}V${height}H0Z`,
      fill: '#6F78AE',
    },
    { d: `M0 8Q${width / 2} 34 ${width} 8`, line: '#F3E3BC', width: 3 },
    ...Array.from({ length: PENNANT_COUNT }, (_, i) => {
      const x = step * (i + 0.5);
      // Hangs the pennants on the cord drawn above: its curve starts at 8, has its control point
      // at 34 and so sags to 21 in the middle, which is 8 + 13 here.
      const y = 8 + 13 * (1 - ((2 * x) / width - 1) ** 2);
      return { d: `M${x - 11} ${y}h22l-11 22Z`, fill: pennantColors[i % pennantColors.length]! };
    }),
    { d: rect(0, fence, width, 34), fill: verticalGradient(fence, fence + 34, '#A9714E', '#74482F') },
    { d: rect(0, fence, width, 5), fill: '#D9A06F' },
    ...Array.from({ length: POST_COUNT }, (_, i) => ({ d: rect(i * 42 - 3, fence - 7, 10, 41), fill: '#8A5A3C' })),
    { d: rect(0, fence + 34, width, height), fill: verticalGradient(fence + 34, height, '#E8C48C', '#C4935B') },
    ...PLACE_CENTERS.flatMap((x) => [
      { d: circle(x, height - GROUND_HEIGHT + 5, 62, 17), fill: '#8C5F3A' },
      { d: circle(x, height - GROUND_HEIGHT, 62, 17), fill: '#F4E3BA' },
      { d: circle(x, height - GROUND_HEIGHT, 52, 12), line: '#C99A4A', width: 2 },
    ]),
    banner('teal', BANNER_POSITION.x, BANNER_POSITION.y, BANNER_POSITION.scale),
  ];
};

/** Size of the light on the chosen place. */
export const CHOSEN_PLACE_LIGHT_SIZE = { width: 160, height: 60 } as const;
export const paintChosenPlaceLight = (width: number, height: number): Drawing => {
  // Leaves room for the thick line: it reaches 7.5 pixels beyond the ellipse, less than the 10
  // kept free.
  const edge = circle(width / 2, height / 2, width / 2 - 10, height / 2 - 10);
  return [
    { d: edge, line: '#161C38', width: 15 },
    { d: edge, line: '#56D3B8', width: 9, fill: '#D8FBEF' },
  ];
};
