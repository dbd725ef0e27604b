import { oval, roundedBox } from '../draw/outline.ts';
import type { Drawing } from './great-features.ts';

const GOLD = '#f0bc4c';
const APPLE = '#d4453c';
const LEAF = '#86b24e';
const PAPER = '#f6ecd2';

const apple = (x: number, y: number, size: number): Drawing => [
  ['form', APPLE, oval(x, y, size), { edge: 2.6, light: [3, -3] }],
  ['line', 'ink', 3, `M${x} ${y - size + 2}L${x + 3} ${y - size - 6}`],
  ['form', LEAF, oval(x + 9, y - size - 5, 7, 3.6, -24), { edge: 2, light: [1, -1] }],
  ['fill', '#ffdccc', oval(x - size * 0.4, y - size * 0.35, size * 0.2, size * 0.32)],
];

/** Stone face with burning eyes in their shadow. */
const face: Drawing = [
  ['slab', 'stone', [-30, -6, -26, -44, 2, -56, 30, -46, 40, -18, 34, 10, 12, 22, -18, 16]],
  ['fill', 'ink', 'M0 -26L36 -30L36 -12L4 -10Z'],
  ['fill', 'accent+35', oval(12, -19, 6, 4.6, -9) + oval(29, -19, 5.1, 3.9, -9)],
  ['fill', 'white', oval(13, -20, 2) + oval(30, -20, 2)],
];

const SPINES = ['#d9657a', '#5fa8c4', '#e3b45c', '#7fbf8a', '#b48ad8'] as const;

/** Books on a board. Every fourth one leans. */
const books = (x: number, y: number, count: number): Drawing =>
  Array.from({ length: count }, (_, i): Drawing[number] => {
    const [left, tall] = [x + i * 8, 15 + ((i * 5 + y) % 4) * 2];
    const lean = i % 4 === 3 ? 4 : 0;
    return ['fill', SPINES[(i + Math.abs(y)) % 5]!, `M${left} ${y}L${left + lean} ${y - tall}h6.4L${left + 6.4} ${y}Z`];
  });

/** Parts by which a stone boss differs from others. */
interface Colossus {
  head: Drawing;
  /** Drawing in the chest. */
  core: Drawing;
  /** Drawing over the shoulders. */
  back: Drawing;
}

/** Stone bosses, by words in their names. */
export const COLOSSI = {
  // Boss of an orchard.
  pippin: {
    head: [
      ['horn', -22, -34, 62, 14, -48],
      ['form', '#5f9a44', 'M-30 -30Q-58 -6 -50 44Q-40 62 -30 46Q-26 20 -18 4Z', { light: [4, -4] }],
      ...face,
      ['form', APPLE, 'M12 6Q20 0 25 4Q30 -1 36 4Q28 16 12 6', { edge: 2.4, light: [1, -2] }],
      ['horn', 26, -42, 68, 14, 26],
      ['moss', [-33, -30, -28, -46, 2, -58, 33, -46]],
      [
        'form',
        GOLD,
        'M-30 -46L-40 -88L-18 -70L-6 -104L12 -72L34 -92L34 -50Q2 -64 -30 -46',
        { light: [4, -5], on: [['line', '#a8702c', 4, 'M-34 -54Q2 -72 38 -58']] },
      ],
      ...apple(-40, -92, 10),
      ...apple(-5, -108, 12),
      ...apple(35, -96, 10),
    ],
    // Half an apple, with its star.
    core: [
      ['fill', 'ink', oval(30, -46, 31, 33)],
      ['fill', APPLE, oval(30, -46, 27, 29)],
      ['fill', '#fff2c8', oval(30, -46, 21, 23)],
      ['fill', 'accent@0.6', oval(30, -46, 14, 16)],
      [
        'fill',
        'white',
        'M30 -66L34.7 -52.5L49 -52.2L37.6 -43.5L41.8 -29.8L30 -38L18.2 -29.8L22.4 -43.5L11 -52.2L25.3 -52.5Z',
      ],
      ['fill', '#6a3a2c', `${oval(30, -54, 2, 4)}${oval(22, -47, 4, 2, 20)}${oval(38, -47, 4, 2, -20)}`],
    ],
    back: [
      ['moss', [-80, -52, -67, -98, -14, -120, 20, -114, 46, -109]],
      ...apple(-52, -84, 9),
      ...apple(-20, -104, 10),
      ['form', '#fff0e6', `${oval(-70, -62, 5)}${oval(-36, -92, 5)}${oval(6, -106, 5)}`, { edge: 2, light: [1, -1] }],
    ],
  },
  // Boss of a library, who has shelves on her.
  librarian: {
    head: [
      ['form', '#cfc4d8', oval(-24, -62, 23, 20), { light: [4, -4] }],
      // Quill and pencil in the hair.
      ['form', PAPER, 'M-30 -68Q-66 -84 -78 -116Q-42 -112 -22 -74Z', { edge: 2.4, light: [2, -3] }],
      ['line', 'ink@0.6', 2, 'M-24 -68L-66 -104'],
      ['line', 'ink', 9, 'M-40 -48L2 -92'],
      ['line', GOLD, 4.6, 'M-40 -48L0 -90'],
      ...face,
      [
        'form',
        '#cfc4d8',
        'M-32 -2Q-44 -46 -6 -62Q26 -66 38 -40Q20 -48 6 -42Q-18 -34 -20 0Z',
        { light: [4, -4], on: [['line', '#a498b8', 2.6, 'M-26 -8Q-32 -42 -2 -54M-12 -34Q2 -52 26 -50']] },
      ],
      ['line', 'ink', 8.6, `${oval(13, -17, 14, 12)}${oval(35, -19, 9, 11)}M-2 -18L-24 -24`],
      ['line', GOLD, 4.2, `${oval(13, -17, 14, 12)}${oval(35, -19, 9, 11)}M-2 -18L-24 -24`],
      ['line', 'ink', 3.4, 'M12 7Q20 3 30 7'],
      ['horn', 14, -50, 56, 12, 14],
    ],
    core: [
      ['fill', 'ink', roundedBox(-6, -92, 70, 96, 4)],
      ['fill', '#8a5f48', roundedBox(-2, -88, 62, 88, 2)],
      [
        'fill',
        '#2c1c3c',
        roundedBox(3, -84, 52, 24, 0) + roundedBox(3, -56, 52, 24, 0) + roundedBox(3, -28, 52, 24, 0),
      ],
      ...books(5, -60, 6),
      ...books(5, -32, 3),
      ...books(5, -4, 6),
      // Burning candle.
      ['fill', 'accent@0.35', oval(42, -42, 15)],
      ['fill', PAPER, roundedBox(38, -42, 8, 10, 1)],
      ['fill', 'accent+40', oval(42, -48, 4, 6)],
    ],
    back: [
      [
        'form',
        '#7a5fa4',
        'M-84 -40Q-84 -92 -62 -104L-14 -124L48 -112L62 -92Q40 -98 20 -96L0 -98Q-20 -84 -26 -52L-36 -40L-46 -50L-56 -36L-66 -46L-76 -32Z',
        { light: [4, -6], on: [['line', '#c8b4e4', 3, 'M-78 -50Q-62 -58 -34 -58Q-28 -92 2 -106L58 -100']] },
      ],
      ['form', GOLD, oval(10, -100, 8), { edge: 2.2, light: [1, -1] }],
    ],
  },
} satisfies Record<string, Colossus>;
