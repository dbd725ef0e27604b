import { Singleton } from '../../../core/start/singleton';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { TimeManager } from '../../../core/time/time-manager';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { type RequestSender, sendRequest, unboundSender } from '../../../net/send-request';
import { XunHuanManager } from '../cycle/xun-huan-manager';
import { countsOf } from '../offer-list';
import { FishingRound } from './fishing-round';
import { poolTable } from './tables';

const FISHING_GAME_ID = 1;
/** Values of `intValue` in `C2S_669`. */
const [BEGIN, THROW] = [1, 2];
/**
 * Milliseconds by which the client's clock may differ from the server's. Players aim by the client's clock, so smaller
 * differences aren't corrected.
 */
const MAX_CLOCK_DIFFERENCE_MS = 1000;
/** Seconds for which the result of a round stays visible. */
const RESULT_SECONDS = 0.9;

/** Manager of the fishing game, with the player's points and the running round. */
export class PondManager extends Singleton {
  /** Number of free attempts. */
  free = 0;
  /** Points of today, and those of all days. */
  points = 0;
  total = 0;
  bought: ReadonlyMap<string, number> = new Map();
  cast?: FishingRound;
  /** Number of throws that the server hasn't confirmed yet. */
  private pendingThrows = 0;
  private timer = 0;

  override _init(): void {
    // At midnight the player gets another free attempt.
    this.on.addEvent(MsgId.S2C_660, (_code, news) => news?.it1 === FISHING_GAME_ID && this.requestState());
  }

  override destroy(): void {
    TimeManager.clearTimer(this.timer);
  }

  requestState(): void {
    NetClient.sendMsg(MsgId.C2S_670, { it: 0 });
  }

  handleState({ free, points, total, bought, pool, seed, left: told, throws }: Body<'FishCountInfo'>): void {
    Object.assign(this, { free, points, total, bought: countsOf(bought) });
    // Throws should reach the server when its clock shows the same time as the client's.
    const left = told - SvrTimeUtils.roundTripMs;
    const row = poolTable.get(pool);
    if (row && seed !== this.cast?.seed) this.cast = new FishingRound(row, seed, left);
    const { cast } = this;
    if (row && cast) {
      if (Math.abs(cast.left - left) > MAX_CLOCK_DIFFERENCE_MS) cast.left = left;
      if (!this.pendingThrows) cast.setThrows(throws);
      this.scheduleEnd();
    }
  }

  startRound(asker: RequestSender, strValue: string): void {
    sendRequest(asker, MsgId.C2S_669, { intValue: BEGIN, strValue });
  }

  /** Throws the net where it hangs. Returns whether that was possible. */
  throwNet(): boolean {
    const { cast } = this;
    if (!cast?.canThrow) return false;
    const time = Math.round(cast.time);
    cast.setThrows([...cast.throws, time]);
    this.pendingThrows++;
    const arrive = () => {
      this.pendingThrows--;
    };
    // The server has refused the throw, so nothing was caught: requests the current state.
    const fail = () => {
      arrive();
      this.requestState();
    };
    sendRequest(unboundSender, MsgId.C2S_669, { intValue: THROW, intValue2: time }, arrive, fail, fail);
    this.scheduleEnd();
    return true;
  }

  private scheduleEnd(): void {
    TimeManager.clearTimer(this.timer);
    if (!this.cast) return;
    XunHuanManager.getInstance().setPlaying(FISHING_GAME_ID, true);
    this.timer = TimeManager.doOnce(() => this.endRound(), Math.max(0, this.cast.msUntilOver / 1000) + RESULT_SECONDS);
  }

  private endRound(): void {
    this.cast = undefined;
    XunHuanManager.getInstance().setPlaying(FISHING_GAME_ID, false);
  }
}
