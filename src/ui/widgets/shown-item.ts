import { touches } from '../../engine/game';
import type { Node } from '../../engine/node';
import { Button } from '../kit/button';

const shown = new WeakMap<Node, unknown>();

type Named = Partial<Record<'uuid' | 'id' | 'tempId', unknown>>;

/** What an item is known by: its record is another one after each message. */
function nameOf(item: unknown): unknown {
  if (typeof item !== 'object' || !item) return item;
  const { uuid, id, tempId } = item as Named;
  return uuid || (id ?? tempId ?? item);
}

/**
 * Rows show one item after the other. Told which one it is now, a finger that came down on another one does nothing any
 * more, and what was asked about that one keeps no button busy.
 */
export function showsItem(row: Node, item: unknown): void {
  const name = nameOf(item);
  if (shown.get(row) !== name) {
    touches.leave(row);
    Button.free(row);
  }
  shown.set(row, name);
}
