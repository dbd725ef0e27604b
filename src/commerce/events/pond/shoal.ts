import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { type Catch, type Fish, fishIn, fishX, WIDTH } from './waters';

/** Out of sight. */
const AWAY = 110;

/** What swims while nobody fishes. */
export class Shoal {
  fish: Fish[];
  readonly throws: readonly number[] = [];
  readonly caught: readonly (Catch | undefined)[] = [];
  private readonly begunAt = SvrTimeUtils.clientTime;
  private seed = 1 + (Math.floor(SvrTimeUtils.svrCurTime / 1000) % 1_000_000);

  constructor(private readonly rates: readonly number[]) {
    this.fish = [...fishIn(this.seed, rates)];
  }

  get time(): number {
    return SvrTimeUtils.clientTime - this.begunAt;
  }

  /** For each that has gone another one comes: tells which. */
  goOn(): readonly number[] {
    const { time } = this;
    const changed: number[] = [];
    for (const [i, one] of this.fish.entries()) {
      const x = fishX(one, time);
      if (one.isLeft ? x > -AWAY : x < WIDTH + AWAY) continue;
      const next = fishIn(++this.seed, this.rates)[i]!;
      this.fish[i] = { ...next, setsOut: time + (next.aside + 26) * 150 };
      changed.push(i);
    }
    return changed;
  }
}
