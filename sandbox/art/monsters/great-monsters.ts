import type { Hex } from '../draw/colour.ts';
import { oval, roundedBox } from '../draw/outline.ts';
import { wordIn } from '../draw/tables.ts';
import { FEAST_BOSSES } from './feast-bosses.ts';
import { BRASS, type Drawing, type GreatFeatures, IRON, STEEL, shaft } from './great-features.ts';
import { RAID_BOSSES } from './raid-bosses.ts';
import { RARE_BOSSES } from './rare-bosses.ts';

const FIRE = '#ff9a3c';

/** Lantern that hangs from its ring at 0, 0. */
const lantern: Drawing = [
  ['fill', '#ffd86a@0.35', oval(0, 16, 23)],
  ['form', BRASS, roundedBox(-9, 5, 18, 22, 4), { edge: 2.2 }],
  ['fill', '#fff3b8', roundedBox(-6, 9, 12, 14, 2)],
  ['fill', '#ffb347', oval(0, 17, 3, 5)],
  ['form', IRON, 'M-11 7L0 -3L11 7Z', { edge: 2.2, light: [1, -1] }],
];

const flame = (x: number, y: number): Drawing => [
  ['form', '#f6ead0', roundedBox(x - 4, y, 8, 15, 2), { edge: 2, light: [2, 0] }],
  ['fill', '#ffd86a@0.4', oval(x, y - 8, 12)],
  ['fill', FIRE, `M${x} ${y - 20}Q${x + 8} ${y - 7} ${x} ${y}Q${x - 8} ${y - 7} ${x} ${y - 20}`],
  ['fill', '#fff3b8', oval(x, y - 5, 2.4, 4)],
];

/** Lid of a salt shaker. */
const shaker: Drawing = [
  ['form', STEEL, 'M-44 -18Q-44 -50 -15 -52Q14 -50 14 -18Q-15 -26 -44 -18', { light: [4, -3] }],
  ['fill', 'ink', [-30, -20, -10, 0].map((x) => oval(x, -36 - (x > -25 && x < -5 ? 6 : 0), 2.8)).join('')],
  ['form', STEEL, 'M-47 -13Q-15 -28 17 -13L16 -21Q-15 -34 -46 -21Z', { edge: 2.2 }],
];

