import type { Hex } from '../draw/colour.ts';
import { oval } from '../draw/outline.ts';
import {
  cardBack,
  drawCord,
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
import { fish, guard } from './fool.ts';
import { pagesOn } from './page-pictures.ts';

const [RED, YELLOW, GREEN, BLUE, PINK]: readonly Hex[] = ['#f0654f', '#f7c64b', '#45b8a0', '#5b93d6', '#f0859a'];
const COLOURS = [RED!, YELLOW!, GREEN!, BLUE!, PINK!];
const pennant = (colour: Hex): Thing => [['form', colour, 'M-13 0H13L0 32Z', { edge: 1.8 }]];

/** Tent of a fair. Also drawn upside down. */
const tent = (stripe: Hex, cloth: Hex = '#fff3dc'): Thing => {
  const seams = [-62, -37, -12, 12, 37, 62];
  const stripes = [0, 2, 4].map((i) => {
    const [left, right] = [seams[i]!, seams[i + 1]!];
    return `M${left * 0.9} 0L${left * 0.8} -58H${right * 0.8}L${right * 0.9} 0Z`;
  });
  const roof =
    'M0 -124Q-22 -80 -66 -58Q-52 -46 -37 -56Q-24 -44 -12 -56Q0 -44 12 -56Q24 -44 37 -56Q52 -46 66 -58Q22 -80 0 -124Z';
  const gores =
    'M0 -124Q-22 -80 -66 -58Q-52 -46 -37 -56Q-16 -84 0 -124ZM0 -124Q-8 -84 -12 -56Q0 -44 12 -56Q8 -84 0 -124ZM0 -124Q22 -80 66 -58Q52 -46 37 -56Q16 -84 0 -124Z';
  return [
    ['flat', cloth, 'M-56 0L-50 -58H50L56 0Z', { edge: 2.2 }],
    ['fill', stripe, stripes.join('')],
    ['fill', '#4a2f52', 'M-13 0Q-12 -36 0 -46Q12 -36 13 0Z'],
    ['flat', cloth, roof, { edge: 2.2 }],
    ['fill', stripe, gores],
    ['line', '#8a5a40', 3, 'M0 -124V-146'],
    ['flat', YELLOW!, 'M0 -146Q12 -150 24 -142Q12 -138 0 -134Z', { edge: 1.4 }],
  ];
};

const tufts = (places: readonly (readonly [x: number, y: number])[]) =>
  places.map(([x, y]) => `M${x} ${y}q-2 -11 -7 -15q8 3 9 9q1 -9 6 -13q-2 9 -1 19Z`).join('');

function drawBackground(g: Paper): void {
  const { width, height } = HEAD_SIZE;
  drawSky(g, 200, '#58bfd6', '#a9e3d8', '#fdf0b8');
  drawGlow(g, 330, 140, 260, '#fffbe0b0');
  drawThing(g, [
    ['fill', '#ffffff@0.75', `${oval(222, 106, 40, 12)}${oval(200, 98, 22, 13)}${oval(234, 95, 26, 15)}`],
    ['fill', '#ffffff@0.6', `${oval(448, 112, 44, 11)}${oval(464, 103, 24, 13)}`],
    ['fill', '#93cfae', `M0 160Q90 110 190 142T390 132T560 128T${width} 142V${height}H0Z`],
    ['fill', '#74bd8c', `M0 178Q130 142 260 168T480 160T${width} 166V${height}H0Z`],
  ]);
  drawHouse(g, 'friends', 54, 194, 0.62);
  drawHouse(g, 'shop', 606, 194, 0.62);
  // Upside down tents.
  drawThing(g, tent(RED!), { x: 118, y: 10, size: 0.66, degrees: 178 });
  drawThing(g, tent(GREEN!), { x: 262, y: 6, size: 0.6, degrees: 183 });
  drawThing(g, tent(PINK!), { x: 398, y: 6, size: 0.62, degrees: 178 });
  drawThing(g, tent('#7d63c4', '#ffe9b0'), { x: 536, y: 10, size: 0.68, degrees: 182 });
  drawThing(g, [
    ['flat', '#8fce78', `M-6 -6H${width + 6}V8Q560 20 470 11T300 12T130 12T-6 10Z`, { edge: 1.6 }],
    [
      'fill',
      '#6fb562',
      [40, 190, 330, 466, 610].map((x) => `M${x} 9q-2 11 -7 15q8 -3 9 -9q1 9 6 13q-2 -9 -1 -19Z`).join(''),
    ],
    ['fill', '#8fce78', `M0 188Q160 174 330 186T${width} 184V${height}H0Z`],
    ['fill', '#f3dfae', `M200 ${height}Q260 204 330 188Q376 204 480 ${height}Z`],
    ['fill', '#6fb562', tufts([30, 96, 178, 520, 580, 640].map((x, i) => [x, 206 + (i % 3) * 9]))],
  ]);
}

function drawHead(g: Paper): void {
  drawBackground(g);
  drawGuest(g, 'monster/ogre2', { x: 106, y: 226, size: 0.84, wears: fish(PINK!) });
  drawGuest(g, guard(), { x: 200, y: 220, looksLeft: true, wears: fish(YELLOW!) });
  drawGuest(g, 'player/dwarf_mage', { x: 276, y: 228, wears: fish(RED!) });
  drawGuest(g, 'player/sylvan_hunter', { x: 356, y: 220, looksLeft: true, wears: fish(BLUE!) });
  drawGuest(g, 'monster/sprout3', { x: 424, y: 228, size: 0.8, looksLeft: true });
}

const pages = pagesOn(drawBackground, ['#1e8c86', YELLOW!, RED!], {
  pass: [['monster/sprout3', 1.6], 'player/stonehorn_paladin', 'player/human_mage'],
  pack1: [['monster/ogre1', 0.86], 'player/tinker_rogue', 'player/sylvan_priest'],
  pack2: ['player/dwarf_hunter', 'player/fenfolk_mage', ['monster/boar2', 0.72]],
  stall: [['monster/horned2', 0.8], 'player/human_warrior', 'player/ashborn_priest'],
});

/** Pennants, with a fish on either side of the title. */
function drawGarlandOnHub(g: Paper): void {
  const row = (from: number, caught: number) =>
    Array.from({ length: 9 }, (_, i) => (i === caught ? fish : pennant)(COLOURS[(from + i) % COLOURS.length]!));
  const look = { sag: 26, colour: '#fff3dc' } as const;
  drawCord(g, [14, 6, 367, -16], row(0, 3), look);
  drawCord(g, [367, -16, 720, 6], row(4, 5), look);
}

const back = cardBack('#1e8c86', [['at', 51, 32, fish(YELLOW!)]]);

export const april: EventPictures = { head: drawHead, garland: drawGarlandOnHub, back, pages };
