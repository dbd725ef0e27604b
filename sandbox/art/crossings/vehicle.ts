import type { Palette, Part } from '../draw/outline.ts';
import { paint } from '../draw/paint.ts';
import type { Keys, Movement, Pair, Rig, Slot } from '../rig/rig.ts';

/** Seconds from one side of the screen to the other. */
export const CROSSING = 2;
/** Half the width of the scene that it crosses, in game pixels. */
const EDGE = 500;

export const painted = <Role extends string>(
  drawings: Readonly<Record<string, Part<Role>>>,
  colours: Palette<Role>,
): Rig['parts'] =>
  Object.fromEntries(Object.entries(drawings).map(([name, part]) => [name, (g) => paint(g, part, colours)]));

/** Keys that are spread evenly over the crossing. */
export const through = <Value>(steps: number, value: (part: number) => Value): Keys<Value> =>
  Array.from({ length: steps + 1 }, (_, i) => [(i / steps) * CROSSING, value(i / steps), 'even']);

/** From just outside one edge to just outside the other, for what is so long on each side of its middle. */
export function across(half: number, scale: number): Keys<Pair> {
  const side = EDGE / scale + half;
  return [
    [0, [-side, 0], 'even'],
    [CROSSING, [side, 0]],
  ];
}

/** Slots that show the part with their own name, on the bone with that name. */
export const own = (...names: string[]): Slot[] => names.map((name) => ({ name, bone: name, parts: [name] }));

export const once = (bones: Movement['bones'], slots?: Movement['slots']): Rig['movements'] => ({
  animation: { bones, slots },
});
