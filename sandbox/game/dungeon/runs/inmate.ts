import type { WildRow } from '../../../tables/monsters.ts';
import { HEROIC } from '../../combat/boss/boss.ts';
import { Summoned } from '../../world/beings/monsters.ts';
import type { Region } from '../../world/region.ts';
import type { Ground } from '../../world/strolling.ts';

/** One of those who wait between the bosses. */
export class Inmate extends Summoned {
  /** `heads`: how many fight there; 0 in a normal place. */
  constructor(
    row: WildRow,
    ground: Ground,
    region: Region,
    private readonly heads: number,
  ) {
    super(row, ground, region);
    const maxHp = Math.round(this.maxHp * (heads ? HEROIC.health * heads : 1));
    this.become({ maxHp, currHp: maxHp });
  }

  override get strength(): Summoned['strength'] {
    const { minAttack, maxAttack, ...rest } = super.strength;
    const times = this.heads ? HEROIC.harm : 1;
    return { ...rest, minAttack: minAttack * times, maxAttack: maxAttack * times };
  }
}
