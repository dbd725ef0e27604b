import { oval, roundedBox } from '../draw/outline.ts';
import {
  cardBack,
  darken,
  drawCord,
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

const lantern: Thing = [
  ['line', '#2a2148', 2.4, 'M0 0V10'],
  ['form', '#d2963a', 'M-14 16L0 4L14 16L11 42H-11Z', { edge: 1.9 }],
  ['fill', '#fff3b8', 'M-8 19H8L6 37H-6Z'],
];
const key: Thing = [
  ['line', '#ffe9b0', 2, 'M0 0V10'],
  ['form', '#f7c64b', `${oval(0, 20, 10)}M-3 28H3V54H13V48H3Z`, { edge: 1.8 }],
  ['fill', '#3b2e64', oval(0, 20, 4)],
];

const stein = (x: number, y: number): Thing => [
  ['line', '#d2963a', 3.4, `M${x + 7} ${y - 14}q9 0 9 7t-9 7`],
  ['form', '#e0a44a', roundedBox(x - 7, y - 18, 14, 18, 3), { edge: 1.6 }],
  ['form', '#fff9e6', `${oval(x - 4, y - 19, 5)}${oval(x + 4, y - 20, 6)}`, { edge: 1.2 }],
];

/** Table laid for one more guest. */
const table: Thing = [
  ['form', '#8a5330', `${roundedBox(-176, -8, 12, 46, 3)}${roundedBox(164, -8, 12, 46, 3)}`, { edge: 2 }],
  ['form', '#f6ead2', 'M-196 -22H196L188 8Q150 18 112 8T36 8T-40 8T-116 8T-188 8Z', { edge: 2.2 }],
  ['line', '#d8413a', 3, 'M-190 -2H190'],
  ...stein(-146, -22),
  ['form', '#e0a050', oval(-92, -30, 24, 12, -6), { edge: 1.8 }],
  ['line', '#fff0c8', 3, 'M-104 -33L-99 -25M-93 -35L-88 -27M-82 -36L-77 -28'],
  ['form', '#fff6e8', roundedBox(-5, -50, 10, 28, 3), { edge: 1.6 }],
  ['form', '#ffc24a', 'M0 -72Q9 -58 0 -51Q-9 -58 0 -72Z', { edge: 1.4 }],
  ['form', '#c98a50', oval(74, -26, 30, 8), { edge: 1.8 }],
  ['form', '#d8413a', `${oval(62, -34, 9)}${oval(82, -36, 10)}`, { edge: 1.6 }],
  ['form', '#7fc05a', oval(72, -44, 9), { edge: 1.6 }],
  ...stein(138, -22),
];

/** Empty chair of the returning player, with a flower on it. */
const chair: Thing = [
  ['form', '#a9683a', 'M-24 0V-74H-16V-44H16V-74H24V0H16V-28H-16V0Z', { edge: 2 }],
  ['form', '#c98a50', roundedBox(-28, -82, 56, 12, 5), { edge: 2 }],
  ['line', '#3f7a4a', 2.6, 'M0 -36Q4 -48 2 -54'],
  ['form', '#ffc2cf', `${oval(-3, -58, 5)}${oval(7, -58, 5)}${oval(2, -64, 5)}${oval(2, -53, 5)}`, { edge: 1.2 }],
  ['fill', '#f7c64b', oval(2, -58, 3)],
];

function drawHead(g: Paper): void {
  const { width, height } = HEAD_SIZE;
  drawSky(g, 190, '#161c4a', '#3a4390', '#9a74a8');
  drawThing(g, [
    [
      'fill',
      '#fff3cf@0.9',
      Array.from({ length: 26 }, (_, i) => oval((i * 197) % width, 8 + ((i * i * 17) % 96), i % 3 ? 1.3 : 2)).join(''),
    ],
    ['fill', '#fff3cf', 'M560 18A25 25 0 1 0 590 50A21 21 0 0 1 560 18Z'],
    ['fill', '#3d3f80', `M0 152Q110 116 230 148T450 138T${width} 142V${height}H0Z`],
  ]);
  drawHouse(g, 'friends', 84, 190, 0.74);
  drawHouse(g, 'mail', 596, 188, 0.56);
  darken(g, '#1a2a6a4a');
  drawGlow(g, 322, 150, 220, '#ffca7a80');
  drawThing(g, [['fill', '#4a4f88', `M0 188Q160 176 330 186T${width} 184V${height}H0Z`]]);
  drawGuest(g, 'player/dwarf_warrior', { x: 176, y: 198 });
  drawGuest(g, 'player/human_mage', { x: 250, y: 194 });
  drawGuest(g, 'player/sylvan_priest', { x: 392, y: 194, looksLeft: true });
  drawThing(g, chair, { x: 322, y: 206, size: 0.98 });
  drawThing(g, table, { x: 316, y: 214, size: 0.94 });
  drawCord(g, [120, 34, 520, 34], Array(5).fill(lantern), { sag: 14, size: 0.6 });
  for (const x of [160, 240, 320, 400, 480]) drawGlow(g, x, 62, 44, '#ffd98a66');
}

function drawGarlandOnHub(g: Paper): void {
  const things = [lantern, key, lantern];
  const look = { sag: 22, size: 0.94, colour: '#ffe9b0' } as const;
  // The purse covers the other things on the left.
  drawGarland(g, things, look, [[], [], lantern]);
}

/** Card with a door that stands ajar. */
const back = cardBack('#3b4e8c', [
  ['fill', '#ffd98a', 'M60 106V34H76V112Z'],
  ['form', '#8fb4dc', 'M26 108V46Q26 28 44 28H58L68 38V116Z', { edge: 2.2 }],
  ['fill', '#fff3d2', oval(60, 76, 4)],
]);

export const homecoming: EventPictures = { head: drawHead, garland: drawGarlandOnHub, back };
