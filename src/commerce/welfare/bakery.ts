/*
 * Builds the bakery picture as a list of shapes in back-to-front order: sky, glow, hills, table,
 * then the loaves that `drawLoaf` places.
 */
import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../ui/kit/art/drawing';

const drawLoaf = (x: number, y: number, scale: number): Drawing[number] => ({
  x,
  y,
  scale,
  parts: [
    { d: 'M-34 0Q-40 -26 0 -28T34 0Z', fill: verticalGradient(-28, 0, '#F3BE78', '#B4692F') },
    { d: 'M-16 -22l8 12M-2 -25l8 13M12 -23l8 12', line: '#FFE6B8', width: 4 },
  ],
});

/** Draws a long table full of loaves in the morning light. */
export const drawBakery = (width: number, height: number): Drawing => {
  // Top of the table, from which the loaves take their height. A loaf's origin is the middle of
  // its base, and it is about 28 high. At scale 1.15 the lower row rises about 32, so the row 30
  // above it overlaps it slightly and seems to rest on it.
  const table = height - 46;
  const [x, y] = [width * 0.81, height * 0.46];
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#4B5C9C', '#B57F92', '#F6C98C') },
    ...[190, 130, 84].map((r): Shape => ({ d: circle(x, y, r), fill: '#FFF1C9', alpha: 0.24 })),
    { d: `M0 ${table - 26}Q130 ${table - 86} 300 ${table - 30}T${width} ${table - 44}V${height}H0Z`, fill: '#7A5578' },
    { d: rect(0, table, width, 46), fill: verticalGradient(table, height, '#9A6238', '#5E3620') },
    { d: rect(0, table - 6, width, 12), fill: '#D69A5E' },
    ...[56, 140, 224].map((x) => drawLoaf(x, table - 4, 1.15)),
    ...[98, 182].map((x) => drawLoaf(x, table - 34, 1.1)),
    drawLoaf(140, table - 62, 1.05),
    drawLoaf(336, table - 4, 1.2),
    drawLoaf(width - 40, table - 4, 1.1),
  ];
};
