/** What the host didn't take is kept for this run. */
const unsaved = new Map<string, string>();

function attempt<T>(run: (store: Storage) => T): T | undefined {
  try {
    return run(globalThis.localStorage);
  } catch {
    return undefined;
  }
}

/** The names of what outlives even `clear`: without it nobody would know who plays here. */
export const lasting = new Set<string>();

/** Texts that outlive the page, as far as the host allows it: it may be full, forbidden or missing. */
export const storage = {
  get: (key: string): string | null => unsaved.get(key) ?? attempt((store) => store.getItem(key)) ?? null,

  /** Whether it will be there at the next visit. */
  set(key: string, text: string): boolean {
    const saved = attempt((store) => {
      store.setItem(key, text);
      return true;
    });
    if (saved) unsaved.delete(key);
    else unsaved.set(key, text);
    return saved ?? false;
  },

  remove(key: string): void {
    unsaved.delete(key);
    attempt((store) => store.removeItem(key));
  },

  /** Nothing is kept any more but what is `lasting`. */
  clear(): void {
    const keys = attempt((store) => Array.from({ length: store.length }, (_, i) => store.key(i)!)) ?? [];
    for (const key of [...unsaved.keys(), ...keys]) if (!lasting.has(key)) storage.remove(key);
  },
};
