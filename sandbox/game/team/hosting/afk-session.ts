import { HOUR, MINUTE } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { LORD } from '../../../tables/monsters.ts';
import { zones } from '../../../tables/zones.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { enemiesOf } from '../../combat/apply-skill.ts';
import { isMonster } from '../../combat/fighter.ts';
import { sendStatistics } from '../../combat/statistics.ts';
import { svrTime } from '../../server/clock.ts';
import type { PlayedCharacter } from '../../world/played-characters.ts';
import { regionOf } from '../../world/region.ts';
import { takeMeal, updateMeal } from '../food/meals.ts';
import { AfkLog } from './afk-log.ts';
import { AfkStandIn } from './afk-stand-in.ts';
import { BossVisits } from './boss-visits.ts';
import { huntableNear, REVIVE_MS } from './hunter.ts';
import { maxAfkHours } from './max-afk-hours.ts';
import { OfflinePlayer } from './offline-player.ts';
import { huntingPaceOf } from './pace.ts';
import { drinkPotion } from './potions.ts';

/**
 * Longest gap in milliseconds between two steps that is simulated in full. The result of a longer gap is calculated at
 * once.
 */
const MAX_LIVE_GAP_MS = 2000;
/** Milliseconds between two messages to the player about the AFK character's earnings. */
const EARNINGS_INTERVAL_MS = 5000;
/**
 * Shares of health: below the first, the enemy is noted for the log; below the second, the character drinks a potion.
 */
const REMEMBER_ENEMY_BELOW = 0.6;
const DRINK_BELOW = 0.35;
/**
 * Damage after which an AFK character eats, as a factor on the maximum health. Most of the damage heals between fights.
 */
const EAT_AFTER_LOSS = 1.2;

/**
 * AFK time of a character, who hunts where the player has left the character until the time is over. After that the
 * character stands still, and the log is kept until the player has read it.
 */
export class AfkSession {
  startTime = svrTime();
  readonly log: AfkLog;
  readonly standIn: AfkStandIn;
  private readonly bossVisits: BossVisits;
  /** Time up to which hunting was simulated, and milliseconds that the last calculation has left over. */
  private doneUntil = svrTime();
  private leftoverMs = 0;
  private nextMessage = 0;
  private nextDrink = 0;
  private wasDead = false;
  private hasEnded = false;
  /**
   * Name of the last monster that has fought the character at low health. If the character dies, the log names this
   * monster.
   */
  private lastEnemy: string;

  constructor(
    readonly role: Role,
    private readonly visitor: PlayedCharacter,
    now: number,
    private readonly account = role.player?.account,
  ) {
    this.log = new AfkLog(role);
    this.standIn = new AfkStandIn(visitor, this.log, now);
    this.bossVisits = new BossVisits(role, this.standIn, this.log);
    const { startPlace: spot, figure: body } = this.standIn;
    this.lastEnemy = huntableNear(spot, body.region, now)[0]!.row.name;
    this.log.time = this.doneUntil;
    this.log.addEntry('begins', zones.find(({ id }) => id === spot.mapId)!.name);
  }

  get end(): number {
    return this.startTime + maxAfkHours(this.role) * HOUR;
  }

  /** Whether the character was deleted, or moved to a map where nobody can be AFK. */
  get isOver(): boolean {
    const { account, standIn: deputy, role, hasEnded: isResting } = this;
    const isDeleted = !account?.roles.get(role.serverId)?.includes(role);
    return isDeleted || (!isResting && deputy.isAstray);
  }

  update(now: number): void {
    const { standIn: deputy, role, hasEnded: isResting } = this;
    if (isResting) return;
    if (!deputy.isWatched && !(role.player instanceof OfflinePlayer)) new OfflinePlayer(this.account, role);
    const time = Math.min(svrTime(), this.end);
    const gap = time - this.doneUntil;
    if (deputy.isSeen && gap < MAX_LIVE_GAP_MS) this.updateLive(now);
    else if (deputy.isSeen || gap >= MINUTE || time === this.end) this.calculate(gap);
    else return;
    this.log.time = this.doneUntil = time;
    if (time === this.end) this.endHunting(now);
    if (now < this.nextMessage && !this.hasEnded) return;
    this.nextMessage = now + EARNINGS_INTERVAL_MS;
    role.player?.push(MsgId.S2C_407, this.describeSums());
  }

