import type { GatherableRow } from '../../../tables/gatherables.ts';
import { characterEvents } from '../../characters/events.ts';
import { foundCount } from '../../characters/racial-abilities.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import type { Region } from '../region.ts';
import type { RoamingArea } from '../strolling.ts';
import { Gatherable } from './gatherable.ts';

/** Milliseconds that it takes to gather a plant. */
const GATHER_MS = 3000;

/** Plant that disappears when somebody has gathered it, and grows again elsewhere in its area. */
export class Plant extends Gatherable {
  constructor(row: GatherableRow, ground: RoamingArea, home: Region) {
    super(row, ground, home, { collectTime: GATHER_MS });
  }

  override finishGathering(role: Role): void {
    const { id, itemId } = this.row;
    this.setFields({ death: 1 });
    if (itemId) bagsOf(role).give(itemId, foundCount(role, itemId));
    characterEvents.performsAction.tell(role, `gathered ${id}`);
  }

  protected override makeSuccessor(): Plant {
    return new Plant(this.row, this.ground, this.home);
  }
}
