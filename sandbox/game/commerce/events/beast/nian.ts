import type { BuffKind } from '../../../../tables/buffs.ts';
import { STARTLED } from '../../../../tables/dungeons/moves-village.ts';
import { NIAN, village } from '../../../../tables/feasts/village.ts';
import { monsterRow } from '../../../../tables/monsters.ts';
import { Boss } from '../../../combat/boss/boss.ts';
import type { Fighter } from '../../../combat/fighter.ts';
import { wildStrengthOf } from '../../../combat/rules.ts';
import type { Region } from '../../../world/region.ts';

import { CROWD } from './crowd.ts';

/** It minds neither level nor fame: to each it is as hard as he can bear. */
export class Nian extends Boss {
  constructor(region: Region, maxHp: number) {
    super(monsterRow(NIAN), village.room, region, CROWD);
    this.become({ maxHp, currHp: maxHp });
  }

  /** What it is worth is reckoned elsewhere. */
  override get might(): number {
    return 0;
  }

  strengthFor({ strength: { lv } }: Fighter): Fighter['strength'] {
    return { lv, ...wildStrengthOf(lv, 1), defence: 0 };
  }

  /** Also in the middle of a leap. */
  override resists(buff: BuffKind): boolean {
    return buff.row.id !== STARTLED && super.resists(buff);
  }

  override recover(): void {
    this.fight.forget();
  }
}
