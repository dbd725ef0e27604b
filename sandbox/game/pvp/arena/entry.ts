import { arenaRules } from '../../../tables/arenas.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf } from '../../growth/account.ts';
import type { Contender } from '../fights/fight.ts';
import type { Arena } from './arena.ts';
import { type Contestant, FIRST_POINTS } from './contestant.ts';
import type { ArenaFight } from './fight-log.ts';

/** Fight that a player has started. The result and the rewards are held back until the player has watched the fight. */
export interface Challenge {
  readonly arena: Arena;
  readonly role: Role;
  readonly bout: ArenaFight;
}

/** Points, attempts and fighters of an account in one arena. */
export class ArenaEntry implements Contestant {
  points = FIRST_POINTS;
  since = 0;
  /** Numbers of today: attempts that were used, attempts that were bought, and victories. */
  spent = 0;
  bought = 0;
  wins = 0;
  /** Numbers of victories for which the player has opened the box. */
  opened = new Set<number>();
  visits = 0;
  /** Time at which the next simulated player attacks. */
  attackedAt = Number.POSITIVE_INFINITY;
  /** Opponents from whom the player can choose. */
  opponents?: readonly Contestant[];
  challenge?: Challenge;
  /** Fighters who have signed up, including characters that were deleted since. */
  signedUp: readonly Contender[] = [];

  get id(): string {
    return this.fighters[0]!.role.id;
  }

  get serverId(): string {
    return this.fighters[0]!.role.serverId;
  }

  get lv(): number {
    const { fighters } = this;
    return Math.round(fighters.reduce((sum, { role }) => sum + role.record.lv, 0) / fighters.length);
  }

  /** Fighters who have signed up and still exist. */
  get fighters(): readonly Contender[] {
    return this.signedUp.filter(({ role }) => familyOf(role));
  }

  get attempts(): number {
    return arenaRules.tiaoZhanMax + this.bought - this.spent;
  }

  has(role: Role): boolean {
    return this.signedUp.some((one) => one.role === role);
  }

  /** Adds a fighter, or changes the skill set of a fighter who has signed up already. */
  signUp(fighter: Contender): void {
    const others = this.fighters;
    const place = others.findIndex(({ role }) => role === fighter.role);
    this.signedUp = place < 0 ? [...others, fighter] : others.with(place, fighter);
  }

  beginDay(): void {
    Object.assign(this, { spent: 0, bought: 0, wins: 0, opened: new Set(), visits: 0 });
  }

  beginWeek(): void {
    Object.assign(this, { points: FIRST_POINTS, since: 0, signedUp: [], opponents: undefined });
  }
}
