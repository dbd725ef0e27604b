import type { AnswerGiven } from '../../../../src/net/message-proto.ts';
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

/** Milliseconds that it takes to raise it. */
const WORK = 5000;
/** Cells, and some more for whoever is seen a little behind on a slow line. */
const REACH = 3 + 2;

export type Stronghold = (typeof strongholds)[number];

/** Who hears what becomes of it. */
interface Field {
  /** When its fight begins. */
  readonly start: number;
  sideOf(role: Role): Side | undefined;
  fighterOf(role: Role): Character | undefined;
  tellRaising(fighter: Character, begins: boolean): void;
  capture(flag: Flag, role: Role): void;
}

interface Work {
  end: number;
  /** All the harm that he had taken when he was looked at last. */
  harm: number;
}

const harmTo = ({ fight }: Character): number => [...fight.harmBy.values()].reduce((sum, harm) => sum + harm, 0);

/** He has fallen, or was struck since he was looked at last. Old harm is forgotten after a while. */
function isDisturbed(fighter: Character, work: Work): boolean {
  const before = work.harm;
  work.harm = harmTo(fighter);
  return fighter.isDead || work.harm > before;
}

/** Flies over one of the five places. Whoever wants the place raises his own. */
export class Flag extends Gatherable {
  override readonly reach = REACH;
  private readonly works = new Map<Role, Work>();

  constructor(
    readonly place: Stronghold,
    readonly cell: Point,
    /** 0: nobody's. */
    readonly owner: 0 | Side,
    private readonly field: Field,
    home: Region,
  ) {
    super(flagRows.get(place.tempIds[owner]!)!, { centre: cell, radius: 0, rest: 0 }, home, { collectTime: WORK });
  }

  isFor(side: Side): boolean {
    return this.owner !== side && this.region.beings.has(this);
  }

  /** Somebody is at work on it: where he is, there is something to defend. */
  get isContested(): boolean {
    return this.works.size > 0;
  }

  isRaisedBy({ role }: Character): boolean {
    return this.works.has(role);
  }

  override begin(role: Role): AnswerGiven<541> {
    if (this.region.now < this.field.start) refuse(TOO_EARLY);
    const fighter = this.field.fighterOf(role);
    const side = this.field.sideOf(role);
    if (!fighter || !side || !this.isFor(side)) refuse(OWN);
    this.beginRaising(fighter, this.region.now);
    return super.begin(role);
  }

  beginRaising(fighter: Character, now: number): void {
    this.works.set(fighter.role, { end: now + WORK, harm: harmTo(fighter) });
    this.field.tellRaising(fighter, true);
  }

  /** He keeps at it, or has it, or is struck off it. */
  attend(fighter: Character, now: number): void {
    const work = this.works.get(fighter.role);
    if (!work) return;
    if (isDisturbed(fighter, work) || !this.region.beings.has(this)) this.cancelGathering(fighter.role);
    else if (now >= work.end) this.field.capture(this, fighter.role);
  }

  /** Whoever plays says himself that he is done. */
  watch(now: number): void {
    for (const [role, work] of [...this.works]) {
      const fighter = this.field.fighterOf(role);
      if (!fighter || isDisturbed(fighter, work) || now > work.end + WORK) this.cancelGathering(role);
    }
  }

  override gather(role: Role): void {
    if (!this.works.has(role)) refuse(DISTURBED);
    this.field.capture(this, role);
  }

  override cancelGathering(role: Role): void {
    const fighter = this.field.fighterOf(role);
    if (this.works.delete(role) && fighter) this.field.tellRaising(fighter, false);
  }

  leaveAll(): void {
    for (const role of [...this.works.keys()]) this.cancelGathering(role);
  }
}
