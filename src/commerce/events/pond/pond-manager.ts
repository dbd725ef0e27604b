import { Singleton } from '../../../core/start/singleton';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { TimeManager } from '../../../core/time/time-manager';
import { type Asker, anybody, ask } from '../../../net/ask';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { XunHuanManager } from '../cycle/xun-huan-manager';
import { countsOf } from '../offer-list';
import { Cast } from './cast';
import { poolTable } from './tables';

const FISHING = 1;
const [BEGIN, THROW] = [1, 2];
/** Milliseconds by which our clock may be beside the server's: the player has aimed by ours. */
const SLACK = 1000;
/** Seconds for which one looks at what one has caught. */
const FAREWELL = 0.9;

/** Knows how the player stands at the pond, and the cast that runs. */
export class PondManager extends Singleton {
  /** Tries that cost nothing. */
  free = 0;
  /** Today, and ever. */
  points = 0;
  total = 0;
  bought: ReadonlyMap<string, number> = new Map();
  cast?: Cast;
  /** Throws of which the server hasn't heard yet. */
  private onTheWay = 0;
  private timer = 0;

  override _init(): void {
    // At midnight there is another free try.
    this.on.addEvent(MsgId.S2C_660, (_code, news) => news?.it1 === FISHING && this.ask());
  }

  override destroy(): void {
    TimeManager.clearTimer(this.timer);
  }

  ask(): void {
    NetClient.sendMsg(MsgId.C2S_670, { it: 0 });
  }

  hear({ free, points, total, bought, pool, seed, left: told, throws }: Body<'FishCountInfo'>): void {
    Object.assign(this, { free, points, total, bought: countsOf(bought) });
    // What he throws now gets there when the server's clock shows the same as ours.
    const left = told - SvrTimeUtils.roundTrip;
    const row = poolTable.get(pool);
    if (row && seed !== this.cast?.seed) this.cast = new Cast(row, seed, left);
    const { cast } = this;
    if (row && cast) {
      if (Math.abs(cast.left - left) > SLACK) cast.left = left;
      if (!this.onTheWay) cast.setThrows(throws);
      this.watch();
    }
  }

  begin(asker: Asker, strValue: string): void {
    ask(asker, MsgId.C2S_669, { intValue: BEGIN, strValue });
  }

  /** The net falls where it hangs. Whether it could. */
  throw(): boolean {
    const { cast } = this;
    if (!cast?.canThrow) return false;
    const time = Math.round(cast.time);
    cast.setThrows([...cast.throws, time]);
    this.onTheWay++;
    const arrive = () => {
      this.onTheWay--;
    };
    // What the server hasn't taken is not caught: it tells how it stands.
    const fail = () => {
      arrive();
      this.ask();
    };
    ask(anybody, MsgId.C2S_669, { intValue: THROW, intValue2: time }, arrive, fail, fail);
    this.watch();
    return true;
  }

  private watch(): void {
    TimeManager.clearTimer(this.timer);
    if (!this.cast) return;
    XunHuanManager.getInstance().play(FISHING, true);
    this.timer = TimeManager.doOnce(() => this.end(), Math.max(0, this.cast.rest / 1000) + FAREWELL);
  }

  private end(): void {
    this.cast = undefined;
    XunHuanManager.getInstance().play(FISHING, false);
  }
}
