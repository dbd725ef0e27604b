import { GlobalData } from '../../core/record/global-data';
import type { Head } from './head';
import { Thing } from './thing';
import type { Area, ThingBase } from './thing-base';

/** In pixels of the map. */
const NEAR = 150;
/** From farther away no name reaches one that is near. */
const FAR = 500;
/** By so much another monster must be nearer to take the place of a name that shows: else they would take turns. */
const LEAD = 40;

const cover = (a: Area, b: Area): boolean =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

/**
 * Names that lie on each other can't be read. So those of a pack show only round the player, the nearest first, and
 * only where no other name is.
 */
export class Names {
  private shown: ReadonlySet<Head> = new Set();

  /** Now and then. Without a player all have room. */
  share(things: readonly ThingBase[], own?: Thing): void {
    const taken: Area[] = [];
    const pack: { head: Head; rank: number }[] = [];
    for (const thing of things) {
      const head = thing instanceof Thing && thing.isShown ? thing.mHead : undefined;
      if (!head) continue;
      const distance = own ? Math.hypot(thing.node.x - own.node.x, thing.node.y - own.node.y) : FAR;
      const isTarget = thing.id === GlobalData.playerData.targetId;
      if (!head.givesWay) {
        if (distance < FAR) taken.push(head.area);
      } else if (isTarget || distance <= NEAR) {
        pack.push({ head, rank: isTarget ? -FAR : distance - (this.shown.has(head) ? LEAD : 0) });
      } else head.notice(!own);
    }
    const shown = new Set<Head>();
    for (const { head } of pack.sort((a, b) => a.rank - b.rank)) {
      const { area } = head;
      const hasRoom = !taken.some((other) => cover(area, other));
      head.notice(hasRoom);
      if (!hasRoom) continue;
      taken.push(area);
      shown.add(head);
    }
    this.shown = shown;
  }
}
