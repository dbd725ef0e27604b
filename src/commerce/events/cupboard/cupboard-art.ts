/*
 * Holds the measurements of the cupboard and draws its parts as vector shapes. The shelf positions
 * serve both the drawing and the stage, which puts touch areas, doors and items at the same
 * places, so picture and game stay aligned. Everything is laid out for one fixed size, and the
 * stage scales the whole cupboard to fit the page. Doors, knobs and the clock's face are drawn
 * apart from the cupboard, as they lie on top of it.
 */
import { circle, type Drawing, rect, verticalGradient } from '../../../ui/kit/art/drawing';

export const CUPBOARD_SIZE = { width: 682, height: 800 } as const;
/** Inner size of a shelf. */
export const SHELF_SIZE = { width: 308, height: 156 } as const;

const { width, height } = CUPBOARD_SIZE;
/**
 * Two shelves of 308 with a gap of 14 leave a margin of 26 on both sides: 348 + 308 + 26 = 682.
 */
const SHELF_COLUMNS_X = [26, 348] as const;
const FIRST_SHELF_TOP = 76;
/**
 * Height of a shelf plus a gap of 20. Positions run row by row, and their index is the shelf's
 * number in the game: shelf 2 is the right one in the second row, at x 348 and y 76 + 176 = 252.
 */
const SHELF_ROW_HEIGHT = 176;

/** Positions of the shelves. The clock takes the place at the upper right. */
export const shelfPositions = [0, 1, 2, 3].flatMap((row) =>
  SHELF_COLUMNS_X.flatMap((x, column) => (row || !column ? [{ x, y: FIRST_SHELF_TOP + row * SHELF_ROW_HEIGHT }] : [])),
);
export const CLOCK_POSITION = { x: SHELF_COLUMNS_X[1], y: FIRST_SHELF_TOP } as const;

const darkWood = '#3B2016';

/**
 * The dark frame reaches 5 beyond the inner size on each side, so it has to fit into the gaps
 * between the shelves.
 */
const drawShelfInside = (x: number, y: number): Drawing => [
  { d: rect(x - 5, y - 5, SHELF_SIZE.width + 10, SHELF_SIZE.height + 10), fill: darkWood },
  {
    d: rect(x, y, SHELF_SIZE.width, SHELF_SIZE.height),
    fill: verticalGradient(y, y + SHELF_SIZE.height, '#4A2A20', '#6E4230'),
  },
  { d: rect(x, y, SHELF_SIZE.width, 16), fill: '#2A150A', alpha: 0.5 },
  { d: rect(x, y + SHELF_SIZE.height - 20, SHELF_SIZE.width, 20), fill: '#C98A5C' },
  { d: rect(x, y + SHELF_SIZE.height - 20, SHELF_SIZE.width, 5), fill: '#E9B585' },
];

/** Cupboard of old wood with a horn on top. */
export const cupboard: Drawing = [
  { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#7C8FB8', '#B9A9C4', '#E9CFA8') },
  { d: rect(0, height - 40, width, 40), fill: '#8A5A3C' },
  {
    d: `M10 ${height - 12}V60Q10 40 40 40H${width - 40}Q${width - 10} 40 ${width - 10} 60V${height - 12}Z`,
    fill: darkWood,
  },
  {
    d: `M16 ${height - 18}V62Q16 46 44 46H${width - 44}Q${width - 16} 46 ${width - 16} 62V${height - 18}Z`,
    fill: verticalGradient(40, height, '#B9744A', '#8A5030'),
  },
  {
    d: `M0 56Q${width / 2} -34 ${width} 56L${width - 8} 68H8Z`,
    fill: verticalGradient(0, 68, '#D69A5E', '#9A5E38'),
    line: darkWood,
    width: 6,
  },
  {
    d: `M${width / 2 - 13} 50l13 -42l13 42Z`,
    fill: verticalGradient(8, 50, '#FFF6DC', '#D8B26A'),
    line: darkWood,
    width: 5,
  },
  { d: `M120 52q40 -20 90 -26M${width - 120} 52q-40 -20 -90 -26`, line: '#F3CB6D', width: 4 },
  ...shelfPositions.flatMap(({ x, y }) => drawShelfInside(x, y)),
  ...drawShelfInside(CLOCK_POSITION.x, CLOCK_POSITION.y),
];

/** Size of one of the two doors in front of a shelf. */
export const DOOR_SIZE = { width: SHELF_SIZE.width / 2, height: SHELF_SIZE.height } as const;

/**
 * Starts at the lower tip, 16 below `y`, and goes up the left side and down the right one.
 */
const heart = (x: number, y: number) =>
  `M${x} ${y + 16}C${x - 26} ${y - 4} ${x - 12} ${y - 20} ${x} ${y - 7}C${x + 12} ${y - 20} ${x + 26} ${y - 4} ${x} ${y + 16}Z`;

export const door = (w: number, h: number): Drawing => [
  { d: rect(2, 2, w - 4, h - 4), fill: verticalGradient(0, h, '#D9A06F', '#A86A42'), line: darkWood, width: 5 },
  { d: rect(18, 18, w - 36, h - 36), line: '#8A5030', width: 4 },
  { d: heart(w / 2, h / 2 - 4), fill: '#4A2A20' },
];

/**
 * The knob's radius of 7 and half its outline make 8.5, which fits into half of this size.
 */
export const KNOB_SIZE = 20;
export const knob = (side: number): Drawing => [
  { d: circle(side / 2, side / 2, 7), fill: '#F3CB6D', line: darkWood, width: 3 },
];

/**
 * The rim reaches 58 + 4 = 62 from the centre, exactly half of this size. The radii are fixed, so
 * they have to change together with it.
 */
export const CLOCK_SIZE = 124;
/** Draws the face of the clock. */
export const clockFace = (side: number): Drawing => [
  { d: circle(side / 2, side / 2, 58), fill: '#F7EDD7', line: darkWood, width: 8 },
  { d: circle(side / 2, side / 2, 49), line: '#D8B26A', width: 4 },
];
