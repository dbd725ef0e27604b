import { ThingType } from '../../../../src/core/constants/codes.ts';
import type { GatherableRow } from '../../../tables/gatherables.ts';
import type { Region } from '../region.ts';
import type { Ground } from '../strolling.ts';
import { Native } from './monsters.ts';

/** Milliseconds that it takes to gather one. */
const WORK = 3000;

/** Something to gather. Who has it takes it along, and elsewhere on its ground it grows again. */
export class Plant extends Native {
  constructor(
    readonly row: GatherableRow,
    ground: Ground,
    home: Region,
  ) {
    super({ type: ThingType.THING_COLLECT, tempId: row.id, currHp: 1, maxHp: 1, collectTime: WORK }, ground, home);
  }

  get work(): number {
    return this.looks.collectTime ?? 0;
  }

  /** Nothing of it stays. */
  override isHidden(): boolean {
    return this.isDead;
  }

  pick(): void {
    this.become({ death: 1 });
  }

  protected override heir(): Plant {
    return new Plant(this.row, this.ground, this.home);
  }
}
