import type { PartialAnswerBody } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { strongholds } from '../../../../src/world/travel/zone-map/strongholds.ts';
import { flagRows } from '../../../tables/battlegrounds.ts';
import type { Role } from '../../characters/role.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import type { Character } from '../../world/beings/characters.ts';
import { Gatherable } from '../../world/beings/gatherable.ts';
import type { Region } from '../../world/region.ts';
import type { Side } from './sides.ts';

const OWN = addReason(11940, 'Your side holds this place already.');
const TOO_EARLY = addReason(11942, 'The fight has not begun yet.');
const DISTURBED = addReason(11941, 'Somebody hit you. Try again!');

/** Milliseconds that it takes to raise a flag. */
const RAISE_MS = 5000;
/** Largest distance in cells from which a flag can be raised, with a margin for players whose position arrives late. */
const MAX_DISTANCE = 3 + 2;

export type Stronghold = (typeof strongholds)[number];

/** Battle to which a flag belongs. */
interface FlagBattle {
  /** Time at which the fight begins. */
  readonly start: number;
  sideOf(role: Role): Side | undefined;
  fighterOf(role: Role): Character | undefined;
  showRaising(fighter: Character, begins: boolean): void;
  capture(flag: Flag, role: Role): void;
}

interface Raising {
  end: number;
  /** Damage that the fighter had taken at the last check. */
  harm: number;
}

const damageTakenBy = ({ fight }: Character): number => [...fight.harmBy.values()].reduce((sum, harm) => sum + harm, 0);

/**
 * Whether the fighter has died or taken damage since the last check. The total damage can also fall, as old damage is
 * forgotten.
 */
function isDisturbed(fighter: Character, work: Raising): boolean {
  const before = work.harm;
  work.harm = damageTakenBy(fighter);
  return fighter.isDead || work.harm > before;
}

/** Flag over one of the five strongholds. Fighters of the other side can replace the flag by their own. */
export class Flag extends Gatherable {
  override readonly maxDistance = MAX_DISTANCE;
  private readonly raisings = new Map<Role, Raising>();

  constructor(
    readonly place: Stronghold,
    readonly cell: Point,
    /** Side that owns the flag; 0: none. */
    readonly owner: 0 | Side,
    private readonly field: FlagBattle,
    home: Region,
  ) {
    super(flagRows.get(place.tempIds[owner]!)!, { centre: cell, radius: 0, rest: 0 }, home, { collectTime: RAISE_MS });
  }

  canBeRaisedBy(side: Side): boolean {
    return this.owner !== side && this.region.beings.has(this);
  }

  /** Whether somebody is raising another flag here, so that the flag has to be defended. */
  get isContested(): boolean {
    return this.raisings.size > 0;
  }

  isRaisedBy({ role }: Character): boolean {
    return this.raisings.has(role);
  }

  override startGathering(role: Role): PartialAnswerBody<541> {
    if (this.region.now < this.field.start) refuse(TOO_EARLY);
    const fighter = this.field.fighterOf(role);
    const side = this.field.sideOf(role);
    if (!fighter || !side || !this.canBeRaisedBy(side)) refuse(OWN);
    this.startRaising(fighter, this.region.now);
    return super.startGathering(role);
  }

  startRaising(fighter: Character, now: number): void {
    this.raisings.set(fighter.role, { end: now + RAISE_MS, harm: damageTakenBy(fighter) });
    this.field.showRaising(fighter, true);
  }

  /** Updates a simulated fighter who is raising a flag: the fighter goes on, is done, or is interrupted. */
  updateRaising(fighter: Character, now: number): void {
    const work = this.raisings.get(fighter.role);
    if (!work) return;
    if (isDisturbed(fighter, work) || !this.region.beings.has(this)) this.cancelGathering(fighter.role);
    else if (now >= work.end) this.field.capture(this, fighter.role);
  }

  /** Interrupts players who were hurt while raising a flag. The clients of players report when the flag is raised. */
  checkRaisings(now: number): void {
    for (const [role, work] of [...this.raisings]) {
      const fighter = this.field.fighterOf(role);
      if (!fighter || isDisturbed(fighter, work) || now > work.end + RAISE_MS) this.cancelGathering(role);
    }
  }

  override finishGathering(role: Role): void {
    if (!this.raisings.has(role)) refuse(DISTURBED);
    this.field.capture(this, role);
  }

  override cancelGathering(role: Role): void {
    const fighter = this.field.fighterOf(role);
    if (this.raisings.delete(role) && fighter) this.field.showRaising(fighter, false);
  }

  cancelAll(): void {
    for (const role of [...this.raisings.keys()]) this.cancelGathering(role);
  }
}
