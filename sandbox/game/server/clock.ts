let ahead = 0;

/** The server's time in milliseconds, which an order can move. */
export const svrTime = (): number => Date.now() + ahead;

export function setSvrTime(ms: number): void {
  ahead = ms - Date.now();
}

/** When the server was opened. */
export const OPENED = Date.now() - 20 * 86_400_000;
