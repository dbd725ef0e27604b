import { DAY, HOUR } from '../../../../src/core/time/time-display.ts';
import { bands, CRYSTAL, SHELL } from '../../../tables/bell.ts';
import { raids } from '../../../tables/dungeons/raids.ts';
import { nextTime } from '../../../tables/year.ts';
import type { Role } from '../../characters/role.ts';
import { pick } from '../../items/luck.ts';
import { svrTime } from '../../server/clock.ts';
import { dayOf } from '../../server/days.ts';
import { people } from '../../social/people.ts';
import { clocks } from '../../world/world.ts';
import { raidEvent } from '../runs/raid-event.ts';

/** The event goes on for so many days, and after ten the gate opens by itself. */
export const LENGTH = 14;
const PATIENCE = 10;
/** When it begins without an order, or has begun. */
export const bellTime = (ms: number): number => nextTime(12, LENGTH, ms);
/** All this together rings the bell. */
const ENOUGH = 4000;
/** What each thing counts for. */
export const weights: Readonly<Record<string, number>> = { [SHELL]: 1, [CRYSTAL]: 5 };
/** So many days strangers need without any help, and so much they give an hour. */
const ALONE = 8;
const HOURLY = ENOUGH / (ALONE * 24);
/** How many of them ever do, and from which level on. */
const GIVERS = 60;
const GROWN = 20;
/** The place that it keeps shut. */
const LAST = Math.max(...raids.map(({ raid }) => raid!.place));

const givers = () =>
  people()
    .filter(({ lv }) => lv >= GROWN)
    .slice(0, GIVERS);

interface Place {
  rank: number;
  role: Role;
  points: number;
}

/** What there is for a place, and what it takes. */
export const bandAt = (rank: number) => bands.find(({ rank: [from, to] }) => rank >= from && rank <= to);

/** The bell that the whole server casts together. */
class Bell {
  private start = Number.NEGATIVE_INFINITY;
  private sum = 0;
  private told = 0;
  /** What each one has given. */
  readonly given = new Map<Role, number>();

  get end(): number {
    return this.start + LENGTH * DAY;
  }

  /** When the gate opens, whatever has been given. */
  get gateTime(): number {
    return this.start + PATIENCE * DAY;
  }

  get isOn(): boolean {
    return svrTime() < this.end;
  }

  /** From 1 on. */
  get day(): number {
    return dayOf(svrTime()) - dayOf(this.start) + 1;
  }

  get percent(): number {
    return Math.min(100, Math.floor((this.sum / ENOUGH) * 100));
  }

  get isOpen(): boolean {
    return !this.isOn || this.percent >= 100 || svrTime() >= this.gateTime;
  }

  /** It has begun then, and all have given so much. */
  begin(start: number, percent = ((svrTime() - start) / DAY / ALONE) * 100): void {
    this.start = start;
    this.given.clear();
    this.sum = 0;
    this.told = svrTime();
    const crowd = givers();
    const shares = crowd.map((_, i) => 1 / (i + 3));
    const whole = shares.reduce((all, share) => all + share, 0);
    const all = (Math.max(0, Math.min(100, percent)) / 100) * ENOUGH;
    for (const [i, { role }] of crowd.entries()) this.give(role, Math.ceil((shares[i]! / whole) * all));
    this.sum = all;
  }

  give(role: Role, points: number): void {
    this.given.set(role, (this.given.get(role) ?? 0) + points);
    this.sum += points;
  }

  /** Strangers bring what they have found. */
  live(now: number): void {
    if (!this.isOn || this.percent >= 100) return;
    const points = Math.floor(((now - this.told) / HOUR) * HOURLY);
    if (points < 1) return;
    this.told = now;
    this.give(pick(givers()).role, points);
  }

  /** From the one who has given most. Each has the next place for which that is enough. */
  get ranking(): Place[] {
    const sorted = [...this.given].filter(([, points]) => points > 0).sort(([, one], [, other]) => other - one);
    let rank = 0;
    return sorted.map(([role, points]) => {
      do rank++;
      while (points < (bandAt(rank)?.num ?? 0));
      return { role, points, rank };
    });
  }

  /** 0: he has none. */
  rankOf(role: Role): number {
    return this.ranking.find((place) => place.role === role)?.rank ?? 0;
  }
}

export const bell = new Bell();

raidEvent.isPlaceOpen = (place, isAbyss) => isAbyss || place !== LAST || bell.isOpen;

clocks.add('bell', () => bell.live(svrTime()));
