import { Path2D, type SKRSContext2D } from '@napi-rs/canvas';
import { darker, type Hex, INK, lighter, mixColours, withAlpha } from './colour.ts';
import { oval, type Palette, type Part, type Stroke, type Tone } from './outline.ts';

const OUTLINE_WIDTH = 2.4;
const IVORY: Hex = '#efe2c6';
const MOSS: Hex = '#86b24e';

export function paint<Role extends string>(g: SKRSContext2D, part: Part<Role>, palette: Palette<Role>): void {
  const tone = (name: Tone<Role>) => resolveTone(name, palette);
  for (const stroke of part) {
    switch (stroke[0]) {
      case 'form':
      case 'flat': {
        const [kind, colour, path, style] = stroke;
        if (kind === 'form') drawForm(g, tone(colour), path, style);
        else drawFlat(g, tone(colour), path, style?.edge);
        if (style?.on) drawClipped(g, path, () => paint(g, style.on!, palette));
        break;
      }
      case 'fill':
        fill(g, tone(stroke[1]), stroke[2]);
        break;
      case 'line':
        line(g, tone(stroke[1]), stroke[2], stroke[3]);
        break;
      case 'limb':
        drawLimb(g, tone(stroke[1]), stroke);
        break;
      case 'eye':
        drawEye(g, stroke);
        break;
      case 'horn':
        drawHorn(g, stroke);
        break;
      case 'slab':
        drawSlab(g, tone(stroke[1]), stroke[2]);
        break;
      case 'moss':
        drawMoss(g, stroke[1]);
        break;
      case 'at':
        g.save();
        g.translate(stroke[1], stroke[2]);
        paint(g, stroke[3], palette);
        g.restore();
        break;
    }
  }
}

