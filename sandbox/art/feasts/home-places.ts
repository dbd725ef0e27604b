import { oval, roundedBox } from '../draw/outline.ts';
import {
  drawGlow,
  drawGuest,
  drawSky,
  drawThing,
  type EventPictures,
  HEAD_SIZE,
  type Paper,
  type Thing,
} from './drawing.ts';
import { homecoming } from './homecoming.ts';

const parcel = (x: number, size: number, colour: `#${string}`): Thing => [
  ['form', colour, roundedBox(x, -size, size * 1.2, size, 4), { edge: 1.8 }],
  ['line', '#fff0d0', 3, `M${x + size * 0.6} ${-size}V0M${x} ${-size * 0.5}H${x + size * 1.2}`],
  [
    'form',
    '#f7c64b',
    oval(x + size * 0.46, -size - 3, 7, 4, 24) + oval(x + size * 0.76, -size - 3, 7, 4, -24),
    { edge: 1.2 },
  ],
];

/** Narrow house whose door stands ajar, with something on its step. */
const cottage = (wall: `#${string}`, roof: `#${string}`, door: `#${string}`): Thing => [
  ['form', wall, 'M-58 0V-112H58V0Z', { edge: 2 }],
  ['form', roof, 'M-72 -104L0 -168L72 -104Z', { edge: 2.2 }],
  ['form', '#ffd98c', oval(0, -124, 10), { edge: 1.8 }],
  ['form', '#ffdf94', 'M-20 0V-62Q-20 -84 0 -84T20 -62V0Z', { edge: 2.2 }],
  ['form', door, 'M20 0V-62Q20 -78 10 -82L36 -74Q42 -70 42 -58V8Z', { edge: 2 }],
  ['fill', '#fff3d2', oval(36, -34, 2.6)],
  ['form', '#ffd98c', roundedBox(-46, -70, 16, 20, 2), { edge: 1.6 }],
];

function drawLaneHead(g: Paper): void {
  const { width, height } = HEAD_SIZE;
  drawSky(g, 200, '#141a46', '#343a86', '#8a6aa6');
  const stars = Array.from({ length: 30 }, (_, i) =>
    oval((i * 151) % width, 8 + ((i * i * 13) % 110), i % 3 ? 1.3 : 2),
  );
  drawThing(g, [
    ['fill', '#fff3cf@0.9', stars.join('')],
    ['fill', '#2c3170', `M0 178L40 140L84 176L130 128L184 178L226 150L290 206V${height}H0Z`],
    ['fill', '#ffce7a', roundedBox(36, 156, 8, 10, 1) + roundedBox(126, 150, 8, 10, 1)],
  ]);
  const houses = [
    [454, cottage('#a58cb4', '#8c4456', '#3f8e8a')],
    [590, cottage('#c9a27a', '#3f6ca8', '#a0525e')],
  ] as const;
  for (const [x, one] of houses) drawThing(g, one, { x, y: 200 });
  drawThing(g, [['fill', '#47457a', `M0 196Q160 188 330 198T${width} 196V${height}H0Z`]]);
  for (const [x] of houses) drawGlow(g, x, 190, 74, '#ffca7a90');
  drawThing(g, parcel(-34, 26, '#d8413a'), { x: 440, y: 218 });
  drawThing(g, parcel(-20, 20, '#3f8e8a'), { x: 372, y: 216 });
  drawThing(g, parcel(6, 30, '#7446ac'), { x: 372, y: 220 });
  drawGuest(g, 'player/dwarf_warrior', { x: 318, y: 224, size: 0.86 });
}

const fire: Thing = [
  ['fill', '#ff8a3a', 'M-34 0Q-44 -40 -20 -56Q-18 -34 -4 -40Q-12 -76 12 -92Q10 -62 26 -52Q34 -38 34 0Z'],
  ['fill', '#ffd25a', 'M-20 0Q-26 -24 -12 -34Q-6 -18 2 -26Q0 -46 12 -54Q10 -34 20 -26Q22 -12 20 0Z'],
];
const crystal = (x: number, high: number): Thing => [
  ['form', '#5aa6ee', `M${x - 9} 0V${-high * 0.7}L${x} ${-high}L${x + 9} ${-high * 0.7}V0Z`, { edge: 1.8 }],
  ['line', '#d6efff', 2, `M${x - 3} -4V${-high * 0.66}`],
];
const hearth: Thing = [
  ['form', '#8b86a8', roundedBox(-112, -150, 224, 150, 8), { edge: 2.4 }],
  ['form', '#a9683a', roundedBox(-128, -166, 256, 22, 6), { edge: 2.4 }],
  ['form', '#2a1b36', 'M-74 0V-78Q-74 -118 0 -118T74 -78V0Z', { edge: 2.4 }],
  ['at', 0, -6, fire],
  ['form', '#f6ead2', roundedBox(-100, -186, 12, 20, 3), { edge: 1.6 }],
  ['form', '#3f8e8a', oval(96, -176, 13, 11), { edge: 1.8 }],
];
const embers: Thing = [
  ...crystal(-50, 34),
  ...crystal(-32, 24),
  ...crystal(44, 40),
  ...crystal(26, 22),
  ['form', '#c98a50', roundedBox(-62, -8, 124, 10, 5), { edge: 1.8 }],
];
const chair: Thing = [
  [
    'form',
    '#a0525e',
    'M-46 0V-56Q-58 -60 -56 -76T-36 -84V-120Q-34 -138 0 -138T36 -120V-84Q54 -88 56 -76T46 -56V0Z',
    { edge: 2.2 },
  ],
  ['form', '#c2727a', roundedBox(-34, -62, 68, 22, 8), { edge: 1.8 }],
];

function drawHearthHead(g: Paper): void {
  const { width, height } = HEAD_SIZE;
  drawSky(g, 200, '#4a3152', '#6a4456');
  const boards = Array.from({ length: 12 }, (_, i) => `M${i * 60 + 20} 0V192`).join('');
  drawThing(g, [
    ['line', '#3c2846', 3, boards],
    ['fill', '#8a5a44', `M0 190H${width}V${height}H0Z`],
    ['line', '#6a4436', 3, `M0 208H${width}M0 226H${width}`],
    ['form', '#2c3776', roundedBox(506, 34, 86, 86, 8), { edge: 2.4 }],
    ['fill', '#fff3cf', oval(566, 60, 11)],
    ['line', '#a9683a', 6, 'M549 36V118M508 77H590'],
  ]);
  drawThing(g, hearth, { x: 268, y: 200 });
  drawGlow(g, 268, 150, 210, '#ffb45a78');
  drawThing(g, embers, { x: 268, y: 200 });
  drawThing(g, [['form', '#3f6ca8', oval(268, 220, 132, 12), { edge: 1.8 }]]);
  drawThing(g, chair, { x: 452, y: 214 });
  drawGuest(g, 'player/sylvan_priest', { x: 110, y: 214 });
}

const { garland, back } = homecoming;
/** Pictures of the events about a lane with parcels on its steps, and about a hearth. */
export const lane: EventPictures = { head: drawLaneHead, garland, back };
export const ashes: EventPictures = { head: drawHearthHead, garland, back };
