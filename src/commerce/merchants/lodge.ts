import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../ui/kit/art/drawing';

const ink = '#161C38';

const drawBasket = (x: number, y: number, colours: readonly string[]): Drawing => [
  ...colours.map(
    (colour, i): Shape => ({
      d: circle(x + 18 + i * 21, y - 36 - (i % 2) * 9, 15),
      line: ink,
      width: 4,
      fill: colour,
    }),
  ),
  {
    d: `M${x} ${y - 34}H${x + 100}L${x + 88} ${y}H${x + 12}Z`,
    line: ink,
    width: 6,
    fill: verticalGradient(y - 34, y, '#E0AE6E', '#8A5330'),
  },
  { d: `M${x + 6} ${y - 18}H${x + 94}`, line: '#8A5330', width: 4 },
];

/** Draws the inside of a lodge with fruit baskets. Orchards can be seen through its open door. */
export const drawLodge = (width: number, height: number): Drawing => {
  const floor = height - 52;
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, floor, '#5A3E5C', '#8E5A56', '#B9785A') },
    ...Array.from({ length: 12 }, (_, i): Shape => ({ d: rect(i * 60, 0, 4, floor), fill: '#3B2442', alpha: 0.35 })),
    {
      d: `M36 ${floor}V96Q36 22 124 20T212 96V${floor}Z`,
      line: ink,
      width: 9,
      fill: verticalGradient(20, floor, '#6FB0D8', '#D9ECC8', '#FFF0B8'),
    },
    { d: `M40 ${floor - 40}Q90 ${floor - 84} 130 ${floor - 54}T208 ${floor - 66}V${floor}H40Z`, fill: '#7FAF6A' },
    { d: circle(170, floor - 78, 22) + circle(150, floor - 70, 16) + circle(190, floor - 70, 15), fill: '#4F8657' },
    { d: rect(166, floor - 62, 8, 26), fill: '#7A4E34' },
    { d: rect(0, floor, width, 52), fill: verticalGradient(floor, height, '#A9683A', '#5E3620') },
    { d: rect(0, floor, width, 6), fill: '#E0AE6E' },
    ...drawBasket(width - 390, height - 10, ['#E0606A', '#F3CB6D', '#E0606A', '#A9DD63']),
    ...drawBasket(width - 262, height - 10, ['#A9DD63', '#F0806F', '#A9DD63', '#F3CB6D']),
    ...drawBasket(width - 134, height - 10, ['#C58AF0', '#7236AD', '#C58AF0', '#9554D2']),
  ];
};
