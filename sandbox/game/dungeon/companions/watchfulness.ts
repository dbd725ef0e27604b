import type { Danger } from '../../combat/danger.ts';
import type { Region } from '../../world/region.ts';

/**
 * Milliseconds that a companion needs to notice a danger, at most and at least. One companion in ten looks away, and
 * needs ABSENT_MS longer.
 */
const MAX_REACTION_MS = 800;
const MIN_REACTION_MS = 300;
const ABSENT_MS = 1800;
const ABSENT_ONE_IN = 10;
/** Share of the warning's time after which a companion who looks away notices the danger. */
const ABSENT_SHARE = 0.7;

export const randomReactionMs = (): number => MIN_REACTION_MS + Math.random() * (MAX_REACTION_MS - MIN_REACTION_MS);

/** Decides when a companion notices each of the dangerous areas around. */
export class Watchfulness {
  private readonly noticedAt = new Map<Danger, number>();

  noticedDangers({ dangers }: Region, now: number): Danger[] {
    for (const danger of this.noticedAt.keys()) if (!dangers.has(danger)) this.noticedAt.delete(danger);
    for (const danger of dangers) {
      if (this.noticedAt.has(danger)) continue;
      const isAbsent = Math.random() * ABSENT_ONE_IN < 1;
      const delay = isAbsent ? Math.max(ABSENT_MS, ABSENT_SHARE * (danger.due - now)) : 0;
      this.noticedAt.set(danger, now + randomReactionMs() + delay);
    }
    return [...this.noticedAt].filter(([, at]) => at <= now).map(([danger]) => danger);
  }
}
