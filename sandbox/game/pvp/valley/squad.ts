import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { Role } from '../../characters/role.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Contender } from '../fights/copy.ts';
import type { Flag } from './flag.ts';
import type { Side } from './sides.ts';
import { Soldier, type SquadAim } from './soldier.ts';

/** Group of characters who fight in the valley together: a player with partners, or simulated players. */
export interface Squad {
  /** The player who leads the squad; `undefined` for simulated squads. */
  readonly player?: Role;
  /** Members of the squad. The character who has signed up the others comes first. */
  readonly members: readonly Contender[];
}

/** Milliseconds after which a simulated squad chooses its next goal. */
const CHOICE_INTERVAL_MS = 5000;
/**
 * Cells that a squad walks farther for a flag which is being captured, and cells that it walks less far for a goal of
 * another squad.
 */
const ATTACKED_BONUS = 14;
const SHARED_AIM_PENALTY = 20;

/** State of the battle by which a simulated squad chooses its next goal. */
export interface BattleSituation {
  readonly flags: readonly Flag[];
  readonly blessings: readonly { readonly cell: Point }[];
  /** Goals of the other squads on the same side. */
  readonly aims: readonly SquadAim[];
}

/** Squad in a battle. The members follow their player, or choose a goal together. */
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
      // A flag of the squad's own side is only worth a visit while an enemy is capturing it.
      (flag && !flag.canBeRaisedBy(this.side) && !flag.isContested ? 2 * ATTACKED_BONUS : 0);
    const options: SquadAim[] = [
      ...flags.map((flag) => ({ cell: flag.cell, flag })),
      ...blessings.map(({ cell }) => ({ cell })),
    ];
    return options.sort((a, b) => costOf(a) - costOf(b))[0];
  }
}
