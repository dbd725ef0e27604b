import { circle, type Drawing, fade, rect } from '../../ui/kit/art/drawing';
import { rays } from '../../ui/kit/art/rays';

/** The stone with its ledge, from below, and how deep the ledge is. */
export const STONE = 135;
const LEDGE = 23;
const LINE = 3;
const INK = '#161C38';

/** From the edges to the arch. */
const ASIDE = 43;
const ABOVE = 14;
/** Beside the plaque. */
const JAMB = 10;
/** From the ledge up to where the light comes from. */
const LIGHT = 66;

const lit = {
  sky: ['#2F2B63', '#6B3C82', '#C77F86', '#F2B37E'],
  rim: '#8F8AAE',
  ledge: ['#FFFCF1', '#DBCCB3'],
  plaque: ['#ECE2D0', '#C4B5A4'],
};
const dark = {
  sky: ['#2A2555', '#3D3468'],
  rim: '#8D88AB',
  ledge: ['#A9A3C0', '#A9A3C0'],
  plaque: ['#928CAE', '#6F6790'],
};

/** A door for one; for a party a wide vault, of which the sides are missing. */
function arch(width: number, ground: number, radius: number): string {
  const spring = ABOVE + radius;
  const [left, right] = [width / 2 - radius, width / 2 + radius];
  if (spring <= ground) return `M${left} ${ground}V${spring}A${radius} ${radius} 0 0 1 ${right} ${spring}V${ground}Z`;
  const half = radius * 0.93;
  const reach = (half ** 2 + (ground - ABOVE) ** 2) / (2 * (ground - ABOVE));
  return `M${width / 2 - half} ${ground}A${reach} ${reach} 0 0 1 ${width / 2 + half} ${ground}Z`;
}

const stripes = [
  [0, 34, 0.2],
  [6, 5, 0.16],
  [18, 5, 0.16],
] as const;
const pillar = (at: (x: number, width: number) => number, ground: number): Drawing => [
  ...stripes.map(([x, width, alpha]) => ({ d: rect(at(x, width), 0, width, ground), fill: '#FFFFFF', alpha })),
  { d: rect(at(0, 40), 0, 40, 16), fill: '#B8AFD5' },
];

/** A niche in a hall of marble. Somebody stands there in the light, or nobody yet. */
export function niche(width: number, height: number, isLit: boolean): Drawing {
  const ground = height - STONE;
  const foot = ground + LINE + LEDGE;
  const middle = width / 2;
  const radius = middle - ASIDE;
  const { sky, rim, ledge, plaque } = isLit ? lit : dark;
  const d = arch(width, ground, radius);
  const light: Drawing = isLit
    ? [
        { d: rays(middle, ground - LIGHT, 18, radius * 0.96), fill: '#FFE9C8', alpha: 0.2 },
        { d: circle(middle, ground - LIGHT, radius * 0.7), fill: '#FFE9C8', alpha: 0.24 },
      ]
    : [
        {
          d: `M${middle - 27} 41H${middle + 27}L${middle + 72} ${ground}H${middle - 72}Z`,
          fill: '#B9C8B0',
          alpha: 0.12,
        },
      ];
  return [
    { d: rect(0, 0, width, height), fill: fade(0, ground, '#6E669F', '#574E89') },
    ...pillar((x) => x, ground),
    ...pillar((x, wide) => width - x - wide, ground),
    { d, fill: fade(ABOVE, ground, ...sky), line: INK, width: 8 },
    { d, line: rim, width: 4 },
    ...light,
    { d: rect(0, ground, width, STONE), fill: INK },
    { d: rect(0, ground + LINE, width, LEDGE - LINE), fill: fade(ground + LINE, foot, ledge[0]!, ledge[1]!) },
    { d: rect(0, foot, width, height - foot), fill: '#3A3265' },
    { d: rect(JAMB - 4, foot, width - 2 * (JAMB - 4), height - foot), fill: INK },
    { d: rect(JAMB, foot, width - 2 * JAMB, height - foot), fill: fade(foot, height, plaque[0]!, plaque[1]!) },
  ];
}
