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

const burst = (colour: Hex, arms: number, reach: number): Thing => {
  const at = (i: number, r: number) => {
    const turn = (i / arms) * 2 * Math.PI;
    return `${(Math.cos(turn) * r).toFixed(1)} ${(Math.sin(turn) * r).toFixed(1)}`;
  };
  const each = Array.from({ length: arms }, (_, i) => i);
  return [
    ['line', colour, 3.4, each.map((i) => `M${at(i, reach * 0.3)}L${at(i, reach * 0.78)}`).join('')],
    ['line', '#fff6d8', 2, each.map((i) => `M${at(i + 0.5, reach * 0.42)}L${at(i + 0.5, reach * 0.6)}`).join('')],
    [
      'fill',
      '#fff6d8',
      each
        .map((i) => {
          const [x, y] = at(i, reach).split(' ').map(Number) as [number, number];
          return oval(x, y, 3.2);
        })
        .join(''),
    ],
  ];
};

const rocket = (colour: Hex): Thing => [
  ['line', '#d9a878', 3, 'M0 26V60'],
  ['form', colour, roundedBox(-8, 4, 16, 30, 3), { edge: 1.8 }],
  ['form', '#f7c64b', 'M-11 6L0 -14L11 6Z', { edge: 1.8 }],
  ['line', '#fff3dc', 3, 'M-7 14H7M-7 23H7'],
];

const flake: Thing = [
  ['line', '#dff0ff', 2, 'M0 0V12'],
  [
    'line',
    '#ffffff',
    3.4,
    'M0 12V48M-16 21L16 39M16 21L-16 39M-5 16L0 21L5 16M-5 44L0 39L5 44M-17 28L-10 26L-12 19M17 28L10 26L12 19M-17 32L-10 34L-12 41M17 32L10 34L12 41',
  ],
];

/** Tower with a clock. */
const clock: Thing = [
  ['flat', '#4a5a9a', 'M-46 112V-30H46V112Z', { edge: 2.4 }],
  ['flat', '#33407a', 'M-60 -26L0 -104L60 -26Z', { edge: 2.4 }],
  [
    'fill',
    '#f4f8ff',
    'M-60 -26L0 -104L60 -26Q48 -34 40 -28Q30 -42 20 -34Q8 -48 -4 -38Q-18 -46 -26 -32Q-40 -40 -60 -26Z',
  ],
  ['form', '#f7c64b', oval(0, 18, 38), { edge: 2.2 }],
  ['fill', '#fffbe8', oval(0, 18, 30)],
  [
    'line',
    '#33407a',
    3,
    Array.from({ length: 12 }, (_, i) => {
      const turn = (i / 12) * 2 * Math.PI;
      const point = (r: number) => `${(Math.sin(turn) * r).toFixed(1)} ${(18 - Math.cos(turn) * r).toFixed(1)}`;
      return `M${point(i % 3 ? 26 : 22)}L${point(28)}`;
    }).join(''),
  ],
  ['line', '#c23a3f', 5, 'M0 18V-4'],
  ['fill', '#33407a', oval(0, 18, 4.4)],
];

function drawBackground(g: Paper): void {
  const { width, height } = HEAD_SIZE;
  drawSky(g, 200, '#0f1a4c', '#2c4498', '#7a8ad0');
  drawThing(g, [
    [
      'fill',
      '#ffffff@0.8',
      Array.from({ length: 40 }, (_, i) => oval((i * 89) % width, 6 + ((i * 61) % 150), i % 3 ? 1.3 : 2.2)).join(''),
    ],
  ]);
  for (const [x, y, colour] of [
    [150, 62, '#ff8a7a'],
    [452, 54, '#ffd766'],
    [556, 92, '#7fe0c4'],
  ] as const)
    drawGlow(g, x, y, 110, `${colour}60`);
  drawThing(g, burst('#ff8a7a', 14, 52), { x: 150, y: 62 });
  drawThing(g, burst('#ffd766', 16, 58), { x: 452, y: 54 });
  drawThing(g, burst('#7fe0c4', 12, 36), { x: 556, y: 92 });
  drawThing(g, [['fill', '#3a4c94', `M0 150Q120 116 250 146T470 138T${width} 142V${height}H0Z`]]);
  drawHouse(g, 'friends', 78, 190, 0.68);
  drawHouse(g, 'shop', 586, 190, 0.68);
  darken(g, '#1a2a6a52');
  drawThing(g, clock, { x: 306, y: 106, size: 0.86 });
  drawGlow(g, 306, 120, 76, '#fff0b870');
  drawThing(g, [
    // Snow on two roofs.
    ['fill', '#eaf2ff', `M0 182Q160 166 330 180T${width} 178V${height}H0Z`],
    ['fill', '#c9d8f4', `M0 212Q100 200 180 212T350 208T530 212T${width} 206V${height}H0Z`],
  ]);
}

function drawHead(g: Paper): void {
  drawBackground(g);
  drawGuest(g, 'player/human_mage', { x: 150, y: 226 });
  drawGuest(g, 'player/dwarf_hunter', { x: 214, y: 230 });
  drawThing(g, rocket('#e0454a'), { x: 262, y: 176, size: 0.94, degrees: 6 });
  drawGuest(g, 'player/fenfolk_rogue', { x: 382, y: 228, looksLeft: true });
  drawGuest(g, 'monster/boar_snow', { x: 454, y: 230, size: 0.7, looksLeft: true });
  drawThing(g, rocket('#f0a03c'), { x: 442, y: 142, size: 0.8, degrees: -14 });
}

const pages = pagesOn(drawBackground, ['#3a5cc0', '#ffd766', '#e0454a'], {
  pack1: ['player/sylvan_warrior', ['monster/boar_snow', 0.74], 'player/dwarf_priest'],
  pack2: ['player/tinker_paladin', 'player/human_hunter', 'player/stonehorn_mage'],
  stall: ['player/ashborn_priest', 'player/fenfolk_rogue', ['monster/ogre2', 0.88]],
});

function drawGarlandOnHub(g: Paper): void {
  const things = [flake, rocket('#e0454a'), flake];
  drawGarland(g, things, { sag: 22, colour: '#dff0ff', size: 0.92 });
}

const back = cardBack('#27408f', [['at', 51, 48, clock.slice(3)]]);

export const newyear: EventPictures = { head: drawHead, garland: drawGarlandOnHub, back, pages };
