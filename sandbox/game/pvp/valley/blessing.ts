import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { type ValleyBuffName, valleyBuffs } from '../../../tables/battlegrounds.ts';
import type { Role } from '../../characters/role.ts';
import { Gatherable } from '../../world/beings/gatherable.ts';
import type { Region } from '../../world/region.ts';

/** Milliseconds that it takes to gather a blessing. */
const GATHER_MS = 1000;

/** Blessing on the ground of the valley, which strengthens the fighter who gathers it first. */
export class Blessing extends Gatherable {
  constructor(
    readonly what: ValleyBuffName,
    readonly cell: Point,
    private readonly onFound: (blessing: Blessing, role: Role) => void,
    home: Region,
  ) {
    super(valleyBuffs[what].row, { centre: cell, radius: 0, rest: 0 }, home, { collectTime: GATHER_MS });
  }

  override finishGathering(role: Role): void {
    this.onFound(this, role);
  }
}
