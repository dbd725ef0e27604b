import type { GatherableRow } from '../../../tables/gatherables.ts';
import { findsOf } from '../../characters/gifts.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import type { Region } from '../region.ts';
import type { Ground } from '../strolling.ts';
import { Gatherable } from './gatherable.ts';

/** Milliseconds that it takes to gather one. */
const WORK = 3000;

/** Who has it takes it along, and elsewhere on its ground it grows again. */
export class Plant extends Gatherable {
  constructor(row: GatherableRow, ground: Ground, home: Region) {
    super(row, ground, home, { collectTime: WORK });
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
