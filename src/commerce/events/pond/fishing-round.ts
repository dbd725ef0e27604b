import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import {
  type Catch,
  canThrow,
  catchesOf,
  type Fish,
  fishIn,
  fishKinds,
  isOver,
  MAX_THROWS,
  ROUND_MS,
  THROW_PAUSE_MS,
} from './rules';
import type { PoolRow } from './tables';

/** Round of fishing at a pool, which lasts twenty seconds. The client knows at once what each throw catches. */
export class FishingRound {
  readonly fish: readonly Fish[];
  throws: readonly number[] = [];
  caught: readonly (Catch | undefined)[] = [];
  private begunAt = 0;

  constructor(
    readonly pool: Readonly<PoolRow>,
    readonly seed: number,
    left: number,
  ) {
    this.fish = fishIn(seed, pool.rates);
    this.left = left;
  }

  /** Milliseconds since the round began. */
  get time(): number {
    return SvrTimeUtils.clientTime - this.begunAt;
  }

  get left(): number {
    return ROUND_MS - this.time;
  }

  set left(left: number) {
    this.begunAt = SvrTimeUtils.clientTime - ROUND_MS + left;
  }

  get canThrow(): boolean {
    return canThrow(this.throws, this.time);
  }

  get isOver(): boolean {
    return isOver(this.throws, this.time);
  }

  /** Milliseconds until the round is over. */
  get msUntilOver(): number {
    const last = (this.throws.at(-1) ?? -THROW_PAUSE_MS) + THROW_PAUSE_MS;
    return (this.throws.length < MAX_THROWS ? Math.max(ROUND_MS, last) : last) - this.time;
  }

  setThrows(throws: readonly number[]): void {
    this.throws = throws;
    this.caught = catchesOf(this.fish, throws);
  }

  pointsOf(caught: Catch): number {
    return fishKinds[this.fish[caught.fish]!.kind]!.points * this.pool.times;
  }

  /** Returns the points for all fish that were caught until the given time. */
  pointsAt = (time: number): number =>
    this.caught.reduce((sum, one) => sum + (one && one.at <= time ? this.pointsOf(one) : 0), 0);
}
