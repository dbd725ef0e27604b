import { SkillStatus } from '../../../../src/core/constants/codes.ts';
import { ATK_BASE_DISTANCE } from '../../../../src/core/constants/const.ts';
import { furrow, grasp, grave, lightning, ring, stones, sweep } from '../../../tables/boss-skills.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { endBuff, giveBuff, hasBuff } from '../buffs.ts';
import type { Fighter } from '../fighter.ts';
import { distanceBetween } from '../targets.ts';
import { tellCast } from '../telling.ts';
import { type Spell, Temper } from '../temper.ts';
import { layTrap } from '../traps.ts';
import { rush } from './rush.ts';
import { channel, warnedBlow } from './spells.ts';

type Begin = (monster: Monster, target: Fighter, now: number) => Spell | undefined;

const warned =
  (row: typeof ring): Begin =>
  (monster, target, now) =>
    warnedBlow(monster, row, target, now);

/** One after the other, again and again: who knows them can be ready. */
const SPELLS: readonly Begin[] = [
  warned(ring),
  warned(sweep),
  warned(furrow),
  (monster, target, now) => {
    tellCast({ caster: monster, row: grave, status: SkillStatus.Normal, target, hits: [], now });
    layTrap(monster, grave, target.cellAt(now));
    return undefined;
  },
  warned(ring),
  warned(stones),
  (monster, target, now) => channel(monster, grasp, target, now),
  (monster, target, now) => rush(monster, target, now),
];

/** Milliseconds until the first one, and from one to the next. */
const APPEARING = 3000;
const BREATH = 2000;
/** With less of his health he breathes less. */
const DESPERATE = 1 / 3;
const HASTE = 1000;
const BERSERK = 'berserk';
/** Pixels to whom he strikes, and to whom he casts. */
const ROOM = 180;
const REACH = 40 * ATK_BASE_DISTANCE;

/** What the Barrow King does. */
export class Wrath extends Temper {
  protected override readonly blow = lightning;
  private count = 0;
  private nextSpell = Date.now() + APPEARING;

  override cast(now: number): boolean {
    const isCasting = super.cast(now);
    if (isCasting) this.nextSpell = now + (hasBuff(this.monster, BERSERK) ? HASTE : BREATH);
    return isCasting;
  }

  /** Beside a giant nobody would see himself. */
  protected override isNear(target: Fighter, now: number): boolean {
    const isNear = distanceBetween(this.monster, target, now) <= ROOM;
    if (isNear && this.monster.way.end > now) this.monster.halt(now);
    return isNear;
  }

  protected override attack(target: Fighter, now: number): void {
    const { monster } = this;
    const isAngry = monster.hp < monster.maxHp * DESPERATE;
    if (isAngry !== hasBuff(monster, BERSERK)) {
      if (isAngry) giveBuff(monster, BERSERK);
      else endBuff(monster, BERSERK);
    }
    if (now < this.nextSpell || distanceBetween(monster, target, now) > REACH) {
      super.attack(target, now);
      return;
    }
    monster.halt(now);
    this.nextSpell = now + BREATH;
    this.spell = SPELLS[this.count++ % SPELLS.length]!(monster, target, now);
  }
}
