import { MINUTE } from '../../../../src/core/time/time-display.ts';
import type { Given } from '../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { realmGrounds } from '../../../tables/illusion-grounds.ts';
import type { Floor } from '../../../tables/illusion-realm.ts';
import { type Fighter, isFighter, isMonster } from '../../combat/fighter.ts';
import type { Party } from '../../dungeon/party.ts';
import { Run } from '../../dungeon/runs/run.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { populate, rally } from './foes.ts';
import { realmOf } from './progress.ts';
import { climbsNow, noteClimb } from './rankings.ts';

/** Milliseconds for whoever is alone, and for a party. */
const TIME = { alone: 3 * MINUTE, party: 5 * MINUTE };
/** To look at the result. His screen counts ten seconds. */
const STAY = 12_000;

/** Somebody behind a mirror: it ends when all who wait there have fallen, or all who have come, or when the time is up. */
export class Climb extends Run {
  private readonly foes: readonly Monster[];
  /** In which they have set out. */
  private readonly week = climbsNow();
  private left: number;
  private result?: Given<Answers[952]>;

  constructor(
    party: Party,
    readonly floor: Floor,
    now: number,
  ) {
    super(party, realmGrounds.get(floor.mode)!, now);
    this.end = now + (floor.mode > 1 ? TIME.party : TIME.alone);
    this.foes = populate(this.region, floor);
    this.left = this.foes.length;
  }

  override get news() {
    return { members: MsgId.S2C_950, bosses: MsgId.S2C_951 } as const;
  }

  /** Its end is its own affair. */
  override get isWon(): boolean {
    return false;
  }

  /** What a floor brings stands beside its mirror. */
  override isWorth(): boolean {
    return false;
  }

  override gearFrom(): undefined {}

  override take(): void {}

  override describeBosses(now: number): Given<Answers[951]> {
    return { ...super.describeBosses(now), boxCount: this.left };
  }

  override live(now: number): boolean {
    if (!this.isOver) this.judge(now);
    if (this.isOver && now >= this.end) for (const role of this.inside) this.release(role);
    return super.live(now);
  }

  private judge(now: number): void {
    rally(this.foes);
    const left = this.foes.filter(({ isDead }) => !isDead).length;
    const isNews = left < this.left;
    this.left = left;
    if (isNews) this.tellBosses(now);
    if (!left) this.conclude(now, true);
    else if (this.members.every((one: Fighter) => one.isDead && !one.willRise?.(now))) this.conclude(now, false);
  }

  protected override finish(now: number): void {
    this.conclude(now, false);
  }

  conclude(now: number, isCleared: boolean): void {
    if (this.isOver) return;
    const { mode, number } = this.floor;
    this.isOver = true;
    this.time = now - this.start;
    this.end = now + STAY;
    for (const one of this.region.beings)
      if (isFighter(one) && isMonster(one) && !one.isDead) this.region.beings.delete(one);
    this.result = { intValue: Number(isCleared), intValue2: number, intValue3: mode, strValue: `${this.time}` };
    for (const role of this.inside) {
      if (isCleared) {
        realmOf(role).clear(mode, number);
        noteClimb(this.week, mode, { floor: number, time: this.time, party: this.members.map((one) => one.role) });
      }
      this.tellResult();
    }
  }

  /** Also to whoever was away when it was decided. */
  tellResult(): void {
    for (const { player } of this.inside) if (this.result) player?.push(MsgId.S2C_952, this.result);
  }
}
