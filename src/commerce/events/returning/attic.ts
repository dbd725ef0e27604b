/*
 * Builds a backdrop from plain shapes for any width and height. The shapes are listed from the
 * back to the front: wall and floor, roof, shield and crates, then the light, and the window it
 * comes from. Most positions are shares of the size, while the crates, the shield and the window
 * keep a fixed size, so they take up more of a small picture than of a large one.
 */
import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../../ui/kit/art/drawing';

const ink = '#161C38';
/**
 * Share of the height above the floor: with a height of 1000 the floor begins at 720.
 */
const FLOOR_SHARE = 0.72;

/**
 * `x` is the left edge and `y` the bottom, so crates can be stacked. The large one stands at floor
 * + 34 and is 118 high, which puts its top at floor - 84, exactly where the small one on it has
 * its bottom.
 */
const crate = (x: number, y: number, width: number, height: number): Shape[] => [
  {
    d: rect(x, y - height, width, height),
    line: ink,
    width: 6,
    fill: verticalGradient(y - height, y, '#8A5B3C', '#5E3B2C'),
  },
  { d: `M${x + 6} ${y - height / 2}H${x + width - 6}`, line: '#4A2C24', width: 5 },
  { d: `M${x + 8} ${y - height + 8}H${x + width - 8}`, line: '#B98055', width: 4 },
];

/** Old shield on the wall. */
const shield = (x: number, y: number): Shape[] => [
  {
    d: `M${x - 58} ${y - 60}Q${x} ${y - 84} ${x + 58} ${y - 60}V${y}Q${x + 54} ${y + 54} ${x} ${y + 80}Q${x - 54} ${y + 54} ${x - 58} ${y}Z`,
    line: ink,
    width: 7,
    fill: verticalGradient(y - 70, y + 80, '#4E6C9A', '#2C3C66'),
  },
  { d: `M${x} ${y - 72}V${y + 76}M${x - 56} ${y - 6}H${x + 56}`, line: '#C99A4C', width: 10 },
  { d: circle(x, y - 6, 17), line: ink, width: 5, fill: '#E5BE6C' },
];

/** Draws an attic: evening light falls through a round window onto old crates. */
export const attic = (width: number, height: number): Drawing => {
  // The window, its light and the slopes of the roof are all placed from this line, so they stay
  // symmetrical at any width.
  const middle = width / 2;
  const floor = height * FLOOR_SHARE;
  // The radius is fixed, but the centre moves with the height. The beam starts at the left and
  // right ends of the window, so both values are used there again.
  const window = { y: height * 0.2, r: 84 };
  // Nine values from -1 to 1 in steps of 0.25, one for each joint between the floorboards. The
  // joints spread towards the viewer: with a width of 1000, the value 1 runs from 950 at the wall
  // to 1450 at the bottom edge, which is outside the picture, while 0 stays upright at 500.
  const boards = Array.from({ length: 9 }, (_, i) => (i - 4) / 4);
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, floor, '#5B4150', '#7A5148') },
    ...Array.from(
      { length: 9 },
      (_, i): Shape => ({
        d: `M${(i * width) / 8} 0V${floor}`,
        line: '#4C3542',
        width: 4,
      }),
    ),
    { d: rect(0, floor, width, height - floor), fill: verticalGradient(floor, height, '#8E5F45', '#5A3A32') },
    ...boards.map(
      (at): Shape => ({
        d: `M${middle + at * middle * 0.9} ${floor}L${middle + at * width * 0.95} ${height}`,
        line: '#6A4436',
        width: 4,
      }),
    ),
    { d: `M0 ${floor}H${width}`, line: '#3B2833', width: 8 },
    // Sloping roof on both sides.
    { d: `M0 0H${middle - 90}L0 ${height * 0.46}Z`, fill: '#33263A' },
    { d: `M${width} 0H${middle + 90}L${width} ${height * 0.46}Z`, fill: '#33263A' },
    {
      d: `M${middle - 90} 0L0 ${height * 0.46}M${middle + 90} 0L${width} ${height * 0.46}`,
      line: '#8A5B3C',
      width: 20,
    },
    ...shield(width * 0.2, height * 0.5),
    ...crate(width * 0.72, floor + 34, 150, 118),
    ...crate(width * 0.77, floor - 84, 96, 78),
    ...crate(width * 0.04, floor + 40, 118, 84),
    // Light from the window to the floor.
    {
      d: `M${middle - window.r} ${window.y}L${middle - 250} ${height}H${middle + 250}L${middle + window.r} ${window.y}Z`,
      fill: verticalGradient(window.y, height, '#FFE6A8AA', '#FFD98C22'),
    },
    { d: circle(middle, window.y, window.r + 46), fill: '#FFE6A8', alpha: 0.2 },
    {
      d: circle(middle, window.y, window.r),
      line: '#8A5B3C',
      width: 18,
      fill: verticalGradient(window.y - window.r, window.y + window.r, '#F3A46C', '#FFEFB8'),
    },
    {
      d: `M${middle} ${window.y - window.r}V${window.y + window.r}M${middle - window.r} ${window.y}H${middle + window.r}`,
      line: '#8A5B3C',
      width: 10,
    },
    { d: `M${middle - 190} ${floor + 96}a190 34 0 1 0 380 0a190 34 0 1 0 -380 0`, fill: '#2A1B26', alpha: 0.4 },
  ];
};
