import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { type BlessingName, blessings } from '../../../tables/battlegrounds.ts';
import type { Role } from '../../characters/role.ts';
import { Gatherable } from '../../world/beings/gatherable.ts';
import type { Region } from '../../world/region.ts';

/** Milliseconds that it takes to gather it. */
const WORK = 1000;

/** Lies in the valley for whoever comes first, and strengthens him. */
export class Blessing extends Gatherable {
  constructor(
    readonly what: BlessingName,
    readonly cell: Point,
    private readonly onFound: (blessing: Blessing, role: Role) => void,
    home: Region,
  ) {
    super(blessings[what].row, { centre: cell, radius: 0, rest: 0 }, home, { collectTime: WORK });
  }

  override gather(role: Role): void {
    this.onFound(this, role);
  }
}
