import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { type Catch, type Fish, fishIn, fishX, POND_WIDTH } from './rules';

/** Distance from the edges at which a fish is out of sight. */
const HIDDEN_DISTANCE = 110;

/** Fish that swim in the pond while the player isn't fishing. */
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

  /** Replaces the fish that have left the pond. Returns the indexes of the new ones. */
  replaceFish(): readonly number[] {
    const { time } = this;
    const changed: number[] = [];
    for (const [i, one] of this.fish.entries()) {
      const x = fishX(one, time);
      if (one.isLeft ? x > -HIDDEN_DISTANCE : x < POND_WIDTH + HIDDEN_DISTANCE) continue;
      const next = fishIn(++this.seed, this.rates)[i]!;
      this.fish[i] = { ...next, setsOut: time + (next.aside + 26) * 150 };
      changed.push(i);
    }
    return changed;
  }
}
