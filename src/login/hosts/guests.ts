import { lastingKeys, storage } from '../../engine/storage';

/** Player in this browser without an account. */
export interface Guest {
  id: string;
  /** Name of the character that the guest has played last. `server` is the name of the character's server. */
  name: string;
  server: string;
}

const CURRENT_KEY = 'sandbox_account';
const KNOWN_KEY = 'sandbox_guests';
lastingKeys.add(CURRENT_KEY).add(KNOWN_KEY);

/**
 * Guests who play in this browser. Their ids are stored here, as guests couldn't find their characters again without
 * them.
 */
export const guests = {
  /** Guests who have played here, the latest one first. */
  get known(): readonly Guest[] {
    try {
      const known: Guest[] = JSON.parse(storage.get(KNOWN_KEY) ?? '[]');
      return known.filter(({ id, name, server }) => [id, name, server].every((text) => typeof text === 'string'));
    } catch {
      return [];
    }
  },

  get current(): string | null {
    return storage.get(CURRENT_KEY);
  },

  /**
   * Whether the browser can store the current guest's id for the next visit. Tries again each time, as there may be
   * free space by now.
   */
  get isCurrentStored(): boolean {
    return !guests.current || storage.set(CURRENT_KEY, guests.current);
  },

  /**
   * Signs a guest in and returns the guest's id: the given one, the current one, or a new one. The id also serves as
   * the password, so nobody must be able to guess it.
   */
  enter(known?: string): string {
    const id = known ?? guests.current ?? `guest-${crypto.getRandomValues(new Uint32Array(4)).join('-')}`;
    storage.set(CURRENT_KEY, id);
    return id;
  },

  leave(): void {
    storage.remove(CURRENT_KEY);
  },

  remember(name: string, server: string): void {
    const { current: id, known } = guests;
    if (id) storage.set(KNOWN_KEY, JSON.stringify([{ id, name, server }, ...known.filter((other) => other.id !== id)]));
  },
};
