import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { WildRow } from '../../../tables/monsters.ts';
import { Boss } from '../../combat/boss/boss.ts';
import type { Fighter } from '../../combat/fighter.ts';
import type { Region } from '../../world/region.ts';

/** Cells in which he fights. Whoever leaves them has run away. */
const ROOM = { width: 26, height: 22 };
/** He lasts twice as long as a lord, and so he does less harm at a time. */
const HARM = 0.55;

/** A boss under the open sky: others pass by, and he minds only those who have begun it. */
export class RareBoss extends Boss {
  constructor(row: WildRow, cell: Point, region: Region) {
    super(row, { ...cell, ...ROOM }, region, 0);
  }

  override get strength(): Boss['strength'] {
    const { minAttack, maxAttack, ...rest } = super.strength;
    return { ...rest, minAttack: minAttack * HARM, maxAttack: maxAttack * HARM };
  }

  override rivals(now: number): Fighter[] {
    const { harmBy, grudges } = this.fight;
    return super.rivals(now).filter((one) => harmBy.has(one) || grudges.has(one));
  }
}
