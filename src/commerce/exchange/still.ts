import { circle, type Drawing, rect, type ShapeGroup, verticalGradient } from '../../ui/kit/art/drawing';
import { raysPath } from '../../ui/kit/art/rays';

const INK = '#161C38';

const drawCoin = (x: number, y: number, size = 1): ShapeGroup => ({
  x,
  y,
  scale: size,
  parts: [
    { d: circle(0, 5, 24, 11), line: INK, width: 6, fill: '#9C4A16' },
    { d: circle(0, 0, 24, 11), line: INK, width: 5, fill: '#F2913A' },
    { d: circle(0, 0, 15, 6), line: '#B4591A', width: 3 },
  ],
});

/** Round flask over a fire, whose neck leads to the cup. */
const flaskParts: ShapeGroup['parts'] = [
  // The fire and the stand.
  { d: 'M-34 96Q-44 62 -14 46Q-18 66 2 60Q-2 42 14 30Q44 62 30 96Z', line: INK, width: 6, fill: '#F08A3C' },
  { d: 'M-14 96Q-18 78 0 68Q16 80 12 96Z', fill: '#FFE08A' },
  { d: 'M-86 100H86M-66 100L-52 24M66 100L52 24', line: INK, width: 17 },
  { d: 'M-86 100H86M-66 100L-52 24M66 100L52 24', line: '#8790AE', width: 7 },
  // The neck and the long pipe.
  { d: 'M-6 -128Q4 -186 74 -176Q156 -162 214 -40', line: INK, width: 46 },
  { d: 'M-6 -128Q4 -186 74 -176Q156 -162 214 -40', line: '#E3A45C', width: 33 },
  { d: 'M2 -136Q14 -178 74 -168Q140 -156 196 -52', line: '#FFD9A0', width: 7 },
  // The flask, half full of gold.
  { d: circle(0, -46, 96, 90), line: INK, width: 9, fill: '#BFE9F4' },
  { d: 'M-92 -44Q-46 -62 0 -44T92 -44A92 86 0 0 1 -92 -44Z', fill: verticalGradient(-60, 44, '#FFC27A', '#E87F2C') },
  { d: 'M-92 -44Q-46 -62 0 -44T92 -44', line: '#FFE6C2', width: 5 },
  ...[
    [-46, -8, 10],
    [-12, 14, 14],
    [32, -14, 9],
    [50, 8, 6],
    [8, -24, 6],
    [-30, -74, 8],
    [18, -88, 11],
  ].map(([x, y, r]) => ({ d: circle(x!, y!, r!), line: '#FFF4CF', width: 4, fill: '#FFFFFF', alpha: 0.55 })),
  { d: 'M-66 -92Q-44 -118 -18 -122', line: '#FFFFFF', width: 11 },
];

/** Draws a distilling flask on a table, which drips gold into a heap of coins. */
export const drawStill = (width: number, height: number): Drawing => {
  const table = height - 92;
  const middle = width * 0.38;
  const heap = middle + 222;
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#271D52', '#4A2E6E', '#7A4470') },
    { d: raysPath(middle, table - 140, 14, width), fill: '#FFE9B0', alpha: 0.07 },
    { d: circle(middle, table - 140, 190), fill: '#FFD98A', alpha: 0.14 },
    // Shelves with bottles.
    ...[0, 1].flatMap((side) => {
      const x = side ? width - 176 : 18;
      const y = 154;
      return [
        { d: rect(x, y, 156, 14), line: INK, width: 6, fill: '#8A5A3C' },
        ...[0, 1, 2].flatMap((i) => {
          const at = x + 28 + i * 48;
          const color = ['#5FC0A8', '#D8617C', '#7C9BEA'][(i + side) % 3]!;
          return [
            {
              d: `M${at - 7} ${y - 56}H${at + 7}V${y - 42}L${at + 18} ${y - 4}H${at - 18}L${at - 7} ${y - 42}Z`,
              line: INK,
              width: 6,
              fill: color,
            },
            { d: rect(at - 9, y - 64, 18, 10), line: INK, width: 5, fill: '#D9A06F' },
          ];
        }),
      ];
    }),
    { d: rect(0, table, width, height), fill: verticalGradient(table, height, '#A9714E', '#6B3F2E') },
    { d: rect(0, table, width, 8), fill: '#D9A06F' },
    { d: rect(0, table - 4, width, 4), fill: INK },
    { x: middle, y: table - 92, parts: flaskParts },
    { d: circle(heap, table + 18, 96, 20), fill: INK, alpha: 0.35 },
    ...[
      [-58, 12],
      [0, 16],
      [58, 12],
      [-32, -2],
      [30, -2],
      [-30, -14],
      [32, -14],
      [0, -24],
      [0, -36],
    ].map(([x, y]) => drawCoin(heap + x!, table + y!)),
    {
      d: `M${heap - 8} ${table - 112}Q${heap - 22} ${table - 84} ${heap - 8} ${table - 80}T${heap - 8} ${table - 112}Z`,
      line: INK,
      width: 5,
      fill: '#F2913A',
    },
  ];
};
