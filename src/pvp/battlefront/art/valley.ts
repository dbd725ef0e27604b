/*
 * Paints the valley from back to front: sky and sun, land, flags, then the near meadow and the
 * banners. Two heights hold the picture together, far for the horizon and near for the row of
 * flags, and both are shares of the total height. At a height of 1000 they lie at 500 and 660.
 */
import { banner } from '../../../ui/kit/art/banner';
import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../../ui/kit/art/drawing';
import { raysPath } from '../../../ui/kit/art/rays';

const INK = '#161C38';
/** Colours of the five flags, from the red camp to the blue one. */
const flagColors = ['#E5584F', '#E5584F', '#F3E9D2', '#4E97E0', '#4E97E0'] as const;
/**
 * Starts at 5, the right edge of the pole, so that the cloth joins it without a gap.
 */
const FLAG_PATH = 'M5 -120Q34 -134 58 -118T104 -116L84 -92L104 -66Q82 -72 58 -70T5 -70Z';

/**
 * The foot of the pole is the origin, so x and y say where the flag stands. At a scale of 0.72 the
 * pole of 122 becomes about 88 high.
 */
const flagAt = (x: number, y: number, fill: string, scale: number) => ({
  x,
  y,
  scale,
  parts: [
    { d: circle(0, 0, 34, 9), fill: '#2C4A3A', alpha: 0.5 },
    { d: rect(-5, -122, 10, 122), line: INK, width: 6, fill: '#8A5A3C' },
    { d: FLAG_PATH, line: INK, width: 6, fill },
    { d: 'M5 -80Q34 -94 58 -80T94 -78L104 -66Q82 -72 58 -70T5 -70Z', fill: INK, alpha: 0.18 },
  ],
});

/** Mountains, hills, and the path that leads down between them. */
function paintLand(width: number, height: number, far: number, near: number): Shape[] {
  const middle = width / 2;
  // Turns a share of the width into pixels, so x(0.3) is 180 at a width of 600. The outlines
  // stretch with the picture this way.
  const x = (part: number) => width * part;
  // The hills overlap the foot of the mountains, and the path lies on top. It widens from 36 at
  // the far end to 300 at the lower edge, which gives the land its depth.
  return [
    {
      d: `M0 ${far - 70}L${x(0.14)} ${far - 168}L${x(0.3)} ${far - 40}L${x(0.42)} ${far - 12}H${x(0.58)}L${x(0.7)} ${far - 52}L${x(0.86)} ${far - 186}L${width} ${far - 84}V${height}H0Z`,
      fill: '#6C86A8',
    },
    {
      d: `M0 ${far - 8}Q${x(0.22)} ${far - 54} ${middle} ${far + 12}T${width} ${far - 20}V${height}H0Z`,
      fill: verticalGradient(far - 50, height, '#8DB36A', '#4F8657'),
    },
    {
      d: `M${middle - 18} ${far + 14}Q${middle + 76} ${far + 66} ${middle - 40} ${near}T${middle - 150} ${height}H${middle + 150}Q${middle + 60} ${near + 60} ${middle + 34} ${near}T${middle + 18} ${far + 14}Z`,
      fill: '#E9CF98',
    },
  ];
}

/** Picture of the valley in the morning, with five flags between the two camps. */
export function paintValley(width: number, height: number): Drawing {
  const [middle, far, near] = [width / 2, height * 0.5, height * 0.66];
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, far, '#4C6FB4', '#9CC3DC', '#FBE3B4') },
    { d: raysPath(middle, far, 14, width), fill: '#FFF3CF', alpha: 0.16 },
    { d: circle(middle, far - 18, 92), fill: '#FFF3CF', alpha: 0.9 },
    ...paintLand(width, height, far, near),
    ...flagColors.map((colour, i) => {
      // Steps away from the middle flag: 2, 1, 0, 1, 2.
      const aside = Math.abs(i - 2);
      // The outer flags stand lower and larger, as if nearer. The first is at 0.14 of the width,
      // 18 above near, with a scale of 0.82; the middle one is at 0.49, 34 above near, with 0.72.
      return flagAt(width * (0.14 + i * 0.175), near + 8 * aside - 34, colour, 0.72 + 0.05 * aside);
    }),
    { d: `M0 ${near + 36}Q${middle} ${near - 20} ${width} ${near + 36}V${height}H0Z`, fill: '#3F7452', alpha: 0.55 },
    { d: circle(middle, height - 88, width * 0.42, 54), fill: '#2F5A46', alpha: 0.5 },
    banner('ruby', 184, 34, 0.72),
    banner('azure', width - 184, 34, 0.72),
  ];
}
