import {
  ITEM_KIND_COUNT,
  isShelfFinished,
  SHELF_CAPACITY,
  SHELF_COUNT,
  type Shelves,
} from '../../../../../src/commerce/events/cupboard/rules.ts';
import { solve } from './solver.ts';

/** Returns shelves with mixed things that can be tidied. Two of the shelves are empty. */
export function deal(random = Math.random): Shelves {
  const things = Array.from({ length: ITEM_KIND_COUNT * SHELF_CAPACITY }, (_, i) => ({
    kind: i % ITEM_KIND_COUNT,
    luck: random(),
  }));
  const mixed = things.sort((one, other) => one.luck - other.luck).map(({ kind }) => kind);
  const shelves = Array.from({ length: SHELF_COUNT }, (_, i) =>
    mixed.slice(i * SHELF_CAPACITY, (i + 1) * SHELF_CAPACITY).join(''),
  );
  return !shelves.some(isShelfFinished) && solve(shelves) ? shelves : deal(random);
}
