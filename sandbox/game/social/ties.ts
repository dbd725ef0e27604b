import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';

/** Whom a character knows, by their ids. */
class Ties {
  readonly friends = new Set<string>();
  /** Whether his friends are online, as he was told. */
  readonly seen = new Map<string, boolean>();
  readonly blocked = new Set<string>();
  /** Who would like to be his friend. */
  readonly applicants = new Set<string>();
  /** Whom he has asked of the people who live here, and when they will have thought about it. */
  readonly asked = new Map<string, number>();
  /** With whom he has whispered, the last one first. */
  recent: readonly string[] = [];

  meet(id: string): void {
    this.recent = [id, ...this.recent.filter((other) => other !== id)].slice(0, 20);
  }
}

export const tiesOf = oneForEach((_role: Role) => new Ties());

/** Nothing that somebody says or asks reaches whoever has blocked him. */
export const wantsToHear = (role: Role, speakerId = ''): boolean => !tiesOf(role).blocked.has(speakerId);
