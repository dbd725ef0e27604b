import { type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { pine } from '../../ui/kit/art/pine';

/** Draws a distant landscape, which stands for an embassy that the player can't enter yet. */
export const distantLandscape = (width: number, height: number): Drawing => [
  { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#3D4A86', '#8E9CC8', '#E9D3C0') },
  {
    d: `M0 ${height * 0.62}L${width * 0.22} ${height * 0.3}L${width * 0.4} ${height * 0.56}L${width * 0.62} ${height * 0.22}L${width} ${height * 0.66}V${height}H0Z`,
    fill: verticalGradient(height * 0.2, height, '#7886BC', '#5B6AA4'),
  },
  {
    d: `M0 ${height * 0.74}Q${width * 0.3} ${height * 0.6} ${width * 0.55} ${height * 0.74}T${width} ${height * 0.7}V${height}H0Z`,
    fill: '#48588F',
  },
  ...[0.08, 0.17, 0.79, 0.88, 0.96].map((part, i) => ({
    x: width * part,
    y: height * 0.84,
    scale: 0.8 + (i % 2) * 0.3,
    parts: pine,
  })),
  { d: `M0 ${height * 0.86}Q${width * 0.5} ${height * 0.76} ${width} ${height * 0.86}V${height}H0Z`, fill: '#33416F' },
];
