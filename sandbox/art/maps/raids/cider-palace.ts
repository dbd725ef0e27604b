import { oval, roundedBox } from '../../draw/outline.ts';
import { type Drawing, glow, type Piece, repeatAt, shaded, star } from './piece.ts';

const STAVE = '#b8804c';
const DARK = '#7a4c34';
const HOOP = '#5c4450';
const APPLE = '#cf4438';
const GOLD = '#f0b840';
const LIGHT = '#ffe08a';

const apple = (x: number, y: number, r = 6): Drawing => [
  ['flat', APPLE, oval(x, y, r), { edge: 1.2 }],
  ['fill', '#ffc8b4', oval(x - r * 0.35, y - r * 0.35, r * 0.25)],
];

/** Front of a barrel as large as a house, with a door in it. */
const vat = (x: number, r: number, door = r * 0.34): Drawing => [
  ['flat', DARK, roundedBox(x - r * 0.8, -10, r * 0.4, 14, 2) + roundedBox(x + r * 0.4, -10, r * 0.4, 14, 2)],
  [
    'flat',
    STAVE,
    oval(x, -r, r),
    {
      edge: 2,
      on: [
        ['line', DARK, 2.4, Array.from({ length: 7 }, (_, i) => `M${x - r + (i + 1) * (r / 4)} ${-2 * r}V0`).join('')],
        ...shaded(x + r * 0.45),
      ],
    },
  ],
  ['line', HOOP, r * 0.1, oval(x, -r, r * 0.93)],
  ['line', '#e0ac6c', r * 0.05, oval(x, -r, r * 0.78)],
  ['line', DARK, r * 0.07, `M${x - r * 0.74} ${-r * 1.16}H${x + r * 0.74}`],
  ...glow(LIGHT, x, -door, r * 0.6),
  ['flat', DARK, `M${x - door * 1.25} 2V${-door * 1.5}Q${x} ${-door * 3} ${x + door * 1.25} ${-door * 1.5}V2Z`],
  ['fill', LIGHT, `M${x - door} 2V${-door * 1.5}Q${x} ${-door * 2.6} ${x + door} ${-door * 1.5}V2Z`],
  ['line', '#c98a3c', 2, `M${x} 2V${-door * 2}`],
];

const crown = (x: number, y: number, r: number): Drawing => {
  const lobes = (shift: number, part: number) =>
    Array.from({ length: 9 }, (_, i) => {
      const angle = (i / 9) * 2 * Math.PI;
      return oval(
        x + Math.cos(angle) * r * 0.68 * part - shift,
        y + Math.sin(angle) * r * 0.6 * part - shift * 1.6,
        r * 0.4 * part,
      );
    }).join('') + oval(x - shift, y - shift * 1.6, r * 0.72 * part);
  return [
    ['flat', '#b06f26', lobes(0, 1), { edge: 1.6 }],
    ['fill', '#dd9a2e', lobes(3, 0.9)],
    ['fill', GOLD, lobes(6, 0.7)],
    ['fill', '#fbdc74', lobes(10, 0.36)],
    ...repeatAt(
      [
        [-0.6, 0.1],
        [-0.1, -0.5],
        [0.5, -0.3],
        [0.2, 0.3],
        [-0.3, 0.4],
        [0.7, 0.2],
      ],
      (dx, dy) => apple(x + dx * r, y + dy * r, 5.6),
    ),
  ];
};

