import { MINUTE } from '../../../../src/core/time/time-display.ts';
import type { Role } from '../../characters/role.ts';
import { svrTime } from '../../server/clock.ts';
import { Refusal } from '../../server/refusals.ts';
import { regionOf } from '../../world/region.ts';
import { payFare, placeNearBoss } from '../../world/travel/maps.ts';
import { RareBoss } from '../rare/rare-boss.ts';
import { type RareBossSpawn, RESPAWN_MS, rareBossSpawnsFor } from '../rare/rare-boss-spawn.ts';
import type { AfkLog } from './afk-log.ts';
import type { AfkStandIn } from './afk-stand-in.ts';
import { fightCostOf } from './pace.ts';
import { drinkPotion } from './potions.ts';

/** Milliseconds until an AFK character visits the first rare boss, and milliseconds between two visits. */
const FIRST_VISIT_MS = 3 * MINUTE;
const VISIT_INTERVAL_MS = 15 * MINUTE;
/** Milliseconds that a visit takes if no player sees the visit. */
const VISIT_MS = 2.5 * MINUTE;
/**
 * Potions that an AFK character drinks in a fight with a rare boss, and the most damage that the character survives in
 * this fight, as a factor on the maximum health.
 */
const POTIONS_PER_FIGHT = 2;
const MAX_HEALTH_LOSS = 3;

/** Visits of an AFK character to rare bosses that the player has chosen. */
export class BossVisits {
  private next = svrTime() + FIRST_VISIT_MS;
  /** Boss that the character is visiting. */
  private currentBoss?: RareBossSpawn;
  /** Bosses that have defeated the AFK character. They aren't visited again until they have respawned. */
  private readonly strongerBosses = new Set<RareBossSpawn>();
  /**
   * Respawn times of the bosses while a longer AFK time is calculated at once. The bosses themselves are already in the
   * state at the end of this time.
   */
  private readonly respawnTimes = new Map<RareBossSpawn, number>();

  constructor(
    private readonly role: Role,
    private readonly deputy: AfkStandIn,
    private readonly journal: AfkLog,
  ) {}

  get isDue(): boolean {
    return !!this.currentBoss || (svrTime() >= this.next && !!this.role.extension.guaJiSet?.monsterId.length);
  }

  /** Sends the character to a boss that is alive, or back when the fight is over. */
  update(): void {
    const { currentBoss: host, deputy } = this;
    if (host) {
      if (!host.isAlive || this.strongerBosses.has(host)) this.endVisit(svrTime());
      return;
    }
    const sleeper = this.chooseBoss(svrTime(), ({ isAlive: isAwake }) => isAwake);
    if (!sleeper) return;
    this.currentBoss = sleeper;
    const isFar = sleeper.boss.haunt.mapId !== deputy.startPlace.mapId;
    deputy.fightBoss(() => sleeper.being, isFar ? placeNearBoss(sleeper.id) : undefined);
  }

  /** Called when the AFK character has died. */
  handleDefeat(): void {
    if (this.currentBoss) this.strongerBosses.add(this.currentBoss);
  }

  /**
   * Finishes a visit that was running when the last player left the map. Returns the milliseconds that the visit has
   * taken.
   */
  finish(time: number): number {
    const { currentBoss: host } = this;
    if (!host) return 0;
    this.endVisit(time + VISIT_MS);
    if (host.isAlive) this.simulateFight(host, time);
    return VISIT_MS;
  }

  /**
   * Calculates the result of a visit that nobody sees, if a visit is due at this time. Returns the milliseconds that
   * the visit takes; 0: no visit is due.
   */
  simulateVisit(time: number): number {
    const sleeper = this.chooseBoss(time, (one) => (this.respawnTimes.get(one) ?? one.respawnsAt) <= time);
    if (!sleeper) return 0;
    this.next = time + VISIT_MS + VISIT_INTERVAL_MS;
    this.simulateFight(sleeper, time);
    return VISIT_MS;
  }

  /** Ends the calculation: from now on the bosses' real respawn times count. */
  endSimulation(): void {
    this.respawnTimes.clear();
  }

  /** Lets time pass for this character only, by GM command. */
  skipTime(time: number): void {
    this.next -= time;
    for (const one of rareBossSpawnsFor(this.role.race)) this.respawnTimes.set(one, one.respawnsAt - time);
  }

  private endVisit(time: number): void {
    this.currentBoss = undefined;
    this.next = time + VISIT_INTERVAL_MS;
    this.deputy.returnToStart();
  }

  /**
   * Returns the first chosen boss that the character can visit and hasn't defeated yet, and pays for the flight there.
   */
  private chooseBoss(time: number, isUp: (sleeper: RareBossSpawn) => boolean): RareBossSpawn | undefined {
    if (time < this.next) return undefined;
    for (const one of this.strongerBosses) if (!one.isAlive) this.strongerBosses.delete(one);
    const { record, extension } = this.role;
    const ids = extension.guaJiSet?.monsterId ?? [];
    const isOpen = (one: RareBossSpawn) =>
      ids.includes(one.id) && !this.strongerBosses.has(one) && !this.journal.hasDefeated(one.id) && isUp(one);
    const sleeper = rareBossSpawnsFor(record.race).find(isOpen);
    if (!sleeper) return undefined;
    if (!this.payForFlight(sleeper)) {
      this.next = time + VISIT_INTERVAL_MS;
      return undefined;
    }
    this.journal.addEntry('boss', sleeper.boss.row.name);
    return sleeper;
  }

  private payForFlight({ boss }: RareBossSpawn): boolean {
    if (boss.haunt.mapId === this.deputy.startPlace.mapId) return true;
    try {
      payFare(this.role);
      return true;
    } catch (error) {
      if (error instanceof Refusal) return false;
      throw error;
    }
  }

  private simulateFight(sleeper: RareBossSpawn, time: number): void {
    const { row, haunt } = sleeper.boss;
    const { figure: body } = this.deputy;
    const region = regionOf(haunt.mapId);
    const monster = Object.assign(new RareBoss(row, haunt, region), { region });
    if (fightCostOf(body, monster).loss > MAX_HEALTH_LOSS) {
      this.strongerBosses.add(sleeper);
      this.journal.addEntry('falls', row.name);
      return;
    }
    for (let i = 0; i < POTIONS_PER_FIGHT; i++) drinkPotion(this.role, !!this.role.extension.guaJiSet?.autoBuyDrug);
    this.journal.recordKill(monster, body);
    if (time + RESPAWN_MS > svrTime()) sleeper.handleDeath();
  }
}
