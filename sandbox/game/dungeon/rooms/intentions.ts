import { below } from '../../items/luck.ts';

/** Milliseconds that somebody takes at least and at most. */
export type Span = readonly [from: number, to: number];

/** Things that somebody does when there has been a reason for it for a while. */
export class Intentions {
  private readonly dues = new Map<string, number>();

  /** Tells whether he does it now. */
  isDue(what: string, hasReason: boolean, now: number, [from, to]: Span): boolean {
    const due = this.dues.get(what) ?? now + from + below(to - from);
    if (hasReason && now < due) this.dues.set(what, due);
    else this.dues.delete(what);
    return hasReason && now >= due;
  }
}
