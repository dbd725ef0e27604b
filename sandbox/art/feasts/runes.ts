import type { Hex } from '../draw/colour.ts';
import { oval, roundedBox } from '../draw/outline.ts';
import {
  cardBack,
  drawGarland,
  drawGlow,
  drawGuest,
  drawThing,
  type EventPictures,
  HEAD_SIZE,
  type Paper,
  type Thing,
} from './drawing.ts';

const note = (tone: Hex): Thing => [
  ['line', '#ffe9b0', 2, 'M0 0V8'],
  ['form', tone, `${oval(-6, 40, 8, 6, -20)}M-1 10H4V40H-1Z`, { edge: 1.7 }],
  ['form', tone, 'M3 10Q18 14 18 28Q12 20 3 21Z', { edge: 1.7 }],
];
const shard = (tone: Hex): Thing => [
  ['line', '#ffe9b0', 2, 'M0 0V10'],
  ['form', tone, 'M-12 18L0 8L12 18L9 42L0 52L-9 42Z', { edge: 1.8 }],
  ['line', 'white@0.8', 2.6, 'M-4 20V38L4 30V42'],
];

/** Singing rune stone. */
const singingStone = (tone: Hex, sign: string, mouth: number): Thing => [
  ['form', tone, 'M-44 0Q-52 -60 -34 -104Q0 -132 34 -104Q52 -60 44 0Z', { edge: 2.4 }],
  ['line', '#fff6d8', 5, sign],
  ['fill', 'ink', `${oval(-14, -42, 4, 5)}${oval(14, -42, 4, 5)}`],
  ['fill', 'ink', oval(0, -20, 8, mouth)],
];

/** Draws a vault with rune stones that sing for a listener between the first two. */
function drawHead(g: Paper): void {
  const { width, height } = HEAD_SIZE;
  g.fillStyle = '#2a2150';
  g.fillRect(0, 0, width, height);
  const bricks = Array.from({ length: 8 }, (_, row) =>
    Array.from({ length: 12 }, (_, i) => roundedBox((i - (row % 2) / 2) * 62 + 2, row * 28 + 2, 58, 24, 4)).join(''),
  ).join('');
  drawThing(g, [
    ['fill', '#43387a', bricks],
    // Three arches that carry the house.
    ...[110, 330, 550].map((x): Thing[number] => [
      'flat',
      '#1d1640',
      `M${x - 92} 204V104Q${x - 92} 18 ${x} 18T${x + 92} 104V204Z`,
      { edge: 3 },
    ]),
  ]);
  for (const [x, tone] of [
    [110, '#5fd0c0'],
    [330, '#f0a0d8'],
    [520, '#ffc65e'],
  ] as const)
    drawGlow(g, x, 130, 130, `${tone}70`);
  drawThing(g, [
    ['fill', '#54468a', `M0 196H${width}V${height}H0Z`],
    ['fill', '#3d3270', `M0 226H${width}V${height}H0Z`],
  ]);
  drawThing(g, singingStone('#4aa89a', 'M-10 -96V-66L8 -80V-60', 11), { x: 110, y: 216, size: 1.06 });
  drawThing(g, singingStone('#b06ac0', 'M-12 -92L0 -70L12 -92M0 -70V-58', 7), { x: 318, y: 216, size: 0.9 });
  drawThing(g, singingStone('#d89a3c', 'M-9 -90H9L-9 -62H9', 4), { x: 432, y: 214, size: 0.66 });
  for (const [x, y, tone, size] of [
    [172, 42, '#7fe0c4', 0.8],
    [206, 74, '#7fe0c4', 0.6],
    [268, 40, '#f0a0d8', 0.66],
    [392, 52, '#f0a0d8', 0.74],
    [512, 84, '#ffd766', 0.56],
  ] as const)
    drawThing(g, note(tone).slice(1), { x, y, size, degrees: 8 });
  drawGuest(g, 'player/tinker_priest', { x: 380, y: 230, looksLeft: true });
}

function drawGarlandOnHub(g: Paper): void {
  const things = [shard('#5fd0c0'), note('#ffd766'), shard('#c58af0')];
  drawGarland(g, things, { sag: 22, colour: '#ffe9b0', size: 0.94 });
}

export const runes: EventPictures = {
  head: drawHead,
  garland: drawGarlandOnHub,
  back: cardBack('#5a3a9a', [['at', 51, 36, shard('#c58af0')]]),
};
