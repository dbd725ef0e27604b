import type { Hex } from '../draw/colour.ts';
import { oval, roundedBox } from '../draw/outline.ts';
import { type Drawing, glow, type Piece, repeatAt, shaded } from './raids/piece.ts';

const SNOW = '#f7fafd';
const SHADE = '#c9d8ee';
const PLANK = '#8a5a4a';
const BAR = '#5a3a42';
const RED = '#d2453f';
const GOLD = '#f3cb6d';
const LIGHT = '#ffdf92';

const snowyRoof = (half: number, top: number, eaves: number, slates: Hex): Drawing => [
  ['flat', slates, `M${-half - 12} ${eaves}L${-half + 20} ${top}H${half - 20}L${half + 12} ${eaves}Z`],
  [
    'flat',
    SNOW,
    `M${-half - 14} ${eaves - 8}L${-half + 18} ${top - 10}Q0 ${top - 20} ${half - 18} ${top - 10}L${half + 14} ${eaves - 8}Q${half * 0.7} ${eaves + 8} ${half * 0.45} ${eaves - 10}Q${half * 0.15} ${eaves + 4} ${-half * 0.1} ${eaves - 12}Q${-half * 0.5} ${eaves + 8} ${-half - 14} ${eaves - 8}`,
    { on: [['fill', SHADE, `M${half * 0.3} -400H400V60H${half * 0.55}Z`]] },
  ],
];

const planks = (left: number, right: number, step = 14): Drawing[number] => [
  'line',
  `${BAR}@0.45`,
  2,
  Array.from({ length: Math.floor((right - left) / step) }, (_, i) => `M${left + (i + 1) * step} -300V10`).join(''),
];

/** Barred door of a house. */
const shutDoor = (x: number): Drawing => [
  ['flat', BAR, roundedBox(x - 24, -66, 48, 68, 6)],
  ['flat', PLANK, roundedBox(x - 19, -61, 38, 63, 4), { on: [planks(x - 19, x + 19, 10)] }],
  ['line', BAR, 8, `M${x - 30} -40H${x + 30}M${x - 30} -20H${x + 30}`],
  ['line', '#b88a5a', 4.4, `M${x - 29} -41H${x + 29}M${x - 29} -21H${x + 29}`],
];

/** Shuttered window with light in its gaps. `isWatched`: an eye looks out. */
const shutWindow = (x: number, y: number, isWatched = false): Drawing => [
  ['flat', BAR, roundedBox(x - 20, y - 17, 40, 34, 4)],
  ['fill', LIGHT, roundedBox(x - 16, y - 13, 32, 26, 2)],
  ['flat', RED, roundedBox(x - 17, y - 14, 15, 28, 2) + roundedBox(x + (isWatched ? 5 : 2), y - 14, 15, 28, 2)],
  ...(isWatched ? ([['fill', 'ink', oval(x + 1.6, y - 2, 1.9, 3)]] as Drawing) : []),
];

const lantern = (x: number, y: number, size = 1): Drawing => [
  ...glow('#ffb060', x, y, 34 * size),
  ['flat', RED, oval(x, y, 13 * size, 11 * size), { edge: 1.6 }],
  [
    'line',
    GOLD,
    2,
    `M${x - 5 * size} ${y - 10 * size}Q${x - 9 * size} ${y} ${x - 5 * size} ${y + 10 * size}M${x + 5 * size} ${y - 10 * size}Q${x + 9 * size} ${y} ${x + 5 * size} ${y + 10 * size}`,
  ],
  [
    'fill',
    GOLD,
    `${roundedBox(x - 6 * size, y - 13 * size, 12 * size, 4 * size, 1)}${roundedBox(x - 6 * size, y + 9 * size, 12 * size, 4 * size, 1)}`,
  ],
];

