import type { Character } from '../../world/beings/characters.ts';

/** Notices which members have died. */
export class DeathWatcher {
  private lying: readonly Character[] = [];

  /** Returns the members who have died since the last call. */
  newDeaths(members: readonly Character[]): Character[] {
    const before = this.lying;
    this.lying = members.filter(({ isDead }) => isDead);
    return this.lying.filter((member) => !before.includes(member));
  }
}
