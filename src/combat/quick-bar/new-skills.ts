import { Node } from '../../engine/node';
import { flyTo } from '../../ui/kit/flight';
import type { QuickCell } from './quick-cell';

/** New skill that was shown to the player, and its position on the screen. */
export interface NewSkill {
  id: number;
  x: number;
  y: number;
}

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The player has seen his new skills, which now move to the quick bar. */
    NEWSKILL_ANI: [skills: readonly NewSkill[]];
  }
}

/** Seconds between two skills that start to fly. */
const SKILL_FLIGHT_INTERVAL_SECONDS = 0.12;

/** Lets new skills fly into their slots. */
export function flyToSlots(skills: readonly NewSkill[], cells: readonly QuickCell[], above: Node): void {
  for (const [i, { id, x, y }] of skills.entries()) {
    const cell = cells.find(({ dataSource }) => dataSource && 'id' in dataSource && dataSource.id === id);
    if (cell) flyToSlot(cell, above, { x, y }, i * SKILL_FLIGHT_INTERVAL_SECONDS);
  }
}

function flyToSlot(cell: QuickCell, above: Node, from: { x: number; y: number }, wait: number) {
  const { node: slot, face } = cell;
  const picture = new Node();
  picture.addChild(cell.makeCarried());
  picture.position.copyFrom(above.toLocal(from));
  above.addChild(picture);
  const to = above.toLocal(slot.toGlobal({ x: slot.width / 2, y: slot.height / 2 }));
  flyTo(picture, to, { wait, onArrive: () => face.shine() });
}
