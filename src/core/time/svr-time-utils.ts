import { EventCenter } from '../events/event-center';
import { EventType } from '../events/event-type';
import { gameDayOf } from './game-day';

/** The clock moves by frames, and may be so many milliseconds beside the truth. */
const FRAME = 200;
/** Milliseconds after midnight in which the server may still be in the old day. */
const NIGHT = 1000;

/** The server's clock and the client's own, all in milliseconds. They move once a frame, before anything reads them. */
export class SvrTimeUtils {
  /** Since 1970; the device's time until the server has told its own. */
  static svrCurTime = Date.now();
  /** For differences only. */
  static clientTime = 0;
  /** From the last question for the server's time to its answer. */
  static roundTrip = 0;
  private static isTold = false;
  private static openTime = SvrTimeUtils.svrCurTime;
  private static day = gameDayOf(SvrTimeUtils.svrCurTime - NIGHT);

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
    if (openServerTime !== undefined || !SvrTimeUtils.isTold) SvrTimeUtils.day = gameDayOf(ms - NIGHT);
    SvrTimeUtils.isTold = true;
  }

  /**
   * What the server answered when it was asked for its time at `askedAt` of `clientTime`. The answer was on its way: a
   * clock that lies between question and answer is right, and stays as it is.
   */
  static compareServerTime(ms: number, askedAt: number): void {
    const way = SvrTimeUtils.clientTime - askedAt;
    const late = SvrTimeUtils.svrCurTime - ms;
    SvrTimeUtils.roundTrip = way;
    if (!SvrTimeUtils.isTold || late < -FRAME || late > way + FRAME) SvrTimeUtils.setServerTime(ms + way / 2);
  }

  static onFrame(seconds: number): void {
    SvrTimeUtils.svrCurTime += seconds * 1000;
    SvrTimeUtils.clientTime += seconds * 1000;
    const day = gameDayOf(SvrTimeUtils.svrCurTime - NIGHT);
    if (day <= SvrTimeUtils.day) return;
    SvrTimeUtils.day = day;
    EventCenter.instance.emit(EventType.DAY_UPDATE);
  }
}