/** Buildings of the last village before the pass. All doors are barred. */
export const VILLAGE = {
  shutHouse: {
    size: 1.45,
    box: [204, 190, 12],
    shadow: [86, 20, 18, -8],
    drawing: [
      ['flat', '#d8b48e', roundedBox(-76, -98, 152, 100, 3), { on: [planks(-76, 76, 19), ...shaded(58)] }],
      ...shutDoor(-34),
      ...shutWindow(34, -52, true),
      ...snowyRoof(76, -156, -88, '#7a5a70'),
      ['flat', '#8a7280', roundedBox(34, -172, 20, 30, 2)],
      ['flat', SNOW, oval(44, -172, 15, 6)],
      ...lantern(2, -66),
    ],
  },
  shutShop: {
    size: 1.45,
    box: [168, 150, 12],
    shadow: [70, 18, 16, -8],
    drawing: [
      ['flat', '#c9a4a0', roundedBox(-58, -84, 116, 86, 3), { on: [planks(-58, 58, 19), ...shaded(44)] }],
      ...shutWindow(-28, -46),
      ...shutDoor(26),
      ...snowyRoof(58, -130, -76, '#5c6a8c'),
    ],
  },
  lanternPole: {
    size: 1.35,
    box: [104, 146, 12],
    shadow: [16, 8, 6, 0],
    drawing: [
      ['flat', PLANK, 'M-4 2V-124H4V2Z', { on: shaded(1) }],
      ['line', PLANK, 6, 'M-30 -116H30'],
      ['line', GOLD, 2, 'M-26 -114V-104M26 -114V-98'],
      ...lantern(-26, -90),
      ...lantern(26, -84),
      ['flat', SNOW, 'M-34 -118Q0 -130 34 -118Z'],
      ['flat', SNOW, 'M-24 5Q-14 -8 0 -4Q14 -8 24 5Q0 12 -24 5'],
    ],
  },
  snowman: {
    size: 1.3,
    box: [92, 112, 12],
    shadow: [32, 11, 8, -2],
    drawing: [
      ['flat', SNOW, oval(0, -20, 29, 24), { on: [['fill', SHADE, oval(22, -10, 18, 26)]] }],
      ['flat', SNOW, oval(0, -56, 20, 18), { on: [['fill', SHADE, oval(15, -50, 12, 18)]] }],
      ['line', BAR, 4, 'M-26 -30L-44 -52M26 -30L42 -54'],
      ['fill', '#2d2a44', `${oval(-7, -60, 2.6)}${oval(7, -60, 2.6)}${oval(0, -28, 2.4)}${oval(0, -18, 2.4)}`],
      // Face of the snowman.
      ['fill', '#2d2a44', oval(0, -47, 4.4, 5.4)],
      ['flat', '#e8873a', 'M0 -56L18 -54L0 -51Z'],
      ['flat', RED, 'M-20 -42Q0 -32 20 -42L19 -36Q0 -26 -19 -36Z'],
    ],
  },
  woodpile: {
    size: 1.3,
    box: [130, 72, 12],
    shadow: [54, 12, 8, -2],
    drawing: [
      ...repeatAt(
        [
          [-40, -10],
          [-14, -10],
          [12, -10],
          [38, -10],
          [-27, -30],
          [-1, -30],
          [25, -30],
        ],
        (x, y): Drawing => [
          ['flat', '#9a6a50', oval(x, y, 13, 12)],
          ['fill', '#dcb084', oval(x, y, 9, 8)],
          ['line', '#b08058', 1.6, oval(x, y, 4.6, 4)],
        ],
      ),
      ['flat', SNOW, 'M-46 -40Q-30 -52 -4 -48Q30 -54 44 -40Q20 -34 0 -40Q-24 -34 -46 -40'],
    ],
  },
  /** Gate of the pass, where the road is blocked. */
  passGate: {
    size: 1.5,
    box: [300, 190, 12],
    shadow: [132, 22, 16, -8],
    drawing: [
      ['flat', '#a98a86', roundedBox(-128, -112, 46, 114, 4), { on: shaded(-96) }],
      ['flat', '#a98a86', roundedBox(82, -112, 46, 114, 4), { on: shaded(114) }],
      ['flat', PLANK, roundedBox(-82, -100, 164, 102, 2), { on: [planks(-82, 82, 18)] }],
      ['line', BAR, 13, 'M-86 -70H86M-86 -30H86'],
      ['line', '#b88a5a', 8, 'M-85 -71H85M-85 -31H85'],
      ['line', BAR, 4, 'M0 -100V2'],
      ...snowyRoof(128, -160, -108, '#a8433e'),
      ...lantern(-60, -88, 1.2),
      ...lantern(60, -88, 1.2),
      [
        'flat',
        '#fff3d0',
        roundedBox(-40, -96, 80, 20, 3),
        { on: [['line', '#7a4a42', 2.4, 'M-30 -86H-8M-2 -86H12M18 -86H32']] },
      ],
    ],
  },
  // ---- On the ground ----
  /** Track that something heavy has left by crawling. */
  furrow: {
    size: 1.3,
    box: [210, 26, 30],
    isFlat: true,
    drawing: [
      ['fill', '#9fb6da@0.5', 'M-98 -8Q-40 -22 10 -12T98 -14V8Q50 16 4 8T-98 14Z'],
      ['fill', '#86a0cc@0.4', 'M-92 -1Q-40 -14 10 -5T92 -6V2Q50 8 4 2T-92 7Z'],
    ],
  },
  scraps: {
    size: 1.2,
    box: [110, 26, 26],
    isFlat: true,
    drawing: [
      [
        'fill',
        `${RED}@0.75`,
        'M-40 4l9 -4l3 6l-9 4ZM-14 -10l8 2l-2 7l-8 -2ZM10 8l10 -2l1 6l-10 2ZM30 -8l7 5l-4 5l-7 -5Z',
      ],
      ['fill', `${GOLD}@0.8`, 'M-28 -8l5 1l-1 5l-5 -1ZM0 0l6 -2l1 5l-6 2ZM24 4l4 4l-4 3l-4 -4Z'],
    ],
  },
} satisfies Record<string, Piece>;
