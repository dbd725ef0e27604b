import type { BuffKind } from '../../../../tables/buffs.ts';
import { STARTLED } from '../../../../tables/dungeons/moves-village.ts';
import { NIAN, village } from '../../../../tables/feasts/village.ts';
import { monsterRow } from '../../../../tables/monsters.ts';
import { Boss } from '../../../combat/boss/boss.ts';
import type { Fighter } from '../../../combat/fighter.ts';
import { monsterStrengthAt } from '../../../combat/rules.ts';
import type { Region } from '../../../world/region.ts';

import { CROWD_SIZE } from './crowd.ts';

/** The New Year Beast, whose attack depends on the target's level: all players find the hunt equally hard. */
export class Nian extends Boss {
  constructor(region: Region, maxHp: number) {
    super(monsterRow(NIAN), village.room, region, CROWD_SIZE);
    this.setFields({ maxHp, currHp: maxHp });
  }

  /** 0, as players are rewarded for their damage and not for the kill. */
  override get might(): number {
    return 0;
  }

  strengthFor({ strength: { lv } }: Fighter): Fighter['strength'] {
    return { lv, ...monsterStrengthAt(lv, 1), defence: 0 };
  }

  /** Whether a buff has no effect on the beast. Firecrackers always startle the beast, even in the middle of a move. */
  override resists(buff: BuffKind): boolean {
    return buff.row.id !== STARTLED && super.resists(buff);
  }

  override endFight(): void {
    this.fight.forgetEnemies();
  }
}
