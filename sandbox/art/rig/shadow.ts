import { fade, INK } from '../draw/colour.ts';
import { oval } from '../draw/outline.ts';
import { fill } from '../draw/paint.ts';
import type { Rig } from './rig.ts';

const SHADOW = 'shadow';

/** With a shadow at its feet, which stays on the ground when it leaves that. */
export function grounded(rig: Rig): Rig {
  const half = (0.38 * rig.size.width) / rig.scale[0];
  return {
    ...rig,
    parts: { ...rig.parts, [SHADOW]: (g) => fill(g, fade(INK, 0.3), oval(3, 0, half, half * 0.34)) },
    coarse: { ...rig.coarse, [SHADOW]: 0.5 },
    slots: [{ name: SHADOW, bone: 'root', parts: [SHADOW] }, ...rig.slots],
  };
}

export const withoutShadow = (rig: Rig): Rig => ({ ...rig, slots: rig.slots.filter(({ name }) => name !== SHADOW) });
