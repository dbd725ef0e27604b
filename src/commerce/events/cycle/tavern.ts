/*
 * Builds a tavern wall as a list of vector shapes for a given width and height, and combines it
 * with two actors into a scene. The order of the list matters, since later shapes lie over earlier
 * ones: wall, glow, fireplace, trophies, shelf with mugs, floor, barrel. The fireplace is placed
 * from the right edge, the barrel from the left, and trophies and shelf by fractions of the width,
 * so a wider box stretches only the gaps and the shelf.
 */
import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../../ui/kit/art/drawing';
import type { SceneOptions } from '../../widgets/animated-scene';

/**
 * Outline of all figures. Where a line itself needs an outline, its path is drawn twice, first
 * wide in this colour, then narrower in a light one: the swords' 14 and 7 leave a rim of 3.5 on
 * both sides.
 */
const ink = '#161C38';

/**
 * `x` is the left edge of the mug's body and `y` its bottom, so it stands on whatever lies at `y`.
 * The handle comes first, as the body, which reaches to `x + 26`, has to cover the handle's ends
 * at `x + 24`. The foam comes last and hides the upper rim.
 */
const stein = (x: number, y: number): Drawing => [
  { d: `M${x + 24} ${y - 24}q16 0 16 12t-16 12`, line: ink, width: 9 },
  { d: `M${x + 24} ${y - 24}q16 0 16 12t-16 12`, line: '#E9B070', width: 4 },
  { d: rect(x, y - 32, 26, 32), line: ink, width: 5, fill: verticalGradient(y - 32, y, '#F3CB6D', '#B4742A') },
  { d: `M${x - 4} ${y - 30}q0 -14 12 -12q6 -8 14 0q12 0 8 14Z`, line: ink, width: 4, fill: '#FFFBEA' },
];

/**
 * Centred on `x`, 68 wide. `y + 46` is only the control point of the curve; the tip itself lies at
 * `y + 30`. For `y` = 64 the plate reaches from 28 down to 94.
 */
const plate = (x: number, y: number): Shape => ({
  d: `M${x - 34} ${y - 36}H${x + 34}V${y + 14}Q${x} ${y + 46} ${x - 34} ${y + 14}Z`,
  line: ink,
  width: 6,
  fill: verticalGradient(y - 36, y + 40, '#A9683A', '#5E3620'),
});

/** Trophies on the wall: a fish, two swords and a pair of horns. */
const trophies = (xs: readonly [number, number, number], y: number): Drawing => [
  ...xs.map((x) => plate(x, y)),
  {
    d: `M${xs[0] - 46} ${y - 4}Q${xs[0] - 8} ${y - 34} ${xs[0] + 26} ${y - 6}L${xs[0] + 46} ${y - 22}V${y + 16}L${xs[0] + 26} ${y + 2}Q${xs[0] - 8} ${y + 24} ${xs[0] - 46} ${y - 4}Z`,
    line: ink,
    width: 5,
    fill: verticalGradient(y - 24, y + 16, '#9FD0E8', '#4A7FB0'),
  },
  { d: circle(xs[0] - 28, y - 8, 4), fill: ink },
  ...[-1, 1].map(
    (side): Shape => ({
      d: `M${xs[1] - side * 40} ${y + 32}L${xs[1] + side * 36} ${y - 44}`,
      line: ink,
      width: 14,
    }),
  ),
  ...[-1, 1].map(
    (side): Shape => ({
      d: `M${xs[1] - side * 38} ${y + 30}L${xs[1] + side * 34} ${y - 42}`,
      line: '#E9F0F7',
      width: 7,
    }),
  ),
  {
    d: `M${xs[2] - 14} ${y - 4}Q${xs[2] - 54} ${y - 4} ${xs[2] - 48} ${y - 46}Q${xs[2] - 30} ${y - 22} ${xs[2]} ${y - 22}Q${xs[2] + 30} ${y - 22} ${xs[2] + 48} ${y - 46}Q${xs[2] + 54} ${y - 4} ${xs[2] + 14} ${y - 4}Z`,
    line: ink,
    width: 5,
    fill: verticalGradient(y - 46, y, '#FFF6DF', '#C9B28A'),
  },
];

