import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';

/** Friends, ignored players and other contacts of a character, by their ids. */
class Contacts {
  readonly friends = new Set<string>();
  /** Whether each friend is online, as the player was last told. */
  readonly onlineStates = new Map<string, boolean>();
  readonly ignored = new Set<string>();
  /** Ids of characters who have sent this character a friend request. */
  readonly applicants = new Set<string>();
  /** Ids of simulated players to whom this character has sent a friend request, with the time of each answer. */
  readonly requestedUntil = new Map<string, number>();
  /** Ids of characters with whom this character has whispered, the latest first. */
  recent: readonly string[] = [];

  addRecent(id: string): void {
    this.recent = [id, ...this.recent.filter((other) => other !== id)].slice(0, 20);
  }
}

export const contactsOf = oneForEach((_role: Role) => new Contacts());

/** Whether a character gets messages and requests from another character, who isn't ignored. */
export const acceptsMessagesFrom = (role: Role, speakerId = ''): boolean => !contactsOf(role).ignored.has(speakerId);
