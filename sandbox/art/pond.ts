import { createCanvas } from '@napi-rs/canvas';
import type { Hex } from './draw/colour.ts';
import { oval, roundedBox } from './draw/outline.ts';
import { drawGlow, drawHouse, drawThing, type Paper, PIXEL_RATIO, type Thing } from './feasts/drawing.ts';

const POND = { width: 682, height: 790 };
/**
 * Height in the picture of the beam on which the net runs. Above the beam there is only sky, as much as a phone has
 * room for.
 */
const BEAM_Y = 99;
const TOP = BEAM_Y - 15;
/** Height in the picture of the water's surface. */
const SURFACE_Y = 312;

function fill(g: Paper, from: number, to: number, ...colours: Hex[]): void {
  const gradient = g.createLinearGradient(0, from, 0, to);
  for (const [i, colour] of colours.entries()) gradient.addColorStop(i / (colours.length - 1), colour);
  g.fillStyle = gradient;
  g.fillRect(0, from, POND.width, to - from);
}

const reed = (x: number, y: number, h: number, lean: number): Thing => [
  [
    'flat',
    '#4f8f5a',
    `M${x - 5} ${y}Q${x - 3} ${y - h * 0.6} ${x + lean} ${y - h}Q${x + 5} ${y - h * 0.5} ${x + 5} ${y}Z`,
    { edge: 1.4 },
  ],
];
const bulrush = (x: number, y: number, h: number): Thing => [
  ['line', '#5a8a4c', 4, `M${x} ${y}V${y - h}`],
  ['flat', '#8a5a3c', roundedBox(x - 6, y - h - 8, 12, 40, 6), { edge: 1.6 }],
];
const weed = (x: number, h: number, tone: Hex): Thing => {
  const y = POND.height;
  return [
    [
      'fill',
      tone,
      `M${x - 9} ${y}Q${x - 22} ${y - h * 0.4} ${x - 2} ${y - h * 0.6}T${x + 4} ${y - h}Q${x + 22} ${y - h * 0.6} ${x + 8} ${y - h * 0.4}T${x + 12} ${y}Z`,
    ],
  ];
};

function jetty(g: Paper): void {
  drawThing(g, [
    ...[34, 178].map((x) => ['form', '#8a5f44', roundedBox(x - 8, SURFACE_Y - 22, 16, 120, 5), { edge: 2 }] as const),
    ['form', '#c08a5c', `M-8 ${SURFACE_Y - 36}H206V${SURFACE_Y - 14}H-8Z`, { edge: 2.4 }],
    ['line', '#8a5f44', 2.4, [28, 66, 104, 142, 180].map((x) => `M${x} ${SURFACE_Y - 34}V${SURFACE_Y - 17}`).join('')],
  ]);
}

/** Draws the pond from the side: a jetty, reeds, and the ground of the pond. */
function drawBackground(g: Paper): void {
  const { width, height } = POND;
  g.translate(0, -TOP);
  g.save();
  g.roundRect(0, BEAM_Y, width, height - BEAM_Y, [0, 0, 18, 18]);
  g.clip();
  fill(g, 0, SURFACE_Y, '#3d6fa8', '#8fc4cf', '#ffe3b0');
  drawGlow(g, 470, 220, 190, '#fff3c8c0');
  drawThing(g, [
    ['fill', '#fff6dc', oval(470, 216, 46)],
    ['fill', '#ffffff@0.55', `${oval(262, 140, 46, 9)}${oval(284, 132, 26, 11)}`],
    ['fill', '#8fb4bd', `M0 246L80 190L150 232L250 168L352 240L450 200L540 238L620 186L${width} 220V${SURFACE_Y}H0Z`],
    ['fill', '#6fa58c', `M0 270Q110 228 230 262T450 256T${width} 250V${SURFACE_Y}H0Z`],
  ]);
  drawHouse(g, 'mail', 330, 288, 0.42);
  drawHouse(g, 'friends', 572, 296, 0.5);
  drawThing(g, [['fill', '#5d9a6e', `M0 292Q160 276 330 290T${width} 282V${SURFACE_Y + 4}H0Z`]]);
  fill(g, SURFACE_Y, height, '#67c6c4', '#2f8fa0', '#1d6480', '#123f60');
  drawThing(g, [
    ['fill', '#d8f6ea@0.55', `M0 ${SURFACE_Y}H${width}V${SURFACE_Y + 5}H0Z`],
    [
      'fill',
      '#d8f6ea@0.16',
      `M420 ${SURFACE_Y}L540 ${SURFACE_Y}L420 ${height}L220 ${height}ZM250 ${SURFACE_Y}L300 ${SURFACE_Y}L120 ${height}L40 ${height}ZM600 ${SURFACE_Y}L640 ${SURFACE_Y}L580 ${height}L510 ${height}Z`,
    ],
    [
      'line',
      '#d8f6ea@0.22',
      2.4,
      [468, 626]
        .map((y) => Array.from({ length: 9 }, (_, i) => `M${20 + i * 78} ${y + (i % 2) * 5}q16 -9 34 0`).join(''))
        .join(''),
    ],
    [
      'fill',
      '#0f3552',
      `M0 ${height - 44}Q90 ${height - 78} 190 ${height - 50}T390 ${height - 44}T${width} ${height - 58}V${height}H0Z`,
    ],
  ]);
  for (const [x, h, tone] of [
    [30, 170, '#1d6a62'],
    [70, 110, '#2a8270'],
    [608, 190, '#1d6a62'],
    [650, 130, '#2a8270'],
    [300, 84, '#1d6a62'],
    [452, 100, '#236f66'],
  ] as const)
    drawThing(g, weed(x, h, tone));
  drawThing(g, [
    ['flat', '#4a5f80', roundedBox(136, height - 74, 58, 34, 16), { edge: 1.6 }],
    ['flat', '#5d7494', roundedBox(182, height - 62, 40, 24, 11), { edge: 1.6 }],
    ['flat', '#b5803c', roundedBox(520, height - 92, 62, 42, 6), { edge: 1.8 }],
    [
      'flat',
      '#d9a652',
      `M520 ${height - 74}V${height - 90}Q551 ${height - 112} 582 ${height - 90}V${height - 74}Z`,
      { edge: 1.8 },
    ],
    ['fill', '#f3d98a', roundedBox(545, height - 80, 12, 16, 3)],
  ]);
  for (const [x, h, lean] of [
    [612, 110, 16],
    [634, 150, -8],
    [654, 120, 12],
    [672, 160, -14],
    [594, 70, 10],
  ] as const)
    drawThing(g, reed(x, SURFACE_Y + 14, h, lean));
  drawThing(g, bulrush(644, SURFACE_Y + 12, 128));
  drawThing(g, bulrush(664, SURFACE_Y + 12, 100));
  jetty(g);
  g.restore();
  // The beam on which the net runs.
  drawThing(g, [
    ['form', '#a9744a', `M-10 92H${width + 10}V106H-10Z`, { edge: 2.2 }],
    ['line', '#7d5138', 2, `M30 99H150M210 99H330M400 99H500M560 99H640`],
  ]);
}

