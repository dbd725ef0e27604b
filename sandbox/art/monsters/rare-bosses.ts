import { oval, roundedBox } from '../draw/outline.ts';
import { BRASS, type Drawing, type GreatFeatures, IRON, STEEL } from './great-features.ts';

const GOLD = '#f2c14e';

const crown = (colour: `#${string}`): Drawing => [
  ['form', colour, 'M-42 -18L-46 -52L-29 -36L-15 -60L-1 -36L16 -52L12 -18Q-15 -28 -42 -18', { light: [4, -4] }],
  ['fill', '#fff6d8', oval(-46, -54, 4) + oval(-15, -62, 5) + oval(16, -54, 4)],
];

/** Clock as a hat. Its hands don't agree. */
const clock: Drawing = [
  ['form', BRASS, oval(-15, -50, 28), { light: [4, -4] }],
  ['fill', '#fbf6ea', oval(-15, -50, 21)],
  ['line', 'ink', 4, 'M-15 -50L-27 -58M-15 -50L-4 -62M-15 -50L-12 -38'],
  ['fill', '#c8503c', oval(-15, -50, 4)],
  ['form', BRASS, `${oval(-38, -76, 8)}${oval(8, -76, 8)}`, { edge: 2.2, light: [1, -1] }],
];

/** Knitted bonnet with a flower. */
const bonnet: Drawing = [
  ['form', '#f6e6ee', 'M-56 -6Q-60 -50 -15 -52Q30 -50 24 -8Q-15 -28 -56 -6', { light: [4, -4] }],
  ['line', '#d88aa8', 3, 'M-50 -16Q-15 -38 20 -18M-48 -28Q-15 -48 18 -30'],
  ['form', '#e8607a', `${oval(-44, -40, 8)}${oval(-34, -50, 8)}${oval(-30, -38, 8)}`, { edge: 2, light: [1, -1] }],
  ['fill', GOLD, oval(-36, -43, 4)],
];

const leaves: Drawing = [
  [
    'form',
    '#6e9a48',
    'M-50 -14Q-70 -44 -40 -60Q-30 -84 -8 -66Q20 -80 22 -50Q40 -30 14 -14Q-16 -28 -50 -14',
    { light: [4, -4] },
  ],
  ['line', '#4c7434', 3, 'M-34 -24L-40 -48M-14 -28L-10 -58M6 -24L14 -46'],
  ['form', '#c8503c', `${oval(-28, -44, 6)}${oval(2, -40, 6)}`, { edge: 2, light: [1, -1] }],
];

/** Carved pumpkin with a candle inside. */
const pumpkin: Drawing = [
  ['form', '#ee8a34', 'M-50 -14Q-62 -56 -15 -58Q34 -56 22 -14Q-15 -26 -50 -14', { light: [4, -4] }],
  ['line', '#b85e1e', 3, 'M-34 -20Q-40 -42 -26 -56M4 -20Q10 -42 -4 -56M-15 -24V-58'],
  ['fill', '#fff0a0', 'M-36 -32L-28 -44L-22 -32ZM-8 -32L-2 -44L6 -32Z'],
  ['form', '#5e8a3e', 'M-20 -56L-22 -72L-10 -76L-10 -56Z', { edge: 2.2, light: [1, -1] }],
];

const icicles: Drawing = [
  [
    'form',
    '#bfe8fa',
    'M-44 -16L-52 -58L-34 -34L-28 -78L-14 -36L-2 -82L4 -34L22 -58L14 -16Q-15 -28 -44 -16',
    { light: [4, -4] },
  ],
  ['line', '#ffffff', 3, 'M-28 -66L-24 -40M-2 -70L0 -42'],
];

const veil: Drawing = [
  ['form', '#3a3148', 'M-54 8Q-62 -46 -15 -54Q34 -48 26 4L14 -14L2 4L-12 -16L-26 4L-40 -14Z', { light: [3, -4] }],
  ['form', '#a8485a', `${oval(-36, -42, 8)}${oval(-26, -50, 7)}`, { edge: 2, light: [1, -1] }],
];

const drum: Drawing = [
  ['form', '#b8503c', 'M-42 -20V-56H12V-20Q-15 -10 -42 -20', { light: [4, -2] }],
  ['line', GOLD, 3, 'M-42 -22L-28 -54L-14 -18L0 -54L12 -22'],
  ['form', '#f8ecd0', oval(-15, -56, 28, 8), { edge: 2.4 }],
];

const wave: Drawing = [
  [
    'form',
    '#4aa8c8',
    'M-46 -6Q-60 -50 -20 -68Q22 -80 40 -52Q46 -36 34 -32Q34 -50 16 -48Q0 -42 14 -12Q-16 -26 -46 -6',
    { light: [4, -4] },
  ],
  ['form', '#f4fbfa', `${oval(36, -32, 7)}${oval(42, -44, 7)}${oval(34, -56, 7)}`, { edge: 2, light: [1, -1] }],
];

const sun: Drawing = [
  [
    'form',
    '#f0843a',
    'M-15 -94L-6 -74L14 -84L12 -62L32 -54L14 -42L18 -22L-15 -32L-48 -22L-44 -42L-62 -54L-42 -62L-44 -84L-24 -74Z',
    { light: [4, -4] },
  ],
  ['form', '#ffd866', oval(-15, -56, 20), { edge: 2.4, light: [3, -3] }],
];

