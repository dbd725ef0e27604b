import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { WildRow } from '../../../tables/monsters.ts';
import { Boss } from '../../combat/boss/boss.ts';
import type { Fighter } from '../../combat/fighter.ts';
import type { Region } from '../../world/region.ts';

/** Area in cells in which the boss fights. A character who leaves it has fled. */
const FIGHT_AREA = { width: 26, height: 22 };
/** Factor for the boss's attack: with more health than a lord, he has to fight longer. */
const ATTACK_FACTOR = 0.55;

/** A rare boss on an open map. He attacks only characters who have attacked him, because others pass by. */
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
