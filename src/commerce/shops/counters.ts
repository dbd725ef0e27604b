/*
 * Draws the backgrounds and counters of two shops, a boathouse and an armoury, as lists of vector
 * shapes. Later shapes lie on top of earlier ones, so the order in each list matters. Backgrounds
 * are centred on the keeper's horizontal position, and both counters share the same planks at the
 * same height.
 */
import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../ui/kit/art/drawing';
import { COUNTER_HEIGHT, KEEPER_X } from './shop-room';

const ink = '#161C38';

/**
 * The front begins 8 above `top` and reaches down to `height`. The light edge covers `top - 10` to
 * `top + 2`, and the shadow follows directly below it, so the two meet without a gap.
 */
const drawPlanks = (width: number, top: number, height: number, [light, dark]: readonly [string, string]): Drawing => [
  { d: rect(0, top - 8, width, height - top + 8), fill: verticalGradient(top, height, light, dark) },
  { d: rect(0, top - 10, width, 12), fill: '#E9C48C' },
  { d: rect(0, top + 2, width, 5), fill: '#2A150A', alpha: 0.4 },
];

/**
 * `y` is the point where the string meets the fish: the string starts 16 above it and the tail
 * ends 56 below. With `y` = 16, as in the boathouse, the string hangs from the upper edge of the
 * picture.
 */
const drawHangingFish = (x: number, y: number, colour: string): Shape[] => [
  { d: `M${x} ${y - 16}V${y}`, line: ink, width: 3 },
  {
    d: `M${x} ${y}Q${x + 14} ${y + 16} ${x} ${y + 44}Q${x - 14} ${y + 16} ${x} ${y}ZM${x} ${y + 38}L${x + 10} ${y + 56}H${x - 10}Z`,
    line: ink,
    width: 4,
    fill: colour,
  },
  { d: circle(x - 3, y + 12, 2.4), fill: ink },
];

/** Draws a boathouse with hanging fish, and a pond behind its open gate. */
export const drawBoathouse = (width: number, height: number): Drawing => {
  // The gate reaches 92 to either side of this point. The water starts 88 to the left and is 176
  // wide, so it stays 4 inside the gate's outline on both sides, which is half of the line width
  // of 8.
  const middle = width * KEEPER_X;
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#3E5A6E', '#5E7A7C', '#8A8A6E') },
    ...Array.from({ length: 16 }, (_, i): Shape => ({ d: rect(i * 44, 0, 4, height), fill: '#1D2E40', alpha: 0.24 })),
    {
      d: `M${middle - 92} ${height}V70Q${middle - 92} 26 ${middle} 26T${middle + 92} 70V${height}Z`,
      line: ink,
      width: 8,
      fill: verticalGradient(26, height, '#F7C890', '#FBE8C0', '#7FB8C4'),
    },
    { d: rect(middle - 88, 116, 176, height), fill: verticalGradient(116, height, '#6FB0C0', '#2F6E8A') },
    { d: `M${middle - 80} 128h50M${middle + 10} 138h60M${middle - 50} 150h44`, line: '#FFFFFF', width: 3, alpha: 0.6 },
    { d: `M${middle + 110} 4H${width}`, line: ink, width: 8 },
    ...[0.42, 0.5, 0.86, 0.94].flatMap((x, i) =>
      drawHangingFish(width * x, 16, ['#9FD0E8', '#E8A07A', '#B8C890', '#9FD0E8'][i]!),
    ),
  ];
};

/** Draws the shop counter of the boathouse: wet planks with floats and a net. */
export const drawFishingCounter = (width: number, height: number): Drawing => {
  // The rope is measured from this line and the floats are drawn after it, so they cover the rope
  // where they cross.
  const top = height - COUNTER_HEIGHT;
  return [
    ...drawPlanks(width, top, height, ['#7A8A84', '#3E4E58']),
    {
      d: `M0 ${top - 26}Q60 ${top - 6} 120 ${top - 24}T240 ${top - 24}T360 ${top - 24}T480 ${top - 24}T600 ${top - 24}T${width + 60} ${top - 24}`,
      line: '#F3E3BC',
      width: 4,
    },
    ...[180, 300, 420, 540, 640].flatMap((x): Shape[] => [
      { d: circle(x, top - 15, 9), line: ink, width: 4, fill: '#E0554A' },
      { d: rect(x - 8, top - 17, 16, 4), fill: '#FFF6E0' },
    ]),
  ];
};

/**
 * Blade and guard are each drawn twice, first as a wide dark line and then as a narrower coloured
 * one. The difference remains as an outline: 13 against 7 leaves 3 on each side of the blade. The
 * grip is a dark line only.
 */
const drawSword = (x: number, y: number): Shape[] => [
  { d: `M${x} ${y}V${y + 62}`, line: ink, width: 13 },
  { d: `M${x} ${y}V${y + 62}`, line: '#E9F0F7', width: 7 },
  { d: `M${x - 14} ${y + 64}H${x + 14}`, line: ink, width: 11 },
  { d: `M${x - 14} ${y + 64}H${x + 14}`, line: '#F3CB6D', width: 6 },
  { d: `M${x} ${y + 66}V${y + 84}`, line: ink, width: 9 },
];

/** Draws a quartermaster's tent with a row of swords. */
export const drawArmoury = (width: number, height: number): Drawing => {
  // Centre of two translucent circles behind the keeper. They overlap, so the inner area of radius
  // 92 looks brighter than the ring out to 150.
  const middle = width * KEEPER_X;
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#4A5590', '#6A6AA0', '#8A7A98') },
    ...Array.from(
      { length: 9 },
      (_, i): Shape => ({
        d: `M${i * 84 - 30} 0H${i * 84 + 12}L${i * 84 + 30} ${height}H${i * 84 - 30}Z`,
        fill: '#FFFFFF',
        alpha: 0.07,
      }),
    ),
    ...[150, 92].map((r): Shape => ({ d: circle(middle, 112, r), fill: '#FFDF9E', alpha: 0.22 })),
    // The keeper's speech bubble covers the other side.
    { d: `M0 30H${width * 0.12}`, line: ink, width: 11 },
    { d: `M0 30H${width * 0.12}`, line: '#A9683A', width: 6 },
    ...[0.045, 0.09].flatMap((x) => drawSword(width * x, 34)),
  ];
};

/** Draws the shop counter of the armoury: wooden crates. */
export const drawCrates = (width: number, height: number): Drawing => {
  // The vertical seams start 4 below this line and stand 94 apart, from x = 4 to x = 662, whatever
  // the width is.
  const top = height - COUNTER_HEIGHT;
  return [
    ...drawPlanks(width, top, height, ['#8E6A4A', '#4E3A3A']),
    ...Array.from(
      { length: 8 },
      (_, i): Shape => ({ d: `M${i * 94 + 4} ${top + 4}V${height}`, line: ink, width: 5, alpha: 0.5 }),
    ),
  ];
};
