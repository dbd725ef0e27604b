/*
 * Draws the background of the chain page as vector shapes for any page size. `pit` lists the
 * shapes from back to front: sky, sun, hills, earth, grass, the opening, the things in the earth,
 * and then the frame with tarpaulin and ropes. Heights hang on `GROUND_TOP`, and the right side is
 * measured from the width, so the scene stretches without moving its ground. The page uses the
 * same ground height to place its digger, its picture and its trays.
 */
import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../../ui/kit/art/drawing';
import { seededRandom } from '../../../ui/kit/random';

const ink = '#161C38';
/** Distance of the ground from the upper edge of the page. */
export const GROUND_TOP = 186;
/** Distance of the two ropes from the side edges. */
export const ROPE_MARGIN = 58;

/**
 * Draws the same line twice, 16 wide in ink and 9 wide in the rope's colour, which leaves an
 * outline of 3.5 on both sides. A slanting strand follows every 16 units: from 72 to 600 that
 * makes 528 / 16 = 33 strands.
 */
const rope = (x: number, from: number, to: number): Drawing => [
  { d: `M${x} ${from}V${to}`, line: ink, width: 16 },
  { d: `M${x} ${from}V${to}`, line: ropeColor, width: 9 },
  ...Array.from({ length: Math.floor((to - from) / 16) }, (_, i): Shape => {
    const y = from + i * 16 + 4;
    return { d: `M${x - 4} ${y + 6}L${x + 4} ${y}`, line: '#8A5330', width: 3 };
  }),
];
/**
 * May stand below `rope`, as the colour is read only when `rope` is called, and that happens after
 * the module has loaded.
 */
const ropeColor = '#E0B678';

/** Draws gems, bones and stones in the earth. */
const buriedThings = (width: number, height: number): Drawing => {
  // The fixed seed puts everything in the same places at each redraw of the same size. The numbers
  // are used up in order, so one more call of `between` shifts all things after it.
  const between = seededRandom(8);
  return Array.from({ length: 26 }, (_, i): Drawing => {
    const y = between(GROUND_TOP + 60, height - 20);
    // Odd things go to the left edge and even ones to the right. Their centres stay outside the
    // ropes, whose outlines begin 50 from the edges.
    const x = i % 2 ? between(8, 44) : between(width - 44, width - 8);
    // Of the 26 things, numbers 0, 5, 10, 15, 20 and 25 are gems. Their colours go round in fours,
    // so number 20 has the colour of number 0 again.
    if (i % 5 === 0)
      return [
        {
          d: `M${x - 15} ${y}L${x} ${y - 13}L${x + 15} ${y}L${x} ${y + 17}Z`,
          line: ink,
          width: 4,
          fill: ['#6FC0F5', '#F5705F', '#7FE0C4', '#C58AF0'][((i / 5) % 4) | 0]!,
        },
        { d: `M${x - 15} ${y}H${x + 15}`, line: '#FFFFFF', width: 2, alpha: 0.6 },
      ];
    if (i % 5 === 2)
      return [
        { d: `M${x - 14} ${y - 6}L${x + 14} ${y + 6}`, line: '#EADFC8', width: 7 },
        {
          d: circle(x - 15, y - 9, 5) + circle(x - 17, y - 2, 5) + circle(x + 15, y + 9, 5) + circle(x + 17, y + 2, 5),
          fill: '#EADFC8',
        },
      ];
    // The remaining 15 things are flat stones. Only they take two more random numbers, for their
    // half width and half height.
    return [{ d: circle(x, y, between(5, 13), between(4, 9)), fill: '#1C1230', alpha: 0.3 }];
  }).flat();
};

/** Draws a pit under a tarpaulin. It gets darker towards the bottom. */
export const pit = (width: number, height: number): Drawing => {
  const middle = width / 2;
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, GROUND_TOP, '#31407E', '#8A79B0', '#F4C79A') },
    { d: circle(middle + 40, GROUND_TOP - 26, 96), fill: '#FFF1C8', alpha: 0.4 },
    {
      d: `M0 ${GROUND_TOP - 34}Q120 ${GROUND_TOP - 76} 260 ${GROUND_TOP - 40}T${width} ${GROUND_TOP - 52}V${GROUND_TOP + 40}H0Z`,
      fill: '#6F8A74',
    },
    {
      d: rect(0, GROUND_TOP - 8, width, height),
      fill: verticalGradient(GROUND_TOP, height, '#A9714E', '#5E3A4A', '#2A1A3A'),
    },
    {
      d: `M0 ${GROUND_TOP - 10}Q60 ${GROUND_TOP - 22} 120 ${GROUND_TOP - 8}T260 ${GROUND_TOP - 10}T420 ${GROUND_TOP - 8}T${width} ${GROUND_TOP - 12}V${GROUND_TOP + 12}H0Z`,
      line: ink,
      width: 5,
      fill: '#7FA85E',
    },
    {
      d: `M30 ${GROUND_TOP + 2}H${width - 30}L${width - 50} ${height}H50Z`,
      fill: verticalGradient(GROUND_TOP, height, '#4A2C44', '#1B1230'),
    },
    ...buriedThings(width, height),
    // Frame over the pit, with the tarpaulin.
    ...[ROPE_MARGIN - 14, width - ROPE_MARGIN + 14].map(
      (x): Shape => ({ d: `M${x} ${GROUND_TOP + 4}V34`, line: ink, width: 18 }),
    ),
    ...[ROPE_MARGIN - 14, width - ROPE_MARGIN + 14].map(
      (x): Shape => ({ d: `M${x} ${GROUND_TOP + 4}V34`, line: '#B97A44', width: 10 }),
    ),
    {
      d: `M6 30Q${middle} -22 ${width - 6} 30L${width - 22} 58Q${width * 0.8} 34 ${width * 0.66} 52T${width * 0.36} 50T22 58Z`,
      line: ink,
      width: 7,
      fill: verticalGradient(0, 58, '#F0D69C', '#B78A50'),
    },
    { d: `M${ROPE_MARGIN - 14} 72H${width - ROPE_MARGIN + 14}`, line: ink, width: 18 },
    { d: `M${ROPE_MARGIN - 14} 72H${width - ROPE_MARGIN + 14}`, line: '#D99A5E', width: 10 },
    ...rope(ROPE_MARGIN, 72, height),
    ...rope(width - ROPE_MARGIN, 72, height),
  ];
};
