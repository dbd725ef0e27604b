import { Path2D } from '@napi-rs/canvas';
import type { Hex } from '../draw/colour.ts';
import { oval, roundedBox } from '../draw/outline.ts';
import {
  cardBack,
  darken,
  drawGarland,
  drawGlow,
  drawGuest,
  drawHouse,
  drawSky,
  drawThing,
  type EventPictures,
  HEAD_SIZE,
  type Paper,
  type Thing,
} from './drawing.ts';
import { pagesOn } from './page-pictures.ts';

const CREAM = '#fff1dc';
const [ROSE, VIOLET, BLUE, GOLD] = ['#f29ab4', '#b78ae0', '#7fc8e0', '#f7c64b'] as const;

const candle = (x: number, y: number, wax: Hex): Thing => [
  ['form', wax, roundedBox(x - 5, y - 30, 10, 30, 3), { edge: 1.7 }],
  ['line', 'white@0.7', 2, `M${x - 3} ${y - 8}L${x + 3} ${y - 14}M${x - 3} ${y - 17}L${x + 3} ${y - 23}`],
  [
    'form',
    '#ffc24a',
    `M${x} ${y - 54}Q${x + 11} ${y - 40} ${x} ${y - 32}Q${x - 11} ${y - 40} ${x} ${y - 54}Z`,
    { edge: 1.5 },
  ],
  ['fill', '#fff6cf', oval(x, y - 37, 2.6, 4)],
];

const cakeTier = (y: number, half: number, height: number, dough: Hex): Thing => {
  const drops = Array.from({ length: 8 }, (_, i) => `q${half / 8} ${i % 2 ? 15 : 23} ${half / 4} 0`).join('');
  const top = y - height;
  return [
    ['form', dough, `M${-half} ${top}V${y}A${half} 15 0 0 0 ${half} ${y}V${top}Z`, { edge: 2.4 }],
    [
      'form',
      CREAM,
      `M${-half} ${top + 9}V${top}A${half} 15 0 0 1 ${half} ${top}V${top + 9}M${-half} ${top + 9}${drops}V${top}H${-half}Z`,
      { edge: 1.8, light: [0, -2] },
    ],
  ];
};

const LEFT_HALF = 'M-160 -220H26Q10 -196 34 -180Q8 -158 30 -136Q2 -116 26 -92Q0 -70 24 -48Q4 -26 22 -6V40H-160Z';
const INSIDE =
  'M26 -150Q10 -142 34 -132Q8 -116 30 -102Q6 -92 26 -80Q0 -66 24 -48Q4 -26 22 8L10 12Q-6 -20 8 -46Q-10 -66 10 -88Q-6 -106 14 -120Q0 -134 12 -148Z';

/** Draws half of a cake, as high as a gate. The right half has been eaten. */
function drawCake(g: Paper, x: number, y: number): void {
  g.save();
  g.translate(x, y);
  drawThing(g, [['form', '#f6d98a', oval(0, 6, 118, 22), { edge: 2.4 }]]);
  g.save();
  g.clip(new Path2D(LEFT_HALF));
  drawThing(g, [...cakeTier(0, 94, 54, ROSE), ...cakeTier(-54, 70, 50, VIOLET), ...cakeTier(-104, 46, 44, BLUE)]);
  drawThing(g, [...candle(-26, -150, '#f0654f'), ...candle(0, -152, GOLD)]);
  g.restore();
  drawThing(g, [
    ['form', '#e8b878', INSIDE, { edge: 2 }],
    ['fill', CREAM, 'M6 -46Q12 -50 22 -48L18 -42Q10 -42 7 -40ZM8 -100Q16 -104 28 -102L20 -94Q12 -94 9 -92Z'],
    ['form', '#e8b878', oval(58, -4, 9, 6), { edge: 1.6 }],
    ['form', ROSE, oval(84, 2, 7, 5), { edge: 1.6 }],
  ]);
  g.restore();
}

