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

const lamp: Thing = [
  ['line', '#3a2434', 2.4, 'M0 0V9'],
  ['form', '#a9683a', 'M-13 14L0 4L13 14V40H-13Z', { edge: 1.9 }],
  ['fill', '#fff0a8', roundedBox(-8, 17, 16, 18, 3)],
  ['form', '#a9683a', roundedBox(-15, 38, 30, 6, 2), { edge: 1.5 }],
];

const gem = (colour: Hex): Thing => [
  ['line', '#ffe9b0', 2, 'M0 0V10'],
  ['form', colour, 'M-17 20L-9 10H9L17 20L0 44Z', { edge: 1.8 }],
  ['line', 'white@0.7', 2, 'M-17 20H17M-6 20L0 42L6 20'],
];

/** Treasure map. */
const map: Thing = [
  ['form', '#f6e6bc', 'M-30 -22L-10 -17L10 -23L30 -18V20L10 15L-10 21L-30 16Z', { edge: 2 }],
  ['line', '#b98a50', 1.8, 'M-10 -17V21M10 -23V15'],
  ['line', '#d8413a', 4, 'M14 0L24 10M24 0L14 10'],
  ['line', '#8a5a40', 2.6, 'M-22 -8Q-12 -12 -6 -2T8 4'],
];

const heap = (colour: Hex): Thing => [
  ['flat', colour, 'M-64 0Q-52 -30 -24 -36Q0 -52 26 -34Q54 -28 64 0Z', { edge: 2 }],
  ['fill', '#5e3a34@0.35', `${oval(-24, -16, 9, 5)}${oval(12, -26, 8, 5)}${oval(30, -10, 10, 5)}`],
];

const spade: Thing = [
  ['form', '#a9744a', roundedBox(-3, -84, 6, 60, 2), { edge: 1.7 }],
  ['form', '#a9744a', roundedBox(-12, -90, 24, 8, 3), { edge: 1.7 }],
  ['form', '#aebbd0', 'M-12 -26H12V-6Q0 8 -12 -6Z', { edge: 1.9 }],
];

function drawHead(g: Paper): void {
  const { width, height } = HEAD_SIZE;
  drawSky(g, 180, '#2f4a78', '#7a6a9a', '#f0b088');
  drawThing(g, [
    [
      'fill',
      '#fff3cf@0.9',
      Array.from({ length: 18 }, (_, i) => oval((i * 197) % width, 8 + ((i * i * 17) % 58), 1.6)).join(''),
    ],
    ['fill', '#6a5a80', `M0 150L90 98L180 144L290 90L400 146L500 104L590 142L${width} 112V${height}H0Z`],
    ['fill', '#8a6a58', `M0 176Q160 150 330 172T${width} 166V${height}H0Z`],
  ]);
  drawThing(g, heap('#a9744a'), { x: 92, y: 198, size: 1.2 });
  drawThing(g, heap('#946040'), { x: 574, y: 198, size: 1.25 });
  drawThing(g, [
    ['fill', '#a97850', `M0 190Q160 178 330 188T${width} 186V${height}H0Z`],
    ['flat', '#2a1a34', oval(316, 214, 128, 20), { edge: 2.4 }],
    ['fill', '#4a2a40', 'M196 208Q316 246 436 208Q430 232 316 234Q202 232 196 208Z'],
  ]);
  drawGlow(g, 316, 216, 130, '#ffd27a90');
  drawThing(g, [
    // Sheet that keeps off the rain, on four poles. One of them is a ladder.
    ['form', '#a9744a', `${roundedBox(184, 78, 9, 136, 3)}${roundedBox(440, 78, 9, 136, 3)}`, { edge: 2 }],
    ['form', '#e8c88a', 'M160 84Q316 8 472 84L458 100Q388 78 340 94Q300 104 256 90Q214 84 174 100Z', { edge: 2.4 }],
    ['line', '#b98a50', 2.4, 'M236 54L256 90M316 46V96M396 54L388 84'],
    ['line', '#f3dfae', 3, 'M290 96V216M344 94V216M290 124H344M290 152H344M290 180H344'],
  ]);
  for (const [x, y] of [
    [212, 92],
    [420, 92],
  ] as const) {
    drawGlow(g, x, y + 28, 70, '#ffd98ab0');
    drawThing(g, lamp, { x, y, size: 0.9 });
  }
  drawGuest(g, 'player/dwarf_warrior', { x: 130, y: 230 });
  // The map is held upside down.
  drawThing(g, map, { x: 152, y: 178, size: 0.95, degrees: 176 });
  drawGuest(g, 'player/tinker_hunter', { x: 474, y: 228, looksLeft: true });
  drawThing(g, spade, { x: 62, y: 232, size: 0.96, degrees: -12 });
  drawThing(g, gem('#5ab8e0'), { x: 238, y: 190, size: 0.66, degrees: 30 });
  drawThing(g, gem('#e0554a'), { x: 392, y: 196, size: 0.6, degrees: -24 });
}

function drawGarlandOnHub(g: Paper): void {
  const things = [lamp, gem('#5ab8e0'), lamp];
  drawGarland(g, things, { sag: 22, colour: '#e8c88a', size: 0.94 });
}

const back = cardBack('#8a5530', [['at', 51, 38, gem('#5ab8e0').slice(1)]]);

export const treasure: EventPictures = { head: drawHead, garland: drawGarlandOnHub, back };
