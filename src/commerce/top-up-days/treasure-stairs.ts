import { circle, type Drawing, fade, rect, type Shape } from '../../ui/kit/art/drawing';
import { rays } from '../../ui/kit/art/rays';

export const DAYS = 5;
const ink = '#161C38';
const WIDE = 92;
const FIRST = 22;
const LOWEST = 84;
/** Over the great chest there is some sky. */
const SKY = 232;
const riseOf = (height: number) => Math.max(24, (height - LOWEST - SKY) / DAYS);

/** Where a day's box stands: the middle of its step, and how high that lies from the lower edge. */
export const stepOf = (day: number, height: number) => ({
  x: FIRST + (day + 0.5) * WIDE,
  up: LOWEST + day * riseOf(height),
});
/** The same of the great chest. */
export const topOf = (width: number, height: number) => ({
  x: (FIRST + DAYS * WIDE + width) / 2,
  up: LOWEST + DAYS * riseOf(height),
});

/** Steps of old stone, and light on the last of them. */
export const treasureStairs = (width: number, height: number): Drawing => {
  const end = FIRST + DAYS * WIDE;
  const top = topOf(width, height);
  const stone = (x: number, w: number, up: number): Shape[] => {
    const y = height - up;
    return [
      { d: rect(x, y, w, up + 10), line: ink, width: 7, fill: fade(y, height, '#B9A6C6', '#5E4E86') },
      { d: rect(x, y, w, 11), fill: '#FFF3DC', alpha: 0.75 },
      { d: `M${x + w * 0.3} ${y + 34}v22M${x + w * 0.7} ${y + 60}v18`, line: ink, width: 3, alpha: 0.25 },
    ];
  };
  return [
    { d: rect(0, 0, width, height), fill: fade(0, height, '#241C54', '#5C3C82', '#C4727E') },
    { d: rays(top.x, height - top.up - 50, 22, width * 1.2), fill: '#FFE9B0', alpha: 0.18 },
    ...[190, 130, 80].map((r): Shape => ({ d: circle(top.x, height - top.up - 56, r), fill: '#FFE2A0', alpha: 0.2 })),
    ...Array.from({ length: DAYS }, (_, i) => stone(FIRST + i * WIDE, WIDE, stepOf(i, height).up)).flat(),
    ...stone(end, width - end + 20, top.up),
    { d: `M0 ${height - 40}H${FIRST}V${height}H0Z`, fill: '#4A3A70' },
  ];
};
