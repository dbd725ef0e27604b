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

const ROSES: readonly Hex[] = ['#e8486a', '#f58aa4', '#fff0ea', '#d8304e'];

const rose = (x: number, y: number, r: number, colour: Hex): Thing => [
  ['form', colour, oval(x, y, r), { edge: 1.5 }],
  [
    'line',
    '#7a1d3a@0.55',
    1.8,
    `M${x - r * 0.5} ${y - r * 0.1}Q${x} ${y - r * 0.8} ${x + r * 0.5} ${y - r * 0.1}Q${x + r * 0.2} ${y + r * 0.5} ${x - r * 0.2} ${y + r * 0.2}Q${x - r * 0.1} ${y - r * 0.2} ${x + r * 0.14} ${y - r * 0.06}`,
  ],
];

const leaf = (x: number, y: number, way: number): string =>
  `M${x} ${y}q${way * 5} -9 ${way * 16} -5q${way * -4} 10 ${way * -16} 5Z`;

/** Branch with roses. */
const branch = (path: string, at: readonly (readonly [x: number, y: number, r: number])[]): Thing => [
  ['line', '#3f7a4a', 4, path],
  [
    'fill',
    '#5a9a54',
    at.map(([x, y], i) => leaf(x + 6, y + 8, i % 2 ? 1 : -1) + leaf(x - 4, y - 8, i % 2 ? -1 : 1)).join(''),
  ],
  ...at.flatMap(([x, y, r], i) => rose(x, y, r, ROSES[i % ROSES.length]!)),
];

const heart = (colour: Hex): Thing => [
  ['line', '#ffe0e6', 2, 'M0 0V14'],
  ['form', colour, 'M0 48Q-26 30 -20 16Q-11 6 0 18Q11 6 20 16Q26 30 0 48Z', { edge: 1.9 }],
];
const single = (colour: Hex): Thing => [
  ['line', '#3f7a4a', 2.6, 'M0 0V18'],
  ['fill', '#5a9a54', leaf(2, 12, 1) + leaf(-2, 16, -1)],
  ...rose(0, 30, 15, colour),
];

function drawBackground(g: Paper): void {
  const { width, height } = HEAD_SIZE;
  drawSky(g, 190, '#d86a9a', '#ffb0a8', '#fff0d0');
  drawGlow(g, 322, 120, 240, '#fffbe8c0');
  drawThing(g, [
    ['fill', '#fff6e4', oval(322, 116, 44)],
    ['fill', '#c88aa8', `M0 150Q110 108 230 146T450 136T${width} 140V${height}H0Z`],
  ]);
  drawHouse(g, 'mail', 84, 192, 0.68);
  drawHouse(g, 'friends', 582, 192, 0.68);
  drawThing(g, [
    ['fill', '#a8c07a', `M0 186Q160 172 330 184T${width} 182V${height}H0Z`],
    ['fill', '#90ae68', `M0 214Q160 202 330 212T${width} 208V${height}H0Z`],
  ]);
}

/** Draws rose hedges that grow in from both sides. */
function drawHedges(g: Paper): void {
  drawThing(
    g,
    branch('M-4 196Q30 130 90 118T170 84', [
      [14, 168, 13],
      [42, 136, 15],
      [82, 120, 12],
      [118, 108, 14],
      [152, 92, 11],
    ]),
  );
  drawThing(
    g,
    branch(`M${HEAD_SIZE.width + 4} 190Q640 132 584 116T500 92`, [
      [646, 164, 14],
      [620, 134, 12],
      [580, 114, 15],
      [544, 104, 11],
      [508, 94, 13],
    ]),
  );
}

function drawHead(g: Paper): void {
  drawBackground(g);
  // The ogre stands still among the roses.
  drawGuest(g, 'monster/ogre2', { x: 322, y: 224, size: 1.02, action: 'blink', time: 0 });
  drawThing(
    g,
    branch('M262 226Q262 170 284 142T296 92T322 70', [
      [264, 204, 11],
      [268, 172, 13],
      [286, 142, 11],
      [294, 112, 13],
      [302, 84, 10],
      [326, 68, 12],
    ]),
  );
  drawThing(
    g,
    branch('M392 228Q386 190 362 178', [
      [390, 208, 12],
      [372, 184, 11],
    ]),
  );
  drawHedges(g);
  drawGuest(g, 'player/sylvan_priest', { x: 206, y: 228 });
  drawThing(g, single('#e8486a'), { x: 232, y: 214, size: 0.86, degrees: 176 });
  drawGuest(g, 'player/dwarf_paladin', { x: 438, y: 228, looksLeft: true });
  for (const [x, y, size] of [
    [402, 76, 0.6],
    [432, 50, 0.42],
    [246, 62, 0.5],
  ] as const)
    drawThing(g, heart('#f58aa4').slice(1), { x, y: y - 20, size });
}

const drawGarden = (g: Paper) => {
  drawBackground(g);
  drawHedges(g);
};
const pages = pagesOn(drawGarden, ['#d8506e', '#ffe0a8', '#8e6ab8'], {
  pack1: ['player/human_priest', 'player/stonehorn_warrior', 'player/sylvan_mage'],
  pack2: [['monster/ogre2', 0.9], 'player/tinker_hunter', 'player/dwarf_priest'],
  stall: ['player/ashborn_rogue', 'player/fenfolk_paladin', ['monster/horned2', 0.88]],
});

function drawGarlandOnHub(g: Paper): void {
  const things = [single('#e8486a'), heart('#f58aa4'), single('#fff0ea')];
  drawGarland(g, things, { sag: 22, colour: '#ffe0e6', size: 0.94 });
}

/** Card with an unopened letter. */
const back = cardBack('#c8487a', [
  ['form', '#fff6e8', roundedBox(18, 42, 66, 48, 5), { edge: 2 }],
  ['line', '#d9b8a8', 2.6, 'M20 46L51 70L82 46M20 88L42 66M82 88L60 66'],
  ['at', 51, 44, heart('#e0304e').slice(1)],
]);

export const valentine: EventPictures = { head: drawHead, garland: drawGarlandOnHub, back, pages };
