import type { SKRSContext2D } from '@napi-rs/canvas';
import type { Hex } from '../draw/colour.ts';
import { box, oval } from '../draw/outline.ts';
import { fill, inside, line } from '../draw/paint.ts';

/** What an effect is cut from: its colour, a light paper laid on it, and a dark one below. */
export type Papers = Readonly<Record<'main' | 'light' | 'shade', Hex>>;

/** A form with a second one on it, which is cut to the first. */
type Cut = readonly [outline: string, lit: string];

/** Each element has a form of its own, so that it is known without its colour. All point upward. */
export const CHIPS = {
  fire: [
    'M0 22C-17 22 -19 5 -10 -7C-9 1 -4 2 -3 -5C-5 -15 2 -23 9 -29C7 -18 19 -9 17 8C15 18 8 22 0 22Z',
    'M1 22C-8 22 -9 12 -3 5C0 10 5 7 4 -3C13 6 12 22 1 22Z',
  ],
  frost: ['M0 -29L9 -12L7 17L0 26L-7 17L-9 -12Z', 'M0 -29L-9 -12L-7 17L0 26L-1 -8Z'],
  leaf: ['M0 -29C17 -15 17 8 0 25C-17 8 -17 -15 0 -29Z', 'M0 -29C-17 -15 -17 8 0 25L-2 -4Z'],
  sun: ['M0 -31L10 6L0 18L-10 6Z', 'M0 -31L-10 6L0 18Z'],
  dusk: ['M13 -22A25 25 0 1 0 13 22A19 19 0 1 1 13 -22Z', 'M13 -22A25 25 0 0 0 -12 0A22 22 0 0 1 13 -22Z'],
  rose: [
    'M0 25C-22 7 -19 -20 -7 -22Q-1 -22 0 -14Q1 -22 7 -22C19 -20 22 7 0 25Z',
    'M0 25C-22 7 -19 -20 -7 -22C-11 -8 -9 8 0 25Z',
  ],
} satisfies Record<string, Cut>;
export type Element = keyof typeof CHIPS;

function cut(g: SKRSContext2D, { main, light, shade }: Papers, [outline, lit]: Cut, edge = 6): void {
  line(g, shade, edge, outline);
  fill(g, main, outline);
  inside(g, outline, () => fill(g, light, lit));
}

type Draw = (g: SKRSContext2D, papers: Papers, element: Element) => void;

const chip: Draw = (g, papers, element) => cut(g, papers, CHIPS[element]);

/** Chips in a ring, all pointing outward. */
function wreath(count: number, radius: number, size: number): Draw {
  return (g, papers, element) => {
    for (let i = 0; i < count; i++) {
      g.save();
      g.rotate((i * 2 * Math.PI) / count);
      g.translate(0, -radius);
      g.scale(size, size);
      chip(g, papers, element);
      g.restore();
    }
  };
}

/** How far the places of blows are drawn from their origin, with all of their edge. */
export const RIM = 116;
export const EDGE = 8;
const TOOTH = 15;

const around = (degrees: number, far: number) => {
  const angle = (degrees * Math.PI) / 180;
  return `${(Math.cos(angle) * far).toFixed(1)} ${(Math.sin(angle) * far).toFixed(1)}`;
};

const pie = (far: number, x = 0) => `M${x} 0L${around(-45, far)}A${far} ${far} 0 0 1 ${around(45, far)}Z`;
const lane = (inset: number) => box(inset, inset - RIM / 10, RIM - 2 * inset, RIM / 5 - 2 * inset, 1);

/** The edge of a place where a blow will fall, with teeth that point into it. */
function brink(
  g: SKRSContext2D,
  { main, light, shade }: Papers,
  outline: string,
  teeth: readonly string[],
  edge = EDGE,
) {
  line(g, shade, edge, outline);
  for (const tooth of teeth) line(g, shade, edge / 2, tooth);
  line(g, main, edge * 0.6, outline);
  for (const tooth of teeth) fill(g, main, tooth);
  line(g, light, edge * 0.2, outline);
}

const toothAt = (degrees: number) => {
  const far = RIM - EDGE / 2;
  return `M${around(degrees - 5, far)}L${around(degrees, far - TOOTH)}L${around(degrees + 5, far)}Z`;
};

