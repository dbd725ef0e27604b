import { INK, withAlpha } from '../draw/colour.ts';
import { oval } from '../draw/outline.ts';
import { fill } from '../draw/paint.ts';
import type { Rig } from './rig.ts';

const SHADOW = 'shadow';

/** Adds a shadow at the feet of a model. It stays on the ground when the model leaves the ground. */
export function withShadow(rig: Rig): Rig {
  const half = (0.38 * rig.size.width) / rig.scale[0];
  return {
    ...rig,
    parts: { ...rig.parts, [SHADOW]: (g) => fill(g, withAlpha(INK, 0.3), oval(3, 0, half, half * 0.34)) },
    coarse: { ...rig.coarse, [SHADOW]: 0.5 },
    slots: [{ name: SHADOW, bone: 'root', parts: [SHADOW] }, ...rig.slots],
  };
}

export const withoutShadow = (rig: Rig): Rig => ({ ...rig, slots: rig.slots.filter(({ name }) => name !== SHADOW) });