/** Features of great monsters, by a word in the monsters' names. */
const GREAT_MONSTERS = {
  toad: {
    coat: ['#86a84a', '#eef0b0', '#b8743a'],
    hat: [
      [
        'form',
        '#d2a968',
        'M-46 -14Q-42 -48 -15 -48Q12 -48 16 -14Q-15 -24 -46 -14',
        {
          light: [4, -4],
          on: [
            [
              'line',
              '#8a5f38',
              2,
              'M-36 -50V-8M-26 -50V-8M-16 -50V-8M-6 -50V-8M4 -50V-8M-48 -40H20M-48 -30H20M-48 -20H20',
            ],
          ],
        },
      ],
      ['form', '#8a5f38', 'M-49 -9Q-15 -24 19 -9L18 -18Q-15 -33 -48 -18Z', { edge: 2.2 }],
    ],
  },
  miller: {
    coat: ['#d9cfc2', '#fbf6ea', '#8a6a4a'],
    hat: [
      ['line', 'ink', 13, 'M-31 -8Q-20 20 2 22'],
      ['line', '#a0473a', 8, 'M-31 -8Q-20 20 2 22'],
      ['form', BRASS, oval(-13, 22, 8), { edge: 2.2, light: [1, -1] }],
    ],
    chest: [['fill', '#8a6a4a@0.75', oval(-14, -10, 12, 8) + oval(12, -16, 8, 5) + oval(-30, 2, 5, 7)]],
  },
  hob: {
    coat: ['#4f93a4', '#c6ece0', '#7fb84e'],
    light: '#c8ff9a',
    hat: [
      ['form', '#5f9e4a', 'M-62 -22Q-50 -44 -14 -42Q24 -40 34 -18L8 -24L14 -14Q-30 -8 -62 -22', { light: [3, -4] }],
      ['line', '#a8d47a', 2.4, 'M-14 -28L-48 -26M-14 -28L-20 -16M-14 -28L-8 -39'],
      [
        'form',
        '#f0a0bc',
        oval(-28, -40, 5, 10, -36) + oval(-14, -41, 5, 10, 36) + oval(-21, -44, 5.5, 11),
        { edge: 2 },
      ],
      ['fill', '#d6f4ff', oval(-50, -8, 3, 5) + oval(-46, 6, 2.4, 4) + oval(24, 2, 3, 5)],
    ],
  },
  hollow: {
    coat: ['#8c98a0', '#b4c0bc', '#58c8b0'],
    light: '#8affe0',
    chest: [
      ['fill', 'ink', 'M-4 -26Q8 -42 24 -34Q32 -14 20 0Q4 6 -2 -8Q-8 -14 -4 -26'],
      ['fill', '#58c8b0@0.6', oval(12, -14, 8, 11)],
      ['fill', '#d0fff0', oval(12, -12, 3.4, 6)],
    ],
    shield: [
      [
        'form',
        '#7d8aa6',
        'M-14 -30Q10 -40 34 -30Q38 18 10 48Q-18 18 -14 -30',
        { light: [4, -4], on: [['line', '#c8d2e0', 5, 'M10 -40V50M-20 -4H40']] },
      ],
      ['form', BRASS, oval(10, -4, 8), { edge: 2.2 }],
    ],
  },
  dusk: {
    coat: ['#7c5ca6', '#e6c8ea', '#f0a468'],
    light: '#ffd0f0',
    hat: [
      ['line', 'ink', 6, 'M4 -36Q24 -50 36 -34'],
      ['line', BRASS, 2.6, 'M4 -36Q24 -50 36 -34'],
      ['at', 36, -32, lantern],
    ],
  },
  glass: {
    coat: ['#8fbfe4', '#eaf6fc', '#46548c'],
    light: '#e8fbff',
    hat: [
      ['form', '#39456e', 'M-28 -20L-32 -66Q-10 -74 14 -66L8 -20Z', { light: [5, -2] }],
      ['fill', BRASS, 'M-29 -30L-28 -22H8L9 -30Z'],
      ['form', '#39456e', oval(-10, -20, 32, 6.5), { edge: 2.4 }],
    ],
    chest: [['fill', BRASS, oval(15, -30, 3) + oval(17, -18, 3) + oval(17, -6, 3)]],
    holds: [
      shaft(BRASS),
      ['form', BRASS, `${oval(0, -72, 17)}${oval(0, -72, 8)}`, { edge: 2.4 }],
      ['fill', '#39456e', oval(0, -72, 8)],
      ['form', BRASS, 'M3 4H18V10H12V15H18V21H3Z', { edge: 2.2, light: [1, -1] }],
    ],
  },
  mirror: {
    coat: ['#b4c4da', '#f4f8fc', '#7a98dc'],
    light: '#ffffff',
    hat: [
      ['form', BRASS, oval(-24, 20, 13, 17, 24), { edge: 2.4 }],
      ['fill', '#d8f0fa', oval(-24, 20, 9, 13, 24)],
      ['line', 'white', 3, 'M-30 20L-22 10M-28 28L-17 15'],
    ],
    chest: [
      ['form', '#d8f0fa', 'M-22 -16L-13 -4L-22 8L-31 -4Z', { edge: 2 }],
      ['form', '#d8f0fa', 'M0 -14L9 -3L0 8L-9 -3Z', { edge: 2 }],
      ['line', 'white', 2.4, 'M-25 -4L-20 -10M-3 -3L2 -9'],
    ],
  },
  winter: {
    coat: ['#cfe4f6', '#ffffff', '#62aee6'],
    light: '#9af0ff',
    hat: [
      [
        'form',
        '#ffffff',
        'M-46 -10Q-46 -34 -15 -34Q16 -34 16 -10Q8 -20 0 -12Q-8 -20 -16 -11Q-26 -20 -32 -10Q-40 -18 -46 -10',
        { light: [3, -3] },
      ],
      ['form', '#a9dcf6', 'M-15 24L-10 34L-5 25ZM-4 25L2 37L8 25ZM9 25L14 33L18 24Z', { edge: 2, light: [-1, 0] }],
      [
        'form',
        '#a9dcf6',
        'M-38 -32L-46 -66L-26 -38ZM-24 -36L-20 -84L-6 -36ZM4 -34L18 -64L14 -26Z',
        { edge: 2.4, light: [-3, 0] },
      ],
    ],
  },
  ladle: {
    coat: ['#dc8f6c', '#fbe0c0', '#f2ead8'],
    hat: [
      [
        'form',
        '#fbf6ec',
        `${oval(-26, -50, 14)}${oval(6, -50, 14)}${oval(-10, -56, 17)}M-28 -24L-30 -48H10L8 -24Z`,
        { light: [4, -4] },
      ],
      ['form', '#fbf6ec', 'M-30 -18L-31 -32Q-10 -38 11 -32L10 -18Q-10 -24 -30 -18', { edge: 2.2 }],
    ],
    chest: [
      ['form', '#fbf6ec', 'M0 -36H26Q34 -8 22 10Q6 14 -6 8Q-8 -16 0 -36', { edge: 2, light: [2, -3] }],
      ['fill', '#c8503c@0.8', oval(8, -8, 4, 5) + oval(17, 0, 3) + oval(14, -20, 2.6)],
    ],
    holds: [
      shaft(STEEL),
      ['form', STEEL, 'M-24 -66H24Q22 -40 0 -40Q-22 -40 -24 -66', { light: [4, -3] }],
      ['form', '#e8783c', oval(0, -66, 24, 7), { edge: 2.2 }],
      ['fill', '#ffc878', oval(-6, -67, 7, 2.4)],
    ],
  },
  salt: { coat: ['#ece9e2', '#ffffff', '#9fb4cc'], light: '#a8e8ff', hat: shaker },
  pepper: { coat: ['#57505e', '#8f858c', '#c8583c'], light: '#ff9a7a', hat: shaker },
  oven: {
    coat: ['#6a6070', '#8d7c80', '#e8743a'],
    light: FIRE,
    hat: [
      ['fill', '#cfc4c8@0.7', `${oval(-32, -84, 10)}${oval(-44, -98, 13)}${oval(-26, -102, 8)}`],
      ['form', IRON, 'M-26 -18V-62H-6V-18Z', { light: [5, 0] }],
      ['form', IRON, roundedBox(-30, -70, 28, 10, 3), { edge: 2.4 }],
    ],
    chest: [
      ['form', IRON, 'M-6 6V-22Q10 -44 30 -22V6Z', { edge: 2.4 }],
      ['fill', '#e8532a', 'M-1 2V-20Q11 -36 25 -20V2Z'],
      ['fill', '#ffc04a', 'M3 2Q2 -14 8 -10Q12 -28 17 -10Q23 -14 21 2Z'],
      ['line', 'ink', 3, 'M6 -28V4M18 -28V4'],
    ],
    holds: [
      shaft('#8a5f42'),
      ['form', IRON, 'M-19 -52L-16 -84H16L19 -52Z', { light: [4, -2] }],
      ['form', FIRE, `${oval(-7, -82, 8)}${oval(8, -83, 8)}${oval(0, -90, 8)}`, { edge: 2.2, light: [2, -2] }],
    ],
  },
  lamp: {
    coat: ['#3f5590', '#f6dc9a', '#f0b040'],
    hat: [
      ...flame(-36, -34),
      ...flame(4, -36),
      ...flame(-16, -44),
      ['form', BRASS, 'M-42 -14Q-14 -34 14 -16L15 -24Q-14 -42 -43 -22Z', { edge: 2.2 }],
    ],
  },
  nobody: {
    coat: ['#2b2748', '#34305a', '#474080'],
    light: '#ffffff',
    hat: [
      ['form', '#5a4f8c', 'M-34 -52Q-34 -80 -10 -80Q14 -80 14 -52Z', { light: [4, -4] }],
      ['fill', '#c8a8ff', 'M-34 -58H14V-52H-34Z'],
      ['form', '#5a4f8c', 'M-48 -56Q-10 -44 28 -56Q24 -44 -10 -42Q-44 -44 -48 -56', { edge: 2.4 }],
    ],
  },
  toll: {
    coat: ['#7f9a86', '#e2ead0', '#a8483a'],
    hat: [
      ['form', '#34508c', 'M-44 -20Q-42 -56 -14 -56Q16 -56 18 -20Q-14 -32 -44 -20', { light: [4, -4] }],
      ['form', '#26386a', 'M-50 -14Q-14 -32 26 -14L22 -24Q-14 -40 -47 -24Z', { edge: 2.2 }],
      ['form', BRASS, oval(-14, -40, 8), { edge: 2.2, light: [1, -1] }],
    ],
    chest: [
      ['form', '#8a5f42', 'M2 -8Q-8 16 10 20Q30 18 22 -8Z', { edge: 2.4, light: [2, -2] }],
      ['form', BRASS, `${oval(6, -12, 7)}${oval(17, -13, 7)}`, { edge: 2, light: [1, -1] }],
    ],
    holds: [
      ['form', '#fbf6ec', roundedBox(-6, -104, 12, 124, 4), { edge: 2.6, light: [2, 0] }],
      ['fill', '#c8503c', [-100, -70, -40, -10].map((y) => roundedBox(-6, y, 12, 15, 1)).join('')],
      ['form', BRASS, oval(0, -108, 9), { edge: 2.2, light: [1, -1] }],
    ],
  },
  crumbs: {
    coat: ['#d9a05c', '#fbeccb', '#a8502e'],
    light: '#fff0a0',
    hat: [
      [
        'at',
        -6,
        16,
        [
          [
            'form',
            '#e8b45c',
            'M-40 -14L-44 -48L-28 -34L-15 -56L-2 -34L14 -48L10 -14Q-15 -24 -40 -14',
            { light: [4, -4] },
          ],
          ['fill', '#a8502e', oval(-28, -24, 3) + oval(-14, -30, 3.4) + oval(0, -24, 3)],
          ['fill', '#fff6d8', oval(-44, -50, 4) + oval(-15, -58, 5) + oval(14, -50, 4)],
        ],
      ],
    ],
  },
  echoes: {
    coat: ['#54487e', '#9c8cc8', '#7fd8e8'],
    light: '#a8f4ff',
    hat: [
      ['line', '#7fd8e8@0.7', 3.4, 'M-52 -30Q-14 -74 24 -30'],
      ['line', '#7fd8e8@0.45', 3, 'M-62 -38Q-14 -96 34 -38'],
      ['line', '#7fd8e8@0.25', 2.6, 'M-72 -46Q-14 -118 44 -46'],
    ],
    chest: [
      ['fill', '#7fd8e8@0.3', oval(10, -14, 20)],
      ['line', '#a8f4ff', 2.6, `${oval(10, -14, 7)}${oval(10, -14, 13)}`],
    ],
  },
  ...RAID_BOSSES,
  ...RARE_BOSSES,
  ...FEAST_BOSSES,
} satisfies Record<string, GreatFeatures>;

