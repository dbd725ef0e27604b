import { oval, type Part } from '../draw/outline.ts';

type Drawing = Part<never>;

/** Drawing in the sea, and its position on the world map. */
interface Sight {
  part: Drawing;
  x: number;
  y: number;
  size: number;
  mirrored?: true;
}

const narwhal: Drawing = [
  ['horn', 50, -2, 46, 4.5, 74],
  ['form', '#7d8fc0', 'M-62 -2Q-80 -22 -92 -18Q-86 -8 -78 0Q-88 8 -90 18Q-74 16 -60 6Z'],
  [
    'form',
    '#7d8fc0',
    'M-66 2Q-30 -30 20 -24Q52 -20 56 2Q50 14 20 16H-30Q-50 14 -66 2Z',
    { on: [['fill', '#dfe6f2', 'M-40 12Q10 2 58 6V24H-40Z']] },
  ],
  ['eye', 36, -3, 0.8, 'calm'],
  ['fill', '#a3d8d3', oval(-6, 20, 74, 8)],
  ['line', '#eafaf2', 2.4, 'M-70 14q12 -6 24 0M20 15q12 -6 24 0'],
];

/** Sea serpent, whose back shows in three places. */
const serpent: Drawing = [
  [
    'form',
    '#5fa07e',
    'M-92 14Q-86 -14 -66 -14Q-46 -14 -40 14Z',
    { on: [['line', '#cfe6a8', 5, 'M-84 16Q-80 -4 -66 -5Q-52 -4 -48 16']] },
  ],
  [
    'form',
    '#5fa07e',
    'M-30 14Q-26 -26 0 -26Q26 -26 30 14Z',
    { on: [['line', '#cfe6a8', 6, 'M-20 16Q-18 -14 0 -15Q18 -14 20 16']] },
  ],
  ['form', '#d9793f', 'M-8 -26L0 -40L8 -26ZM-72 -14L-66 -26L-60 -14Z', { edge: 2 }],
  ['form', '#5fa07e', 'M40 14Q40 -20 52 -38Q62 -56 82 -50Q98 -46 98 -34Q90 -26 76 -28Q66 -14 66 14Z'],
  ['form', '#d9793f', 'M56 -44L48 -58L66 -52Z', { edge: 2 }],
  ['eye', 78, -41, 0.7, 'calm'],
  ['fill', '#a3d8d3', oval(-12, 18, 98, 8)],
  ['line', '#eafaf2', 2.4, 'M-100 14q12 -6 24 0M-34 14q12 -6 24 0M40 14q12 -6 24 0'],
];

const STAR_POINT = 'L7 -7L';
const star = (reach: number): string => `M0 ${-reach}${STAR_POINT}${reach} 0L7 7L0 ${reach}L-7 7L${-reach} 0L-7 -7Z`;

/** Compass with a horn that points north. */
const compass: Drawing = [
  ['line', '#eafaf2@0.5', 2, oval(0, 0, 74) + oval(0, 0, 66)],
  ['line', '#eafaf2@0.5', 3, Array.from({ length: 24 }, (_, i) => tickMark(i * 15)).join('')],
  ['form', '#f3e8cf', 'M28 -28L9 0L28 28L0 9L-28 28L-9 0L-28 -28L0 -9Z', { edge: 2 }],
  ['form', '#f3cb6d', star(56), { edge: 2 }],
  ['fill', '#a8692c', 'M0 0L7 -7L56 0ZM0 0L7 7L0 56ZM0 0L-7 7L-56 0Z'],
  ['horn', 0, -8, 66, 8, 0],
  ['form', '#c2473f', oval(0, 0, 9), { edge: 2 }],
];

function tickMark(degrees: number): string {
  const [x, y] = [Math.sin((degrees * Math.PI) / 180), Math.cos((degrees * Math.PI) / 180)];
  return `M${x * 68} ${y * 68}L${x * 72} ${y * 72}`;
}

/** Drawings in the sea round each continent: animals, and a compass. */
export const offshore: Readonly<Record<'east' | 'west', readonly Sight[]>> = {
  east: [
    { part: compass, x: 58, y: 996, size: 0.56 },
    { part: narwhal, x: 626, y: 752, size: 0.46, mirrored: true },
    { part: serpent, x: 66, y: 370, size: 0.5 },
  ],
  west: [
    { part: compass, x: 108, y: 940, size: 0.95 },
    { part: narwhal, x: 606, y: 980, size: 0.62, mirrored: true },
    { part: serpent, x: 92, y: 786, size: 0.6 },
  ],
};
