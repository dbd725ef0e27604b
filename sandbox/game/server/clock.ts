let offsetMs = 0;

/** Returns the server's time in milliseconds since 1970. A GM command can change this clock. */
export const svrTime = (): number => Date.now() + offsetMs;

export function setSvrTime(ms: number): void {
  offsetMs = ms - Date.now();
}

/** Time in milliseconds at which the game server was opened. */
export const SERVER_OPENED_AT = Date.now() - 20 * 86_400_000;
