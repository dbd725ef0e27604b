/*
 * Builds the background of the beast's stage as a list of shapes, from the sky at the back to the
 * snow in front. Sizes at the edges are fixed and the rest follows from the width and height, so
 * the picture adapts to the stage without being stretched.
 */
import { circle, type Drawing, rect, verticalGradient } from '../../../ui/kit/art/drawing';

/**
 * The point is the centre of the lantern's body, and the cord always starts at the top edge. With
 * y at 116, the cord ends at 90, the body reaches from 93 to 139 and the tassel from 140 to 160.
 */
const lantern = (x: number, y: number): Drawing => [
  { d: `M${x} 0V${y - 26}`, line: '#3A1630', width: 4 },
  { d: circle(x, y, 62), fill: '#FFB45C', alpha: 0.14 },
  { d: circle(x, y, 40), fill: '#FFC46A', alpha: 0.2 },
  { d: circle(x, y, 26, 23), fill: verticalGradient(y - 23, y + 23, '#FF8A5C', '#C22F3A'), line: '#3A1630', width: 4 },
  {
    d: `M${x - 9} ${y - 21}Q${x - 18} ${y} ${x - 9} ${y + 21}M${x + 9} ${y - 21}Q${x + 18} ${y} ${x + 9} ${y + 21}`,
    line: '#FFD9A0',
    width: 3,
  },
  { d: `M${x} ${y + 24}v20`, line: '#FFD766', width: 5 },
];

/** Draws the den of the beast: a cave under snowy roofs, with lanterns. */
export const den = (width: number, height: number): Drawing => {
  // The snow begins about 128 above the bottom edge. The stage places the beast 116 and the
  // hunters 74 to 90 above it, so a lower ground would leave them in the air.
  const ground = height - 128;
  const middle = width / 2;
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, ground, '#241A4E', '#6A3468', '#C2606A') },
    { d: circle(middle, 168, 190), fill: '#FFE0B0', alpha: 0.14 },
    {
      d: `M0 ${ground}L0 190Q70 150 140 196L210 120Q${middle} 40 ${width - 210} 120L${width - 140} 196Q${width - 70} 150 ${width} 190V${ground}Z`,
      fill: verticalGradient(60, ground, '#5A3A6E', '#2E1E48'),
    },
    {
      d: `M0 196Q70 156 140 202L210 126Q${middle} 46 ${width - 210} 126L${width - 140} 202Q${width - 70} 156 ${width} 196`,
      line: '#FFFFFF',
      width: 15,
    },
    {
      d: `M${middle - 250} ${ground + 6}V300Q${middle - 240} 126 ${middle} 124T${middle + 250} 300V${ground + 6}Z`,
      fill: verticalGradient(124, ground, '#1A1030', '#3C2048'),
      line: '#1A1030',
      width: 10,
    },
    ...lantern(92, 116),
    ...lantern(width - 92, 116),
    ...lantern(214, 70),
    ...lantern(width - 214, 70),
    {
      d: `M0 ${ground + 6}Q${width * 0.25} ${ground - 18} ${middle} ${ground}T${width} ${ground - 4}V${height}H0Z`,
      fill: verticalGradient(ground - 20, height, '#FFFFFF', '#C9D3EC'),
    },
    {
      d: `M40 ${ground + 40}h90M${width - 190} ${ground + 30}h110M210 ${ground + 84}h120M430 ${ground + 70}h70`,
      line: '#A9B8DC',
      width: 5,
      alpha: 0.7,
    },
  ];
};
