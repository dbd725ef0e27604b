import { MINUTE } from '../../../../src/core/time/time-display.ts';
import type { Given } from '../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { dummies, YARD } from '../../../tables/dummies.ts';
import type { Place } from '../../../tables/dungeons/places.ts';
import { Dummy } from '../../combat/dummies.ts';
import { endMeasuring, measure } from '../../combat/figures.ts';
import type { Party } from '../../dungeon/party.ts';
import { Run } from '../../dungeon/runs/run.ts';
import { describeTeam } from './dummy-team.ts';

const LENGTH = 30 * MINUTE;

const place: Place = {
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

/** A party among the dummies. Its blows count from the moment when it says so, and for one of them at a time. */
export class Yard extends Run {
  private readonly dummies = dummies.map((row) => new Dummy({ x: row.initX, y: row.initY }, this.region, row));
  private chosen?: Dummy;

  constructor(party: Party, now: number) {
    super(party, place, now);
    this.end = now + LENGTH;
    for (const dummy of this.dummies) {
      this.region.add(dummy);
      endMeasuring(dummy);
    }
  }

  /** Nobody ever fells them. */
  override get isWon(): boolean {
    return false;
  }

  describe(now: number): Given<Answers[1078]> {
    return { ...describeTeam(this.party.leader), time: Math.max(0, this.end - now), mzId: this.chosen?.row.id ?? '' };
  }

  /** Tells whether there is such a dummy. */
  begin(id: string, now: number): boolean {
    const dummy = this.dummies.find(({ row }) => row.id === id);
    if (!dummy) return false;
    this.stop();
    this.chosen = dummy;
    measure(dummy, this.party.players, now);
    this.tell(now);
    return true;
  }

  stop(): void {
    if (this.chosen) endMeasuring(this.chosen);
    this.chosen = undefined;
  }

  tell(now: number): void {
    for (const { player } of this.inside) queueMicrotask(() => player?.push(MsgId.S2C_1078, this.describe(now)));
  }

  /** The others strike whatever is angry: that is the chosen one, and nobody else. */
  override live(now: number): boolean {
    for (const dummy of this.dummies) {
      const { grudges } = dummy.fight;
      if (dummy !== this.chosen) grudges.clear();
      else if (!grudges.size) grudges.set(this.leader, 1);
    }
    return super.live(now);
  }

  protected override finish(): void {
    this.isOver = true;
  }
}
