import type { Danger } from '../../combat/danger.ts';
import type { Region } from '../../world/region.ts';

/** Milliseconds until somebody has seen what is about to fall, and how much longer one in ten needs who looks away. */
const SLOWEST = 800;
const QUICKEST = 300;
const ABSENT = 1800;
const TEN = 10;
/** He looks up when so much of the time is over that all have. */
const LATE = 0.7;

export const reaction = (): number => QUICKEST + Math.random() * (SLOWEST - QUICKEST);

/** What somebody has noticed of all that is about to fall on places round him. */
export class Watchfulness {
  private readonly noticedAt = new Map<Danger, number>();

  look({ dangers }: Region, now: number): Danger[] {
    for (const danger of this.noticedAt.keys()) if (!dangers.has(danger)) this.noticedAt.delete(danger);
    for (const danger of dangers) {
      if (this.noticedAt.has(danger)) continue;
      const isAbsent = Math.random() * TEN < 1;
      const delay = isAbsent ? Math.max(ABSENT, LATE * (danger.due - now)) : 0;
      this.noticedAt.set(danger, now + reaction() + delay);
    }
    return [...this.noticedAt].filter(([, at]) => at <= now).map(([danger]) => danger);
  }
}
