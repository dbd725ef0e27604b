import type { RungRow } from '../../../src/ui/offers/rungs.ts';
import type { Awards } from '../characters/awards.ts';

const [LOCKED, DUE, CLAIMED] = [0, 1, 2];
/** Tracks of a pass: the free one, and the one that is paid for. */
const FREE_TRACK = 0;
export const PAID_TRACK = 1;

/** Rewards that an account has claimed from a pass with several levels. */
export class LadderBook {
  isPaid = false;
  private readonly claimed = new Set<string>();

  constructor(private readonly rows: readonly RungRow[]) {}

  /** State of a row's reward on a track. `count`: progress of the account. */
  stateOf({ id, conditionPara }: RungRow, track: number, count: number): number {
    if (this.claimed.has(`${id} ${track}`)) return CLAIMED!;
    const isHis = track === FREE_TRACK || (track === PAID_TRACK && this.isPaid);
    return isHis && count >= Number(conditionPara) ? DUE! : LOCKED!;
  }

  describe(count: number) {
    const list = this.rows.map((row) => ({
      it1: Number(row.id),
      it2: this.stateOf(row, FREE_TRACK, count),
      it3: this.stateOf(row, PAID_TRACK, count),
    }));
    return { status: Number(this.isPaid), count, list };
  }

  /**
   * Claims all rewards on a track that are due: one by one, a player with fifty levels would tap a hundred times.
   * Rewards count as claimed when `give` has worked. Returns the ids of the rows.
   */
  claim(track: number, count: number, give: (awards: Awards) => void): string[] {
    const due = this.rows.filter((row) => this.stateOf(row, track, count) === DUE);
    if (due.length) give(due.flatMap((row) => (track === PAID_TRACK ? row.superRewards : row.rewards)) as Awards);
    for (const { id } of due) this.claimed.add(`${id} ${track}`);
    return due.map(({ id }) => `${id}`);
  }

  /** Claims all rewards on both tracks that are due, and returns them. */
  claimAll(count: number): Awards {
    const all: Awards[number][] = [];
    for (const track of [FREE_TRACK, PAID_TRACK]) this.claim(track, count, (awards) => all.push(...awards));
    return all;
  }
}
