import { ThingType } from '../../../../src/core/constants/codes.ts';
import type { AnswerGiven } from '../../../../src/net/message-proto.ts';
import type { GatherableRow } from '../../../tables/gatherables.ts';
import type { Role } from '../../characters/role.ts';
import type { Region } from '../region.ts';
import type { Ground } from '../strolling.ts';
import type { Looks } from './creatures.ts';
import { Native } from './monsters.ts';

/** Cells, and some more for whoever is seen a little behind on a slow line. */
const REACH = 8 + 3;

/** Grows or lies somewhere, and waits for whoever gathers it. */
export abstract class Gatherable extends Native {
  /** In cells. */
  readonly reach: number = REACH;

  constructor(
    readonly row: GatherableRow,
    ground: Ground,
    home: Region,
    looks: Required<Pick<Looks, 'collectTime'>> & Looks,
  ) {
    super({ type: ThingType.THING_COLLECT, tempId: row.id, currHp: 1, maxHp: 1, ...looks }, ground, home);
  }

  /** Milliseconds that it takes. */
  get work(): number {
    return this.looks.collectTime!;
  }

  /** Nothing of it stays. */
  override isHidden(_now: number, _watcher: { role: Role }): boolean {
    return this.isDead;
  }

  /** To whoever begins; whoever can't have it is refused. */
  begin(_role: Role): AnswerGiven<541> {
    return { strValue: this.id, intValue: this.work };
  }

  /** He has let go of it. */
  leave(_role: Role): void {}

  /** He is done, and has it. */
  abstract gather(role: Role): void;
}
