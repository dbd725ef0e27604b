/** Texts that the host app couldn't store, kept until the page is closed. */
const unsavedTexts = new Map<string, string>();

function tryStorage<T>(run: (store: Storage) => T): T | undefined {
  try {
    return run(globalThis.localStorage);
  } catch {
    return undefined;
  }
}

/** Names of the entries that `clear` keeps, because they identify the player. */
export const lastingKeys = new Set<string>();

/** Texts that outlive the page if the host app allows it: its storage may be full, forbidden or missing. */
export const storage = {
  get: (key: string): string | null => unsavedTexts.get(key) ?? tryStorage((store) => store.getItem(key)) ?? null,

  /** Returns whether the text will still be there at the next visit. */
  set(key: string, text: string): boolean {
    const saved = tryStorage((store) => {
      store.setItem(key, text);
      return true;
    });
    if (saved) unsavedTexts.delete(key);
    else unsavedTexts.set(key, text);
    return saved ?? false;
  },

  remove(key: string): void {
    unsavedTexts.delete(key);
    tryStorage((store) => store.removeItem(key));
  },

  /** Removes everything but the entries in `lastingKeys`. */
  clear(): void {
    const keys = tryStorage((store) => Array.from({ length: store.length }, (_, i) => store.key(i)!)) ?? [];
    for (const key of [...unsavedTexts.keys(), ...keys]) if (!lastingKeys.has(key)) storage.remove(key);
  },
};
