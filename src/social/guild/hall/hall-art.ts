/*
 * Draws the guild hall as vector shapes for any given size. paintHall() takes the cloth of the
 * banner first and returns the function that paints, so one cloth can serve many sizes. Windows,
 * beams and lanterns are placed by parts of the width, whereas the floor and the banner keep fixed
 * distances from the lower and upper edges.
 */
import { banner, type Cloth } from '../../../ui/kit/art/banner';
import { circle, type Drawing, rect, type ShapeGroup, verticalGradient } from '../../../ui/kit/art/drawing';

/** Pixels from the upper edge to the pole of the banner, and height of the floor. */
export const HALL_LAYOUT = { pole: 26, floor: 104 } as const;

/**
 * Closed outline of a round arch, centred on x = 0. The curve is a half circle with radius half,
 * so the sides start at top + half, and foot has to lie below that. The window's frame uses 52 and
 * 54, its glass 43 and 63: both curves start at 106, which leaves an even frame of 9 pixels.
 */
const archPath = (half: number, top: number, foot: number) =>
  `M${-half} ${foot}V${top + half}A${half} ${half} 0 0 1 ${half} ${top + half}V${foot}Z`;

/** Window with the evening sky behind leaded glass. */
const windowAt = (x: number, foot: number): ShapeGroup => ({
  x,
  y: 0,
  parts: [
    { d: archPath(52, 54, foot), fill: '#2A2148' },
    { d: archPath(43, 63, foot - 10), fill: verticalGradient(63, foot, '#5A6BB0', '#E9A98C', '#FFE3AE') },
    { d: `M-43 ${foot - 46}Q-16 ${foot - 82} 8 ${foot - 54}T43 ${foot - 62}V${foot - 10}H-43Z`, fill: '#8C6A94' },
    { d: `M-43 ${foot - 28}Q4 ${foot - 52} 43 ${foot - 30}V${foot - 10}H-43Z`, fill: '#5B4A7C' },
    { d: `M0 63V${foot - 10}M-43 ${foot - 92}H43`, line: '#2A2148', width: 5 },
    { d: rect(-60, foot - 12, 120, 13), fill: '#A97867' },
    { d: rect(-60, foot - 12, 120, 4), fill: '#DDA98C' },
  ],
});

/**
 * The origin is the lantern's middle, drop pixels below the upper edge. The chain therefore starts
 * at -drop, which is the edge itself: with a drop of 96 it runs from 0 down to 74.
 */
const lanternAt = (x: number, drop: number): ShapeGroup => ({
  x,
  y: drop,
  parts: [
    { d: circle(0, 0, 96), fill: '#FFD98C', alpha: 0.12 },
    { d: circle(0, 0, 58), fill: '#FFE3A4', alpha: 0.17 },
    { d: `M0 ${-drop}V-22`, line: '#1F1838', width: 4 },
    { d: 'M-16 -14L0 -28L16 -14L13 18H-13Z', line: '#1F1838', width: 6, fill: '#D2963A' },
    { d: 'M-9 -9H9L8 13H-8Z', fill: verticalGradient(-9, 13, '#FFFBE0', '#FFC45E') },
  ],
});

/** Picture of a guild's hall by lantern light, with a banner above the places of its top members. */
export const paintHall =
  (cloth: Cloth) =>
  (width: number, height: number): Drawing => {
    // A picture 700 wide and 400 high has its middle at 350 and its floor from 296 down. The
    // carpet then spans 100 to 600 at the wall and widens to 20 to 680 at the lower edge, which
    // gives the floor its depth.
    const [middle, floor] = [width / 2, height - HALL_LAYOUT.floor];
    // The windows at 0.19 and 0.81 stand halfway between the outer pairs of beams, so move them
    // together.
    const beams = [0.04, 0.34, 0.66, 0.96];
    // Listed from back to front: wall and windows, then beams, floor and carpet, and last the
    // banner and the lanterns, whose faint glow has to lie over the rest.
    return [
      { d: rect(0, 0, width, floor), fill: verticalGradient(0, floor, '#352A58', '#6B4A70', '#96635F') },
      ...[0.19, 0.81].map((part) => windowAt(width * part, floor - 56)),
      ...beams.map((part) => ({
        d: rect(width * part - 11, 0, 22, floor),
        fill: verticalGradient(0, floor, '#2A2148', '#4C3353'),
      })),
      { d: rect(0, 0, width, 20), fill: '#2A2148' },
      { d: rect(0, 20, width, 4), fill: '#7A5A78' },
      { d: rect(0, floor - 32, width, 32), fill: verticalGradient(floor - 32, floor, '#5C3F56', '#432E48') },
      { d: rect(0, floor - 32, width, 4), fill: '#B98272' },
      { d: rect(0, floor, width, HALL_LAYOUT.floor), fill: verticalGradient(floor, height, '#A5705A', '#6A4350') },
      ...[22, 50, 84].map((y) => ({ d: rect(0, floor + y, width, 2), fill: '#4C2F42', alpha: 0.4 })),
      { d: `M${middle - 250} ${floor}H${middle + 250}L${middle + 330} ${height}H${middle - 330}Z`, fill: '#8C2F48' },
      {
        d: `M${middle - 232} ${floor}L${middle - 306} ${height}M${middle + 232} ${floor}L${middle + 306} ${height}`,
        line: '#E9B75C',
        width: 5,
      },
      banner(cloth, middle, HALL_LAYOUT.pole + 8, 0.92),
      lanternAt(width * 0.302, 96),
      lanternAt(width * 0.698, 96),
    ];
  };
