import { isInOrder, KINDS, PLACES, SHELVES, type Shelves } from '../../../../../src/commerce/events/cupboard/rules.ts';
import { solve } from './solver.ts';

/** Returns shelves with mixed things, two of them empty, that can be tidied. */
export function deal(random = Math.random): Shelves {
  const things = Array.from({ length: KINDS * PLACES }, (_, i) => ({ kind: i % KINDS, luck: random() }));
  const mixed = things.sort((one, other) => one.luck - other.luck).map(({ kind }) => kind);
  const shelves = Array.from({ length: SHELVES }, (_, i) => mixed.slice(i * PLACES, (i + 1) * PLACES).join(''));
  return !shelves.some(isInOrder) && solve(shelves) ? shelves : deal(random);
}
