import { touches } from '../../engine/game';
import type { Node } from '../../engine/node';
import { Button } from '../kit/button';

const shownItems = new WeakMap<Node, unknown>();

type IdentifiedItem = Partial<Record<'uuid' | 'id' | 'tempId', unknown>>;

/** Returns what identifies an item: after each server message, it is another object. */
function identityOf(item: unknown): unknown {
  if (typeof item !== 'object' || !item) return item;
  const { uuid, id, tempId } = item as IdentifiedItem;
  return uuid || (id ?? tempId ?? item);
}

/**
 * Tells a row which item it shows now. If that is another one than before, touches that began on the row are cancelled,
 * and its buttons no longer wait for an answer.
 */
export function setShownItem(row: Node, item: unknown): void {
  const name = identityOf(item);
  if (shownItems.get(row) !== name) {
    touches.cancelWithin(row);
    Button.endBusyBelow(row);
  }
  shownItems.set(row, name);
}
