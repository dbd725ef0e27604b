import type { Hex } from '../draw/colour.ts';
import { oval, roundedBox } from '../draw/outline.ts';
import {
  cardBack,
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

const [RIPE, BROWN, RED] = ['#f3c04e', '#e8ac3a', '#e0554a'] as const;

const ears = (colour: Hex): Thing => {
  const grains = [6, 15, 24].map((y) => {
    const grain = (side: number) =>
      `M0 ${y + 12}Q${13 * side} ${y + 6} ${10 * side} ${y - 6}Q${side} ${y - 1} 0 ${y + 12}Z`;
    return grain(-1) + grain(1);
  });
  return [
    ['line', '#a9742c', 2.6, 'M0 0V44'],
    ['form', colour, `${grains.join('')}M0 10Q-7 0 0 -12Q7 0 0 10Z`, { edge: 1.5 }],
  ];
};

const bow = (colour: Hex): Thing => [
  [
    'form',
    colour,
    'M0 8Q-22 -8 -24 8Q-22 24 0 8ZM0 8Q22 -8 24 8Q22 24 0 8ZM-3 10L-14 34L-4 30L0 12L4 30L14 34L3 10Z',
    { edge: 1.7 },
  ],
  ['form', colour, oval(0, 8, 6), { edge: 1.5 }],
];

const anvil: Thing = [
  ['form', '#9a6a48', roundedBox(-20, -20, 40, 20, 4), { edge: 2 }],
  ['form', '#8a97b4', 'M-36 -46H30V-34Q14 -32 12 -20H-14Q-14 -32 -24 -34Q-36 -36 -42 -46Z', { edge: 2.2 }],
];

const posts: Thing = [
  ['form', '#a9744a', roundedBox(-97, -92, 10, 94, 4) + roundedBox(87, -92, 10, 94, 4), { edge: 2 }],
];
const net = (colour: Hex): Thing => [
  ['line', '#f3e2b8', 2.6, 'M-92 -80L-72 -52M92 -80L72 -52M-92 -80L-62 -44M92 -80L62 -44'],
  ['form', colour, 'M-76 -54Q0 -14 76 -54Q62 4 0 6Q-62 4 -76 -54Z', { edge: 2.2 }],
  ['line', '#fff3dc', 5, 'M-62 -30Q0 4 62 -30M-44 -10Q0 12 44 -10'],
];

/** Draws a hammock with somebody who sleeps in it. */
function drawHammock(g: Paper, x: number, y: number, colour: Hex, sleeper: string, isLeft = false): void {
  const side = isLeft ? 1 : -1;
  drawThing(g, posts, { x, y });
  g.save();
  g.translate(x + 56 * side, y - 48);
  g.rotate((-82 * side * Math.PI) / 180);
  drawGuest(g, sleeper, { size: 0.9, action: 'blink', time: 0.1, looksLeft: isLeft, isLying: true });
  g.restore();
  drawThing(g, net(colour), { x, y: y - 6 });
}

const snore: Thing = [['line', '#fff6dc', 4.6, 'M0 0H14L0 16H14M22 -20H32L22 -8H32M40 -34H47L40 -26H47']];
const stubble = Array.from(
  { length: 44 },
  (_, i) => `M${6 + i * 15} ${200 + (i % 3) * 4}q-1 -12 ${(i % 2) * 6 - 3} -20`,
).join('');

function drawBackground(g: Paper): void {
  const { width, height } = HEAD_SIZE;
  drawSky(g, 190, '#f0a848', '#ffd27a', '#fff2c2');
  drawGlow(g, 344, 120, 220, '#fffbe6d0');
  drawThing(g, [
    ['fill', '#fffbe6', oval(344, 122, 44)],
    ['fill', '#e0b060', `M0 150Q100 112 220 146T450 138T${width} 140V${height}H0Z`],
    ['fill', '#d19a44', `M0 172Q140 146 300 166T520 160T${width} 160V${height}H0Z`],
  ]);
  drawHouse(g, 'orders', 72, 190, 0.62);
  drawHouse(g, 'friends', 604, 190, 0.6);
  drawThing(g, [
    ['fill', '#e8c064', `M0 186Q160 172 330 184T${width} 182V${height}H0Z`],
    ['line', '#c8963e', 3, stubble],
    ['fill', '#b9c46a', `M0 212Q160 202 330 210T${width} 208V${height}H0Z`],
  ]);
}

function drawHead(g: Paper): void {
  drawBackground(g);
  drawHammock(g, 126, 226, '#c8483e', 'player/dwarf_warrior');
  drawHammock(g, 360, 226, '#3f8f86', 'player/human_mage', true);
  drawThing(g, anvil, { x: 243, y: 232, size: 0.95 });
  drawThing(g, bow('#f0654f'), { x: 242, y: 184, size: 0.9 });
  drawThing(g, snore, { x: 194, y: 120 });
  drawThing(g, snore, { x: 410, y: 116, size: 0.86 });
}

const pages = pagesOn(drawBackground, ['#c8483e', RIPE, '#3f8f86'], {
  pass: ['player/stonehorn_priest', 'player/dwarf_paladin', 'player/sylvan_hunter'],
  pack1: ['player/human_warrior', ['monster/boar2', 0.72], 'player/tinker_mage'],
  pack2: [['monster/ogre1', 0.9], 'player/ashborn_rogue', 'player/fenfolk_priest'],
  stall: ['player/dwarf_priest', 'player/stonehorn_hunter', ['monster/horned2', 0.88]],
});

function drawGarlandOnHub(g: Paper): void {
  const things = [ears(RIPE), bow(RED), ears(RIPE)];
  const look = { sag: 22, colour: '#fff0c0', size: 0.9 } as const;
  drawGarland(g, things, look);
}

const back = cardBack('#b87a1e', [
  ['at', 36, 50, ears(BROWN)],
  ['at', 66, 50, ears(BROWN)],
  ['at', 51, 42, ears(RIPE)],
  ['at', 51, 84, bow(RED)],
]);

export const labour: EventPictures = { head: drawHead, garland: drawGarlandOnHub, back, pages };