/** Draws the wall of a tavern, with trophies and mugs. */
const tavern = (width: number, height: number): Drawing => {
  // Upper edge of the floor, from which the fireplace, glow, shelf and mugs are measured. A height
  // of 250 gives 198, with the shelf at 132 and the mugs' bottoms at 130. The trophies hang at a
  // fixed 64 from the top instead, so a lower box moves the mugs closer to them. The 14 dark
  // strips end at x = 680, whatever the width. The three glow circles add up towards their centre,
  // where they cover about 45% of the wall.
  const floor = height - 52;
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, floor, '#4A2E46', '#8A4E42', '#B8703E') },
    ...Array.from({ length: 14 }, (_, i): Shape => ({ d: rect(i * 52, 0, 4, floor), fill: '#2A1A34', alpha: 0.3 })),
    ...[210, 140, 84].map((r): Shape => ({ d: circle(width - 74, floor - 40, r), fill: '#FFB45C', alpha: 0.18 })),
    // Fireplace.
    {
      d: `M${width - 148} ${floor + 4}V${floor - 108}Q${width - 74} ${floor - 142} ${width} ${floor - 108}V${floor + 4}Z`,
      line: ink,
      width: 8,
      fill: '#8F86A4',
    },
    {
      d: `M${width - 122} ${floor + 4}V${floor - 66}Q${width - 74} ${floor - 98} ${width - 26} ${floor - 66}V${floor + 4}Z`,
      line: ink,
      width: 6,
      fill: '#2A1430',
    },
    {
      d: `M${width - 106} ${floor}Q${width - 112} ${floor - 40} ${width - 86} ${floor - 62}Q${width - 84} ${floor - 38} ${width - 70} ${floor - 48}Q${width - 50} ${floor - 30} ${width - 44} ${floor}Z`,
      fill: verticalGradient(floor - 60, floor, '#FFD766', '#F0602F'),
    },
    {
      d: `M${width - 90} ${floor}Q${width - 92} ${floor - 22} ${width - 76} ${floor - 32}Q${width - 62} ${floor - 18} ${width - 62} ${floor}Z`,
      fill: '#FFF3B0',
    },
    ...trophies([width * 0.3, width * 0.42, width * 0.54], 64),
    { d: rect(width * 0.22, floor - 66, width * 0.42, 9), line: ink, width: 5, fill: '#A9683A' },
    ...[0.24, 0.3, 0.36].flatMap((x) => stein(width * x, floor - 68)),
    ...[0.5, 0.56].flatMap((x) => stein(width * x, floor - 68)),
    { d: rect(0, floor, width, 52), fill: verticalGradient(floor, height, '#8A5330', '#4E2E20') },
    { d: rect(0, floor, width, 5), fill: '#D69A5E' },
    // Barrel on which the storyteller sits.
    {
      d: `M34 ${height - 8}Q22 ${height - 40} 34 ${height - 72}H134Q146 ${height - 40} 134 ${height - 8}Z`,
      line: ink,
      width: 7,
      fill: verticalGradient(height - 72, height, '#C98A50', '#7A4A2C'),
    },
    { d: `M28 ${height - 54}H140M28 ${height - 26}H140`, line: '#566A92', width: 8 },
  ];
};

/** Scene in the tavern: a veteran who tells a story, and a listener. */
export const barrel: SceneOptions = {
  place: tavern,
  actors: [
    { model: 'player/dwarf_warrior', x: 0.128, up: 66, scale: 1.06 },
    { model: 'player/tinker_hunter', x: 0.337, up: 22, scale: 0.9, looksLeft: true },
  ],
};
