import { scoreOf } from '../../../src/items/model/piece.ts';
import { attributeNames } from '../characters/attributes.ts';
import type { InventoryDraft } from './draft.ts';
import { type Item, isGear, MAX_STACK, pieceOf, rowOf } from './item.ts';

/** Sorts a container: merges stacks, then puts the best items first. */
export function sortContainer(draft: InventoryDraft, container: number): void {
  const items = mergeStacks(draft.slotsIn(container).filter((item) => item !== undefined)).sort(compareWorth);
  draft.slots.set(
    container,
    items.map((item, currIndexY) => (item.currIndexY === currIndexY ? item : { ...item, currIndexY })),
  );
}

/** Merges equal items into as few stacks as possible. Money has no limit: it becomes one entry. */
export function mergeStacks(items: readonly Item[]): Item[] {
  const merged: Item[] = [];
  for (const item of items) {
    const isLike = (one: Item) =>
      (['tempId', 'isBind', 'isLock', 'overTime'] as const).every((field) => one[field] === item[field]);
    const most = attributeNames.has(Number(item.tempId)) ? Number.POSITIVE_INFINITY : MAX_STACK;
    const place = isGear(item.tempId) ? -1 : merged.findIndex((one) => isLike(one) && one.count < most);
    const like = merged[place];
    const fitting = like ? Math.min(item.count, most - like.count) : 0;
    if (like) merged[place] = { ...like, count: like.count + fitting };
    if (item.count > fitting) merged.push(fitting ? { ...item, count: item.count - fitting } : item);
  }
  return merged;
}

/** Score by which gear is sorted; 0 for all other items. */
function sortScoreOf(item: Item): number {
  const piece = pieceOf(item);
  return piece ? scoreOf(piece) : 0;
}

export function compareWorth(a: Item, b: Item): number {
  const [one, other] = [rowOf(a.tempId), rowOf(b.tempId)];
  return (
    (other?.quality ?? 0) - (one?.quality ?? 0) ||
    sortScoreOf(b) - sortScoreOf(a) ||
    (one?.mainType ?? 0) - (other?.mainType ?? 0) ||
    a.tempId.localeCompare(b.tempId) ||
    b.count - a.count
  );
}
