/*
 * Paints a glowing well under a night sky, with light and stars that rise out of it. The order of
 * the layers creates the depth: the far stones of the rim, the water, the constellation and the
 * scattered stars, and only then the near stones, which overlap the water's edge. The rim and the
 * random stars take their positions from the same ellipse, while the constellation and the beams
 * of light have coordinates of their own and must be moved by hand if the well moves.
 */
import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../ui/kit/art/drawing';
import { seededRandom } from '../../ui/kit/random';
import { type DungeonPainting, PAINTING_HEIGHT, PAINTING_WIDTH, SKY_HEIGHT } from './painting';

/**
 * Centre and radii of the water's surface, which spans x 77 to 581 and y 204 to 388.
 */
const WELL = { x: 329, y: 296, rx: 252, ry: 92 } as const;

const star = (x: number, y: number, r: number): string => {
  // Distance of the four inner corners from the centre, along both axes. A radius of 15 gives 3.9,
  // which makes the points long and thin.
  const n = r * 0.26;
  return `M${x} ${y - r}l${n} ${r - n}l${r - n} ${n}l${n - r} ${n}l${-n} ${r - n}l${-n} ${n - r}l${n - r} ${-n}l${r - n} ${-n}z`;
};

/** Stars in the water of the well, and stars that rise from the well. */
const stars = (): Shape[] => {
  // Both groups of stars draw from this one generator, so a different number of stars in the water
  // also rearranges the rising ones.
  const between = seededRandom(55);
  const { x, y, rx, ry } = WELL;
  const inWater = Array.from({ length: 70 }, (): Shape => {
    // The square root spreads the stars evenly over the area; without it they would crowd in the
    // middle. The limit of 0.9 keeps them within about 95% of the radius, clear of the rim.
    const [turn, far] = [between(0, Math.PI * 2), Math.sqrt(between(0, 0.9))];
    const at = [x + Math.cos(turn) * rx * far, y + Math.sin(turn) * ry * far] as const;
    return { d: circle(...at, between(1.2, 3.2)), fill: '#DDF6FF', alpha: between(0.5, 1) };
  });
  const rising = Array.from({ length: 46 }, (_, i): Shape => {
    // The power keeps most stars low: a draw of 0.5 becomes about 0.19, or 138 units. The highest
    // possible star is at y 296 - 40 - 730 = -474, still inside the sky.
    const height = between(0, 1) ** 2.4 * (SKY_HEIGHT + 230);
    // The column widens as it rises, from 96 units on each side at the bottom to about 184 at the
    // top.
    const aside = between(-1, 1) * (96 + height * 0.12);
    // Only every fifth star may grow to a radius of 16; the others stay below 9.
    const d = star(x + aside, y - 40 - height, between(4, i % 5 ? 9 : 16));
    return { d, fill: i % 3 ? '#FFF6D0' : '#BDF0FF', alpha: between(0.65, 1) };
  });
  return [...inWater, ...rising];
};

/** Positions of the brightest stars in the well, which lines join to a constellation. */
const constellation = [
  [128, 300],
  [168, 268],
  [214, 276],
  [250, 246],
  [410, 246],
  [452, 272],
  [498, 262],
  [538, 296],
] as const;

/**
 * The cord is 900 long before scaling. Even the lantern at y 34 with scale 0.6 hangs from y -506,
 * above the top of the sky, so no loose end shows in high windows.
 */
const lantern = (x: number, y: number, scale: number): Drawing[number] => ({
  x,
  y,
  scale,
  parts: [
    { d: circle(0, 0, 82), fill: '#FFC86A', alpha: 0.13 },
    { d: circle(0, 0, 50), fill: '#FFD98A', alpha: 0.22 },
    { d: 'M0 -30V-900', line: '#0A0E26', width: 5 },
    { d: 'M-16 -22H16L22 18H-22Z', fill: verticalGradient(-22, 18, '#FFF6D0', '#FFA94A'), line: '#1A1434', width: 6 },
    { d: 'M-22 -22L0 -38L22 -22ZM-24 18H24V26H-24Z', fill: '#8A5A2C', line: '#1A1434', width: 5 },
    { d: 'M0 -20V16', line: '#B3641E', width: 4 },
  ],
});

/** Stones of the well's rim between two angles. Nearer stones are larger. */
const stones = (from: number, to: number, count: number): Drawing =>
  Array.from({ length: count }, (_, i): Shape => {
    // Stones sit in the middle of equal slices of the angle. As y grows downwards, angles from 0
    // to π are the near half of the rim and those from π to 2π the far half.
    const turn = from + ((to - from) * (i + 0.5)) / count;
    // Ranges from 0.6 at the back to 1.4 at the front.
    const near = 1 + Math.sin(turn) * 0.4;
    const [x, y] = [WELL.x + Math.cos(turn) * (WELL.rx + 16), WELL.y + Math.sin(turn) * (WELL.ry + 9)];
    const [w, h] = [34 * near, 19 * near];
    return {
      d: `M${x - w} ${y + h}Q${x - w - 3} ${y - h} ${x - w * 0.4} ${y - h}H${x + w * 0.5}Q${x + w + 3} ${y - h} ${x + w} ${y + h}Z`,
      fill: verticalGradient(y - h, y + h, '#8A93D6', '#343B7C'),
      line: '#0E1236',
      width: 5,
    };
  });

/** Painting of a well into which all stars of the sky have fallen. Some of them rise again. */
export const starwell: DungeonPainting = {
  heart: { x: 329, y: 206, side: 340 },
  drawing: [
    {
      d: rect(0, -SKY_HEIGHT, PAINTING_WIDTH, PAINTING_HEIGHT + SKY_HEIGHT),
      fill: verticalGradient(-300, 330, '#05071C', '#10153F', '#2B2A6E'),
    },
    { d: 'M0 214L60 150L104 190L170 118L236 206L420 206L492 112L556 186L610 146L658 200V430H0Z', fill: '#0B0F30' },
    { d: `M148 300L238 -${SKY_HEIGHT}H420L510 300Z`, fill: '#8FD8FF', alpha: 0.1 },
    { d: `M208 300L272 -${SKY_HEIGHT}H386L450 300Z`, fill: '#B5EBFF', alpha: 0.14 },
    { d: `M262 300L304 -${SKY_HEIGHT}H354L396 300Z`, fill: '#E4F9FF', alpha: 0.16 },
    { d: 'M0 262Q160 236 329 246T658 258V430H0Z', fill: verticalGradient(240, 430, '#2B3378', '#0C1032') },
    ...stones(Math.PI, Math.PI * 2, 12),
    {
      d: circle(WELL.x, WELL.y, WELL.rx, WELL.ry),
      fill: verticalGradient(WELL.y - WELL.ry, WELL.y + WELL.ry, '#7FE6FF', '#2560C4', '#10185A', '#0A0E3C'),
      line: '#0E1236',
      width: 8,
    },
    { d: circle(WELL.x, 262, 120, 34), fill: '#E4FBFF', alpha: 0.4 },
    { d: `M${constellation.map((at) => at.join(' ')).join('L')}`, line: '#BDF0FF', width: 3, alpha: 0.75 },
    ...stars(),
    ...constellation.map(([x, y]): Shape => ({ d: star(x, y, 15), fill: '#FFFFFF' })),
    ...stones(0, Math.PI, 11),
    lantern(78, 128, 1),
    lantern(582, 112, 1.06),
    lantern(182, 46, 0.62),
    lantern(486, 34, 0.6),
  ],
};
