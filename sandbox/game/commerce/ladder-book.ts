import type { RungRow } from '../../../src/ui/offers/rungs.ts';
import type { Awards } from '../characters/awards.ts';

const [LOCKED, DUE, CLAIMED] = [0, 1, 2];
/** What everybody gets, and what is paid for. */
const FREE = 0;
export const PAID = 1;

/** What an account has claimed on the way up a pass. */
export class LadderBook {
  isPaid = false;
  private readonly claimed = new Set<string>();

  constructor(private readonly rows: readonly RungRow[]) {}

  /** The state of a row's gift, for whoever has come so far. */
  stateOf({ id, conditionPara }: RungRow, track: number, count: number): number {
    if (this.claimed.has(`${id} ${track}`)) return CLAIMED!;
    const isHis = track === FREE || (track === PAID && this.isPaid);
    return isHis && count >= Number(conditionPara) ? DUE! : LOCKED!;
  }

  describe(count: number) {
    const list = this.rows.map((row) => ({
      it1: Number(row.id),
      it2: this.stateOf(row, FREE, count),
      it3: this.stateOf(row, PAID, count),
    }));
    return { status: Number(this.isPaid), count, list };
  }

  /**
   * All that is due on a track comes at once: else whoever has reached fifty levels would tap a hundred times. It is
   * claimed when it could be given, and the answer names its rows.
   */
  claim(track: number, count: number, give: (awards: Awards) => void): string[] {
    const due = this.rows.filter((row) => this.stateOf(row, track, count) === DUE);
    if (due.length) give(due.flatMap((row) => (track === PAID ? row.superRewards : row.rewards)) as Awards);
    for (const { id } of due) this.claimed.add(`${id} ${track}`);
    return due.map(({ id }) => `${id}`);
  }

  /** All that was reached and never claimed. */
  claimAll(count: number): Awards {
    const all: Awards[number][] = [];
    for (const track of [FREE, PAID]) this.claim(track, count, (awards) => all.push(...awards));
    return all;
  }
}
