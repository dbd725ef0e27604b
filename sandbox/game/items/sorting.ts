import { scoreOf } from '../../../src/items/model/piece.ts';
import { nameOf } from '../characters/attributes.ts';
import type { Draft } from './draft.ts';
import { type Item, isGear, pieceOf, rowOf, STACK } from './goods.ts';

/** Merges what fits together, then the best comes first. */
export function sort(draft: Draft, container: number): void {
  const items = merge(draft.in(container).filter((item) => item !== undefined)).sort(byWorth);
  draft.slots.set(
    container,
    items.map((item, currIndexY) => (item.currIndexY === currIndexY ? item : { ...item, currIndexY })),
  );
}

/** Things of one kind lie together, as many as a slot holds. Money lies in none: it is one heap. */
export function merge(items: readonly Item[]): Item[] {
  const merged: Item[] = [];
  for (const item of items) {
    const isLike = (one: Item) =>
      (['tempId', 'isBind', 'isLock', 'overTime'] as const).every((field) => one[field] === item[field]);
    const most = nameOf.has(Number(item.tempId)) ? Number.POSITIVE_INFINITY : STACK;
    const place = isGear(item.tempId) ? -1 : merged.findIndex((one) => isLike(one) && one.count < most);
    const like = merged[place];
    const fitting = like ? Math.min(item.count, most - like.count) : 0;
    if (like) merged[place] = { ...like, count: like.count + fitting };
    if (item.count > fitting) merged.push(fitting ? { ...item, count: item.count - fitting } : item);
  }
  return merged;
}

/** Only gear has a score. */
function worthOf(item: Item): number {
  const piece = pieceOf(item);
  return piece ? scoreOf(piece) : 0;
}

export function byWorth(a: Item, b: Item): number {
  const [one, other] = [rowOf(a.tempId), rowOf(b.tempId)];
  return (
    (other?.quality ?? 0) - (one?.quality ?? 0) ||
    worthOf(b) - worthOf(a) ||
    (one?.mainType ?? 0) - (other?.mainType ?? 0) ||
    a.tempId.localeCompare(b.tempId) ||
    b.count - a.count
  );
}
