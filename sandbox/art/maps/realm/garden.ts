import type { Hex } from '../../draw/colour.ts';
import { oval, roundedBox } from '../../draw/outline.ts';
import { type Drawing, type Piece, repeatAt } from '../raids/piece.ts';

const tuft = (x: number, y: number, r: number): Drawing => [
  [
    'flat',
    '#3a8052',
    oval(x, y, r, r * 0.92),
    {
      edge: 1.4,
      on: [
        ['fill', '#5ba356', oval(x - r * 0.14, y - r * 0.24, r * 0.84, r * 0.68)],
        ['fill', '#8ccb6a@0.75', oval(x - r * 0.26, y - r * 0.4, r * 0.5, r * 0.34)],
      ],
    },
  ],
];

const rose = (x: number, y: number, colour: Hex): Drawing => [
  ['flat', colour, oval(x, y, 4.6), { edge: 0.9 }],
  ['fill', '#ffffff@0.6', oval(x - 1.2, y - 1.4, 1.7)],
];

const hedge = (width: number): Drawing => {
  const half = width / 2;
  const count = Math.round(width / 34);
  const spots = Array.from({ length: count }, (_, i): [number, number] => [
    -half + ((i + 0.5) / count) * width,
    -70 + (i % 2) * 5,
  ]);
  return [
    ...repeatAt(spots, (x, y) => tuft(x, y, 26)),
    [
      'flat',
      '#2a6449',
      roundedBox(-half, -62, width, 66, 7),
      {
        edge: 1.4,
        on: [
          ['fill', '#387c52', `M${-half} -62H${half}V-26H${-half}Z`],
          ['fill', '#7dbe66@0.8', `M${-half} -62H${half}V-57H${-half}Z`],
        ],
      },
    ],
    ...Array.from({ length: Math.round(width / 19) }, (_, i) =>
      rose(-half + 10 + i * 19, -78 + ((i * 37) % 60), i % 3 ? '#f6b7aa' : '#fff3d8'),
    ).flat(),
  ];
};

const arch = (half: number, top: number) =>
  `M${-half} -44V${top + half}A${half} ${half} 0 0 1 ${half} ${top + half}V-44Z`;

/** Colours in a mirror, from the sky down to the ground. */
type MirrorColours = readonly [Hex, Hex, Hex];

const mirror = (gold: Hex, light: Hex, [sky, haze, ground]: MirrorColours, more: Drawing = []): Drawing => [
  ['flat', gold, arch(80, -318), { edge: 2.4 }],
  ['line', light, 3, arch(71, -309)],
  [
    'flat',
    '#1c2348',
    arch(62, -300),
    {
      on: [
        ['fill', sky, arch(57, -295)],
        ['fill', `${haze}@0.6`, 'M-57 -196H57V-44H-57Z'],
        ['fill', `${haze}@0.7`, 'M-57 -150H57V-44H-57Z'],
        ['fill', `${ground}@0.8`, 'M-57 -92Q0 -112 57 -92V-44H-57Z'],
        ['fill', '#ffffff@0.16', 'M-50 -130L24 -290L44 -272L-42 -86Z'],
        ...more,
      ],
    },
  ],
  [
    'flat',
    '#c2beba',
    'M-81 -46H81L91 -6Q91 0 84 0H-84Q-91 0 -91 -6Z',
    { edge: 2, on: [['fill', '#e4e0d6', 'M-90 -46H90V-26H-90Z']] },
  ],
  ['flat', gold, 'M12 -312q20 -22 44 -8q-14 20 -44 8ZM-12 -312q-20 -22 -44 -8q14 20 44 8Z', { edge: 1.6 }],
  ['flat', '#2fa58e', 'M0 -342L15 -322L0 -298L-15 -322Z', { edge: 1.6 }],
];

const GOLD = '#dda648';
const SHINE = '#f8e0a0';
const cracks: Drawing = [
  [
    'line',
    '#e8f0ff@0.8',
    2.4,
    'M-57 -210L-20 -190L-2 -230L30 -196L57 -214M-20 -190L-30 -130L4 -104M30 -196L22 -140L57 -120',
  ],
  ['fill', '#10142e', 'M-2 -230L30 -196L22 -140L-12 -168Z'],
];

const MIRROR = { size: 1, box: [190, 346, 8], shadow: [88, 16, 8, -4] } as const;

const ring = (width: number): string => oval(0, 0, width, width * 0.73);

/** Things of the garden, where three mirrors stand among roses. */
export const GARDEN = {
  hedge: { size: 1.3, box: [206, 104, 10], shadow: [96, 12, 8, -2], drawing: hedge(200) },
  longHedge: { size: 1.3, box: [1116, 104, 10], drawing: hedge(1110) },
  dayMirror: { ...MIRROR, drawing: mirror(GOLD, SHINE, ['#4a86c8', '#a8d4ee', '#e8f3e0']) },
  duskMirror: { ...MIRROR, drawing: mirror(GOLD, SHINE, ['#54409c', '#b48fdc', '#f6cfe0']) },
  nightMirror: { ...MIRROR, drawing: mirror('#8c95b0', '#c4cade', ['#27304f', '#3a4468', '#566187']) },
  brokenMirror: { ...MIRROR, drawing: mirror('#8c95b0', '#c4cade', ['#27304f', '#3a4468', '#566187'], cracks) },
  // ---- On the ground ----
  court: {
    size: 2,
    box: [472, 174, 174],
    isFlat: true,
    drawing: [
      ['fill', '#8fb66a', ring(232)],
      ['fill', '#cdb283', ring(225)],
      ['fill', '#ecdcb4', oval(0, -2, 221, 160)],
      ['fill', '#f3e6c6@0.7', oval(0, -14, 196, 130)],
      ...[186, 146, 106].map((width): Drawing[number] => ['line', '#c9ae7a@0.55', 1.8, ring(width)]),
      ['fill', '#d9be8c', 'M0 -62L15 -12L84 0L15 12L0 62L-15 12L-84 0L-15 -12Z'],
      ['fill', '#c3a36b', 'M0 -62L15 -12L0 0ZM84 0L15 12L0 0ZM0 62L-15 12L0 0ZM-84 0L-15 -12L0 0Z'],
    ],
  },
  petals: {
    size: 1.2,
    box: [110, 24, 24],
    isFlat: true,
    drawing: repeatAt(
      [
        [-38, 4],
        [-12, -9],
        [9, 10],
        [34, -3],
        [46, 12],
      ],
      (x, y): Drawing => [
        ['fill', '#e89c9c@0.9', oval(x, y, 5, 2.6, x)],
        ['fill', '#fbd0c4', oval(x + 5, y - 3, 3.4, 2, -x)],
      ],
    ),
  },
  glassShards: {
    size: 1.3,
    box: [120, 26, 26],
    isFlat: true,
    drawing: repeatAt(
      [
        [-36, 2],
        [-8, -8],
        [14, 9],
        [40, -4],
      ],
      (x, y): Drawing => [
        [
          'flat',
          '#a9c8ee',
          `M${x - 9} ${y + 4}L${x - 2} ${y - 8}L${x + 10} ${y - 1}L${x + 3} ${y + 7}Z`,
          { edge: 1.2 },
        ],
        ['fill', '#f2f8ff', `M${x - 5} ${y + 2}L${x - 1} ${y - 6}L${x + 3} ${y - 3}Z`],
      ],
    ),
  },
} satisfies Record<string, Piece>;
