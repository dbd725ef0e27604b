import { createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import type { Hex } from '../draw/colour.ts';
import type { Keys, Pair, Rig, Slot } from './rig.ts';

type Matrix = readonly [a: number, b: number, c: number, d: number, x: number, y: number];

/** Draws a rig at one moment of a movement, with its origin at 0, 0. For portraits and overviews. */
export function drawStill(g: SKRSContext2D, rig: Rig, action: string, time = 0): void {
  const movement = rig.movements[action] ?? { bones: {} };
  const places = new Map<string, Matrix>();
  for (const bone of rig.bones) {
    const { turn, move, size } = movement.bones[bone.name] ?? {};
    const [dx, dy] = move ? valueAt(move, time) : [0, 0];
    const [sx, sy] = size ? valueAt(size, time) : [1, 1];
    const angle =
      (-(turn
        ? valueAt(
            turn.map(([when, degrees]) => [when, [degrees]]),
            time,
          )[0]!
        : 0) *
        Math.PI) /
      180;
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
    const own: Matrix = [cos * sx!, sin * sx!, -sin * sy!, cos * sy!, (bone.x ?? 0) + dx!, -(bone.y ?? 0) - dy!];
    places.set(bone.name, bone.parent ? multiplyMatrices(places.get(bone.parent)!, own) : own);
  }
  for (const slot of rig.slots) {
    const { part, colour } = movement.slots?.[slot.name] ?? {};
    const shown = part ? lastValueBefore(part, time) : slot.hidden ? null : slot.parts[0]!;
    if (!shown || !rig.parts[shown]) continue;
    g.save();
    g.scale(...rig.scale);
    g.transform(...places.get(slot.bone)!);
    if (slot.offset) g.translate(slot.offset[0], -slot.offset[1]);
    if (slot.turn) g.rotate((-slot.turn * Math.PI) / 180);
    stretch(g, slot, rig.scale);
    if (colour || slot.tint)
      drawTinted(g, rig.parts[shown]!, colour ? blend(colour, time) : channelsOf(slot.tint!), slot.glow);
    else rig.parts[shown]!(g);
    g.restore();
  }
}

/** Stretches the picture of a slot that spans two bones. In the game such pictures also bend. */
function stretch(g: SKRSContext2D, { span }: Slot, scale: Pair): void {
  if (!span?.area) return;
  const { x, width, height } = span.area;
  g.translate((x - width / 2) / scale[0], 0);
  g.scale(width / 64 / scale[0], height / 64 / scale[1]);
}

function drawTinted(
  g: SKRSContext2D,
  draw: (g: SKRSContext2D) => void,
  [red, green, blue, alpha]: readonly number[],
  glow?: boolean,
): void {
  const HALF = 130;
  const SHARP = 2;
  const sheet = createCanvas(HALF * 2 * SHARP, HALF * 2 * SHARP);
  const paper = sheet.getContext('2d');
  paper.setTransform(SHARP, 0, 0, SHARP, HALF * SHARP, HALF * SHARP);
  draw(paper);
  paper.globalCompositeOperation = 'source-atop';
  paper.globalAlpha = 0.85; // some of the picture's own light and shade stays
  paper.fillStyle = `rgb(${red}, ${green}, ${blue})`;
  paper.fillRect(-HALF, -HALF, HALF * 2, HALF * 2);
  g.globalAlpha = alpha! / 255;
  if (glow) g.globalCompositeOperation = 'lighter';
  g.drawImage(sheet, -HALF, -HALF, HALF * 2, HALF * 2);
}

const channelsOf = (colour: Hex): number[] => [1, 3, 5, 7].map((i) => parseInt(colour.slice(i, i + 2) || 'ff', 16));

const blend = (keys: Keys<Hex>, time: number): number[] =>
  valueAt(
    keys.map(([when, colour, ease]) => [when, channelsOf(colour), ease]),
    time,
  );

function lastValueBefore<Value>(keys: Keys<Value>, time: number): Value {
  return keys.findLast(([when]) => when <= time)![1];
}

function valueAt(keys: Keys<readonly number[]>, time: number): number[] {
  const next = keys.findIndex(([when]) => when > time);
  if (next < 1) return [...(next ? keys.at(-1)! : keys[0]!)[1]];
  const [[from, start, ease], [to, end]] = [keys[next - 1]!, keys[next]!];
  const part = ease === 'step' ? 0 : (time - from) / (to - from);
  return start.map((value, axis) => value + (end[axis]! - value) * part);
}

const multiplyMatrices = ([a, b, c, d, x, y]: Matrix, [e, f, g, h, u, v]: Matrix): Matrix => [
  a * e + c * f,
  b * e + d * f,
  a * g + c * h,
  b * g + d * h,
  a * u + c * v + x,
  b * u + d * v + y,
];
