import type { Hex } from '../draw/colour.ts';
import { oval, roundedBox } from '../draw/outline.ts';
import type { Rig } from '../rig/rig.ts';
import { drawGuest, drawThing, type Paper, type Thing } from './drawing.ts';

/** Colours of an event's cloth and paper. */
type Colours = readonly [Hex, Hex, Hex];
/** Figure in a picture, with its size if it differs from the usual one. */
type Person = string | Rig | readonly [who: string | Rig, size: number];
/** Figure that works at the stand, and up to two who look on from the left and from the right. */
type Company = readonly [Person, Person, Person?];

const [WOOD, DARK_WOOD, BRASS, PAPER] = ['#b9783f', '#7d4a2c', '#f3cb6d', '#fff6e4'] as const;

const parcel = (colour: Hex, ribbon: Hex, width: number, height: number): Thing => [
  ['form', colour, roundedBox(-width / 2, -height, width, height, 4), { edge: 2 }],
  ['line', ribbon, 5, `M0 ${-height + 3}V-3`],
  ['form', ribbon, `${oval(-7, -height - 3, 7, 4.5, 20)}${oval(7, -height - 3, 7, 4.5, -20)}`, { edge: 1.5 }],
];

/** Desk with a list, a stamp and a bell. */
const desk = ([cloth, trim]: Colours): Thing => [
  ['form', cloth, 'M-70 -46H70L76 0H-76Z', { edge: 2.2 }],
  ['line', trim, 4, 'M-70 -12H70'],
  ['form', WOOD, roundedBox(-78, -56, 156, 13, 5), { edge: 2.2 }],
  ['form', PAPER, 'M-34 -57L-2 -54L30 -57V-69L-2 -65L-34 -69Z', { edge: 1.8 }],
  ['form', BRASS, 'M-66 -56Q-66 -72 -55 -72T-44 -56Z', { edge: 1.8 }],
  ['fill', 'ink', oval(-55, -74, 2.6)],
  ['form', DARK_WOOD, `${roundedBox(46, -62, 20, 7, 2)}${roundedBox(52, -76, 8, 15, 3)}`, { edge: 1.8 }],
];

/** Overloaded cart with two wheels. */
const cart = ([first, second, third]: Colours): Thing => [
  ['at', -38, -50, parcel(first, BRASS, 46, 38)],
  ['at', 40, -50, parcel(third, PAPER, 44, 30)],
  ['at', 4, -50, parcel(second, first, 42, 54)],
  ['at', 42, -82, parcel(first, PAPER, 28, 22)],
  ['line', 'ink', 10, 'M-66 -44L-116 -58'],
  ['line', WOOD, 5.5, 'M-66 -44L-116 -58'],
  ['form', WOOD, 'M-74 -54H74L64 -22H-64Z', { edge: 2.2 }],
  ['line', DARK_WOOD, 3, 'M-68 -38H68'],
  ['form', DARK_WOOD, oval(12, -21, 22), { edge: 2.2 }],
  ['form', WOOD, oval(12, -21, 15), { edge: 1.6 }],
  ['line', DARK_WOOD, 3.4, 'M12 -36V-6M-3 -21H27M1 -32L23 -10M23 -32L1 -10'],
  ['form', BRASS, oval(12, -21, 5), { edge: 1.6 }],
];

/** Pile of parcels that hides the face of its carrier. */
const pile = ([first, second, third]: Colours): Thing => [
  ['at', 0, 0, parcel(first, BRASS, 66, 40)],
  ['at', -4, -42, parcel(third, first, 54, 32)],
  ['at', 5, -76, parcel(second, PAPER, 46, 28)],
  ['at', -3, -106, parcel(first, second, 34, 24)],
  ['at', 4, -132, parcel(third, BRASS, 22, 18)],
];

const posts: Thing = [
  ['line', 'ink', 11, 'M-78 0V-140M78 0V-140'],
  ['line', WOOD, 6.5, 'M-78 0V-140M78 0V-140'],
];
const scallops = Array.from({ length: 6 }, (_, i) => -93 + i * 31);
const scallop = (x: number) => `M${x} -132H${x + 31}V-116Q${x + 15.5} -100 ${x} -116Z`;
const stall = ([cloth, trim, other]: Colours): Thing => [
  ['form', cloth, roundedBox(-84, -42, 168, 42, 5), { edge: 2.2 }],
  ['line', trim, 4, 'M-78 -12H78'],
  ['form', WOOD, roundedBox(-92, -54, 184, 14, 5), { edge: 2.2 }],
  ['form', other, 'M-76 -54V-70Q-76 -78 -66 -78T-56 -70V-54Z', { edge: 1.8 }],
  ['form', trim, 'M-52 -54V-64Q-52 -72 -43 -72T-34 -64V-54Z', { edge: 1.8 }],
  ['line', BRASS, 4, 'M56 -54V-84M36 -80H76M36 -80V-68M76 -80V-66'],
  ['form', BRASS, 'M26 -68H46Q36 -56 26 -68ZM66 -66H86Q76 -54 66 -66Z', { edge: 1.5 }],
  ['form', cloth, 'M-82 -160H82L93 -130H-93Z', { edge: 2.2 }],
  ...scallops.map((x, i) => ['form', i % 2 ? PAPER : cloth, scallop(x), { edge: 1.8 }] as const),
];

