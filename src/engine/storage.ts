/** What the host didn't take is kept for this run. */
const unsaved = new Map<string, string>();

function attempt<T>(run: (store: Storage) => T): T | undefined {
  try {
    return run(globalThis.localStorage);
  } catch {
    return undefined;
  }
}

/** Texts that outlive the page, as far as the host allows it: it may be full, forbidden or missing. */
export const storage = {
  get: (key: string): string | null => unsaved.get(key) ?? attempt((store) => store.getItem(key)) ?? null,

  set(key: string, text: string): void {
    const saved = attempt((store) => {
      store.setItem(key, text);
      return true;
    });
    if (saved) unsaved.delete(key);
    else unsaved.set(key, text);
  },

  remove(key: string): void {
    unsaved.delete(key);
    attempt((store) => store.removeItem(key));
  },

  /** Nothing is kept any more. */
  clear(): void {
    unsaved.clear();
    attempt((store) => store.clear());
  },
};