const lamp: Drawing = [
  ['fill', '#9af0d8@0.35', oval(-15, -62, 34)],
  ['form', BRASS, roundedBox(-33, -84, 36, 44, 8), { light: [3, -3] }],
  ['fill', '#d8fff0', roundedBox(-27, -78, 24, 32, 5)],
  ['fill', '#58d8b0', oval(-15, -60, 6, 11)],
  ['form', IRON, 'M-38 -82L-15 -102L8 -82Z', { edge: 2.2, light: [1, -1] }],
];

const gear: Drawing = [
  [
    'form',
    STEEL,
    'M-50 -16L-54 -34L-40 -36L-42 -52L-26 -48L-15 -62L-4 -48L12 -52L10 -36L24 -34L20 -16Q-15 -30 -50 -16',
    { light: [4, -4] },
  ],
  ['fill', 'ink', oval(-15, -38, 7)],
];

const reeds: Drawing = [
  ['line', 'ink', 8, 'M-40 -18L-50 -72M-18 -24L-18 -88M6 -20L18 -70'],
  ['line', '#7fa04c', 4, 'M-40 -18L-50 -72M-18 -24L-18 -88M6 -20L18 -70'],
  [
    'form',
    '#8a5434',
    `${oval(-49, -66, 6, 14)}${oval(-18, -82, 6, 14)}${oval(17, -64, 6, 14)}`,
    { edge: 2.2, light: [1, -1] },
  ],
  ['form', '#7a5c3c', 'M-54 -10Q-48 -34 -15 -34Q20 -34 24 -10Q-15 -22 -54 -10', { light: [3, -3] }],
];

const embers: Drawing = [
  ['fill', '#ffb04a@0.35', oval(-15, -50, 36)],
  [
    'form',
    '#e8532a',
    'M-46 -14Q-58 -48 -34 -60Q-32 -46 -24 -44Q-26 -78 -6 -90Q-4 -62 6 -54Q10 -64 8 -72Q32 -46 16 -14Q-15 -28 -46 -14',
    { light: [4, -4] },
  ],
  ['fill', '#ffd866', 'M-28 -22Q-30 -42 -16 -52Q-14 -38 -6 -36Q2 -30 -2 -22Q-15 -28 -28 -22'],
];

const snow: Drawing = [
  ['form', '#ffffff', `${oval(-40, -20, 13)}${oval(-20, -30, 17)}${oval(4, -22, 14)}`, { edge: 2.6, light: [3, -4] }],
  ['line', '#a8d4ee', 3, 'M-20 -78V-50M-32 -71L-8 -57M-32 -57L-8 -71'],
];

const stars: Drawing = [
  ['fill', '#c8a8ff@0.35', oval(-15, -52, 38)],
  [
    'form',
    '#ffe9a0',
    'M-15 -92L-5 -64L24 -62L2 -44L10 -16L-15 -32L-40 -16L-32 -44L-54 -62L-25 -64Z',
    { light: [4, -4] },
  ],
  ['line', '#ffffff', 3, 'M-60 -92L-44 -78M22 -96L10 -82'],
];

/** Rare bosses, by words in their names. */
export const RARE_BOSSES = {
  granny: { coat: ['#c987a8', '#fbe6ee', '#8a5a9c'], light: '#fff0c8', hat: bonnet },
  cuckoo: { coat: ['#b8803e', '#f6dfae', '#5c7c9c'], light: '#9af0ff', hat: clock },
  rootbound: { coat: ['#8a6440', '#d8bc8c', '#6e9a48'], light: '#d8ff8a', hat: leaves },
  duke: { coat: ['#e8a42e', '#fbe6a8', '#3a3148'], light: '#ffe070', hat: crown(GOLD) },
  jack: { coat: ['#6e5a8c', '#d8c8e8', '#ee8a34'], light: '#ffb04a', hat: pumpkin },
  icicle: { coat: ['#9cc4e4', '#f4fbff', '#5a8ccc'], light: '#c8fbff', hat: icicles },
  widow: { coat: ['#8c6a5c', '#e0c4a8', '#a8485a'], light: '#ff9a8a', hat: veil },
  grassking: { coat: ['#8aa84a', '#eaf0b4', '#c89a3c'], light: '#fff6a0', hat: crown('#b8d460') },
  drumbelly: { coat: ['#c8744a', '#fbdcb4', '#8a3a2e'], light: '#ffe070', hat: drum },
  tideglass: { coat: ['#3f93b8', '#c4eef0', '#2e5c8c'], light: '#a0fbff', hat: wave },
  noon: { coat: ['#f0b43c', '#fff0b4', '#d8603a'], light: '#ffffff', hat: sun },
  deeplamp: { coat: ['#3f4e82', '#8cc4c8', '#58d8b0'], light: '#9af0d8', hat: lamp },
  grinder: { coat: ['#d0a468', '#f8e6bc', '#8a7a6a'], light: '#ffd08a', hat: gear },
  mudaunt: { coat: ['#7a6244', '#c0a87c', '#7fa04c'], light: '#d8f08a', hat: reeds },
  cinderhorn: { coat: ['#57404a', '#a8706a', '#e8532a'], light: '#ff9a4a', hat: embers },
  hushed: { coat: ['#c4d4e4', '#ffffff', '#8aa4c4'], light: '#e8fbff', hat: snow },
  fallen: { coat: ['#4a3f78', '#a890d8', '#ffe9a0'], light: '#ffffff', hat: stars },
} satisfies Record<string, GreatFeatures>;
