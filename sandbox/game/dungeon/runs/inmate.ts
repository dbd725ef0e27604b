import type { BuffKind } from '../../../tables/buffs.ts';
import { HEROIC } from '../../../tables/dungeons/hardness.ts';
import type { WildRow } from '../../../tables/monsters.ts';
import { forbids } from '../../combat/buffs.ts';
import { Summoned } from '../../world/beings/monsters.ts';
import type { Region } from '../../world/region.ts';
import type { Ground } from '../../world/strolling.ts';

/** More than a boss has for his kind, or a party would be past them before it has seen them; less where there are many. */
const STURDY = { party: 3.2, raid: 0.7 };
const PARTY = 5;

/** One of those who wait between the bosses. They come as one, so each strikes no harder than elsewhere. */
export class Inmate extends Summoned {
  /** `heads`: how many fight there; 0 in a normal place. */
  constructor(row: WildRow, ground: Ground, region: Region, heads: number) {
    super(row, ground, region);
    const sturdy = heads > PARTY ? STURDY.raid : STURDY.party;
    const maxHp = Math.round(this.maxHp * (heads ? HEROIC.health * heads * sturdy : 1));
    this.become({ maxHp, currHp: maxHp });
  }

  /** Like a boss he can't be kept from a blow of which all are warned. */
  resists(buff: BuffKind): boolean {
    return !!this.temper.spell && (forbids(buff, 'YINCHANG') || forbids(buff, 'MOVE'));
  }
}
