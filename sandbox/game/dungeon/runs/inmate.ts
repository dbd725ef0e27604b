import type { BuffKind } from '../../../tables/buffs.ts';
import type { WildRow } from '../../../tables/monsters.ts';
import { HEROIC } from '../../combat/boss/boss.ts';
import { forbids } from '../../combat/buffs.ts';
import { Summoned } from '../../world/beings/monsters.ts';
import type { Region } from '../../world/region.ts';
import type { Ground } from '../../world/strolling.ts';

/** More than a boss has for his kind, or a party would be past them before it has seen them. */
const STURDY = 3.2;

/** One of those who wait between the bosses. They come as one, so each strikes no harder than elsewhere. */
export class Inmate extends Summoned {
  /** `heads`: how many fight there; 0 in a normal place. */
  constructor(row: WildRow, ground: Ground, region: Region, heads: number) {
    super(row, ground, region);
    const maxHp = Math.round(this.maxHp * (heads ? HEROIC.health * heads * STURDY : 1));
    this.become({ maxHp, currHp: maxHp });
  }

  /** Like a boss he can't be kept from a blow of which all are warned. */
  withstands(buff: BuffKind): boolean {
    return !!this.temper.spell && (forbids(buff, 'YINCHANG') || forbids(buff, 'MOVE'));
  }
}
