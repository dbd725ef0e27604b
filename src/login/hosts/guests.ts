import { lasting, storage } from '../../engine/storage';

/** Somebody who plays in this browser without an account of his own. */
export interface Guest {
  id: string;
  /** The character that he has played last, and its server. */
  name: string;
  server: string;
}

const CURRENT = 'sandbox_account';
const KNOWN = 'sandbox_guests';
lasting.add(CURRENT).add(KNOWN);

/** The browser keeps the ids of its guests: without them nobody would find his characters again. */
export const guests = {
  /** Those who have played, the last one first. */
  get known(): readonly Guest[] {
    try {
      const known: Guest[] = JSON.parse(storage.get(KNOWN) ?? '[]');
      return known.filter(({ id, name, server }) => [id, name, server].every((text) => typeof text === 'string'));
    } catch {
      return [];
    }
  },

  get current(): string | null {
    return storage.get(CURRENT);
  },

  /** The next visit will find him. There may be room again by now. */
  get isKept(): boolean {
    return !guests.current || storage.set(CURRENT, guests.current);
  },

  /** Without an id it is the one who is here, or a new one. A guest has no other password: nobody can guess it. */
  enter(known?: string): string {
    const id = known ?? guests.current ?? `guest-${crypto.getRandomValues(new Uint32Array(4)).join('-')}`;
    storage.set(CURRENT, id);
    return id;
  },

  leave(): void {
    storage.remove(CURRENT);
  },

  remember(name: string, server: string): void {
    const { current: id, known } = guests;
    if (id) storage.set(KNOWN, JSON.stringify([{ id, name, server }, ...known.filter((other) => other.id !== id)]));
  },
};
