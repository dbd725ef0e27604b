import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { Role } from '../../characters/role.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Contender } from '../fights/copy.ts';
import type { Flag } from './flag.ts';
import type { Side } from './sides.ts';
import { Soldier, type SquadAim } from './soldier.ts';

/** Characters who fight in the valley together: a player with his partners, or simulated ones. */
export interface Squad {
  /** The player who leads the squad; `undefined` for simulated squads. */
  readonly player?: Role;
  /** The members. Whoever has signed up the others comes first. */
  readonly members: readonly Contender[];
}

/** Milliseconds between two choices of an aim. */
const CHOICE_INTERVAL_MS = 5000;
/**
 * How much farther a squad goes for a flag that is being captured, and how much less far for an aim of another squad,
 * in cells.
 */
const ATTACKED_BONUS = 14;
const SHARED_AIM_PENALTY = 20;

/** What a simulated squad knows of the battle. */
export interface BattleSituation {
  readonly flags: readonly Flag[];
  readonly blessings: readonly { readonly cell: Point }[];
  /** Aims of the other squads on its side. */
  readonly aims: readonly SquadAim[];
}

/** A squad in the battle. Its members follow their player, or choose an aim together. */
export class SquadInBattle {
  aim?: SquadAim;
  private choosesAt = 0;

  constructor(
    readonly squad: Squad,
    readonly side: Side,
    /** The fighters in the order of the squad. */
    readonly fighters: readonly Character[],
  ) {}

  update(prospect: () => BattleSituation, now: number): void {
    const [leader] = this.fighters;
    if (this.squad.player) this.aim = { cell: leader!.cellAt(now) };
    else if (now >= this.choosesAt || (this.aim?.flag && !this.aim.flag.region.beings.has(this.aim.flag))) {
      this.choosesAt = now + CHOICE_INTERVAL_MS;
      this.aim = this.chooseAim(prospect(), now);
    }
    for (const fighter of this.fighters) if (fighter instanceof Soldier) fighter.squadAim = this.aim;
  }

  private chooseAim({ flags, blessings, aims }: BattleSituation, now: number): SquadAim | undefined {
    const here = (this.fighters.find(({ isDead }) => !isDead) ?? this.fighters[0]!).cellAt(now);
    const wayTo = ({ x, y }: Point) => Math.hypot(x - here.x, y - here.y);
    const costOf = ({ cell, flag }: SquadAim) =>
      wayTo(cell) +
      SHARED_AIM_PENALTY * aims.filter((aim) => aim.cell === cell).length -
      (flag?.isContested ? ATTACKED_BONUS : 0) +
      // A flag that the squad's side holds is only worth the way while somebody attacks it.
      (flag && !flag.canBeRaisedBy(this.side) && !flag.isContested ? 2 * ATTACKED_BONUS : 0);
    const options: SquadAim[] = [
      ...flags.map((flag) => ({ cell: flag.cell, flag })),
      ...blessings.map(({ cell }) => ({ cell })),
    ];
    return options.sort((a, b) => costOf(a) - costOf(b))[0];
  }
}
