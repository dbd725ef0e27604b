/** What went wrong in one place must not stop the others: it is told, and the game goes on. */
export function report(where: string, error: unknown): void {
  console.error(`${where}:`, error);
}

/** Runs a hook; an exception in it is reported and ends there. */
export function guard(where: string, run: () => void): void {
  try {
    run();
  } catch (error) {
    report(where, error);
  }
}
