import { EventCenter } from '../events/event-center';
import { EventType } from '../events/event-type';
import { gameDayOf } from './game-day';

/** Milliseconds by which the clock may be wrong without being corrected, since it only advances with frames. */
const MAX_CLOCK_ERROR_MS = 200;
/** Milliseconds after midnight in which the server may still be in the old day. */
const MIDNIGHT_DELAY_MS = 1000;

/** Clocks of the server and the client, in milliseconds. They advance at the start of each frame. */
export class SvrTimeUtils {
  /** Server time since 1970. Until the server has sent its time, the time of the device. */
  static svrCurTime = Date.now();
  /** Milliseconds since the start of the client, for measuring how much time has passed. */
  static clientTime = 0;
  /** Milliseconds between the latest request for the server's time and its answer. */
  static roundTripMs = 0;
  private static hasServerTime = false;
  private static openTime = SvrTimeUtils.svrCurTime;
  private static day = gameDayOf(SvrTimeUtils.svrCurTime - MIDNIGHT_DELAY_MS);

  static get clientRealTime(): number {
    return SvrTimeUtils.clientTime;
  }

  static get timeStamp(): number {
    return SvrTimeUtils.clientTime;
  }

  static getSvrTime(): number {
    return SvrTimeUtils.svrCurTime;
  }

  static getSvrTimeSecond(): number {
    return Math.floor(SvrTimeUtils.svrCurTime / 1000);
  }

  /** Counts the game days since the server opened; the first one is 1. */
  static getOpenServerDay(): number {
    return gameDayOf(SvrTimeUtils.svrCurTime) - gameDayOf(SvrTimeUtils.openTime) + 1;
  }

  /**
   * Sets the server's time. The login also passes the time when the server was opened; later calls only correct the
   * clock.
   */
  static setServerTime(ms: number, openServerTime?: number): void {
    SvrTimeUtils.svrCurTime = ms;
    if (openServerTime !== undefined) SvrTimeUtils.openTime = openServerTime;
    if (openServerTime !== undefined || !SvrTimeUtils.hasServerTime)
      SvrTimeUtils.day = gameDayOf(ms - MIDNIGHT_DELAY_MS);
    SvrTimeUtils.hasServerTime = true;
  }

  /**
   * Compares the clock with the server's answer to a request that was sent at `askedAt` (in `clientTime`). The server
   * has read its time between request and answer, so a clock within these limits isn't changed.
   */
  static compareServerTime(ms: number, askedAt: number): void {
    const way = SvrTimeUtils.clientTime - askedAt;
    const late = SvrTimeUtils.svrCurTime - ms;
    SvrTimeUtils.roundTripMs = way;
    if (!SvrTimeUtils.hasServerTime || late < -MAX_CLOCK_ERROR_MS || late > way + MAX_CLOCK_ERROR_MS)
      SvrTimeUtils.setServerTime(ms + way / 2);
  }

  static onFrame(seconds: number): void {
    SvrTimeUtils.svrCurTime += seconds * 1000;
    SvrTimeUtils.clientTime += seconds * 1000;
    const day = gameDayOf(SvrTimeUtils.svrCurTime - MIDNIGHT_DELAY_MS);
    if (day <= SvrTimeUtils.day) return;
    SvrTimeUtils.day = day;
    EventCenter.instance.emit(EventType.DAY_UPDATE);
  }
}
