/*
 * Follows one round at a pool: the fish come from the seed, and the catches from the fish and the
 * times of the throws. Only the start is stored; `time`, `left` and `rest` are computed from it
 * and the clock at each read.
 */
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import type { PoolRow } from './tables';
import { type Catch, canThrow, type Fish, fishIn, haul, isOver, kinds, LASTS, PAUSE, THROWS } from './waters';

/** Twenty seconds at a pool. What each throw brings is known at once. */
export class Cast {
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

  /** Milliseconds since it began. */
  get time(): number {
    return SvrTimeUtils.clientTime - this.begunAt;
  }

  get left(): number {
    return LASTS - this.time;
  }

  set left(left: number) {
    // With a `LASTS` of 20000, setting 15000 puts the start 5000 ms back, so `time` is 5000.
    this.begunAt = SvrTimeUtils.clientTime - LASTS + left;
  }

  get canThrow(): boolean {
    return canThrow(this.throws, this.time);
  }

  get isOver(): boolean {
    return isOver(this.throws, this.time);
  }

  /** Milliseconds until it is. */
  get rest(): number {
    const last = (this.throws.at(-1) ?? -PAUSE) + PAUSE;
    // A late throw still gets its `PAUSE`: with a `LASTS` of 20000 and a `PAUSE` of 1500, a throw
    // at 19000 moves the end to 20500. Once all throws are used, the end is a `PAUSE` after the
    // last one, even if time is left.
    return (this.throws.length < THROWS ? Math.max(LASTS, last) : last) - this.time;
  }

  setThrows(throws: readonly number[]): void {
    this.throws = throws;
    // Has to follow each change of `throws`, as `pointsAt` reads only `caught`.
    this.caught = haul(this.fish, throws);
  }

  pointsOf(caught: Catch): number {
    return kinds[this.fish[caught.fish]!.kind]!.points * this.pool.times;
  }

  /** Of all whose net has closed by then. */
  pointsAt = (time: number): number =>
    this.caught.reduce((sum, one) => sum + (one && one.at <= time ? this.pointsOf(one) : 0), 0);
}
