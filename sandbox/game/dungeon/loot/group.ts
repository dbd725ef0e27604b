import type { Role } from '../../characters/role.ts';
import type { Item } from '../../items/goods.ts';

/** Values of a roll's `type`. */
export const NEED = 0;
export const GREED = 1;

/** What somebody wants of a group. */
export interface Choice {
  readonly role: Role;
  /** Of the piece. */
  readonly row: number;
  readonly type: number;
  /** What he has rolled, or bids. */
  readonly num: number;
}

/** Some pieces, of which one is given away. */
export class Group {
  /** When nobody can choose any more. */
  end = 0;
  isOpen = false;
  /** By who has chosen: whoever came to his number first stands first. */
  readonly choices = new Map<Role, Choice>();
  /** Who has got which piece. */
  takers: ReadonlyMap<Role, number> = new Map();

  /** The first one is for whoever wants nothing else. */
  constructor(readonly items: readonly Item[]) {}

  note(choice: Choice): void {
    this.choices.delete(choice.role);
    this.choices.set(choice.role, choice);
  }

  /** Need beats greed, then the highest number. */
  get best(): Choice | undefined {
    return [...this.choices.values()].sort((one, other) => one.type - other.type || other.num - one.num)[0];
  }
}
