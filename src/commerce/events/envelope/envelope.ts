import { circle, type Drawing, type Shape, verticalGradient } from '../../../ui/kit/art/drawing';

const ink = '#161C38';
const gold = '#F7C64B';
const rim = '#F3CB6D';

const blossom = (x: number, y: number, r: number): Shape[] => [
  ...[0, 1, 2, 3, 4].map((i): Shape => {
    const turn = (i / 5 - 0.25) * 2 * Math.PI;
    return {
      d: circle(x + Math.cos(turn) * r, y + Math.sin(turn) * r, r * 0.82),
      line: ink,
      width: 3,
      fill: '#FFC2CF',
    };
  }),
  { d: circle(x, y, r * 0.72), fill: '#FFC2CF' },
  { d: circle(x, y, r * 0.4), fill: '#E8567A' },
];

/** Draws a red envelope without its flap. */
export const envelope = (width: number, height: number): Drawing => {
  const [right, low] = [width - 8, height - 8];
  const body = `M38 8H${right - 30}Q${right} 8 ${right} 38V${low - 30}Q${right} ${low} ${right - 30} ${low}H38Q8 ${low} 8 ${low - 30}V38Q8 8 38 8Z`;
  return [
    { d: body, line: ink, width: 14, fill: verticalGradient(0, height, '#F0604C', '#B3202E') },
    { d: body, line: rim, width: 6 },
    ...Array.from({ length: 6 }, (_, i): Shape => {
      const [x, y] = [width * (0.16 + (i % 3) * 0.34), low * (0.71 + Math.floor(i / 3) * 0.15)];
      return { d: circle(x, y, 36), line: gold, width: 3, alpha: 0.22 };
    }),
    {
      d: `M40 ${low - 38}Q90 ${low - 138} 60 ${low - 218}M64 ${low - 98}Q110 ${low - 118} 140 ${low - 98}`,
      line: '#6E3A3C',
      width: 9,
    },
    ...blossom(62, low - 214, 15),
    ...blossom(80, low - 138, 18),
    ...blossom(142, low - 100, 16),
    ...blossom(48, low - 68, 14),
  ];
};

/** Draws the flap of the envelope. Its point reaches down to the lower edge of the drawing. */
export const flap = (width: number, height: number): Drawing => {
  const [right, side] = [width - 10, height * 0.66];
  const point = 2 * (height - 8) - side;
  return [
    {
      d: `M10 36Q12 10 38 10H${right - 28}Q${right - 2} 10 ${right} 36V${side}Q${width / 2} ${point} 10 ${side}Z`,
      line: ink,
      width: 9,
      fill: verticalGradient(0, height, '#D8413A', '#9C1C2C'),
    },
    { d: `M22 ${side - 10}Q${width / 2} ${point - 28} ${right - 12} ${side - 10}`, line: rim, width: 5 },
    ...blossom(right - 52, 92, 15),
    ...blossom(right - 90, 66, 11),
  ];
};

/** Draws the soft light behind the envelope: many circles, of which each adds a little. */
export const glow = (width: number, height: number): Drawing =>
  Array.from({ length: 24 }, (_, i) => ({
    d: circle(width / 2, height / 2, (width / 2) * (1 - i / 34)),
    fill: '#FFD98A',
    alpha: 0.04,
  }));

/** Draws the coin that keeps the envelope shut. */
export const coin = (width: number, height: number): Drawing => {
  const [x, y, r] = [width / 2, height / 2, width / 2 - 10];
  return [
    { d: circle(x, y, r), line: ink, width: 16, fill: verticalGradient(0, height, '#FFF0B4', '#D2862A') },
    { d: circle(x, y, r - 6), line: '#FFF6D8', width: 4 },
    { d: circle(x, y, r - 18), line: '#A8641C', width: 3, fill: verticalGradient(20, height - 20, gold, '#C97F22') },
  ];
};
