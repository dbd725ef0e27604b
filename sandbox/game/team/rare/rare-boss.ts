import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { WildRow } from '../../../tables/monsters.ts';
import { Boss } from '../../combat/boss/boss.ts';
import type { Fighter } from '../../combat/fighter.ts';
import type { Region } from '../../world/region.ts';

/** Area in cells in which the boss fights. A character who leaves the area has fled. */
const FIGHT_AREA = { width: 26, height: 22 };
/** Factor for the boss's attack. Lower than for other lords, as the boss has more health and the fight is longer. */
const ATTACK_FACTOR = 0.55;

/** Rare boss on an open map. Attacks only characters who have attacked the boss, as others just pass by. */
export class RareBoss extends Boss {
  constructor(row: WildRow, cell: Point, region: Region) {
    super(row, { ...cell, ...FIGHT_AREA }, region, 0);
  }

  override get strength(): Boss['strength'] {
    const { minAttack, maxAttack, ...rest } = super.strength;
    return { ...rest, minAttack: minAttack * ATTACK_FACTOR, maxAttack: maxAttack * ATTACK_FACTOR };
  }

  override rivals(now: number): Fighter[] {
    const { harmBy, grudges } = this.fight;
    return super.rivals(now).filter((one) => harmBy.has(one) || grudges.has(one));
  }
}
