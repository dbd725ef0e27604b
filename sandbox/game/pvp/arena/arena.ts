import { DAY } from '../../../../src/core/time/time-display.ts';
import { Random } from '../../../art/draw/random.ts';
import { conquerPoint, crossCareer, honourCoin, localCareer } from '../../../tables/arenas.ts';
import type { Role } from '../../characters/role.ts';
import { oneForFamily } from '../../growth/account.ts';
import { svrTime } from '../../server/clock.ts';
import { endOfWeek } from '../../server/days.ts';
import type { Contestant } from './contestant.ts';
import { Entry } from './entry.ts';
import { type Stranger, singles, teams, WHILE } from './strangers.ts';

export class Arena {
  /** Of accounts that have signed up this week. */
  readonly entries = new Set<Entry>();
  /** The account's, whether it has signed up or not. */
  readonly entryOf: (role: Role) => Entry = oneForFamily(() => new Entry());
  private known?: readonly Stranger[];
  /** The week that runs, and how far people have come in it. */
  private end = endOfWeek();
  private now = this.end - 7 * DAY;

  constructor(
    /** As the client numbers them. */
    readonly type: 0 | 1,
    readonly size: number,
    readonly coin: string,
    readonly career: typeof localCareer,
    private readonly findStrangers: () => Stranger[],
  ) {}

  /** All who fight this week, the best first. */
  ranking(until = svrTime()): Contestant[] {
    this.live(until);
    return [...this.complete, ...this.strangers].sort(byPoints);
  }

  get complete(): Entry[] {
    return [...this.entries].filter(({ fighters }) => fighters.length === this.size);
  }

  beginWeek(): void {
    this.now = this.end;
    this.end = endOfWeek(this.end);
    for (const entry of this.entries) entry.beginWeek();
    this.entries.clear();
    for (const stranger of this.strangers) stranger.beginAnew();
  }

  get strangers(): readonly Stranger[] {
    this.known ??= this.findStrangers();
    return this.known;
  }

  /** People fight each other. */
  private live(until: number): void {
    for (; this.now + WHILE <= Math.min(until, this.end); this.now += WHILE) {
      const random = new Random(`${this.type} ${this.now}`);
      const ranking = this.strangers.toSorted(byPoints);
      for (const [place, stranger] of ranking.entries()) stranger.live(ranking, place, random);
    }
  }
}

const byPoints = (a: Contestant, b: Contestant): number => b.points - a.points || a.since - b.since;

export const local = new Arena(0, 1, honourCoin, localCareer, singles);
export const cross = new Arena(1, 3, conquerPoint, crossCareer, teams);
export const arenas = [local, cross] as const;
