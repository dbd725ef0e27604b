import type { SKRSContext2D } from '@napi-rs/canvas';
import type { Hex } from '../draw/colour.ts';
import { oval, type Part, roundedBox } from '../draw/outline.ts';
import { fill, paint } from '../draw/paint.ts';
import { figure } from '../figures/figure.ts';
import { monster } from '../monsters/monster.ts';
import type { Rig } from '../rig/rig.ts';
import { withoutShadow } from '../rig/shadow.ts';
import { drawStill } from '../rig/still.ts';
import { type HouseName, houses } from '../town/houses.ts';
import { drawCropped } from '../town/pictures.ts';
import type { Pages } from './page-pictures.ts';

export type Paper = SKRSContext2D;
export type Thing = Part<never>;

/**
 * Pictures of a seasonal event: one for the top of its pages, the garland over the cover of its hub, and the back of
 * its cards.
 */
export interface EventPictures {
  head: (g: Paper) => void;
  garland: (g: Paper) => void;
  back: Thing;
  /** Pages that have a picture of their own. */
  pages?: Pages;
}

/**
 * Size in game pixels of the picture at the top of a page. Its lower right corner, 190 × 60, shows the remaining time.
 */
export const HEAD_SIZE = { width: 658, height: 240 };
export const GARLAND_SIZE = { width: 734, height: 160 };
export const CARD_SIZE = { width: 102, height: 132 };
/** Pixels drawn for each game pixel. */
export const PIXEL_RATIO = 2;

interface Placement {
  x?: number;
  y?: number;
  size?: number;
  degrees?: number;
}

export function drawThing(g: Paper, thing: Thing, { x = 0, y = 0, size = 1, degrees = 0 }: Placement = {}): void {
  g.save();
  g.translate(x, y);
  g.rotate((degrees * Math.PI) / 180);
  g.scale(size, size);
  paint<never>(g, thing, {});
  g.restore();
}

/** Calls `draw` for the left side, and again, mirrored, for the right side. */
export function onBothSides(g: Paper, width: number, draw: () => void): void {
  draw();
  g.save();
  g.translate(width, 0);
  g.scale(-1, 1);
  draw();
  g.restore();
}

/** Fills the picture with a gradient down to the horizon. */
export function drawSky(g: Paper, horizon: number, ...colours: Hex[]): void {
  const gradient = g.createLinearGradient(0, 0, 0, horizon);
  for (const [i, colour] of colours.entries()) gradient.addColorStop(i / (colours.length - 1), colour);
  g.fillStyle = gradient;
  g.fillRect(0, 0, HEAD_SIZE.width, HEAD_SIZE.height);
}

export function drawGlow(g: Paper, x: number, y: number, reach: number, colour: Hex): void {
  const light = g.createRadialGradient(x, y, 0, x, y, reach);
  light.addColorStop(0, colour);
  light.addColorStop(1, `${colour.slice(0, 7)}00`);
  g.fillStyle = light;
  g.fillRect(x - reach, y - reach, reach * 2, reach * 2);
}

/** Darkens all that was drawn before, as in the evening. */
export function darken(g: Paper, colour: Hex): void {
  g.fillStyle = colour;
  g.fillRect(0, 0, HEAD_SIZE.width, HEAD_SIZE.height);
}

/** Draws a house of the town in the distance. */
export function drawHouse(g: Paper, name: HouseName, x: number, y: number, size: number): void {
  const { build, turn } = houses[name];
  const { canvas, x: left, y: top } = drawCropped(PIXEL_RATIO, build, name, turn, true);
  const scale = size / PIXEL_RATIO;
  g.drawImage(canvas, x - left * scale, y - top * scale, canvas.width * scale, canvas.height * scale);
}

interface Guest extends Omit<Placement, 'degrees'> {
  action?: string;
  time?: number;
  looksLeft?: boolean;
  isLying?: boolean;
  /** Thing that hangs on the guest's back. */
  wears?: Thing;
}

/** Draws a guest of the event: a player's figure, such as `player/dwarf_mage`, or a monster. */
export function drawGuest(
  g: Paper,
  who: string | Rig,
  { x = 0, y = 0, size = 0.95, action = 'idle', time = 0, looksLeft, isLying, wears }: Guest,
): void {
  g.save();
  g.translate(x, y);
  if (!isLying) fill(g, '#1a1f4a40', oval(0, 0, 34 * size, 8 * size));
  g.scale(looksLeft ? -size : size, size);
  drawStill(g, withoutShadow(typeof who === 'string' ? rigOf(who) : who), action, time);
  if (wears) drawThing(g, wears, { x: -15, y: -84, size: 0.66, degrees: 14 });
  g.restore();
}

function rigOf(path: string): Rig {
  const [folder, name = ''] = path.split('/');
  return folder === 'player' ? figure(name) : monster(name);
}

interface Cord {
  sag: number;
  size?: number;
  colour?: Hex;
  /** Section of the cord on which the things hang, as parts of its length. */
  part?: readonly [from: number, to: number];
}

/** Draws things that hang on a cord between two nails. */
export function drawCord(
  g: Paper,
  [x1, y1, x2, y2]: readonly [number, number, number, number],
  things: readonly Thing[],
  { sag, size = 1, colour = '#5a3a2c', part: [from, to] = [0, 1] }: Cord,
): void {
  drawThing(g, [['line', colour, 2.4, `M${x1} ${y1}Q${(x1 + x2) / 2} ${(y1 + y2) / 2 + sag * 2} ${x2} ${y2}`]]);
  for (const [i, thing] of things.entries()) {
    const t = from + ((to - from) * (i + 0.5)) / things.length;
    const [x, y] = [x1 + (x2 - x1) * t, y1 + (y2 - y1) * t + 4 * t * (1 - t) * sag];
    drawThing(g, thing, { x, y, size, degrees: i % 2 ? 6 : -6 });
  }
}

/** Draws two cords over the cover of a hub. The things on them hang between the round buttons and the title. */
export function drawGarland(g: Paper, things: readonly Thing[], look: Omit<Cord, 'part'>, onLeft = things): void {
  drawCord(g, [14, 4, 367, -36], onLeft, { ...look, part: [0.21, 0.56] });
  drawCord(g, [367, -36, 720, 4], things.toReversed(), { ...look, part: [0.44, 0.79] });
}

/** Back of a card with a golden line round its picture. */
export const cardBack = (colour: Hex, picture: Thing): Thing => [
  ['form', colour, roundedBox(3, 3, 96, 126, 14), { edge: 2.4 }],
  ['line', '#f3cb6d', 2.4, roundedBox(10, 10, 82, 112, 9)],
  ...picture,
];
