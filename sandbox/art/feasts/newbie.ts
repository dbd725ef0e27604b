import type { Hex } from '../draw/colour.ts';
import { oval, roundedBox } from '../draw/outline.ts';
import {
  cardBack,
  drawGarland,
  drawGlow,
  drawGuest,
  drawSky,
  drawThing,
  type EventPictures,
  HEAD_SIZE,
  type Paper,
  type Thing,
} from './drawing.ts';

const tent = (one: Hex, other: Hex): Thing => [
  ['flat', one, 'M-84 0L-8 -92L20 -92L84 0Z', { edge: 2.2 }],
  ['fill', other, 'M-84 0L-8 -92L-2 -92L-34 0Z'],
  ['fill', '#5a3a52', 'M-4 0L14 -70L40 0Z'],
  ['line', '#8a5a40', 3, 'M-8 -92V-106M20 -92V-106'],
  ['flat', '#f7c64b', 'M20 -106Q34 -110 46 -102Q34 -98 20 -92Z', { edge: 1.4 }],
];

const fire: Thing = [
  ['form', '#8a5a40', 'M-26 -4L22 -14L24 -7L-24 4ZM26 -4L-22 -14L-24 -7L24 4Z', { edge: 1.8 }],
  ['form', '#ff8a3c', 'M-16 -8Q-22 -30 -6 -44Q-4 -32 4 -38Q20 -24 14 -8Z', { edge: 1.8 }],
  ['fill', '#ffe27a', 'M-8 -9Q-10 -22 0 -28Q10 -20 7 -9Z'],
];

const loaf: Thing = [
  ['form', '#e0a050', oval(0, 0, 30, 16, -14), { edge: 2 }],
  ['line', '#fff0c8', 3.4, 'M-16 -2L-10 9M-4 -7L2 6M9 -11L14 1'],
];

/** Borrowed helmet that hides its wearer's eyes. */
const helmet: Thing = [
  ['form', '#b9c6d8', 'M-34 22Q-40 -32 0 -36Q40 -32 34 22Q0 34 -34 22Z', { edge: 2.2 }],
  ['fill', '#2a2b52', roundedBox(-20, -2, 44, 9, 4)],
  ['form', '#f7c64b', roundedBox(-4, -36, 8, 58, 3), { edge: 1.5 }],
  ['form', '#e0554a', 'M0 -36Q-30 -64 -46 -38Q-26 -42 -4 -28Z', { edge: 1.8 }],
];

const goat: Thing = [
  ['form', '#f4ead8', 'M-30 -44Q0 -54 30 -42L34 -4H25L21 -22H-17L-20 -4H-30Z', { edge: 2 }],
  ['form', '#f4ead8', 'M24 -40L36 -74Q56 -76 62 -58L50 -50L44 -34Z', { edge: 2 }],
  ['form', '#c9a878', 'M38 -74Q30 -96 14 -92Q26 -84 30 -70Z', { edge: 1.6 }],
  ['fill', 'ink', oval(48, -64, 2.6)],
  ['line', '#f4ead8', 4, 'M56 -52L55 -40'],
  ['form', '#e0554a', 'M30 -48L44 -40L38 -30L24 -38Z', { edge: 1.5 }],
];

function drawHead(g: Paper): void {
  const { width, height } = HEAD_SIZE;
  drawSky(g, 180, '#e98a8a', '#ffc98a', '#fff3c8');
  drawGlow(g, 330, 142, 280, '#fffbe0e0');
  drawThing(g, [
    ['fill', '#fffdf0', oval(330, 138, 40)],
    ['fill', '#d9a88a', `M0 140L80 84L150 130L238 78L330 142L430 92L510 134L590 88L${width} 128V${height}H0Z`],
    ['fill', '#b9b27a', `M0 164Q150 132 300 158T520 152T${width} 150V${height}H0Z`],
  ]);
  drawThing(g, tent('#e8785a', '#fff0d8'), { x: 96, y: 186, size: 0.9 });
  drawThing(g, tent('#5a9ac0', '#fff0d8'), { x: 560, y: 186, size: 0.92 });
  drawThing(g, tent('#e8b84a', '#fff0d8'), { x: 216, y: 180, size: 0.6 });
  drawThing(g, [
    ['fill', '#9cc07a', `M0 184Q160 170 330 182T${width} 180V${height}H0Z`],
    ['fill', '#86ae68', `M0 214Q160 202 330 212T${width} 208V${height}H0Z`],
  ]);
  drawGlow(g, 300, 200, 90, '#ffd27aa0');
  drawThing(g, fire, { x: 300, y: 226, size: 0.9 });
  drawGuest(g, 'player/human_warrior', { x: 378, y: 226, size: 0.86, looksLeft: true });
  drawThing(g, helmet, { x: 374, y: 138, size: 0.94, degrees: -8 });
  drawGuest(g, 'player/dwarf_mage', { x: 226, y: 228 });
  drawThing(g, loaf, { x: 252, y: 186, size: 0.9 });
  drawThing(g, goat, { x: 132, y: 214, size: 0.98 });
  drawGuest(g, 'player/stonehorn_paladin', { x: 446, y: 224, looksLeft: true });
}

const sprig: Thing = [
  ['line', '#5a7a3a', 2.4, 'M0 0V40'],
  [
    'form',
    '#7fc05a',
    'M0 12Q-18 10 -20 -2Q-4 -4 0 12ZM0 12Q18 10 20 -2Q4 -4 0 12ZM0 28Q-18 26 -20 14Q-4 12 0 28ZM0 28Q18 26 20 14Q4 12 0 28ZM0 46Q-8 34 0 26Q8 34 0 46Z',
    { edge: 1.5 },
  ],
];
const bun: Thing = [
  ['line', '#fff3dc', 2, 'M0 0V10'],
  ['form', '#e0a050', oval(0, 26, 20, 17), { edge: 1.9 }],
  ['line', '#fff0c8', 3, 'M-10 20L10 32M10 20L-10 32'],
];

function drawGarlandOnHub(g: Paper): void {
  const things = [sprig, bun, sprig];
  drawGarland(g, things, { sag: 22, colour: '#fff3dc', size: 0.92 });
}

/** Card with a button. */
const back = cardBack('#4e9a4e', [
  ['form', '#f7c64b', oval(51, 66, 30), { edge: 2.2 }],
  ['line', '#b3701f', 2.6, oval(51, 66, 21)],
  ['fill', '#8a4f18', `${oval(44, 59, 4)}${oval(58, 59, 4)}${oval(44, 73, 4)}${oval(58, 73, 4)}`],
]);

export const newbie: EventPictures = { head: drawHead, garland: drawGarlandOnHub, back };
