import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';

/** Friends, ignored players and other contacts of a character, all by their ids. */
class Contacts {
  readonly friends = new Set<string>();
  /** Whether each friend is online, as the player was told last. */
  readonly onlineStates = new Map<string, boolean>();
  readonly ignored = new Set<string>();
  /** Characters who have sent this one a friend request. */
  readonly applicants = new Set<string>();
  /** Simulated players to whom this character has sent a friend request, with the time of their answer. */
  readonly requestedUntil = new Map<string, number>();
  /** Characters with whom this one has whispered, the latest first. */
  recent: readonly string[] = [];

  addRecent(id: string): void {
    this.recent = [id, ...this.recent.filter((other) => other !== id)].slice(0, 20);
  }
}

export const contactsOf = oneForEach((_role: Role) => new Contacts());

/** Whether a character gets messages and requests from somebody, because he doesn't ignore him. */
export const acceptsMessagesFrom = (role: Role, speakerId = ''): boolean => !contactsOf(role).ignored.has(speakerId);
