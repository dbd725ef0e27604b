import type { Lair } from '../../../../tables/dungeons/lairs.ts';
import { monsterRow } from '../../../../tables/monsters.ts';
import { Boss } from '../../../combat/boss/boss.ts';
import type { Region } from '../../../world/region.ts';

/** For each level of whoever challenges him: more than anybody can do to him in time. */
const HEALTH = 20_000;
/** His plain blows are half of a lord's: only those of which all are warned end a challenge early. */
const STRENGTH = 0.5;

/** The boss of a guild, as strong as whoever challenges him. What is done to him stays. */
export class Champion extends Boss {
  constructor({ den }: Lair, region: Region, lv: number) {
    super({ ...monsterRow(den.boss), lv }, den, region, 0);
    const maxHp = HEALTH * lv;
    this.become({ maxHp, currHp: maxHp });
  }

  get harm(): number {
    return this.maxHp - this.hp;
  }

  override get strength(): Boss['strength'] {
    const { minAttack, maxAttack, ...rest } = super.strength;
    return { ...rest, minAttack: minAttack * STRENGTH, maxAttack: maxAttack * STRENGTH };
  }

  /** He leaves nothing where he stands. */
  override get might(): number {
    return 0;
  }

  override setHealth(hp: number): void {
    super.setHealth(Math.max(1, hp));
  }

  override recover(): void {
    this.fight.forget();
  }
}