  /** Lets time pass for this character only, by GM command. */
  skipTime(time: number): void {
    const left = this.end - svrTime();
    this.startTime -= time;
    if (this.hasEnded) return;
    this.bossVisits.skipTime(time);
    this.log.skipTime(time);
    this.calculate(Math.min(time, left));
    this.role.player?.pushAny(MsgId.S2C_404, this.describe());
  }

  /** Ends hunting, and gives the player control of the character again. */
  endHunting(now: number): void {
    const { role } = this;
    if (this.hasEnded) return;
    this.hasEnded = true;
    this.log.addEntry('ends');
    this.standIn.endStandIn(now);
    if (role.player instanceof OfflinePlayer) role.player = undefined;
  }

  describe() {
    return { startTime: this.startTime, log: this.log.describe(), statistics: this.describeSums() };
  }

  private describeSums() {
    return this.log.describeSums(this.startTime);
  }

  /** Runs one step of the character while players may see the character. */
  private updateLive(now: number): void {
    const { standIn: deputy, role, visitor } = this;
    if (deputy.isWatched) {
      visitor.updateSkills(now);
      sendStatistics(visitor, now);
      characterEvents.ticks.tell(role, svrTime());
    } else {
      deputy.savePosition(now);
      updateMeal(role);
    }
    const { figure: body } = deputy;
    if (body.isDead && !this.wasDead) {
      this.log.addEntry('falls', this.lastEnemy);
      this.bossVisits.handleDefeat();
    }
    this.wasDead = body.isDead;
    if (body.isDead) return;
    if (body.hp < body.maxHp * REMEMBER_ENEMY_BELOW) this.useHealingItems(now);
    // Visits to bosses begin as soon as the character has no enemy. Waiting for the end of combat would take too long,
    // as the next fight begins at once.
    if (this.bossVisits.isDue && !enemiesOf(body).length) this.bossVisits.update();
  }

  private useHealingItems(now: number): void {
    const { figure: body } = this.standIn;
    const foe = enemiesOf(body).find(isMonster);
    if (!foe) return;
    this.lastEnemy = foe.row.name;
    if (body.hp > body.maxHp * DRINK_BELOW || now < this.nextDrink) return;
    // Potions are only bought in fights with bosses: other monsters bring less gold than the potions cost.
    const buys = foe.row.mainType === LORD && !!this.role.extension.guaJiSet?.autoBuyDrug;
    this.nextDrink = now + drinkPotion(this.role, buys);
  }

  /** Calculates the result of a time in which nobody has seen the character. */
  private calculate(length: number): void {
    this.log.collectFinds(() => this.simulate(length));
  }

  private simulate(length: number): void {
    const { standIn: deputy, log: journal, bossVisits: errands } = this;
    const end = svrTime();
    let left = length + this.leftoverMs;
    left -= errands.finish(end - left);
    if (deputy.figure.isDead) {
      deputy.figure.setDead(false);
      left -= REVIVE_MS;
    }
    const prey = huntableNear(deputy.startPlace, regionOf(deputy.startPlace.mapId), Date.now());
    const paces = new Map<string, ReturnType<typeof huntingPaceOf>>();
    // Health that the character has lost, and milliseconds that the character has rested, since the last meal.
    let [loss, rest] = [0, 0];
    for (let i = 0; prey.length && left > 0; i++) {
      journal.time = end - left;
      left -= errands.simulateVisit(journal.time);
      const monster = prey[i % prey.length]!;
      const key = `${monster.row.id} ${this.role.record.lv}`;
      const pace = paces.get(key) ?? huntingPaceOf(deputy.figure, monster);
      paces.set(key, pace);
      const { time, risk } = pace;
      if (left < time) break;
      left -= time;
      loss += pace.loss;
      rest += pace.rest;
      if (loss > EAT_AFTER_LOSS) {
        // A meal replaces the rest, so this time is free for hunting.
        if (takeMeal(this.role)) left += rest;
        loss = rest = 0;
      }
      if (Math.random() < risk) {
        journal.addEntry('falls', monster.row.name);
        left -= REVIVE_MS;
      } else journal.recordKill(monster, deputy.figure);
    }
    this.leftoverMs = left;
    errands.endSimulation();
  }
}
