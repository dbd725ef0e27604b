/** Logs an error without throwing it, so that the rest of the game goes on. */
export function report(where: string, error: unknown): void {
  console.error(`${where}:`, error);
}

/** Calls a function, and reports an error in it instead of throwing it. */
export function guard(where: string, run: () => void): void {
  try {
    run();
  } catch (error) {
    report(where, error);
  }
}
