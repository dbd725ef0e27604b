/*
 * Builds the picture as a list of shapes from the size it is given. Sky, moon, hills and ground
 * follow the width and height, while the fire, pot and tripod have fixed sizes around one point.
 */
import { circle, crescent, type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';

/** Drawing of a camp fire with a pot, and room for a figure beside it. */
export const camp = (width: number, height: number): Drawing => {
  // Centre of the fire, near the ground. For 600 by 300 it is (348, 256), so the tripod, which
  // starts 74 to the left, leaves 274 free on that side. The smoke rises to `y - 162`, which needs
  // a height of about 206.
  const [x, y] = [width * 0.58, height - 44];
  // The order is from back to front. Poles and logs are drawn twice on the same path, first dark
  // and then lighter and thinner: widths 13 and 7 leave a rim of 3 on each side.
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#1F2A66', '#5B4A90', '#E58F6C') },
    { d: crescent(width * 0.16, 58, 30), fill: '#FFF3D2' },
    {
      d: `M0 ${height - 86}Q${width * 0.2} ${height - 142} ${width * 0.42} ${height - 96}T${width} ${height - 118}V${height}H0Z`,
      fill: '#33386F',
    },
    { d: circle(x, y - 20, 150), fill: '#FFB347', alpha: 0.16 },
    { d: circle(x, y - 14, 96), fill: '#FFD27A', alpha: 0.24 },
    { d: `M0 ${height - 48}Q${width / 2} ${height - 78} ${width} ${height - 48}V${height}H0Z`, fill: '#3C3A5C' },
    { d: circle(x, y + 8, 92, 13), fill: '#F0A95C', alpha: 0.4 },
    {
      d: `M${x - 74} ${y + 6}L${x - 6} ${y - 128}M${x + 74} ${y + 6}L${x + 6} ${y - 128}M${x} ${y - 124}V${y - 92}`,
      line: '#161C38',
      width: 13,
    },
    {
      d: `M${x - 74} ${y + 6}L${x - 6} ${y - 128}M${x + 74} ${y + 6}L${x + 6} ${y - 128}M${x} ${y - 124}V${y - 92}`,
      line: '#9A6A3E',
      width: 7,
    },
    {
      d: `M${x - 42} ${y - 88}H${x + 42}Q${x + 50} ${y - 28} ${x} ${y - 28}T${x - 42} ${y - 88}Z`,
      fill: verticalGradient(y - 88, y - 28, '#6E7BAE', '#333F72'),
      line: '#161C38',
      width: 6,
    },
    { d: circle(x, y - 88, 44, 9), fill: '#FFE2A0', line: '#161C38', width: 5 },
    {
      d: `M${x - 36} ${y + 8}Q${x - 40} ${y - 26} ${x - 16} ${y - 18}Q${x - 12} ${y - 44} ${x} ${y - 50}Q${x + 10} ${y - 26} ${x + 20} ${y - 24}Q${x + 40} ${y - 18} ${x + 36} ${y + 8}Z`,
      fill: '#F0672E',
    },
    {
      d: `M${x - 18} ${y + 8}Q${x - 16} ${y - 16} ${x} ${y - 26}Q${x + 16} ${y - 12} ${x + 18} ${y + 8}Z`,
      fill: '#FFE08A',
    },
    { d: `M${x - 48} ${y + 12}L${x + 40} ${y + 2}M${x + 48} ${y + 12}L${x - 40} ${y + 2}`, line: '#161C38', width: 15 },
    { d: `M${x - 48} ${y + 12}L${x + 40} ${y + 2}M${x + 48} ${y + 12}L${x - 40} ${y + 2}`, line: '#7E4E30', width: 9 },
    {
      d: `M${x - 16} ${y - 104}q-12 -18 2 -30t0 -28M${x + 18} ${y - 104}q12 -16 0 -30t2 -24`,
      line: '#FFFFFF',
      width: 5,
      alpha: 0.5,
    },
  ];
};
