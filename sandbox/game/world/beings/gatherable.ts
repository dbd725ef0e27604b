import { ThingType } from '../../../../src/core/constants/codes.ts';
import type { PartialAnswerBody } from '../../../../src/net/message-proto.ts';
import type { GatherableRow } from '../../../tables/gatherables.ts';
import type { Role } from '../../characters/role.ts';
import type { Region } from '../region.ts';
import type { RoamingArea } from '../strolling.ts';
import type { CreatureInfo } from './creatures.ts';
import { RespawningCreature } from './monsters.ts';

/**
 * Largest distance in cells from which something can be gathered, with a margin for players whose position arrives
 * late.
 */
const MAX_DISTANCE = 8 + 3;

/** Base class of plants, chests and other things on a map that players gather. */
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

  /** Hides the thing as soon as somebody has gathered it. */
  override isHidden(_now: number, _watcher: { role: Role }): boolean {
    return this.isDead;
  }

  /**
   * Called when a player starts to gather the thing. Returns the answer to the player's request, or throws a refusal.
   */
  startGathering(_role: Role): PartialAnswerBody<541> {
    return { strValue: this.id, intValue: this.gatherMs };
  }

  /** Called when the player has stopped gathering too early. */
  cancelGathering(_role: Role): void {}

  /** Called when gathering is done. Gives the player the content. */
  abstract finishGathering(role: Role): void;
}
