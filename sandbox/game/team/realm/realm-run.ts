import { MINUTE } from '../../../../src/core/time/time-display.ts';
import type { PartialBody } from '../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { realmGrounds } from '../../../tables/illusion-grounds.ts';
import type { Floor } from '../../../tables/illusion-realm.ts';
import { type Fighter, isFighter, isMonster } from '../../combat/fighter.ts';
import type { Party } from '../../dungeon/party.ts';
import { Run } from '../../dungeon/runs/run.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { addEnemies, makeAllAttack } from './enemies.ts';
import { realmProgressOf } from './progress.ts';
import { currentRealmResults, recordResult } from './rankings.ts';

/** Milliseconds to clear a floor, for a single character and for a team. */
const TIME_LIMIT = { alone: 3 * MINUTE, party: 5 * MINUTE };
/** Milliseconds in which players can look at the result. The client shows a countdown of ten seconds. */
const RESULT_MS = 12_000;

/**
 * Fight of a team on a floor of the Illusion Realm. It ends when all enemies are dead, when the whole team is dead, or
 * when the time is up.
 */
export class RealmRun extends Run {
  private readonly enemies: readonly Monster[];
  /** Results of the week in which the team has begun. */
  private readonly week = currentRealmResults();
  private enemiesLeft: number;
  private result?: PartialBody<Answers[952]>;

  constructor(
    party: Party,
    readonly floor: Floor,
    now: number,
  ) {
    super(party, realmGrounds.get(floor.mode)!, now);
    this.end = now + (floor.mode > 1 ? TIME_LIMIT.party : TIME_LIMIT.alone);
    this.enemies = addEnemies(this.region, floor);
    this.enemiesLeft = this.enemies.length;
  }

  override get messageIds() {
    return { members: MsgId.S2C_950, bosses: MsgId.S2C_951 } as const;
  }

  /** Always false: `RealmRun` itself decides when a floor is cleared. */
  override get isWon(): boolean {
    return false;
  }

  /** Enemies drop nothing, as the floor has its own reward. */
  override givesRewards(): boolean {
    return false;
  }

  override rollGear(): undefined {}

  override takeLoot(): void {}

  override describeBosses(now: number): PartialBody<Answers[951]> {
    return { ...super.describeBosses(now), boxCount: this.enemiesLeft };
  }

  override live(now: number): boolean {
    if (!this.isOver) this.checkEnd(now);
    if (this.isOver && now >= this.end) for (const role of this.inside) this.release(role);
    return super.live(now);
  }

  private checkEnd(now: number): void {
    makeAllAttack(this.enemies);
    const left = this.enemies.filter(({ isDead }) => !isDead).length;
    const isNews = left < this.enemiesLeft;
    this.enemiesLeft = left;
    if (isNews) this.sendBosses(now);
    if (!left) this.finishFloor(now, true);
    else if (this.members.every((one: Fighter) => one.isDead && !one.willGetUp?.(now))) this.finishFloor(now, false);
  }

  protected override finish(now: number): void {
    this.finishFloor(now, false);
  }

  finishFloor(now: number, isCleared: boolean): void {
    if (this.isOver) return;
    const { mode, number } = this.floor;
    this.isOver = true;
    this.time = now - this.start;
    this.end = now + RESULT_MS;
    for (const one of this.region.beings)
      if (isFighter(one) && isMonster(one) && !one.isDead) this.region.beings.delete(one);
    this.result = { intValue: Number(isCleared), intValue2: number, intValue3: mode, strValue: `${this.time}` };
    for (const role of this.inside) {
      if (isCleared) {
        realmProgressOf(role).handleCleared(mode, number);
        recordResult(this.week, mode, { floor: number, time: this.time, party: this.members.map((one) => one.role) });
      }
      this.sendResult();
    }
  }

  /** Sends the result to all players on the floor, and again to players who were offline when the fight ended. */
  sendResult(): void {
    for (const { player } of this.inside) if (this.result) player?.push(MsgId.S2C_952, this.result);
  }
}
