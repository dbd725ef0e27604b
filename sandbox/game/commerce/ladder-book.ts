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

  /** What comes now; nothing when it isn't due. */
  claim(id: number, track: number, count: number): Awards | undefined {
    const row = this.rows.find((one) => Number(one.id) === id);
    if (!row || this.stateOf(row, track, count) !== DUE) return undefined;
    this.claimed.add(`${id} ${track}`);
    return (track === PAID ? row.superRewards : row.rewards) as Awards;
  }

  /** All that was reached and never claimed. */
  claimAll(count: number): Awards {
    return this.rows.flatMap(({ id }) =>
      [FREE, PAID].flatMap((track) => [...(this.claim(Number(id), track, count) ?? [])]),
    );
  }
}
