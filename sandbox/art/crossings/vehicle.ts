import type { Palette, Part } from '../draw/outline.ts';
import { paint } from '../draw/paint.ts';
import type { Keys, Movement, Pair, Rig, Slot } from '../rig/rig.ts';

/** Seconds that a vehicle takes from one side of the screen to the other. */
export const CROSSING_SECONDS = 2;
/** Half the width of the scene in game pixels. */
const HALF_SCENE_WIDTH = 500;

export const paintedParts = <Role extends string>(
  drawings: Readonly<Record<string, Part<Role>>>,
  colours: Palette<Role>,
): Rig['parts'] =>
  Object.fromEntries(Object.entries(drawings).map(([name, part]) => [name, (g) => paint(g, part, colours)]));

/** Keyframes that are spread evenly over the journey. */
export const evenKeys = <Value>(steps: number, value: (part: number) => Value): Keys<Value> =>
  Array.from({ length: steps + 1 }, (_, i) => [(i / steps) * CROSSING_SECONDS, value(i / steps), 'even']);

/** Keyframes from just outside one edge of the scene to just outside the other. `half`: half the vehicle's length. */
export function crossingMove(half: number, scale: number): Keys<Pair> {
  const side = HALF_SCENE_WIDTH / scale + half;
  return [
    [0, [-side, 0], 'even'],
    [CROSSING_SECONDS, [side, 0]],
  ];
}

/** Slots that each show the part and follow the bone of the same name. */
export const slotsNamed = (...names: string[]): Slot[] => names.map((name) => ({ name, bone: name, parts: [name] }));

export const singleAnimation = (bones: Movement['bones'], slots?: Movement['slots']): Rig['movements'] => ({
  animation: { bones, slots },
});
