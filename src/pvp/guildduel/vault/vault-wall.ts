import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../../ui/kit/art/drawing';

/** Number of boxes in a row and on a page. */
export const BOXES_PER_ROW = 5;
const BOX_ROWS = 8;
export const BOXES_PER_PAGE = BOXES_PER_ROW * BOX_ROWS;
/** Pixels between the edge of the wall and the first box, and between two boxes. */
const WALL_PADDING = 16;
const BOX_GAP = 7;

const ink = '#161C38';
const metalColors = [
  ['#E9B977', '#9A6238'],
  ['#9FB0CC', '#566A92'],
] as const;

/** Position and size of a box on a wall of the given size. */
export function boxBounds(index: number, width: number, height: number) {
  const wide = (width - 2 * WALL_PADDING - (BOXES_PER_ROW - 1) * BOX_GAP) / BOXES_PER_ROW;
  const high = (height - 2 * WALL_PADDING - (BOX_ROWS - 1) * BOX_GAP) / BOX_ROWS;
  const left = WALL_PADDING + (index % BOXES_PER_ROW) * (wide + BOX_GAP);
  const top = WALL_PADDING + Math.floor(index / BOXES_PER_ROW) * (high + BOX_GAP);
  return { left, top, width: wide, height: high };
}

const roundedPath = (x: number, y: number, w: number, h: number, r: number) =>
  `M${x + r} ${y}H${x + w - r}Q${x + w} ${y} ${x + w} ${y + r}V${y + h - r}Q${x + w} ${y + h} ${x + w - r} ${y + h}H${x + r}Q${x} ${y + h} ${x} ${y + h - r}V${y + r}Q${x} ${y} ${x + r} ${y}Z`;

/** Picture of a closed door; bronze and steel ones alternate. */
export const paintDoor =
  (index: number) =>
  (w: number, h: number): Shape[] => [
    { d: roundedPath(0, 0, w, h, 12), line: ink, width: 6, fill: verticalGradient(0, h, ...metalColors[index % 2]!) },
    { d: roundedPath(8, 8, w - 16, h - 16, 7), line: '#FFFFFF', width: 2, alpha: 0.35 },
    { d: `M14 ${h - 8}H${w - 14}`, line: ink, width: 4, alpha: 0.25 },
    ...[12, w - 12].flatMap((x) => [12, h - 12].map((y): Shape => ({ d: circle(x, y, 3.4), fill: ink, alpha: 0.5 }))),
    { d: `${circle(w / 2, h - 26, 9)}M${w / 2 - 5} ${h - 22}h10l3 14h-16Z`, fill: ink, alpha: 0.75 },
  ];

const paintOpenBox = (w: number, h: number): Shape[] => [
  { d: roundedPath(0, 0, w, h, 12), line: ink, width: 6, fill: verticalGradient(0, h, '#120E2C', '#3A2350') },
  { d: `M6 6H${w - 6}L${w - 18} 18H18Z`, fill: '#000000', alpha: 0.35 },
  { d: circle(w / 2, h * 0.44, w * 0.4, h * 0.4), fill: '#FFD98C', alpha: 0.2 },
];

/** Picture of the vault's wall. `opened` holds for each box whether it is open. */
export const paintVaultWall =
  (opened: readonly boolean[]) =>
  (width: number, height: number): Drawing => [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#4A3C6E', '#2A2148') },
    ...opened.map((isOpen, i) => {
      const { left: x, top: y, width: w, height: h } = boxBounds(i, width, height);
      return { x, y, parts: isOpen ? paintOpenBox(w, h) : paintDoor(i)(w, h) };
    }),
  ];
