import { arenaRules } from '../../../tables/arenas.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf } from '../../growth/account.ts';
import type { Contender } from '../fights/fight.ts';
import type { Arena } from './arena.ts';
import type { Bout } from './bouts.ts';
import { type Contestant, FIRST_POINTS } from './contestant.ts';

/** A fight that somebody has asked for. He is told how it ended, and paid, only when he has seen it. */
export interface Challenge {
  readonly arena: Arena;
  readonly role: Role;
  readonly bout: Bout;
}

/** How an account stands in an arena. */
export class Entry implements Contestant {
  points = FIRST_POINTS;
  since = 0;
  /** Today. */
  spent = 0;
  bought = 0;
  wins = 0;
  /** The victories of the boxes that are empty. */
  opened = new Set<number>();
  visits = 0;
  /** When somebody comes for him. */
  visitAt = Number.POSITIVE_INFINITY;
  /** Whom he can challenge. */
  opponents?: readonly Contestant[];
  challenge?: Challenge;
  /** Also those who were deleted since. */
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

  /** Who has signed up, as long as he lives. */
  get fighters(): readonly Contender[] {
    return this.signedUp.filter(({ role }) => familyOf(role));
  }

  get attempts(): number {
    return arenaRules.tiaoZhanMax + this.bought - this.spent;
  }

  has(role: Role): boolean {
    return this.signedUp.some((one) => one.role === role);
  }

  /** With another skill set he stays in his place. */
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
