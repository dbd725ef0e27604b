import { DAY, HOUR } from '../../../../src/core/time/time-display.ts';
import { CRYSTAL, rankBands, SHELL } from '../../../tables/bell.ts';
import { raids } from '../../../tables/dungeons/raids.ts';
import { nextBegin } from '../../../tables/year.ts';
import type { Role } from '../../characters/role.ts';
import { pickRandom } from '../../items/random.ts';
import { svrTime } from '../../server/clock.ts';
import { dayOf } from '../../server/days.ts';
import { simulatedPlayers } from '../../social/simulated-players.ts';
import { worldUpdates } from '../../world/world.ts';
import { raidEvent } from '../runs/raid-event.ts';

/** Length of the event in days, and the day on which the last gate opens even if the bell isn't finished. */
export const EVENT_DAYS = 14;
const GATE_DAY = 10;
/** Returns the start of the running event, or of the next one. GM commands can change the start. */
export const startOfBell = (ms: number): number => nextBegin(12, EVENT_DAYS, ms);
/** Points that players have to give until the bell is finished. */
const NEEDED_POINTS = 4000;
/** Points for each material that a player gives. */
export const pointsByItem: Readonly<Record<string, number>> = { [SHELL]: 1, [CRYSTAL]: 5 };
/** Days in which the simulated players would finish the bell alone, and points that they give each hour. */
const DAYS_WITHOUT_HELP = 8;
const SIMULATED_POINTS_PER_HOUR = NEEDED_POINTS / (DAYS_WITHOUT_HELP * 24);
/** Number of simulated players who give materials, and their lowest level. */
const SIMULATED_GIVERS = 60;
const MIN_LEVEL = 20;
/** Number of the last group of raids, which stays locked until the bell is finished. */
const LAST_PLACE = Math.max(...raids.map(({ raid }) => raid!.place));

const simulatedGivers = () =>
  simulatedPlayers()
    .filter(({ lv }) => lv >= MIN_LEVEL)
    .slice(0, SIMULATED_GIVERS);

interface RankedGiver {
  rank: number;
  role: Role;
  points: number;
}

/** Returns the rewards for a rank, with the points that this rank requires. */
export const rankRewardAt = (rank: number) => rankBands.find(({ rank: [from, to] }) => rank >= from && rank <= to);

/** Bell for which all players of the server collect materials together. */
class Bell {
  private start = Number.NEGATIVE_INFINITY;
  private sum = 0;
  private told = 0;
  /** Points that each character has given. */
  readonly pointsByRole = new Map<Role, number>();

  get end(): number {
    return this.start + EVENT_DAYS * DAY;
  }

  /** Time at which the gate opens even if the bell isn't finished. */
  get gateTime(): number {
    return this.start + GATE_DAY * DAY;
  }

  get isOn(): boolean {
    return svrTime() < this.end;
  }

  /** Number of the event's current day, beginning with 1. */
  get day(): number {
    return dayOf(svrTime()) - dayOf(this.start) + 1;
  }

  get percent(): number {
    return Math.min(100, Math.floor((this.sum / NEEDED_POINTS) * 100));
  }

  get isOpen(): boolean {
    return !this.isOn || this.percent >= 100 || svrTime() >= this.gateTime;
  }

  /** Starts the event. `percent`: progress that the simulated players have already reached. */
  restart(start: number, percent = ((svrTime() - start) / DAY / DAYS_WITHOUT_HELP) * 100): void {
    this.start = start;
    this.pointsByRole.clear();
    this.sum = 0;
    this.told = svrTime();
    const crowd = simulatedGivers();
    const shares = crowd.map((_, i) => 1 / (i + 3));
    const whole = shares.reduce((all, share) => all + share, 0);
    const all = (Math.max(0, Math.min(100, percent)) / 100) * NEEDED_POINTS;
    for (const [i, { role }] of crowd.entries()) this.give(role, Math.ceil((shares[i]! / whole) * all));
    this.sum = all;
  }

  give(role: Role, points: number): void {
    this.pointsByRole.set(role, (this.pointsByRole.get(role) ?? 0) + points);
    this.sum += points;
  }

  /** Lets a simulated player give materials now and then. */
  update(now: number): void {
    if (!this.isOn || this.percent >= 100) return;
    const points = Math.floor(((now - this.told) / HOUR) * SIMULATED_POINTS_PER_HOUR);
    if (points < 1) return;
    this.told = now;
    this.give(pickRandom(simulatedGivers()).role, points);
  }

  /**
   * Characters by the points that they have given, the best first. A rank requires a minimum of points, so some ranks
   * can be free.
   */
  get ranking(): RankedGiver[] {
    const sorted = [...this.pointsByRole].filter(([, points]) => points > 0).sort(([, one], [, other]) => other - one);
    let rank = 0;
    return sorted.map(([role, points]) => {
      do rank++;
      while (points < (rankRewardAt(rank)?.num ?? 0));
      return { role, points, rank };
    });
  }

  /** Returns the rank of a character; 0: no rank. */
  rankOf(role: Role): number {
    return this.ranking.find((place) => place.role === role)?.rank ?? 0;
  }
}

export const bell = new Bell();

raidEvent.isPlaceOpen = (place, isAbyss) => isAbyss || place !== LAST_PLACE || bell.isOpen;

worldUpdates.add('bell', () => bell.update(svrTime()));
