import { MINUTE } from '../../../../src/core/time/time-display.ts';
import type { PartialBody } from '../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { dummies, YARD } from '../../../tables/dummies.ts';
import type { Dungeon } from '../../../tables/dungeons/all-dungeons.ts';
import { Dummy } from '../../combat/dummies.ts';
import { endMeasuring, startMeasuring } from '../../combat/statistics.ts';
import type { Party } from '../../dungeon/party.ts';
import { Run } from '../../dungeon/runs/run.ts';
import { describeTeam } from './dummy-team.ts';

const TRAINING_MS = 30 * MINUTE;

const place: Dungeon = {
  ...YARD,
  name: 'The Yard',
  resId: YARD.id,
  lv: 1,
  mood: 'meadow',
  decor: 'mill',
  isHeroic: false,
  isRealm: false,
  rooms: [],
  floors: [],
  figures: new Map(),
};

/**
 * Visit of a team to the training dummies. Damage is only measured during a fight that the player has started, and only
 * for one dummy.
 */
export class TrainingRun extends Run {
  private readonly dummies = dummies.map((row) => new Dummy({ x: row.initX, y: row.initY }, this.region, row));
  private currentDummy?: Dummy;

  constructor(party: Party, now: number) {
    super(party, place, now);
    this.end = now + TRAINING_MS;
    for (const dummy of this.dummies) {
      this.region.add(dummy);
      endMeasuring(dummy);
    }
  }

  /** Always false: training dummies can't be defeated. */
  override get isWon(): boolean {
    return false;
  }

  describe(now: number): PartialBody<Answers[1078]> {
    return {
      ...describeTeam(this.party.leader),
      time: Math.max(0, this.end - now),
      mzId: this.currentDummy?.row.id ?? '',
    };
  }

  /** Starts to measure the damage to a dummy. Returns false if no dummy has this id. */
  startFight(id: string, now: number): boolean {
    const dummy = this.dummies.find(({ row }) => row.id === id);
    if (!dummy) return false;
    this.stopFight();
    this.currentDummy = dummy;
    startMeasuring(dummy, this.party.players, now);
    this.sendState(now);
    return true;
  }

  stopFight(): void {
    if (this.currentDummy) endMeasuring(this.currentDummy);
    this.currentDummy = undefined;
  }

  sendState(now: number): void {
    for (const { player } of this.inside) queueMicrotask(() => player?.push(MsgId.S2C_1078, this.describe(now)));
  }

  /** Partners only attack monsters that take part in a fight. So only the chosen dummy is marked as fighting. */
  override live(now: number): boolean {
    for (const dummy of this.dummies) {
      const { grudges } = dummy.fight;
      if (dummy !== this.currentDummy) grudges.clear();
      else if (!grudges.size) grudges.set(this.leader, 1);
    }
    return super.live(now);
  }

  protected override finish(): void {
    this.isOver = true;
  }
}