const SHADE: Hex = '#0e3350';

interface Creature {
  /** Outline of the body round its middle, with the nose to the right. */
  body: string;
  /** Outline of the fins behind the body. */
  fins: string;
  /** Details that are only visible when the creature is in the net. */
  marks: (colour: Hex) => Thing;
}
const eye = (x: number, y: number, size = 1): Thing => [['eye', x, y, size, 'calm']];
const belly = (path: string): Thing => [['fill', 'white@0.4', path]];

/** Creatures from the commonest to the rarest. Each can be recognised by its shadow. */
const creatures: readonly Creature[] = [
  {
    body: 'M28 0Q10 -12 -15 -3L-29 -11L-24 0L-29 11L-15 3Q10 12 28 0Z',
    fins: 'M-2 -6L4 -14L10 -6Z',
    marks: () => [...belly('M22 3Q8 8 -12 3Q8 4 22 3Z'), ...eye(17, -1, 0.5)],
  },
  {
    body: 'M32 4Q26 -22 -4 -20Q-22 -16 -26 -2L-42 -14L-38 2L-42 16L-26 6Q-14 20 8 18Q28 16 32 4Z',
    fins: 'M-6 -19L6 -32L16 -17Z',
    marks: () => [
      ...belly('M28 8Q10 24 -14 12Q8 14 28 8Z'),
      ['line', 'ink@0.5', 2.4, 'M31 6Q26 9 22 7'],
      ...eye(16, -4, 0.8),
    ],
  },
  {
    body: 'M48 0Q30 -24 -8 -18L-30 -5L-52 -20L-44 0L-52 20L-30 5L-8 18Q30 24 48 0Z',
    fins: 'M-8 -16L6 -34L26 -17ZM-2 15L4 30L18 16Z',
    marks: () => [
      ['line', 'ink@0.35', 2.2, 'M-14 -10q5 5 0 10q5 5 0 10M0 -12q5 6 0 12q5 6 0 12M14 -12q5 6 0 12q5 6 0 12'],
      ...belly('M42 5Q18 22 -12 14Q16 14 42 5Z'),
      ...eye(31, -4, 0.8),
    ],
  },
  {
    body: 'M-24 -42H10V-4Q32 2 40 12V28H-24Z',
    fins: 'M-24 27H42V34H-24Z',
    marks: () => [
      ['line', 'white@0.7', 3, 'M-2 -22L10 -16M-2 -10L12 -4M0 0L18 4'],
      ['line', 'ink@0.5', 2.4, 'M-24 -32H10'],
    ],
  },
  {
    body: 'M-70 4Q-42 -26 -14 -6Q10 10 34 -6Q44 -16 62 -12Q78 -8 76 2Q72 12 54 8Q44 6 36 12Q8 28 -22 8Q-44 -10 -62 10Q-72 12 -70 4Z',
    fins: 'M-40 -12Q-20 -24 0 -2Z',
    marks: () => [...belly('M70 6Q50 6 36 10Q10 22 -14 8Q10 16 36 5Q52 0 70 6Z'), ...eye(62, -4, 0.8)],
  },
  {
    body: 'M96 2Q60 -48 -20 -36L-62 -10L-100 -42L-86 0L-100 42L-62 10L-20 36Q60 44 96 2Z',
    fins: 'M-14 -34L10 -64L50 -36ZM4 34L10 58L36 34Z',
    marks: (colour) => [
      ['line', 'ink@0.3', 3, 'M-30 -20q9 10 0 20q9 10 0 20M-6 -24q10 12 0 24q10 12 0 24M18 -26q10 13 0 26q10 13 0 26'],
      ...belly('M88 8Q40 38 -22 28Q40 28 88 8Z'),
      ['line', `${colour}-30`, 3, 'M92 8Q80 14 70 8'],
      ['line', '#f3cb6d', 4, 'M70 -26q10 -12 18 -2'],
      ...eye(62, -8, 1.3),
    ],
  },
];

