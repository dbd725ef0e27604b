import type { SKRSContext2D } from '@napi-rs/canvas';
import type { Hex } from '../draw/colour.ts';
import { box, oval, type Part } from '../draw/outline.ts';
import { fill, paint } from '../draw/paint.ts';
import { figure } from '../figures/figure.ts';
import { monster } from '../monsters/monster.ts';
import type { Rig } from '../rig/rig.ts';
import { withoutShadow } from '../rig/shadow.ts';
import { drawStill } from '../rig/still.ts';
import { type HouseName, houses } from '../town/houses.ts';
import { cutOut } from '../town/pictures.ts';
import type { Pages } from './stands.ts';

export type Paper = SKRSContext2D;
export type Thing = Part<never>;

/** What each feast brings along: a picture for its pages, what hangs from the cover, and the back of its cards. */
export interface Face {
  head: (g: Paper) => void;
  garland: (g: Paper) => void;
  back: Thing;
  /** Pages that have a picture of their own. */
  pages?: Pages;
}

/** In its lower right corner, 190 × 60, stands how long the feast still lasts. */
export const HEAD = { width: 658, height: 240 };
export const GARLAND = { width: 734, height: 160 };
export const CARD = { width: 102, height: 132 };
/** How many pixels each of these is wide. */
export const SHARP = 2;

interface Place {
  x?: number;
  y?: number;
  size?: number;
  degrees?: number;
}

export function put(g: Paper, thing: Thing, { x = 0, y = 0, size = 1, degrees = 0 }: Place = {}): void {
  g.save();
  g.translate(x, y);
  g.rotate((degrees * Math.PI) / 180);
  g.scale(size, size);
  paint<never>(g, thing, {});
  g.restore();
}

/** The same on the left and on the right. */
export function onBothSides(g: Paper, width: number, draw: () => void): void {
  draw();
  g.save();
  g.translate(width, 0);
  g.scale(-1, 1);
  draw();
  g.restore();
}

/** Down to the horizon. */
export function sky(g: Paper, horizon: number, ...colours: Hex[]): void {
  const gradient = g.createLinearGradient(0, 0, 0, horizon);
  for (const [i, colour] of colours.entries()) gradient.addColorStop(i / (colours.length - 1), colour);
  g.fillStyle = gradient;
  g.fillRect(0, 0, HEAD.width, HEAD.height);
}

export function glow(g: Paper, x: number, y: number, reach: number, colour: Hex): void {
  const light = g.createRadialGradient(x, y, 0, x, y, reach);
  light.addColorStop(0, colour);
  light.addColorStop(1, `${colour.slice(0, 7)}00`);
  g.fillStyle = light;
  g.fillRect(x - reach, y - reach, reach * 2, reach * 2);
}

/** Evening lies over all that was drawn before. */
export function dim(g: Paper, colour: Hex): void {
  g.fillStyle = colour;
  g.fillRect(0, 0, HEAD.width, HEAD.height);
}

/** A house of the town, far off. */
export function house(g: Paper, name: HouseName, x: number, y: number, size: number): void {
  const { build, turn } = houses[name];
  const { canvas, x: left, y: top } = cutOut(SHARP, build, name, turn, true);
  const scale = size / SHARP;
  g.drawImage(canvas, x - left * scale, y - top * scale, canvas.width * scale, canvas.height * scale);
}

interface Guest extends Omit<Place, 'degrees'> {
  action?: string;
  time?: number;
  looksLeft?: boolean;
  isLying?: boolean;
  /** Hangs on his back. */
  wears?: Thing;
}

/** Somebody who has come: a player, such as "player/dwarf_mage", or one of the world's creatures. */
export function guest(
  g: Paper,
  who: string | Rig,
  { x = 0, y = 0, size = 0.95, action = 'idle', time = 0, looksLeft, isLying, wears }: Guest,
): void {
  g.save();
  g.translate(x, y);
  if (!isLying) fill(g, '#1a1f4a40', oval(0, 0, 34 * size, 8 * size));
  g.scale(looksLeft ? -size : size, size);
  drawStill(g, withoutShadow(typeof who === 'string' ? rigOf(who) : who), action, time);
  if (wears) put(g, wears, { x: -15, y: -84, size: 0.66, degrees: 14 });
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
  /** Where on it they hang, in parts of its length. */
  part?: readonly [from: number, to: number];
}

/** Things on a cord between two nails. */
export function cord(
  g: Paper,
  [x1, y1, x2, y2]: readonly [number, number, number, number],
  things: readonly Thing[],
  { sag, size = 1, colour = '#5a3a2c', part: [from, to] = [0, 1] }: Cord,
): void {
  put(g, [['line', colour, 2.4, `M${x1} ${y1}Q${(x1 + x2) / 2} ${(y1 + y2) / 2 + sag * 2} ${x2} ${y2}`]]);
  for (const [i, thing] of things.entries()) {
    const t = from + ((to - from) * (i + 0.5)) / things.length;
    const [x, y] = [x1 + (x2 - x1) * t, y1 + (y2 - y1) * t + 4 * t * (1 - t) * sag];
    put(g, thing, { x, y, size, degrees: i % 2 ? 6 : -6 });
  }
}

/** Two cords over the cover of a hub. What is on them hangs between the round buttons and the title. */
export function drape(g: Paper, things: readonly Thing[], look: Omit<Cord, 'part'>, onLeft = things): void {
  cord(g, [14, 4, 367, -36], onLeft, { ...look, part: [0.21, 0.56] });
  cord(g, [367, -36, 720, 4], things.toReversed(), { ...look, part: [0.44, 0.79] });
}

/** A card with a golden line round its picture. */
export const card = (colour: Hex, picture: Thing): Thing => [
  ['form', colour, box(3, 3, 96, 126, 14), { edge: 2.4 }],
  ['line', '#f3cb6d', 2.4, box(10, 10, 82, 112, 9)],
  ...picture,
];
