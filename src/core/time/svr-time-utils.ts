import { EventCenter } from '../events/event-center';
import { EventType } from '../events/event-type';
import { gameDayOf } from './game-day';

/** The server's clock and the client's own, all in milliseconds. They move once a frame, before anything reads them. */
export class SvrTimeUtils {
  /** Since 1970; the device's time until the server has told its own. */
  static svrCurTime = Date.now();
  /** For differences only. */
  static clientTime = 0;
  private static isTold = false;
  private static openTime = SvrTimeUtils.svrCurTime;
  private static day = gameDayOf(SvrTimeUtils.svrCurTime);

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

  /** A login tells when the server opened as well; after that the clock is only corrected. */
  static setServerTime(ms: number, openServerTime?: number): void {
    SvrTimeUtils.svrCurTime = ms;
    if (openServerTime !== undefined) SvrTimeUtils.openTime = openServerTime;
    if (openServerTime !== undefined || !SvrTimeUtils.isTold) SvrTimeUtils.day = gameDayOf(ms);
    SvrTimeUtils.isTold = true;
  }

  static onFrame(seconds: number): void {
    SvrTimeUtils.svrCurTime += seconds * 1000;
    SvrTimeUtils.clientTime += seconds * 1000;
    const day = gameDayOf(SvrTimeUtils.svrCurTime);
    if (day <= SvrTimeUtils.day) return;
    SvrTimeUtils.day = day;
    EventCenter.instance.emit(EventType.DAY_UPDATE);
  }
}