const stars = Array.from({ length: 34 }, (_, i) =>
  oval((i * 97) % HEAD_SIZE.width, 8 + ((i * 53) % 110), i % 3 ? 1.2 : 2),
).join('');

function drawBackground(g: Paper): void {
  const { width, height } = HEAD_SIZE;
  drawSky(g, 200, '#2a2464', '#6a4aa6', '#e79ac0');
  drawThing(g, [['fill', '#fff6d8@0.85', stars]]);
  drawGlow(g, 520, 66, 130, '#fff0c080');
  // Half a moon, like the cake.
  drawThing(g, [
    ['fill', '#fff3cf', 'M520 14A52 52 0 0 0 520 118Z'],
    ['fill', '#fff3cf@0.14', oval(520, 66, 52)],
    ['fill', '#e8cfa0', `${oval(500, 46, 7)}${oval(494, 80, 9, 8)}${oval(510, 98, 4)}`],
    ['fill', '#6f56a8', `M0 158Q100 112 210 148T430 138T${width} 140V${height}H0Z`],
  ]);
  drawHouse(g, 'mail', 590, 190, 0.56);
  drawHouse(g, 'friends', 70, 192, 0.66);
  darken(g, '#4a2f8a4d');
  drawThing(g, [
    ['fill', '#5a4698', `M0 186Q160 172 330 184T${width} 182V${height}H0Z`],
    ['fill', '#6e58ac', `M0 210Q160 194 330 206T${width} 204V${height}H0Z`],
  ]);
}

function drawHead(g: Paper): void {
  drawBackground(g);
  drawGlow(g, 262, 70, 150, '#ffd98a66');
  drawCake(g, 262, 212);
  drawGuest(g, 'player/tinker_rogue', { x: 90, y: 226 });
  drawGuest(g, 'player/ashborn_paladin', { x: 150, y: 232, size: 0.9 });
  drawGuest(g, 'monster/horned2', { x: 382, y: 228, size: 0.92, looksLeft: true });
  drawGuest(g, 'player/human_priest', { x: 440, y: 226, looksLeft: true });
}

const pages = pagesOn(drawBackground, [ROSE, GOLD, BLUE], {
  pass: ['player/sylvan_priest', 'player/dwarf_warrior', ['monster/ogre2', 0.88]],
  pack1: ['player/human_rogue', 'player/fenfolk_mage', 'monster/sprout3'],
  pack2: ['player/stonehorn_paladin', 'player/tinker_hunter', 'player/ashborn_priest'],
  pack3: ['player/dwarf_mage', 'player/human_hunter', ['monster/horned2', 0.88]],
  stall: ['player/tinker_priest', 'player/sylvan_rogue', 'player/stonehorn_mage'],
});

const star = (colour: Hex): Thing => [
  ['line', '#ffe9b0', 2, 'M0 0V14'],
  ['form', colour, 'M0 12L6 25L20 27L10 37L13 51L0 44L-13 51L-10 37L-20 27L-6 25Z', { edge: 1.8 }],
];
const halfMoon: Thing = [
  ['line', '#ffe9b0', 2, 'M0 0V12'],
  ['form', '#ffe9b0', 'M8 10A22 22 0 0 0 8 54Z', { edge: 1.8 }],
];

function drawGarlandOnHub(g: Paper): void {
  const things = [star(ROSE), halfMoon, star(GOLD)];
  const look = { sag: 22, colour: '#ffe9b0', size: 0.95 } as const;
  drawGarland(g, things, look);
}

/** Card with a slice of the cake. */
const back = cardBack('#6a4aa6', [
  ['form', ROSE, 'M20 62L82 50V92L20 98Z', { edge: 2 }],
  ['line', CREAM, 5, 'M22 80L80 71'],
  ['form', CREAM, 'M20 62Q40 36 82 50L20 62Z', { edge: 2, light: [0, -2] }],
  ['form', '#e0453c', oval(56, 40, 8), { edge: 1.8 }],
]);

export const halfyear: EventPictures = { head: drawHead, garland: drawGarlandOnHub, back, pages };
