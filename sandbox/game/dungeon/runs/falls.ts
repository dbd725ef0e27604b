import type { Character } from '../../world/beings/characters.ts';

/** Sees who falls. */
export class Falls {
  private lying: readonly Character[] = [];

  /** Those of them who have fallen since the last look. */
  among(members: readonly Character[]): Character[] {
    const before = this.lying;
    this.lying = members.filter(({ isDead }) => isDead);
    return this.lying.filter((member) => !before.includes(member));
  }
}