/** Furniture of the cider palace: gold trees, presses, and barrels as large as houses. */
export const CIDER_PALACE = {
  vat: { size: 1.35, box: [168, 160, 12], shadow: [70, 18, 14, -6], drawing: vat(0, 76) },
  press: {
    size: 1.35,
    box: [150, 150, 12],
    shadow: [62, 16, 12, -4],
    drawing: [
      ['flat', DARK, 'M-58 2V-118H-44V2ZM44 2V-118H58V2Z'],
      ['flat', STAVE, roundedBox(-66, -128, 132, 18, 3), { on: [['line', DARK, 2, 'M-66 -119H66']] }],
      ['flat', '#8f8494', roundedBox(-6, -142, 12, 74, 2)],
      ['line', '#5c4450', 2.4, 'M-6 -134L6 -128M-6 -104L6 -98M-6 -94L6 -88M-6 -84L6 -78'],
      ['line', HOOP, 6, 'M-34 -138H34'],
      ['flat', DARK, roundedBox(-34, -76, 68, 12, 3)],
      ...repeatAt([[-24], [-8], [8], [24]], (x) => apple(x, -62, 9)),
      [
        'flat',
        '#c8935a',
        'M-38 -62H38L34 -18H-34Z',
        { on: [['line', DARK, 3, 'M-24 -62V-18M-8 -62V-18M8 -62V-18M24 -62V-18'], ...shaded(16)] },
      ],
      ['line', HOOP, 4, 'M-37 -50H37M-35 -28H35'],
      ['flat', DARK, 'M-50 -18H50L44 -4H-44Z'],
      ['line', '#f2b23c', 5, 'M46 -10Q56 -8 57 2'],
      ['flat', STAVE, 'M48 -2H72L69 14H51Z'],
      ['fill', '#f6c050', oval(60, -2, 11, 3.4)],
    ],
  },
  appleTree: {
    size: 1.4,
    box: [136, 156, 14],
    shadow: [52, 18, 12, 0],
    drawing: [
      ['flat', '#7d5240', 'M-11 4Q-5 -20 -8 -66H9Q5 -20 14 5Q0 10 -11 4', { on: shaded(2) }],
      ...crown(0, -96, 58),
      ['line', '#8a5c3c', 4.4, 'M34 4L18 -92M52 2L32 -94'],
      ['line', '#d0a06a', 3, 'M32 -12L50 -14M30 -28L47 -30M27 -44L44 -46M25 -60L41 -62M22 -76L38 -78'],
    ],
  },
  appleHeap: {
    size: 1.3,
    box: [114, 66, 14],
    shadow: [46, 13, 8, -2],
    drawing: [
      ...repeatAt(
        [
          [-30, -34],
          [-16, -40],
          [0, -44],
          [16, -40],
          [31, -34],
          [-22, -30],
          [-6, -33],
          [10, -33],
          [24, -29],
        ],
        (x, y) => apple(x, y, 9),
      ),
      [
        'flat',
        '#c8935a',
        'M-48 -28H48L42 4H-42Z',
        { on: [['line', DARK, 2.6, 'M-48 -17H48M-46 -6H46'], ...shaded(24)] },
      ],
      ['flat', DARK, 'M-50 -30H-40L-36 6H-45ZM40 -30H50L45 6H36Z'],
      ...apple(-52, 4, 8),
      ...apple(50, 7, 7),
    ],
  },
  kegs: {
    size: 1.25,
    box: [110, 92, 14],
    shadow: [46, 14, 8, -2],
    drawing: [
      ...repeatAt(
        [
          [-25, -24],
          [25, -24],
          [0, -63],
        ],
        (x, y): Drawing => [
          [
            'flat',
            STAVE,
            oval(x, y, 24),
            { on: [['line', DARK, 2, `M${x - 12} -100V10M${x} -100V10M${x + 12} -100V10`], ...shaded(x + 11)] },
          ],
          ['line', HOOP, 4, oval(x, y, 21)],
          ['flat', '#e0ac6c', oval(x, y + 8, 4)],
        ],
      ),
      ['flat', DARK, roundedBox(-52, -3, 104, 8, 2)],
      ['line', '#f2b23c', 3.4, 'M25 -14V4'],
    ],
  },
  // ---- In the last room ----
  palace: {
    size: 1.45,
    box: [330, 176, 14],
    shadow: [146, 26, 16, -10],
    drawing: [
      ...crown(-128, -108, 40),
      ...crown(128, -108, 40),
      ['flat', '#7d5240', 'M-134 2V-78H-122V2ZM122 2V-78H134V2Z'],
      ...vat(-84, 48),
      ...vat(84, 48),
      ...vat(0, 74, 27),
      ['flat', '#6fa044', 'M2 -164Q14 -180 30 -172Q20 -158 2 -164', { edge: 1.4 }],
      ['line', DARK, 4, 'M0 -160Q2 -168 -2 -174'],
      ...apple(0, -152, 15),
      ['flat', '#c8435a', 'M-28 6H28L44 14H-44Z', { edge: 1 }],
    ],
  },
  // ---- On the ground ----
  lane: {
    size: 1.2,
    box: [200, 46, 46],
    isFlat: true,
    drawing: Array.from({ length: 8 }, (_, i): Drawing[number] => {
      const [row, column] = [Math.floor(i / 4), i % 4];
      const [x, y] = [-94 + column * 47 + row * 6 - 3, -42 + row * 43];
      return ['flat', i % 3 ? '#dcc096' : '#cfae84', roundedBox(x, y, 44, 40, 11), { edge: 0.8 }];
    }),
  },
  windfalls: {
    size: 1.15,
    box: [120, 24, 26],
    isFlat: true,
    drawing: [
      ['fill', '#8a5a3c@0.25', oval(0, 6, 54, 14)],
      ...repeatAt(
        [
          [-34, 2, 40],
          [8, 12, -20],
          [42, -4, 10],
          [-8, -8, 70],
        ],
        (x, y, turn): Drawing => [['fill', '#e8a83a', oval(x, y, 9, 4, turn)]],
      ),
      ...apple(-18, 4, 7),
      ...apple(26, 4, 7),
      ...apple(2, -2, 6),
    ],
  },
  pomace: {
    size: 1.35,
    box: [136, 28, 28],
    isFlat: true,
    drawing: [
      ['fill', '#9c6a34@0.35', `${oval(-16, 2, 48, 20)}${oval(26, -4, 36, 15)}`],
      ['fill', '#eab04a@0.75', `${oval(-16, 1, 41, 15)}${oval(26, -5, 29, 10)}`],
      ['fill', '#fbe09a@0.8', oval(-20, -4, 20, 5)],
    ],
  },
  orchardRing: {
    size: 2.6,
    box: [250, 64, 64],
    isFlat: true,
    drawing: [
      ['fill', '#b4603c@0.5', oval(0, 0, 122, 60)],
      ['fill', '#ecd6a0@0.8', oval(0, 0, 113, 54)],
      ['fill', '#d8b878@0.6', oval(0, 0, 70, 33)],
      [
        'fill',
        '#f4e6bc@0.9',
        Array.from({ length: 5 }, (_, i) => {
          const angle = (i / 5) * 2 * Math.PI - Math.PI / 2;
          return oval(
            Math.cos(angle) * 38,
            Math.sin(angle) * 18,
            23,
            12,
            (Math.atan2(Math.sin(angle) * 0.48, Math.cos(angle)) * 180) / Math.PI,
          );
        }).join(''),
      ],
      [
        'fill',
        '#8f5a3c@0.6',
        Array.from({ length: 5 }, (_, i) => {
          const angle = (i / 5) * 2 * Math.PI - Math.PI / 2;
          return oval(
            Math.cos(angle) * 40,
            Math.sin(angle) * 19,
            8,
            3.4,
            (Math.atan2(Math.sin(angle) * 0.48, Math.cos(angle)) * 180) / Math.PI,
          );
        }).join(''),
      ],
      ['fill', '#d8b878@0.9', star(0, 0, 12, 0.5)],
    ],
  },
} satisfies Record<string, Piece>;
