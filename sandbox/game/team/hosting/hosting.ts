import { HOUR, MINUTE } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { LORD } from '../../../tables/monsters.ts';
import { zones } from '../../../tables/zones.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { enemiesOf } from '../../combat/deeds.ts';
import { isMonster } from '../../combat/fighter.ts';
import { tellFigures } from '../../combat/figures.ts';
import { svrTime } from '../../server/clock.ts';
import { regionOf } from '../../world/region.ts';
import type { Visitor } from '../../world/visitors.ts';
import { eat, eatUnseen } from '../food/meals.ts';
import { Absent } from './absent.ts';
import { Deputy } from './deputy.ts';
import { Errands } from './errands.ts';
import { preyRound, RECOVERY } from './hunter.ts';
import { Journal } from './journal.ts';
import { hoursFor } from './longer.ts';
import { paceOf } from './pace.ts';
import { drink } from './potions.ts';

/** Milliseconds between two steps of the world at most: what takes longer, nobody has seen. */
const BLINK = 2000;
/** How often his player hears what he earns. */
const NEWS = 5000;
/** The parts of his health below which he remembers who it was, and below which he drinks something. */
const HURT = 0.6;
const THIRST = 0.35;
/** How many times his own health he loses until he eats again. Most of it comes back between two fights. */
const HUNGER = 1.2;

/**
 * A character who goes on without his player: he fights where he was left, until his time is over. Then he rests, and his
 * diary is kept until the player has read it.
 */
export class Hosting {
  startTime = svrTime();
  readonly journal: Journal;
  readonly deputy: Deputy;
  private readonly errands: Errands;
  /** Up to when everything has happened, and how much of it was left when the last one fell. */
  private lived = svrTime();
  private spare = 0;
  private nextNews = 0;
  private nextDrink = 0;
  private wasDead = false;
  private isResting = false;
  /** Who has hurt him last. */
  private foe: string;

  constructor(
    readonly role: Role,
    private readonly visitor: Visitor,
    now: number,
    private readonly account = role.player?.account,
  ) {
    this.journal = new Journal(role);
    this.deputy = new Deputy(visitor, this.journal, now);
    this.errands = new Errands(role, this.deputy, this.journal);
    const { spot, body } = this.deputy;
    this.foe = preyRound(spot, body.region, now)[0]!.row.name;
    this.journal.time = this.lived;
    this.journal.note('begins', zones.find(({ id }) => id === spot.mapId)!.name);
  }

  get end(): number {
    return this.startTime + hoursFor(this.role) * HOUR;
  }

  /** Somebody has brought him where he isn't led, or he has been deleted. */
  get isOver(): boolean {
    const { account, deputy, role, isResting } = this;
    const isDeleted = !account?.roles.get(role.serverId)?.includes(role);
    return isDeleted || (!isResting && deputy.isAstray);
  }

  live(now: number): void {
    const { deputy, role, isResting } = this;
    if (isResting) return;
    if (!deputy.isWatched && !(role.player instanceof Absent)) new Absent(this.account, role);
    const time = Math.min(svrTime(), this.end);
    const gap = time - this.lived;
    if (deputy.isSeen && gap < BLINK) this.act(now);
    else if (deputy.isSeen || gap >= MINUTE || time === this.end) this.reckon(gap);
    else return;
    this.journal.time = this.lived = time;
    if (time === this.end) this.rest(now);
    if (now < this.nextNews && !this.isResting) return;
    this.nextNews = now + NEWS;
    role.player?.push(MsgId.S2C_407, this.describeSums());
  }

  /** As if so much time had passed. */
  skip(time: number): void {
    const left = this.end - svrTime();
    this.startTime -= time;
    if (this.isResting) return;
    this.errands.hasten(time);
    this.journal.hasten(time);
    this.reckon(Math.min(time, left));
    this.role.player?.tell(MsgId.S2C_404, this.describe());
  }

  /** The player leads him again as soon as he wants to. */
  rest(now: number): void {
    const { role } = this;
    if (this.isResting) return;
    this.isResting = true;
    this.journal.note('ends');
    this.deputy.giveBack(now);
    if (role.player instanceof Absent) role.player = undefined;
  }

  describe() {
    return { startTime: this.startTime, log: this.journal.describe(), statistics: this.describeSums() };
  }

  private describeSums() {
    return this.journal.describeSums(this.startTime);
  }

  /** Somebody may look: he does it all himself. */
  private act(now: number): void {
    const { deputy, role, visitor } = this;
    if (deputy.isWatched) {
      visitor.learn(now);
      tellFigures(visitor, now);
      moments.lives.tell(role, svrTime());
    } else {
      deputy.keepPlace(now);
      eat(role);
    }
    const { body } = deputy;
    if (body.isDead && !this.wasDead) {
      this.journal.note('falls', this.foe);
      this.errands.lose();
    }
    this.wasDead = body.isDead;
    if (body.isDead) return;
    if (body.hp < body.maxHp * HURT) this.lookAfterHimself(now);
    // He is hardly ever at rest: between two fights is soon enough.
    if (this.errands.isDue && !enemiesOf(body).length) this.errands.go();
  }

  private lookAfterHimself(now: number): void {
    const { body } = this.deputy;
    const foe = enemiesOf(body).find(isMonster);
    if (!foe) return;
    this.foe = foe.row.name;
    if (body.hp > body.maxHp * THIRST || now < this.nextDrink) return;
    // Others bring less than potions cost.
    const buys = foe.row.mainType === LORD && !!this.role.extension.guaJiSet?.autoBuyDrug;
    this.nextDrink = now + drink(this.role, buys);
  }

  /** Nobody has looked for so long: what he would have done then has come to pass. */
  private reckon(length: number): void {
    this.journal.atOnce(() => this.imagine(length));
  }

  private imagine(length: number): void {
    const { deputy, journal, errands } = this;
    const end = svrTime();
    let left = length + this.spare;
    left -= errands.finish(end - left);
    if (deputy.body.isDead) {
      deputy.body.setDead(false);
      left -= RECOVERY;
    }
    const prey = preyRound(deputy.spot, regionOf(deputy.spot.mapId), Date.now());
    const paces = new Map<string, ReturnType<typeof paceOf>>();
    // Since he has eaten or rested.
    let [loss, rest] = [0, 0];
    for (let i = 0; prey.length && left > 0; i++) {
      journal.time = end - left;
      left -= errands.imagine(journal.time);
      const monster = prey[i % prey.length]!;
      const key = `${monster.row.id} ${this.role.record.lv}`;
      const pace = paces.get(key) ?? paceOf(deputy.body, monster);
      paces.set(key, pace);
      const { time, risk } = pace;
      if (left < time) break;
      left -= time;
      loss += pace.loss;
      rest += pace.rest;
      if (loss > HUNGER) {
        // Whoever eats needn't rest.
        if (eatUnseen(this.role)) left += rest;
        loss = rest = 0;
      }
      if (Math.random() < risk) {
        journal.note('falls', monster.row.name);
        left -= RECOVERY;
      } else journal.fells(monster, deputy.body);
    }
    this.spare = left;
    errands.wake();
  }
}
