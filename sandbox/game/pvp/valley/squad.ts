import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { Role } from '../../characters/role.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Contender } from '../fights/copy.ts';
import type { Flag } from './flag.ts';
import type { Side } from './sides.ts';
import { type Aim, Soldier } from './soldier.ts';

/** Those who have signed up together: somebody with his partners, or strangers. */
export interface Squad {
  /** Who plays it. */
  readonly player?: Role;
  /** Whoever has signed the others up comes first. */
  readonly members: readonly Contender[];
}

/** Milliseconds between two looks at what is worth most. */
const LOOK = 5000;
/** Cells: what is attacked is worth a longer way, and so is what others haven't thought of. */
const ALARM = 14;
const CROWDED = 20;

/** What strangers see of the battle. */
export interface Prospect {
  readonly flags: readonly Flag[];
  readonly blessings: readonly { readonly cell: Point }[];
  /** Where all the other squads of that side go. */
  readonly aims: readonly Aim[];
}

/** A squad in the field: all of them follow whoever plays it, or decide together. */
export class Troop {
  aim?: Aim;
  private looksAt = 0;

  constructor(
    readonly squad: Squad,
    readonly side: Side,
    /** In the order of the squad. */
    readonly fighters: readonly Character[],
  ) {}

  live(prospect: () => Prospect, now: number): void {
    const [leader] = this.fighters;
    if (this.squad.player) this.aim = { cell: leader!.cellAt(now) };
    else if (now >= this.looksAt || (this.aim?.flag && !this.aim.flag.region.beings.has(this.aim.flag))) {
      this.looksAt = now + LOOK;
      this.aim = this.choose(prospect(), now);
    }
    for (const fighter of this.fighters) if (fighter instanceof Soldier) fighter.errand = this.aim;
  }

  private choose({ flags, blessings, aims }: Prospect, now: number): Aim | undefined {
    const here = (this.fighters.find(({ isDead }) => !isDead) ?? this.fighters[0]!).cellAt(now);
    const wayTo = ({ x, y }: Point) => Math.hypot(x - here.x, y - here.y);
    const costOf = ({ cell, flag }: Aim) =>
      wayTo(cell) +
      CROWDED * aims.filter((aim) => aim.cell === cell).length -
      (flag?.isContested ? ALARM : 0) +
      // What is held already is only worth a way when somebody wants to have it.
      (flag && !flag.isFor(this.side) && !flag.isContested ? 2 * ALARM : 0);
    const options: Aim[] = [
      ...flags.map((flag) => ({ cell: flag.cell, flag })),
      ...blessings.map(({ cell }) => ({ cell })),
    ];
    return options.sort((a, b) => costOf(a) - costOf(b))[0];
  }
}
