import type { Role } from '../../characters/role.ts';
import type { Item } from '../../items/item.ts';

/** Values of a roll's `type`. */
export const NEED = 0;
export const GREED = 1;

/** Choice of a member in a group of pieces: a roll or a bid for one piece. */
export interface Choice {
  readonly role: Role;
  /** Number of the piece in the group. */
  readonly row: number;
  readonly type: number;
  /** Result of the member's roll, or the member's bid. */
  readonly num: number;
}

/** Group of pieces, of which one is given away. With `isFree` in the loot's `Mode`, each member gets one. */
export class Group {
  /** Time in milliseconds at which the choice ends. */
  end = 0;
  isOpen = false;
  /** Choices by member. Of two equal numbers, the one that was reached first comes first. */
  readonly choices = new Map<Role, Choice>();
  /** Winners, with the number of the piece that each gets. */
  takers: ReadonlyMap<Role, number> = new Map();

  /** The first piece is for members who choose nothing. */
  constructor(readonly items: readonly Item[]) {}

  recordChoice(choice: Choice): void {
    this.choices.delete(choice.role);
    this.choices.set(choice.role, choice);
  }

  /** The winning choice: need beats greed, then the highest number wins. */
  get best(): Choice | undefined {
    return [...this.choices.values()].sort((one, other) => one.type - other.type || other.num - one.num)[0];
  }
}
