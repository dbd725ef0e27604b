import type { GatherableRow } from '../../../tables/gatherables.ts';
import { findsOf } from '../../characters/gifts.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import type { Region } from '../region.ts';
import type { Ground } from '../strolling.ts';
import { Gatherable } from './gatherable.ts';

/** Milliseconds that it takes to gather a plant. */
const GATHER_MS = 3000;

/** A plant disappears when it has been gathered, and grows again elsewhere in its area. */
export class Plant extends Gatherable {
  constructor(row: GatherableRow, ground: Ground, home: Region) {
    super(row, ground, home, { collectTime: GATHER_MS });
  }

  override gather(role: Role): void {
    const { id, itemId } = this.row;
    this.become({ death: 1 });
    if (itemId) bagsOf(role).give(itemId, findsOf(role, itemId));
    moments.does.tell(role, `gathered ${id}`);
  }

  protected override heir(): Plant {
    return new Plant(this.row, this.ground, this.home);
  }
}