// biome-ignore format: a table, one key or row to a line
export const PAPER = {
  chip,
  flower: (g, papers, element) => {
    wreath(element === 'dusk' ? 3 : element === 'rose' ? 5 : element === 'frost' ? 6 : 8, element === 'dusk' ? 16 : 34, 1.05)(g, papers, element);
    cut(g, papers, [oval(0, 0, 17), oval(-4, -5, 13)], 5);
  },
  crown: wreath(9, 62, 0.62),
  /** The trail of a swung weapon. */
  scythe: (g, papers) => cut(g, papers, [
    'M-38 -50C10 -66 62 -40 58 6C56 26 50 36 42 46C52 6 22 -34 -38 -50Z',
    'M-10 -52C34 -50 56 -26 53 8C50 -22 24 -44 -10 -52Z',
  ], 7),
  plus: (g, papers) => cut(g, papers, [
    'M-5 -15H5V-5H15V5H5V15H-5V5H-15V-5H-5Z', 'M-5 -15H5V-5H15V0H-15V-5H-5Z',
  ], 6),
  /** Stands on its head. */
  mallet: (g, papers) => {
    cut(g, { main: '#b97a45', light: '#e2a768', shade: papers.shade }, [box(-5, -124, 10, 90, 4), box(-5, -124, 5, 90, 2)], 7);
    cut(g, papers, [box(-44, -48, 88, 48, 9), box(-44, -48, 88, 20, 6)], 8);
    line(g, papers.shade, 4, 'M-26 -46V-2M26 -46V-2');
  },
  dart: (g, papers) => {
    line(g, papers.shade, 11, 'M-58 0H34');
    line(g, '#e2a768', 5, 'M-58 0H34');
    cut(g, papers, ['M28 -13L60 0L28 13L36 0Z', 'M28 -13L60 0H36Z'], 5);
    cut(g, papers, ['M-40 0L-52 -13H-74L-62 0L-74 13H-52Z', 'M-40 0L-52 -13H-74L-62 0Z'], 5);
  },
  /** A piece of a beam, which is stretched from one end to the other. */
  cord: (g, papers) => inside(g, box(0, -14, 64, 28, 0), () => cut(g, papers, [
    'M-8 -5Q8 -10 24 -6T56 -6T88 -6V6Q72 10 56 6T24 6T-8 5Z', 'M-8 -5Q8 -10 24 -6T56 -6T88 -6V-1H-8Z',
  ], 5)),
  rock: (g, { shade }) => {
    cut(g, { main: '#8d8496', light: '#c9c2cf', shade }, [
      'M-50 -8L-38 -54L-6 -76L32 -62L52 -22L40 0L-38 2Z', 'M-50 -8L-38 -54L-6 -76L8 -40L-22 -20Z',
    ], 8);
    line(g, shade, 4, 'M8 -40L34 -30M8 -40L-6 -76M-22 -20L-12 0');
  },
  /** The front of a blow that goes to the right. */
  crescent: (g, papers) => cut(g, papers, [
    `M${around(-45, 110)}A110 110 0 0 1 ${around(45, 110)}A230 230 0 0 0 ${around(-45, 110)}Z`,
    `M${around(-45, 110)}A110 110 0 0 1 ${around(10, 110)}A230 230 0 0 0 ${around(-45, 110)}Z`,
  ], 4),
  /** The ground bursts from left to right. */
  rift: (g, papers) => {
    const crack = 'M-4 0L10 -6L19 5L42 -10L50 -2L66 11L84 1L95 -7L116 0M50 -2L58 -15M66 11L74 20';
    line(g, papers.shade, 20, crack);
    line(g, papers.main, 10, crack);
    line(g, papers.light, 3, crack);
  },
  /** Round somebody whom nothing harms. */
  shell: (g, { main, light, shade }) => {
    const outline = oval(0, 0, 62, 78);
    line(g, `${shade}b0`, 10, outline);
    fill(g, `${main}30`, outline);
    line(g, main, 6, outline);
    line(g, light, 5, 'M-48 -30C-42 -50 -28 -62 -10 -66M-52 -12L-53 -4');
    line(g, `${light}90`, 4, 'M50 30C44 48 32 60 16 66');
  },
  rim: (g, papers) => brink(g, papers, oval(0, 0, RIM - EDGE / 2), Array.from({ length: 18 }, (_, i) => toothAt(i * 20))),
  field: (g) => fill(g, '#ffffff', oval(0, 0, RIM)),
  pieRim: (g, papers) => brink(g, papers, pie(RIM - EDGE / 2, EDGE * 0.7), [-32, -16, 0, 16, 32].map(toothAt)),
  pie: (g) => fill(g, '#ffffff', pie(RIM)),
  laneRim: (g, papers) => brink(g, papers, lane(1.8), [20, 46, 72, 98].map((x) => `M${x} -4.5L${x + 6} 0L${x} 4.5L${x + 2.5} 0Z`), 3.6),
  lane: (g) => fill(g, '#ffffff', lane(0)),
  /** Pieces of an edge too long to be drawn as a whole. The tooth points upward. */
  edge: (g, { main, light, shade }) => {
    for (const [colour, high] of [[shade, EDGE], [main, EDGE * 0.6], [light, EDGE * 0.2]] as const)
      fill(g, colour, `M${-RIM / 2} ${-high / 2}h${RIM}v${high}h${-RIM}Z`);
  },
  tooth: (g, { main, shade }) => {
    line(g, shade, EDGE / 2, 'M-12 0L0 -26L12 0');
    fill(g, main, 'M-12 0L0 -26L12 0Z');
  },
} satisfies Record<string, Draw>;
