import type { Lair } from '../../../../tables/dungeons/lairs.ts';
import { monsterRow } from '../../../../tables/monsters.ts';
import { Boss } from '../../../combat/boss/boss.ts';
import type { Region } from '../../../world/region.ts';

/** Health per level of the challenger: more than anybody can take from the boss in time. */
const HEALTH_PER_LEVEL = 20_000;
/** Factor for normal attacks: only attacks that are announced should end a challenge early. */
const ATTACK_FACTOR = 0.5;

/** A guild boss in a challenge, whose level is that of the challenger. He never recovers and never dies. */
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

  /** With the factor 0 the boss drops nothing. */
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