function resolveTone<Role extends string>(name: Tone<Role>, palette: Palette<Role>): Hex {
  const [, base, step, alpha] = /^(#?\w+)([-+]\d+)?(?:@(.+))?$/.exec(name)!;
  const named: Record<string, Hex> = { ink: INK, white: '#ffffff', ...palette };
  let colour = named[base!] ?? (base as Hex);
  if (step) colour = step[0] === '-' ? darker(colour, -step / 100) : lighter(colour, +step / 100);
  return alpha ? withAlpha(colour, +alpha) : colour;
}

export function fill(g: SKRSContext2D, colour: Hex, path: string): void {
  g.fillStyle = colour;
  g.fill(new Path2D(path));
}

export function line(g: SKRSContext2D, colour: Hex, width: number, path: string): void {
  g.strokeStyle = colour;
  g.lineWidth = width;
  g.lineCap = g.lineJoin = 'round';
  g.stroke(new Path2D(path));
}

export function drawClipped(g: SKRSContext2D, path: string, draw: () => void): void {
  g.save();
  g.clip(new Path2D(path));
  draw();
  g.restore();
}

/** Draws a shape with an ink outline, its shade, and the same shape moved towards the light in its own colour. */
function drawForm(
  g: SKRSContext2D,
  colour: Hex,
  path: string,
  {
    edge = OUTLINE_WIDTH,
    light = [3, -3],
    open,
  }: { edge?: number; light?: readonly [number, number]; open?: string } = {},
): void {
  line(g, INK, edge * 2, open ?? path);
  drawClipped(g, path, () => {
    fill(g, darker(colour), path);
    g.translate(...light);
    fill(g, colour, path);
  });
}

export function drawFlat(g: SKRSContext2D, colour: Hex, path: string, edge = 1.6): void {
  line(g, softEdge(colour), edge * 2, path);
  fill(g, colour, path);
}

export const softEdge = (colour: Hex): Hex => mixColours(colour, '#22284a', 0.5);

/**
 * Draws the upper or lower half of an arm or leg. Both halves have the same radius at the joint; the lower one is drawn
 * over the upper one and has no outline there, so no angle shows a seam.
 */
function drawLimb(
  g: SKRSContext2D,
  colour: Hex,
  [, , length, joint, end, open]: Extract<Stroke<string>, readonly ['limb', ...unknown[]]>,
): void {
  const round = `L${-end} ${length}A${end} ${end} 0 0 0 ${end} ${length}L${joint} `;
  drawForm(g, colour, `M${-joint} 0${round}0A${joint} ${joint} 0 0 0 ${-joint} 0Z`, {
    light: [2.6, -1.5],
    open: open && `M${-joint} 1${round}1`,
  });
}

function drawEye(
  g: SKRSContext2D,
  [, x, y, size, mood]: Extract<Stroke<string>, readonly ['eye', ...unknown[]]>,
): void {
  const white = oval(x, y, 4.6 * size, 5.4 * size);
  line(g, INK, 1.8, white);
  fill(g, '#fff8e4', white);
  fill(g, INK, oval(x + 1.3 * size, y + 0.4 * size, 2.6 * size, 3.7 * size));
  fill(g, '#ffffff', oval(x + 2.2 * size, y - 1.3 * size, 1.1 * size));
  if (mood !== 'calm') line(g, INK, 2.6 * size, `M${x - 6 * size} ${y - 7.4 * size}L${x + 5 * size} ${y - 4.2 * size}`);
}

function drawHorn(
  g: SKRSContext2D,
  [, x, y, length, w, degrees, colour = IVORY]: Extract<Stroke<string>, readonly ['horn', ...unknown[]]>,
): void {
  const shape = `M${-w} 0Q${-w * 0.8} ${-length * 0.6} ${w / 2} ${-length}Q${w * 0.9} ${-length / 2} ${w} 0Q0 ${w * 0.6} ${-w} 0`;
  g.save();
  g.translate(x, y);
  g.rotate((degrees * Math.PI) / 180);
  drawForm(g, colour, shape, { edge: 2.2, light: [2, -1] });
  const grooves = length > 20 ? [1, 2, 3, 4, 5] : []; // on short horns they would blur to grey
  drawClipped(g, shape, () => {
    for (const i of grooves) {
      const up = (-length * i) / 6;
      line(g, darker(colour, 0.45), 1.7, `M${-w * 1.2} ${up + 3}L${w * 1.4} ${up - 3}`);
    }
  });
  g.restore();
}

function drawSlab(g: SKRSContext2D, colour: Hex, corners: readonly number[]): void {
  const points = toPairs(corners);
  const middle = [0, 1].map((axis) => points.reduce((sum, point) => sum + point[axis]!, 0) / points.length);
  const inner = (point: readonly number[]) =>
    point.map((value, axis) => middle[axis]! + (value - middle[axis]!) * 0.66 - 3 - axis);
  const outline = `M${corners.join(' ')}Z`;
  line(g, INK, 6.4, outline);
  fill(g, colour, outline);
  points.forEach((from, i) => {
    const to = points[(i + 1) % points.length]!;
    const x = (from[0]! + to[0]!) / 2 - middle[0]!;
    const y = (from[1]! + to[1]!) / 2 - middle[1]!;
    const lit = (-x * 0.45 - y) / Math.hypot(x, y);
    const facet = lit > 0.3 ? lighter(colour, lit / 2) : darker(colour, lit < -0.2 ? -lit * 0.62 : 0.12);
    fill(g, facet, `M${[...from, ...to, ...inner(to), ...inner(from)].join(' ')}Z`);
  });
}

function drawMoss(g: SKRSContext2D, line: readonly number[]): void {
  const points = toPairs(line);
  let path = `M${line.join(' ')}`;
  for (let i = points.length - 1; i > 0; i--) {
    const [x, y] = points[i]! as [number, number];
    const [nextX, nextY] = points[i - 1]! as [number, number];
    path += `C${x} ${y + 28} ${nextX + (x - nextX) * 0.3} ${nextY + 30} ${nextX + (x - nextX) * 0.15} ${nextY + 12}`;
  }
  drawForm(g, MOSS, `${path}Z`, { edge: 2.6, light: [3, -6] });
}

const toPairs = (flatList: readonly number[]): number[][] =>
  flatList.flatMap((value, i) => (i % 2 ? [] : [[value, flatList[i + 1]!]]));
