import { ThingType } from '../../../../src/core/constants/codes.ts';
import type { PartialAnswerBody } from '../../../../src/net/message-proto.ts';
import type { GatherableRow } from '../../../tables/gatherables.ts';
import type { Role } from '../../characters/role.ts';
import type { Region } from '../region.ts';
import type { RoamingArea } from '../strolling.ts';
import type { CreatureInfo } from './creatures.ts';
import { RespawningCreature } from './monsters.ts';

/** Cells from which something can be gathered, with some more for players whose position arrives late. */
const MAX_DISTANCE = 8 + 3;

/** Base of plants, chests and other things on a map that players gather. */
export abstract class Gatherable extends RespawningCreature {
  /** Largest distance to the player in cells. */
  readonly maxDistance: number = MAX_DISTANCE;

  constructor(
    readonly row: GatherableRow,
    ground: RoamingArea,
    home: Region,
    looks: Required<Pick<CreatureInfo, 'collectTime'>> & CreatureInfo,
  ) {
    super({ type: ThingType.THING_COLLECT, tempId: row.id, currHp: 1, maxHp: 1, ...looks }, ground, home);
  }

  /** Milliseconds that gathering takes. */
  get gatherMs(): number {
    return this.info.collectTime!;
  }

  /** Disappears at once when it has been gathered. */
  override isHidden(_now: number, _watcher: { role: Role }): boolean {
    return this.isDead;
  }

  /** A player begins to gather. Refuses if he can't have it; returns the answer to his request. */
  startGathering(_role: Role): PartialAnswerBody<541> {
    return { strValue: this.id, intValue: this.gatherMs };
  }

  /** The player has stopped before he was done. */
  cancelGathering(_role: Role): void {}

  /** The player is done: gives him the content. */
  abstract finishGathering(role: Role): void;
}
