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
  GARLAND_SIZE,
  HEAD_SIZE,
  onBothSides,
  type Paper,
  type Thing,
} from './drawing.ts';
import { pagesOn } from './page-pictures.ts';

const [RED, GOLD] = ['#d8413a', '#f7c64b'] as const;

const lantern: Thing = [
  ['line', '#5a2434', 2.4, 'M0 0V10'],
  ['form', '#e0453c', oval(0, 27, 21, 17), { edge: 1.9 }],
  ['line', '#ffb48a', 1.8, 'M-9 13Q-15 27 -9 41M9 13Q15 27 9 41M0 11V43'],
  ['form', GOLD, roundedBox(-9, 8, 18, 5, 2) + roundedBox(-9, 41, 18, 5, 2), { edge: 1.4 }],
  ['line', GOLD, 2.4, 'M-4 47V58M0 47V62M4 47V58'],
];
const lanterns = (count: number): Thing[] => Array(count).fill(lantern);

const blossom = (x: number, y: number, size = 5): Thing => {
  const petals = [0, 1, 2, 3, 4].map((i) => (i / 5) * 2 * Math.PI);
  const outline = petals
    .map((turn) => oval(x + Math.cos(turn) * size, y + Math.sin(turn) * size, size * 0.78))
    .join('');
  return [
    ['flat', '#ffc2cf', outline, { edge: 1.1 }],
    ['fill', '#e8567a', oval(x, y, size * 0.45)],
  ];
};

// biome-ignore format: one line is enough
const blossoms = [[28, 12], [52, 30], [64, 52], [70, 76], [92, 22], [116, 30], [140, 20], [24, 40], [12, 68], [80, 38], [46, 8]];
/** Branch of a plum tree that blooms before it has leaves. */
const plum: Thing = [
  ['line', '#8a5a5c', 9, 'M-8 -6Q50 30 92 24'],
  ['line', '#8a5a5c', 5, 'M40 18Q66 44 70 72M74 26Q110 34 138 22M22 8Q26 44 12 66'],
  ...blossoms.flatMap(([x, y], i) => blossom(x!, y!, i % 3 ? 6 : 7.5)),
];

const studs = (y: number) => [-18, -6, 6, 18].map((x) => oval(x, y, 2.4)).join('');
const drum: Thing = [
  ['form', RED, 'M-24 -32Q-32 -16 -24 0H24Q32 -16 24 -32Z', { edge: 2 }],
  ['form', '#fff0d0', oval(0, -32, 25, 8), { edge: 2, light: [0, -1] }],
  ['fill', GOLD, studs(-19) + studs(-4)],
];

/** Monster that looks over the last roof. */
const beast: Thing = [
  ['flat', '#5e4a8c', 'M-74 40Q-84 -30 -30 -50Q0 -60 34 -48Q84 -30 74 40Z', { edge: 2 }],
  ['horn', -22, -46, 46, 11, -18],
  ['horn', 26, -46, 46, 11, 18],
  ['fill', '#fff3b0', oval(-24, -16, 10, 8) + oval(24, -16, 10, 8)],
  ['fill', 'ink', oval(-21, -14, 4, 6) + oval(21, -14, 4, 6)],
  ['line', '#2f2558', 4, 'M-38 -30L-14 -24M38 -30L14 -24'],
];

function drawBackground(g: Paper): void {
  const { width, height } = HEAD_SIZE;
  drawSky(g, 190, '#5a2a5c', '#c2485a', '#ffb676');
  drawGlow(g, 330, 160, 240, '#ffe3a0b0');
  drawThing(g, [
    ['fill', '#a85a78', `M0 150L70 96L130 136L220 74L300 140L420 88L500 134L590 92L${width} 130V${height}H0Z`],
    [
      'fill',
      '#fff4ee@0.85',
      'M220 74L196 92L212 90L222 100L236 90L244 94ZM420 88L398 100L414 98L424 106L440 97L448 100ZM70 96L50 111L66 107L76 115L90 108Z',
    ],
  ]);
  drawThing(g, beast, { x: 308, y: 140, size: 1.12 });
  drawHouse(g, 'friends', 86, 188, 0.72);
  drawHouse(g, 'shop', 590, 188, 0.72);
  darken(g, '#7a2a5a38');
  drawGlow(g, 90, 150, 90, '#ffca7a70');
  drawGlow(g, 560, 150, 90, '#ffca7a70');
  drawGlow(g, 300, 130, 90, '#ffca7a70');
  // Snow that melts.
  drawThing(g, [
    ['fill', '#fbeef2', `M0 178Q160 164 330 178T${width} 174V${height}H0Z`],
    ['fill', '#e7cfe0', `M0 204Q90 192 170 206T340 202T520 206T${width} 200V${height}H0Z`],
    ['fill', '#9fc98a', `${oval(120, 226, 44, 7)}${oval(560, 224, 52, 7)}${oval(356, 232, 60, 6)}`],
  ]);
  drawCord(g, [-10, 52, 330, 36], lanterns(4), { sag: 26, size: 0.62 });
  drawCord(g, [330, 36, 668, 52], lanterns(4), { sag: 26, size: 0.62 });
  for (const x of [60, 150, 230, 300, 372, 450, 530, 610]) drawGlow(g, x, 76, 44, '#ffb06a60');
}
const drawBlossoms = (g: Paper) => onBothSides(g, HEAD_SIZE.width, () => drawThing(g, plum, { size: 0.8 }));

function drawHead(g: Paper): void {
  drawBackground(g);
  drawGuest(g, 'player/fenfolk_priest', { x: 128, y: 222 });
  drawGuest(g, 'player/dwarf_warrior', { x: 200, y: 228, action: 'attack', time: 0.1 });
  drawThing(g, drum, { x: 260, y: 232, size: 1.05 });
  drawGuest(g, 'player/stonehorn_mage', { x: 388, y: 222, looksLeft: true });
  drawGuest(g, 'monster/boar2', { x: 444, y: 230, size: 0.66, looksLeft: true });
  drawBlossoms(g);
}

const pages = pagesOn(
  drawBackground,
  [RED, GOLD, '#3f8f86'],
  {
    pass: ['player/dwarf_priest', 'player/human_rogue', ['monster/horned2', 0.9]],
    pack1: ['player/stonehorn_hunter', 'player/sylvan_mage', ['monster/boar2', 0.72]],
    pack2: ['player/ashborn_warrior', 'monster/sprout3', 'player/tinker_priest'],
    stall: ['player/fenfolk_priest', 'player/dwarf_hunter', ['monster/ogre2', 0.88]],
  },
  drawBlossoms,
);

function drawGarlandOnHub(g: Paper): void {
  const look = { sag: 18, size: 0.98, colour: GOLD };
  drawGarland(g, lanterns(3), look);
  onBothSides(g, GARLAND_SIZE.width, () => drawThing(g, plum, { size: 0.9 }));
}

/** Card with a red envelope and its seal. */
const back = cardBack(RED, [
  ['form', '#b92f38', 'M8 8H94V30Q51 74 8 30Z', { edge: 1.4, light: [0, -3] }],
  ['form', GOLD, oval(51, 58, 19), { edge: 2 }],
  ['line', '#b3601f', 3, 'M51 46V70M41 58H61M44 50L58 66M58 50L44 66'],
  ...blossom(26, 104, 6),
  ...blossom(76, 104, 6),
  ...blossom(51, 110, 5),
]);

export const spring: EventPictures = { head: drawHead, garland: drawGarlandOnHub, back, pages };