const gem = (x: number, y: number, size: number, colour: Hex): Thing => [
  [
    'form',
    colour,
    `M${x} ${y}L${x - 15 * size} ${y - 18 * size}L${x - 11 * size} ${y - 48 * size}L${x} ${y - 62 * size}L${x + 11 * size} ${y - 48 * size}L${x + 15 * size} ${y - 18 * size}Z`,
    { edge: 2 },
  ],
  ['line', '#ffffff', 2.4, `M${x - 4 * size} ${y - 14 * size}V${y - 44 * size}`],
];
/** Jewels on a cushion. */
const treasure = ([cloth, trim, other]: Colours): Thing => [
  ...gem(-34, -30, 0.9, '#7ab8f0'),
  ...gem(34, -30, 1, '#b58cf0'),
  ...gem(0, -28, 1.5, '#5aa6ee'),
  ...gem(-16, -24, 0.7, '#b58cf0'),
  ...gem(18, -24, 0.6, '#a8dcff'),
  ['form', cloth, 'M-66 -28Q0 -42 66 -28Q80 -14 66 0Q0 -10 -66 0Q-80 -14 -66 -28Z', { edge: 2.2 }],
  ['line', trim, 4, 'M-58 -14Q0 -24 58 -14'],
  ['form', other, `${oval(-72, -2, 6)}${oval(72, -2, 6)}`, { edge: 1.6 }],
];

const CENTRE_X = 270;

function drawPerson(g: Paper, person: Person | undefined, x: number, y: number, looksLeft = false): void {
  if (!person) return;
  const [who, size] = Array.isArray(person) ? (person as readonly [string | Rig, number]) : [person as string | Rig, 1];
  drawGuest(g, who, { x, y, size: 0.95 * size, looksLeft });
}

/** Draws the stand in front of the event's background, by the event's page. */
const stands = {
  pass(g, colours, [clerk, left, right]) {
    drawPerson(g, clerk, CENTRE_X, 208);
    drawThing(g, desk(colours), { x: CENTRE_X, y: 230 });
    drawPerson(g, left, CENTRE_X - 132, 226);
    drawPerson(g, right, CENTRE_X + 128, 226, true);
  },
  pack1(g, colours, [pedlar, left, right]) {
    drawThing(g, cart(colours), { x: CENTRE_X + 6, y: 232 });
    drawPerson(g, pedlar, CENTRE_X - 112, 228);
    drawPerson(g, left, CENTRE_X - 190, 224);
    drawPerson(g, right, CENTRE_X + 126, 228, true);
  },
  pack2(g, colours, [porter, left, right]) {
    drawPerson(g, porter, CENTRE_X - 36, 226);
    drawThing(g, pile(colours), { x: CENTRE_X + 12, y: 226 });
    drawPerson(g, left, CENTRE_X - 132, 228);
    drawPerson(g, right, CENTRE_X + 112, 228, true);
  },
  pack3(g, colours, [keeper, left, right]) {
    drawThing(g, treasure(colours), { x: CENTRE_X, y: 230 });
    drawPerson(g, keeper, CENTRE_X - 108, 226);
    drawPerson(g, left, CENTRE_X - 184, 228);
    drawPerson(g, right, CENTRE_X + 118, 226, true);
  },
  stall(g, colours, [trader, left, right]) {
    drawThing(g, posts, { x: CENTRE_X, y: 230 });
    drawPerson(g, trader, CENTRE_X, 206);
    drawThing(g, stall(colours), { x: CENTRE_X, y: 230 });
    drawPerson(g, left, CENTRE_X - 142, 226);
    drawPerson(g, right, CENTRE_X + 138, 226, true);
  },
} satisfies Record<string, (g: Paper, colours: Colours, company: Company) => void>;

type Page = keyof typeof stands;
export type Pages = Partial<Readonly<Record<Page, (g: Paper) => void>>>;

/**
 * Pictures of an event's pages: each shows another stand with other figures before the same background. `front` is
 * drawn over all of them.
 */
export const pagesOn = (
  ground: (g: Paper) => void,
  colours: Colours,
  companies: Partial<Readonly<Record<Page, Company>>>,
  front?: (g: Paper) => void,
): Pages =>
  Object.fromEntries(
    Object.entries(companies).map(([page, company]) => [
      page,
      (g: Paper) => {
        ground(g);
        stands[page as Page](g, colours, company);
        front?.(g);
      },
    ]),
  );
