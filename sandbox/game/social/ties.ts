import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';

/** Whom a character knows, by their ids. */
class Ties {
  readonly friends = new Set<string>();
  readonly blocked = new Set<string>();
  /** Who would like to be his friend. */
  readonly applicants = new Set<string>();
  /** With whom he has whispered, the last one first. */
  recent: readonly string[] = [];

  meet(id: string): void {
    this.recent = [id, ...this.recent.filter((other) => other !== id)].slice(0, 20);
  }
}

export const tiesOf = oneForEach((_role: Role) => new Ties());
