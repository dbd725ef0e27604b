/*
 * Builds the drawing of a shadow play as plain data: lists of paths with fills, lines and nested
 * groups. The figures and spectators are drawn around their own origin, then moved and scaled into
 * place. The audience has a function of its own, so it can also be drawn without the stage.
 */
import { circle, type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';

/** Spectators in front of the cloth, seen from behind: x, radius of the head, and the outline of a hat. */
const guests = [
  [70, 30, 'M-26 -6L0 -64L26 -6Z'],
  [168, 25, ''],
  [262, 33, 'M-30 -14Q-44 -52 -18 -46Q0 -58 18 -46Q44 -52 30 -14Z'],
  [368, 24, ''],
  [458, 30, 'M-34 -8H34L16 -18Q14 -46 0 -46T-16 -18Z'],
  [560, 26, ''],
  [636, 31, 'M-24 -12Q0 -54 24 -12L40 -34L30 4H-30Z'],
] as const;
const paper = '#3A2148';

/**
 * The feet stand at y 0 and the body has negative y values. The brown line is the stick, which
 * reaches down to y 40, below the feet.
 */
const knight: Drawing = [
  { d: 'M-16 0L-12 -42L-22 -70Q-24 -92 0 -94T22 -70L14 -42L18 0H4L1 -34L-2 0Z', fill: paper },
  { d: circle(0, -104, 17), fill: paper },
  { d: 'M-6 -118Q-34 -150 -44 -122Q-28 -126 -4 -108Z', fill: paper },
  { d: 'M18 -74L66 -116', line: paper, width: 6 },
  { d: 'M26 -66L40 -86', line: paper, width: 6 },
  { d: 'M0 -60V40', line: '#8C5F3A', width: 4 },
];
/**
 * The head points to negative x, towards the knight, who is placed on the left.
 */
const dragon: Drawing = [
  {
    d: 'M-74 -96L-40 -116Q-26 -142 -4 -124Q10 -112 2 -90Q8 -66 44 -62Q96 -58 104 -18Q116 -2 146 -12Q128 18 96 10Q88 22 60 18V2H40V18H14Q4 0 2 -22Q-28 -44 -24 -80L-66 -82L-52 -90Z',
    fill: paper,
  },
  { d: 'M10 -72Q30 -150 96 -142Q78 -122 88 -104Q66 -104 64 -62Z', fill: paper },
  { d: circle(-16, -112, 4), fill: '#FFE3A0' },
  { d: 'M46 -40V44', line: '#8C5F3A', width: 4 },
];

/** Draws the spectators along the lower edge. `size` scales them. */
export const drawAudience = (width: number, height: number, size = 1): Drawing =>
  guests.map(([x, r, hat]) => ({
    x: (x / 700) * width,
    y: height - 6 * size,
    scale: size,
    parts: [
      { d: `M${-r * 1.7} 40Q${-r * 1.6} ${-r * 0.2} 0 ${-r * 0.2}T${r * 1.7} 40Z`, fill: '#1C1638' },
      { d: circle(0, -r * 0.8, r * 0.8), fill: '#241B44' },
      { x: 0, y: -r * 0.5, parts: hat ? [{ d: hat, fill: '#1C1638' }] : [] },
    ],
  }));

/** Draws a shadow play: a cloth lit from behind, a knight and a dragon on sticks, and the audience. */
export const drawShadowPlay = (width: number, height: number): Drawing => {
  const middle = width / 2;
  // The cloth is 464 wide whatever the width of the drawing, but its height follows: a height of
  // 318 gives low = 262 and a cloth 240 high.
  const [left, right, top, low] = [middle - 232, middle + 232, 22, height - 56];
  // The order sets the depth, from back to front. The frame is a full rectangle, so it would hide
  // the cloth if it came later.
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#2A2050', '#4A2E58') },
    { d: rect(left - 16, top - 12, right - left + 32, low - top + 24), fill: '#7D4A2C' },
    { d: rect(left - 16, top - 12, right - left + 32, 6), fill: '#D69A5E' },
    { d: rect(left, top, right - left, low - top), fill: verticalGradient(top, low, '#FFE9B0', '#FFC46A') },
    ...[170, 112, 64].map((r) => ({
      d: circle(middle + 10, (top + low) / 2 + 6, r, r * 0.62),
      fill: '#FFF8DC',
      alpha: 0.4,
    })),
    { d: `M${left} ${low - 18}Q${middle} ${low - 40} ${right} ${low - 14}V${low}H${left}Z`, fill: paper, alpha: 0.72 },
    { x: middle - 104, y: low - 26, scale: 0.94, parts: knight },
    { x: middle + 84, y: low - 30, scale: 0.94, parts: dragon },
    ...[-1, 1].map((side) => {
      // Side is -1 for the left curtain and 1 for the right, so one path gives both, mirrored.
      // With a width of 700 the edges lie at 102 and 598, flush with the outer edges of the frame.
      const edge = middle + side * 248;
      return {
        d: `M${edge} 0H${edge + side * 130}V${height}H${edge + side * 70}Q${edge + side * 64} ${height * 0.6} ${edge - side * 6} ${height * 0.42}Z`,
        fill: verticalGradient(0, height, '#C9485A', '#6E1E3C'),
      };
    }),
    ...drawAudience(width, height),
  ];
};
