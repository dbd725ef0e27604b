/*
 * Builds the night scene with the merchant's wagon as a list of shapes, computed from the size of
 * the picture. Later shapes cover earlier ones, so the list runs from back to front: sky, stars,
 * moon, trees, ground, then the wagon with its goods and lamp. The helpers place their shapes
 * relative to a given point. Details have fixed sizes in pixels, while the wagon stretches with
 * the width.
 */
import { circle, crescent, type Drawing, rect, type Shape, verticalGradient } from '../../ui/kit/art/drawing';
import { seededRandom } from '../../ui/kit/random';

const ink = '#161C38';
/** Distance in pixels from the picture's upper edge to the wagon's roof. */
const ROOF_TOP = 52;

const drawWheel = (x: number, y: number, r: number): Drawing[number] => ({
  x,
  y,
  parts: [
    { d: circle(0, 0, r), line: ink, width: 18 },
    { d: circle(0, 0, r), line: '#A9683A', width: 10 },
    ...[0, 1, 2, 3].map((i): Shape => {
      // Four lines through the hub, an eighth of a turn apart, make eight spokes; the extra 0.3
      // radians tilts them all, so that none stands upright or level.
      const [dx, dy] = [Math.cos((i * Math.PI) / 4 + 0.3) * r, Math.sin((i * Math.PI) / 4 + 0.3) * r];
      return { d: `M${-dx} ${-dy}L${dx} ${dy}`, line: '#8A5330', width: 7 };
    }),
    { d: circle(0, 0, 11), line: ink, width: 4, fill: '#F3CB6D' },
  ],
});

const drawLamp = (x: number, y: number): Drawing => [
  { d: circle(x, y, 90), fill: '#FFCF7A', alpha: 0.16 },
  { d: circle(x, y, 52), fill: '#FFE0A0', alpha: 0.24 },
  { d: `M${x} ${y - 44}V${y - 20}`, line: ink, width: 4 },
  {
    d: `M${x - 13} ${y - 12}L${x} ${y - 24}L${x + 13} ${y - 12}L${x + 10} ${y + 15}H${x - 10}Z`,
    line: ink,
    width: 5,
    fill: '#FFD877',
  },
];

/** Draws the goods in the wagon. */
const drawGoods = (x: number, y: number): Drawing => [
  {
    d: `M${x + 10} ${y}v-46q0 -12 12 -12t12 12v46Z`,
    line: ink,
    width: 5,
    fill: verticalGradient(y - 58, y, '#7FE0C4', '#23917D'),
  },
  {
    d: `M${x + 48} ${y}V${y - 34}h40v34Z`,
    line: ink,
    width: 5,
    fill: verticalGradient(y - 34, y, '#C58AF0', '#7236AD'),
  },
  { d: `M${x + 48} ${y - 20}h40`, line: '#FFE9B0', width: 4 },
  {
    d: `M${x + 102} ${y}q-8 -30 10 -38v-14h16v14q18 8 10 38Z`,
    line: ink,
    width: 5,
    fill: verticalGradient(y - 52, y, '#F5705F', '#B3242F'),
  },
  { d: circle(x + 178, y - 22, 21), line: ink, width: 5, fill: verticalGradient(y - 42, y, '#DCF3FF', '#4F8BD8') },
  { d: `M${x + 160} ${y}h36`, line: '#F3CB6D', width: 8 },
  {
    d: `M${x + 214} ${y}V${y - 62}l12 -14l12 14V${y}Z`,
    line: ink,
    width: 5,
    fill: verticalGradient(y - 76, y, '#FFD978', '#C97F22'),
  },
];

/** Draws the merchant's wagon at night, at the edge of a wood. Its side is let down as a counter. */
export const drawWagon = (width: number, height: number): Drawing => {
  // The seed is fixed, so that stars and trees stay the same when the scene is drawn again. The
  // stars take their numbers first, four each; a different count of stars would therefore also
  // change the heights of the trees.
  const between = seededRandom(12);
  // With a height of 296, the ground begins at 218.
  const ground = height - 78;
  // At a width of 600 the wagon reaches from 180 to 566, which leaves room on the left, where
  // `WagonScene` puts the merchant.
  const [left, right] = [width * 0.3, width - 34];
  // The wheels come before the body, which hides their tops. The dark strip comes last, to lie
  // over everything at the bottom, where `WagonScene` shows the currency.
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, ground, '#141A44', '#2F3A78', '#6A5C94') },
    ...Array.from(
      { length: 40 },
      (): Shape => ({
        d: circle(between(0, width), between(0, ground - 60), between(1, 2.6)),
        fill: '#FFF3D2',
        alpha: between(0.3, 0.9),
      }),
    ),
    { d: crescent(92, 62, 34), fill: '#FFF3D2' },
    ...Array.from({ length: 11 }, (_, i): Shape => {
      // Trees are 72 wide and 68 apart, so neighbours overlap at the foot. Their feet reach 10
      // below the horizon, where the ground that is drawn next covers them.
      const [x, tall] = [i * 68 - 10, between(90, 170)];
      return { d: `M${x - 36} ${ground + 10}L${x} ${ground - tall}L${x + 36} ${ground + 10}Z`, fill: '#1D2556' };
    }),
    { d: rect(0, ground, width, height), fill: verticalGradient(ground, height, '#38366A', '#221F48') },
    { d: circle((left + right) / 2, ground + 20, 250, 22), fill: '#0F1234', alpha: 0.5 },
    drawWheel(left + 70, ground + 2, 30),
    drawWheel(right - 70, ground + 2, 30),
    {
      d: `M${left + 8} ${ground - 26}V${ROOF_TOP + 80}Q${left + 6} ${ROOF_TOP + 2} ${left + 110} ${ROOF_TOP}H${right - 110}Q${right - 6} ${ROOF_TOP + 2} ${right - 8} ${ROOF_TOP + 80}V${ground - 26}Z`,
      line: ink,
      width: 9,
      fill: verticalGradient(ROOF_TOP, ground, '#FFF3D6', '#D9B98A'),
    },
    ...[0.25, 0.5, 0.75].map((part): Shape => {
      const x = left + (right - left) * part;
      return { d: `M${x} ${ROOF_TOP + 2}V${ground - 30}`, line: '#B98F62', width: 5, alpha: 0.55 };
    }),
    {
      d: rect(left + 46, ROOF_TOP + 42, right - left - 92, ground - ROOF_TOP - 76),
      line: ink,
      width: 8,
      fill: verticalGradient(ROOF_TOP + 42, ground, '#4A2440', '#A3563E'),
    },
    ...drawGoods(left + 66, ground - 36),
    ...drawLamp(right - 84, ROOF_TOP + 84),
    {
      d: rect(left - 6, ground - 36, right - left + 12, 24),
      line: ink,
      width: 7,
      fill: verticalGradient(ground - 36, ground - 12, '#D99A5E', '#8A5330'),
    },
    { d: rect(left - 6, ground - 36, right - left + 12, 5), fill: '#FFE0B0', alpha: 0.6 },
    { d: rect(0, height - 56, width, 56), fill: '#161C38', alpha: 0.66 },
  ];
};
