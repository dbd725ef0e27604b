import type { SKRSContext2D } from '@napi-rs/canvas';
import type { Hex } from '../draw/colour.ts';
import { oval, roundedBox } from '../draw/outline.ts';
import { drawClipped, fill, line } from '../draw/paint.ts';

/** Colours of an effect that looks cut from paper: its own, a light one laid on it, and a dark one below. */
export type Papers = Readonly<Record<'main' | 'light' | 'shade', Hex>>;

/** SVG paths of a paper shape, and of its lit part, which is clipped to it. */
type CutShape = readonly [outline: string, lit: string];

/**
 * Outlines of the pieces that fly off, one for each element, so that players know it without its colour. All point
 * upward.
 */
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
} satisfies Record<string, CutShape>;
export type Element = keyof typeof CHIPS;

function drawCutShape(g: SKRSContext2D, { main, light, shade }: Papers, [outline, lit]: CutShape, edge = 6): void {
  line(g, shade, edge, outline);
  fill(g, main, outline);
  drawClipped(g, outline, () => fill(g, light, lit));
}

type Draw = (g: SKRSContext2D, papers: Papers, element: Element) => void;

const chip: Draw = (g, papers, element) => drawCutShape(g, papers, CHIPS[element]);

/** Draws chips in a ring, all pointing outward. */
function drawWreath(count: number, radius: number, size: number): Draw {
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

/** Size at which areas of attack warnings are drawn, from their origin to the outside of their edge. */
export const WARNING_SIZE = 116;
export const WARNING_EDGE_WIDTH = 8;
const TOOTH_LENGTH = 15;

const pointAt = (degrees: number, far: number) => {
  const angle = (degrees * Math.PI) / 180;
  return `${(Math.cos(angle) * far).toFixed(1)} ${(Math.sin(angle) * far).toFixed(1)}`;
};

const piePath = (far: number, x = 0) => `M${x} 0L${pointAt(-45, far)}A${far} ${far} 0 0 1 ${pointAt(45, far)}Z`;
const lanePath = (inset: number) =>
  roundedBox(inset, inset - WARNING_SIZE / 10, WARNING_SIZE - 2 * inset, WARNING_SIZE / 5 - 2 * inset, 1);

/** Draws the edge of the area that an attack will hit, with teeth that point into it. */
function drawWarningEdge(
  g: SKRSContext2D,
  { main, light, shade }: Papers,
  outline: string,
  teeth: readonly string[],
  edge = WARNING_EDGE_WIDTH,
) {
  line(g, shade, edge, outline);
  for (const tooth of teeth) line(g, shade, edge / 2, tooth);
  line(g, main, edge * 0.6, outline);
  for (const tooth of teeth) fill(g, main, tooth);
  line(g, light, edge * 0.2, outline);
}

const toothAt = (degrees: number) => {
  const far = WARNING_SIZE - WARNING_EDGE_WIDTH / 2;
  return `M${pointAt(degrees - 5, far)}L${pointAt(degrees, far - TOOTH_LENGTH)}L${pointAt(degrees + 5, far)}Z`;
};

// biome-ignore format: a table, one key or row to a line
export const PAPER = {
  chip,
  flower: (g, papers, element) => {
    drawWreath(element === 'dusk' ? 3 : element === 'rose' ? 5 : element === 'frost' ? 6 : 8, element === 'dusk' ? 16 : 34, 1.05)(g, papers, element);
    drawCutShape(g, papers, [oval(0, 0, 17), oval(-4, -5, 13)], 5);
  },
  crown: drawWreath(9, 62, 0.62),
  /** Trail of a swung weapon. */
  scythe: (g, papers) => drawCutShape(g, papers, [
    'M-38 -50C10 -66 62 -40 58 6C56 26 50 36 42 46C52 6 22 -34 -38 -50Z',
    'M-10 -52C34 -50 56 -26 53 8C50 -22 24 -44 -10 -52Z',
  ], 7),
  plus: (g, papers) => drawCutShape(g, papers, [
    'M-5 -15H5V-5H15V5H5V15H-5V5H-15V-5H-5Z', 'M-5 -15H5V-5H15V0H-15V-5H-5Z',
  ], 6),
  /** Mallet with its head down. */
  mallet: (g, papers) => {
    drawCutShape(g, { main: '#b97a45', light: '#e2a768', shade: papers.shade }, [roundedBox(-5, -124, 10, 90, 4), roundedBox(-5, -124, 5, 90, 2)], 7);
    drawCutShape(g, papers, [roundedBox(-44, -48, 88, 48, 9), roundedBox(-44, -48, 88, 20, 6)], 8);
    line(g, papers.shade, 4, 'M-26 -46V-2M26 -46V-2');
  },
  dart: (g, papers) => {
    line(g, papers.shade, 11, 'M-58 0H34');
    line(g, '#e2a768', 5, 'M-58 0H34');
    drawCutShape(g, papers, ['M28 -13L60 0L28 13L36 0Z', 'M28 -13L60 0H36Z'], 5);
    drawCutShape(g, papers, ['M-40 0L-52 -13H-74L-62 0L-74 13H-52Z', 'M-40 0L-52 -13H-74L-62 0Z'], 5);
  },
  /** Piece of a beam, which is stretched from one end of the beam to the other. */
  cord: (g, papers) => drawClipped(g, roundedBox(0, -14, 64, 28, 0), () => drawCutShape(g, papers, [
    'M-8 -5Q8 -10 24 -6T56 -6T88 -6V6Q72 10 56 6T24 6T-8 5Z', 'M-8 -5Q8 -10 24 -6T56 -6T88 -6V-1H-8Z',
  ], 5)),
  rock: (g, { shade }) => {
    drawCutShape(g, { main: '#8d8496', light: '#c9c2cf', shade }, [
      'M-50 -8L-38 -54L-6 -76L32 -62L52 -22L40 0L-38 2Z', 'M-50 -8L-38 -54L-6 -76L8 -40L-22 -20Z',
    ], 8);
    line(g, shade, 4, 'M8 -40L34 -30M8 -40L-6 -76M-22 -20L-12 0');
  },
  /** Front of a wave that moves to the right. */
  crescent: (g, papers) => drawCutShape(g, papers, [
    `M${pointAt(-45, 110)}A110 110 0 0 1 ${pointAt(45, 110)}A230 230 0 0 0 ${pointAt(-45, 110)}Z`,
    `M${pointAt(-45, 110)}A110 110 0 0 1 ${pointAt(10, 110)}A230 230 0 0 0 ${pointAt(-45, 110)}Z`,
  ], 4),
  /** Crack that opens in the ground from left to right. */
  rift: (g, papers) => {
    const crack = 'M-4 0L10 -6L19 5L42 -10L50 -2L66 11L84 1L95 -7L116 0M50 -2L58 -15M66 11L74 20';
    line(g, papers.shade, 20, crack);
    line(g, papers.main, 10, crack);
    line(g, papers.light, 3, crack);
  },
  /** Shield round an invulnerable character. */
  shell: (g, { main, light, shade }) => {
    const outline = oval(0, 0, 62, 78);
    line(g, `${shade}b0`, 10, outline);
    fill(g, `${main}30`, outline);
    line(g, main, 6, outline);
    line(g, light, 5, 'M-48 -30C-42 -50 -28 -62 -10 -66M-52 -12L-53 -4');
    line(g, `${light}90`, 4, 'M50 30C44 48 32 60 16 66');
  },
  rim: (g, papers) => drawWarningEdge(g, papers, oval(0, 0, WARNING_SIZE - WARNING_EDGE_WIDTH / 2), Array.from({ length: 18 }, (_, i) => toothAt(i * 20))),
  field: (g) => fill(g, '#ffffff', oval(0, 0, WARNING_SIZE)),
  pieRim: (g, papers) => drawWarningEdge(g, papers, piePath(WARNING_SIZE - WARNING_EDGE_WIDTH / 2, WARNING_EDGE_WIDTH * 0.7), [-32, -16, 0, 16, 32].map(toothAt)),
  pie: (g) => fill(g, '#ffffff', piePath(WARNING_SIZE)),
  laneRim: (g, papers) => drawWarningEdge(g, papers, lanePath(1.8), [20, 46, 72, 98].map((x) => `M${x} -4.5L${x + 6} 0L${x} 4.5L${x + 2.5} 0Z`), 3.6),
  lane: (g) => fill(g, '#ffffff', lanePath(0)),
  /** Pieces of an edge that is too long to be drawn as a whole. The tooth points upward. */
  edge: (g, { main, light, shade }) => {
    for (const [colour, high] of [[shade, WARNING_EDGE_WIDTH], [main, WARNING_EDGE_WIDTH * 0.6], [light, WARNING_EDGE_WIDTH * 0.2]] as const)
      fill(g, colour, `M${-WARNING_SIZE / 2} ${-high / 2}h${WARNING_SIZE}v${high}h${-WARNING_SIZE}Z`);
  },
  tooth: (g, { main, shade }) => {
    line(g, shade, WARNING_EDGE_WIDTH / 2, 'M-12 0L0 -26L12 0');
    fill(g, main, 'M-12 0L0 -26L12 0Z');
  },
} satisfies Record<string, Draw>;
