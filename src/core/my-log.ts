type LogChannel = 'log' | 'warn' | 'error';

/** Whether the build writes all logs. Builds for players only write warnings and errors. */
const isVerboseBuild = import.meta.env?.DEV ?? true;

/** Log of the client. Never write tokens, codes or keys into it. */
export class MyLog {
  /** Turns all logs on, in any build. */
  static FORCE_SHOW = false;
  /** Turns `log`, `log1`, `log2` and `log3` off. */
  static isStopped = false;

  static log(...what: unknown[]): void {
    MyLog.writeUnlessQuiet(what);
  }

  /** Logs resources that are loaded and freed. */
  static log1(...what: unknown[]): void {
    MyLog.writeUnlessQuiet(what);
  }

  /** Logs what the player does. */
  static log2(...what: unknown[]): void {
    MyLog.writeUnlessQuiet(what);
  }

  /** Logs music, chat and friends. */
  static log3(...what: unknown[]): void {
    MyLog.writeUnlessQuiet(what);
  }

  static warn(...what: unknown[]): void {
    MyLog.write('warn', what);
  }

  static error(...what: unknown[]): void {
    MyLog.write('error', what);
  }

  private static writeUnlessQuiet(what: unknown[]): void {
    if (MyLog.FORCE_SHOW || (isVerboseBuild && !MyLog.isStopped)) MyLog.write('log', what);
  }

  private static write(channel: LogChannel, what: unknown[]): void {
    console[channel](...what);
  }
}
