import type { BuffKind } from '../../../tables/buffs.ts';
import { HEROIC } from '../../../tables/dungeons/difficulty.ts';
import type { WildRow } from '../../../tables/monsters.ts';
import { forbids } from '../../combat/buffs.ts';
import { Summoned } from '../../world/beings/monsters.ts';
import type { Region } from '../../world/region.ts';
import type { RoamingArea } from '../../world/strolling.ts';

/**
 * Factors for the health of common monsters in heroic dungeons. The health also grows with the number of players, so
 * raids need a smaller factor. With a smaller one for a single team, the team would kill a group of monsters at once.
 */
const HEALTH_FACTORS = { party: 3.2, raid: 0.7 };
const PARTY_SIZE = 5;

/** Common monster in a dungeon. Groups attack together, so each monster does no more damage than elsewhere. */
export class Inmate extends Summoned {
  /** `heads`: number of characters for whom the dungeon is made; 0 in a normal dungeon. */
  constructor(row: WildRow, ground: RoamingArea, region: Region, heads: number) {
    super(row, ground, region);
    const sturdy = heads > PARTY_SIZE ? HEALTH_FACTORS.raid : HEALTH_FACTORS.party;
    const maxHp = Math.round(this.maxHp * (heads ? HEROIC.health * heads * sturdy : 1));
    this.setFields({ maxHp, currHp: maxHp });
  }

  /**
   * Whether a buff has no effect on the monster: like bosses, monsters can't be held or silenced during an attack with
   * a warning.
   */
  resists(buff: BuffKind): boolean {
    return !!this.behaviour.spell && (forbids(buff, 'YINCHANG') || forbids(buff, 'MOVE'));
  }
}
