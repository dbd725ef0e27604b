import { DAY } from '../../../../src/core/time/time-display.ts';
import { Random } from '../../../art/draw/random.ts';
import { conquerPoint, crossCareer, honourCoin, localCareer } from '../../../tables/arenas.ts';
import type { Role } from '../../characters/role.ts';
import { oneForFamily } from '../../growth/account.ts';
import { svrTime } from '../../server/clock.ts';
import { endOfWeek } from '../../server/days.ts';
import type { Contestant } from './contestant.ts';
import { ArenaEntry } from './entry.ts';
import { makeSingles, makeTeams, SIMULATION_STEP_MS, type SimulatedContestant } from './simulated-contestants.ts';

export class Arena {
  /** Accounts that have signed up this week. */
  readonly entries = new Set<ArenaEntry>();
  /** Returns the entry of the character's account, also before the account has signed up. */
  readonly entryOf: (role: Role) => ArenaEntry = oneForFamily(() => new ArenaEntry());
  private cachedStrangers?: readonly SimulatedContestant[];
  /** End of the running week, and the time up to which the fights between simulated players are decided. */
  private end = endOfWeek();
  private now = this.end - 7 * DAY;

  constructor(
    /** Number by which the client knows the arena: 0 is local with single fighters, 1 is cross-server with teams. */
    readonly type: 0 | 1,
    readonly size: number,
    readonly coin: string,
    readonly career: typeof localCareer,
    private readonly findStrangers: () => SimulatedContestant[],
  ) {}

  /** Returns all contestants of this week, the best first. */
  ranking(until = svrTime()): Contestant[] {
    this.simulateFights(until);
    return [...this.fullEntries, ...this.strangers].sort(compareRank);
  }

  get fullEntries(): ArenaEntry[] {
    return [...this.entries].filter(({ fighters }) => fighters.length === this.size);
  }

  beginWeek(): void {
    this.now = this.end;
    this.end = endOfWeek(this.end);
    for (const entry of this.entries) entry.beginWeek();
    this.entries.clear();
    for (const stranger of this.strangers) stranger.resetPoints();
  }

  get strangers(): readonly SimulatedContestant[] {
    this.cachedStrangers ??= this.findStrangers();
    return this.cachedStrangers;
  }

  /** Lets the simulated players fight each other until this time. */
  private simulateFights(until: number): void {
    for (; this.now + SIMULATION_STEP_MS <= Math.min(until, this.end); this.now += SIMULATION_STEP_MS) {
      const random = new Random(`${this.type} ${this.now}`);
      const ranking = this.strangers.toSorted(compareRank);
      for (const [place, stranger] of ranking.entries()) stranger.maybeFight(ranking, place, random);
    }
  }
}

const compareRank = (a: Contestant, b: Contestant): number => b.points - a.points || a.since - b.since;

export const local = new Arena(0, 1, honourCoin, localCareer, makeSingles);
export const cross = new Arena(1, 3, conquerPoint, crossCareer, makeTeams);
export const arenas = [local, cross] as const;
