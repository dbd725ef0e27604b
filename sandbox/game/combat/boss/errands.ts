import { SkillStatus } from '../../../../src/core/constants/codes.ts';
import { burst } from '../../../tables/boss-skills.ts';
import { pick } from '../../items/luck.ts';
import { strike } from '../deeds.ts';
import { foesOf } from '../sides.ts';
import { distanceBetween } from '../targets.ts';
import { tellCast } from '../telling.ts';
import { Temper } from '../temper.ts';
import type { Called } from './called.ts';
import { mend } from './mending.ts';
import { rush } from './rush.ts';

/** What somebody does whom a boss has called for something else than fighting. */
abstract class Errand extends Temper {
  protected get boss() {
    return (this.monster as Called).boss;
  }

  protected get gift() {
    return (this.monster as Called).call.gift;
  }
}

/** The part of his health that he gets from one who flies round him, every so many milliseconds. */
const MILK = 0.006;
const PAUSE = 2000;

export class Devotion extends Errand {
  private nextGift = 0;

  /** It flutters on. */
  override live(now: number): boolean {
    this.nextGift ||= now + PAUSE;
    if (now < this.nextGift) return false;
    this.nextGift = now + PAUSE;
    mend(this.boss, MILK, this.monster, now);
    return false;
  }
}

/** The same from one who walks to him. */
const EMBERS = 0.06;
/** Pixels at which it has arrived, and at which it runs into somebody. */
const ARRIVAL = 120;
const TOUCH = 70;

/** It bursts when it has arrived, or when somebody stands in its way. */
export class Homesickness extends Errand {
  override live(now: number): boolean {
    const { monster, boss } = this;
    const inWay = foesOf(monster, now).find((one) => distanceBetween(monster, one, now) <= TOUCH);
    if (!inWay && distanceBetween(monster, boss, now) > ARRIVAL) {
      if (monster.way.end <= now) this.run(boss.goal, now);
      return true;
    }
    if (inWay) {
      const hits = strike({ caster: monster, row: burst, targets: [inWay], now });
      tellCast({ caster: monster, row: burst, status: SkillStatus.Normal, target: inWay, hits, now });
    } else mend(boss, this.gift ?? EMBERS, monster, now);
    monster.setDead(true);
    return true;
  }
}

/** It runs down whoever is there, and is gone. */
export class Stampede extends Errand {
  private hasRun = false;

  override live(now: number): boolean {
    const { monster } = this;
    const foe = pick(this.boss.rivals(now));
    if (foe && !this.hasRun) monster.begin(rush(monster, foe, now));
    else monster.setDead(true);
    this.hasRun = true;
    return true;
  }
}
