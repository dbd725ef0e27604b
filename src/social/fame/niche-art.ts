import { circle, type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { raysPath } from '../../ui/kit/art/rays';

/** Heights in pixels of the stone and of the ledge on it. */
export const STONE_HEIGHT = 135;
const LEDGE_HEIGHT = 23;
const OUTLINE_WIDTH = 3;
const INK = '#161C38';

/** Distances in pixels from the sides and the top of the picture to the arch. */
const ARCH_MARGIN = 43;
const ARCH_TOP = 14;
/** Pixels beside the plaque. */
const PLAQUE_MARGIN = 10;
/** Height in pixels of the light's centre above the ledge. */
const LIGHT_HEIGHT = 66;

const litColors = {
  sky: ['#2F2B63', '#6B3C82', '#C77F86', '#F2B37E'],
  rim: '#8F8AAE',
  ledge: ['#FFFCF1', '#DBCCB3'],
  plaque: ['#ECE2D0', '#C4B5A4'],
};
const darkColors = {
  sky: ['#2A2555', '#3D3468'],
  rim: '#8D88AB',
  ledge: ['#A9A3C0', '#A9A3C0'],
  plaque: ['#928CAE', '#6F6790'],
};

/** Path of the arch: narrow for a single player, wide and flat for a team. */
function archPath(width: number, ground: number, radius: number): string {
  const spring = ARCH_TOP + radius;
  const [left, right] = [width / 2 - radius, width / 2 + radius];
  if (spring <= ground) return `M${left} ${ground}V${spring}A${radius} ${radius} 0 0 1 ${right} ${spring}V${ground}Z`;
  const half = radius * 0.93;
  const reach = (half ** 2 + (ground - ARCH_TOP) ** 2) / (2 * (ground - ARCH_TOP));
  return `M${width / 2 - half} ${ground}A${reach} ${reach} 0 0 1 ${width / 2 + half} ${ground}Z`;
}

const pillarStripes = [
  [0, 34, 0.2],
  [6, 5, 0.16],
  [18, 5, 0.16],
] as const;
const pillar = (at: (x: number, width: number) => number, ground: number): Drawing => [
  ...pillarStripes.map(([x, width, alpha]) => ({ d: rect(at(x, width), 0, width, ground), fill: '#FFFFFF', alpha })),
  { d: rect(at(0, 40), 0, 40, 16), fill: '#B8AFD5' },
];

/** Picture of a niche in a marble hall; lit if a player stands in it. */
export function paintNiche(width: number, height: number, isLit: boolean): Drawing {
  const ground = height - STONE_HEIGHT;
  const foot = ground + OUTLINE_WIDTH + LEDGE_HEIGHT;
  const middle = width / 2;
  const radius = middle - ARCH_MARGIN;
  const { sky, rim, ledge, plaque } = isLit ? litColors : darkColors;
  const d = archPath(width, ground, radius);
  const light: Drawing = isLit
    ? [
        { d: raysPath(middle, ground - LIGHT_HEIGHT, 18, radius * 0.96), fill: '#FFE9C8', alpha: 0.2 },
        { d: circle(middle, ground - LIGHT_HEIGHT, radius * 0.7), fill: '#FFE9C8', alpha: 0.24 },
      ]
    : [
        {
          d: `M${middle - 27} 41H${middle + 27}L${middle + 72} ${ground}H${middle - 72}Z`,
          fill: '#B9C8B0',
          alpha: 0.12,
        },
      ];
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, ground, '#6E669F', '#574E89') },
    ...pillar((x) => x, ground),
    ...pillar((x, wide) => width - x - wide, ground),
    { d, fill: verticalGradient(ARCH_TOP, ground, ...sky), line: INK, width: 8 },
    { d, line: rim, width: 4 },
    ...light,
    { d: rect(0, ground, width, STONE_HEIGHT), fill: INK },
    {
      d: rect(0, ground + OUTLINE_WIDTH, width, LEDGE_HEIGHT - OUTLINE_WIDTH),
      fill: verticalGradient(ground + OUTLINE_WIDTH, foot, ledge[0]!, ledge[1]!),
    },
    { d: rect(0, foot, width, height - foot), fill: '#3A3265' },
    { d: rect(PLAQUE_MARGIN - 4, foot, width - 2 * (PLAQUE_MARGIN - 4), height - foot), fill: INK },
    {
      d: rect(PLAQUE_MARGIN, foot, width - 2 * PLAQUE_MARGIN, height - foot),
      fill: verticalGradient(foot, height, plaque[0]!, plaque[1]!),
    },
  ];
}
