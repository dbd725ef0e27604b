import type { Lair } from '../../../../tables/dungeons/lairs.ts';
import { monsterRow } from '../../../../tables/monsters.ts';
import { Boss } from '../../../combat/boss/boss.ts';
import type { Region } from '../../../world/region.ts';

/** Health of the boss for each level of the challenger: more than any character can take from the boss in time. */
const HEALTH_PER_LEVEL = 20_000;
/**
 * Factor for the boss's normal attacks. Only attacks with a warning should kill the character and end the challenge
 * early.
 */
const ATTACK_FACTOR = 0.5;

/** Guild boss in a challenge, at the challenger's level. The boss never recovers and never dies. */
export class GuildBoss extends Boss {
  constructor({ den }: Lair, region: Region, lv: number) {
    super({ ...monsterRow(den.boss), lv }, den, region, 0);
    const maxHp = HEALTH_PER_LEVEL * lv;
    this.setFields({ maxHp, currHp: maxHp });
  }

  get harm(): number {
    return this.maxHp - this.hp;
  }

  override get strength(): Boss['strength'] {
    const { minAttack, maxAttack, ...rest } = super.strength;
    return { ...rest, minAttack: minAttack * ATTACK_FACTOR, maxAttack: maxAttack * ATTACK_FACTOR };
  }

  /** Factor for the boss's rewards: the boss drops nothing. */
  override get might(): number {
    return 0;
  }

  override setHealth(hp: number): void {
    super.setHealth(Math.max(1, hp));
  }

  override endFight(): void {
    this.fight.forgetEnemies();
  }
}