const GREAT = { great: true };
export const isGreat = (name: string): boolean => wordIn(name, GREAT) !== undefined;

export function greatFeatures(name: string): GreatFeatures | undefined {
  const word = isGreat(name) && wordIn(name, GREAT_MONSTERS);
  return word ? GREAT_MONSTERS[word] : undefined;
}

const HORN: Drawing = [['horn', 1, -15, 44, 8, 24]];

export const lit = (x: number, y: number, size: number, light: Hex): Drawing => [
  ['fill', `${light}@0.35`, oval(x, y, 10 * size, 9.4 * size)],
  ['line', 'ink', 2, oval(x, y, 5.4 * size, 5 * size)],
  ['fill', light, oval(x, y, 5.4 * size, 5 * size)],
  ['fill', 'white', oval(x + 0.8 * size, y, 2.6 * size)],
];

/**
 * Gives the head of a great monster lit eyes, and a spiral horn between them. Drawings without eyes stay as they are.
 */
export function withGreatHead(drawing: Drawing, name: string): Drawing {
  const eyes = drawing.filter((stroke) => stroke[0] === 'eye');
  if (!isGreat(name) || !eyes.length) return drawing;
  const { hat = [], light = '#ffe070', brow = HORN } = greatFeatures(name) ?? {};
  const middle = (axis: 1 | 2) => eyes.reduce((sum, eye) => sum + eye[axis], 0) / eyes.length;
  return [
    ...drawing.filter((stroke) => stroke[0] !== 'eye'),
    ...eyes.flatMap(([, x, y, size]) => lit(x, y, size, light)),
    ['at', middle(1), middle(2), [...hat, ...brow]],
  ];
}