/** Colours of the creatures that are caught, by the pool in which they live. */
const coloursByPool: Readonly<Record<string, readonly Hex[]>> = {
  clay: ['#e8b04c', '#c9805a', '#e0733f', '#8a5f44', '#e8943c', '#d9524a'],
  moss: ['#b9d05a', '#7fae5a', '#5fa878', '#6a7a4c', '#9ac04a', '#3f9a8a'],
  reed: ['#9fd4d8', '#d9a25c', '#6f9ad0', '#7a6a9a', '#c79ad0', '#4a78c0'],
  moon: ['#ffe9a8', '#b9c4f0', '#a98ae0', '#d97aa8', '#f0a8c8', '#e8c45a'],
};

const shadow = ({ body, fins }: Creature): Thing => [
  ['fill', SHADE, fins],
  ['fill', SHADE, body],
];
const inColour = ({ body, fins, marks }: Creature, colour: Hex): Thing => [
  ['flat', `${colour}-18`, fins, { edge: 2.2 }],
  ['form', colour, body, { edge: 2.4 }],
  ...marks(colour),
];

/** Hoop with a bag of cords. */
const NET_OUTLINE =
  'M-70 0Q-64 86 0 104Q64 86 70 0M-46 6Q-36 74 0 104M46 6Q36 74 0 104M-20 8Q-14 70 0 104M20 8Q14 70 0 104M-64 32Q0 54 64 32M-50 62Q0 84 50 62';
const net: Thing = [
  ['fill', '#fff3d8@0.2', 'M-70 0Q-64 86 0 104Q64 86 70 0Z'],
  ['line', 'ink@0.7', 4.6, NET_OUTLINE],
  ['line', '#fff3d8', 2.2, NET_OUTLINE],
  ['line', 'ink', 11, oval(0, 0, 72, 14)],
  ['line', '#d9a25c', 6, oval(0, 0, 72, 14)],
];
const ring: Thing = [['line', '#eafff6@0.8', 4, oval(0, 0, 60, 13)]];

/** Width and height of the pictures of things that move. */
const SPRITE_SIZE = 220;
/** Distance from the upper edge of the picture to the hoop of the net. */
const HOOP_Y = 40;

function paper({ width, height }: { width: number; height: number }, draw: (g: Paper) => void): Buffer {
  const canvas = createCanvas(width * PIXEL_RATIO, height * PIXEL_RATIO);
  const g = canvas.getContext('2d');
  g.scale(PIXEL_RATIO, PIXEL_RATIO);
  draw(g);
  return canvas.toBuffer('image/png');
}
const sprite = (thing: Thing, y = SPRITE_SIZE / 2): Buffer =>
  paper({ width: SPRITE_SIZE, height: SPRITE_SIZE }, (g) => drawThing(g, thing, { x: SPRITE_SIZE / 2, y }));

/** Rope that looks the same at any length. */
const rope: Thing = [
  ['fill', 'ink', 'M0 0H8V40H0Z'],
  ['fill', '#d9c08c', 'M1.6 0H6.4V40H1.6Z'],
  ['fill', '#fff3d8@0.5', 'M2.4 0H4V40H2.4Z'],
];

/**
 * Draws a picture for fishing: `ground`, `net`, `rope` or `ring`; the shadow of a creature, such as `shadow_3`; or the
 * creature in the colours of a pool, such as `fish_3_moon`.
 */
export function drawPond(name: string): Buffer {
  const [what, kind = '', look = ''] = name.split('_');
  const creature = creatures[Number(kind)] ?? creatures[0]!;
  if (what === 'shadow') return sprite(shadow(creature));
  if (what === 'fish')
    return sprite(inColour(creature, (coloursByPool[look] ?? coloursByPool.clay!)[Number(kind)] ?? '#e8943c'));
  if (what === 'net') return sprite(net, HOOP_Y);
  if (what === 'rope') return paper({ width: 8, height: 40 }, (g) => drawThing(g, rope));
  return what === 'ring' ? sprite(ring) : paper({ width: POND.width, height: POND.height - TOP }, drawBackground);
}
