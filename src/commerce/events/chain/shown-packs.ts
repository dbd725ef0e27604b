import type { Body } from '../../../net/bodies';

/** Number of packs that hang on the ropes at once. */
export const MAX_SHOWN_PACKS = 6;
const NEXT_PACK_STATUS = 1;

/** Returns the index of the pack that can be taken next. When all packs are taken, that is the length of the chain. */
export function nextPackIndex(chain: Body<'Accepttask'>['list']): number {
  const inOrder = [...chain].sort((a, b) => a.it1 - b.it1);
  const next = inOrder.findIndex(({ it2 }) => it2 === NEXT_PACK_STATUS);
  return next < 0 ? inOrder.length : next;
}

/** Returns the index of the uppermost pack on the ropes. The last six packs stay where they are. */
export const topPackIndex = (next: number, length: number): number =>
  Math.max(0, Math.min(next, length - MAX_SHOWN_PACKS));
