type Channel = 'log' | 'warn' | 'error';

/** Told by the build: players' builds keep quiet about everything but warnings and errors. */
const isTalkative = import.meta.env?.DEV ?? true;

/** The client's diagnostic log. Tokens, codes and keys never go into it. */
export class MyLog {
  /** Makes every channel write, in any build. */
  static FORCE_SHOW = false;
  /** Silences the four plain channels. */
  static isStopped = false;

  static log(...what: unknown[]): void {
    MyLog.trace(what);
  }

  /** Resources that come and go. */
  static log1(...what: unknown[]): void {
    MyLog.trace(what);
  }

  /** What the player does. */
  static log2(...what: unknown[]): void {
    MyLog.trace(what);
  }

  /** Music, chat and friends. */
  static log3(...what: unknown[]): void {
    MyLog.trace(what);
  }

  static warn(...what: unknown[]): void {
    MyLog.write('warn', what);
  }

  static error(...what: unknown[]): void {
    MyLog.write('error', what);
  }

  private static trace(what: unknown[]): void {
    if (MyLog.FORCE_SHOW || (isTalkative && !MyLog.isStopped)) MyLog.write('log', what);
  }

  private static write(channel: Channel, what: unknown[]): void {
    console[channel](...what);
  }
}
