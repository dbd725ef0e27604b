import { SkillStatus } from '../../../../src/core/constants/codes.ts';
import { burst } from '../../../tables/boss-skills.ts';
import { pickRandom } from '../../items/random.ts';
import { applySkill } from '../apply-skill.ts';
import { reportCast } from '../report-cast.ts';
import { foesOf } from '../sides.ts';
import { distanceBetween } from '../targets.ts';
import { Temper } from '../temper.ts';
import type { Called } from './called.ts';
import { healBoss } from './heal-boss.ts';
import { rush } from './rush.ts';

/** Behaviour of a monster that a boss has called for something else than fighting. */
abstract class Errand extends Temper {
  protected get boss() {
    return (this.monster as Called).boss;
  }

  protected get gift() {
    return (this.monster as Called).call.gift;
  }
}

/**
 * Share of the boss's health that a monster flying around the boss restores, and the milliseconds between two heals.
 */
const HEAL_SHARE = 0.006;
const HEAL_INTERVAL_MS = 2000;

/** Flies around the boss and heals the boss at intervals. */
export class CirclingHealer extends Errand {
  private nextGift = 0;

  /** Heals the boss when the interval is over. Returns false, so that the monster goes on flying about. */
  override live(now: number): boolean {
    this.nextGift ||= now + HEAL_INTERVAL_MS;
    if (now < this.nextGift) return false;
    this.nextGift = now + HEAL_INTERVAL_MS;
    healBoss(this.boss, HEAL_SHARE, this.monster, now);
    return false;
  }
}

/** Share of the boss's health that a monster restores on arrival, unless the boss's move sets another. */
const ARRIVAL_HEAL_SHARE = 0.06;
/** Distances in pixels at which a monster counts as having reached the boss, and as touching a player. */
const ARRIVAL_DISTANCE = 120;
const TOUCH_DISTANCE = 70;

/** Walks to the boss and heals the boss, or explodes when a player stands in the way. */
export class WalkingHealer extends Errand {
  override live(now: number): boolean {
    const { monster, boss } = this;
    const inWay = foesOf(monster, now).find((one) => distanceBetween(monster, one, now) <= TOUCH_DISTANCE);
    if (!inWay && distanceBetween(monster, boss, now) > ARRIVAL_DISTANCE) {
      if (monster.path.end <= now) this.runTo(boss.goal, now);
      return true;
    }
    if (inWay) {
      const hits = applySkill({ caster: monster, row: burst, targets: [inWay], now });
      reportCast({ caster: monster, row: burst, status: SkillStatus.Normal, target: inWay, hits, now });
    } else healBoss(boss, this.gift ?? ARRIVAL_HEAL_SHARE, monster, now);
    monster.setDead(true);
    return true;
  }
}

/** Runs over one of the players, and disappears. */
export class Stampede extends Errand {
  private hasRun = false;

  override live(now: number): boolean {
    const { monster } = this;
    const foe = pickRandom(this.boss.rivals(now));
    if (foe && !this.hasRun) monster.startCasting(rush(monster, foe, now));
    else monster.setDead(true);
    this.hasRun = true;
    return true;
  }
}
