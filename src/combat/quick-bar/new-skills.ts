import { Node } from '../../engine/node';
import { flyTo } from '../../ui/kit/flight';
import type { QuickCell } from './quick-cell';

/** A skill that the player has just been shown, and where on the screen. */
export interface NewSkill {
  id: number;
  x: number;
  y: number;
}

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** He has seen them: they go where he can use them. */
    NEWSKILL_ANI: [skills: readonly NewSkill[]];
  }
}

/** Seconds from one to the next. */
const NEXT = 0.12;

/** New skills fly into the slots that were found for them. */
export function welcome(skills: readonly NewSkill[], cells: readonly QuickCell[], above: Node): void {
  for (const [i, { id, x, y }] of skills.entries()) {
    const cell = cells.find(({ dataSource }) => dataSource && 'id' in dataSource && dataSource.id === id);
    if (cell) fly(cell, above, { x, y }, i * NEXT);
  }
}

function fly(cell: QuickCell, above: Node, from: { x: number; y: number }, wait: number) {
  const { node: slot, face } = cell;
  const picture = new Node();
  picture.addChild(cell.makeCarried());
  picture.position.copyFrom(above.toLocal(from));
  above.addChild(picture);
  const to = above.toLocal(slot.toGlobal({ x: slot.width / 2, y: slot.height / 2 }));
  flyTo(picture, to, { wait, onArrive: () => face.shine() });
}
