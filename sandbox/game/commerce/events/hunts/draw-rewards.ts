import type { HuntSumRow } from '../../../../../src/commerce/events/hunts/tables.ts';
import { refuse } from '../../../server/refusals.ts';
import { NOT_DUE } from '../event-book.ts';

const [LOCKED, DUE, CLAIMED] = [0, 1, 2];

/** Number of an account's draws, and the rewards for reaching certain numbers. */
export class DrawRewards {
  draws = 0;
  private readonly claimed = new Set<string>();

  constructor(private readonly rows: readonly HuntSumRow[]) {}

  describe() {
    const leijiReward = this.rows.map((row) => ({ strValue: row.id, intValue: this.stateOf(row) }));
    return { xunBaoSumCount: this.draws, leijiReward };
  }

  /** Gives a reward, and marks the reward as claimed when `give` has worked. */
  claim(id: string, give: (item: HuntSumRow['item']) => void): void {
    const row = this.rows.find((one) => one.id === id);
    if (!row || this.stateOf(row) !== DUE) refuse(NOT_DUE);
    give(row.item);
    this.claimed.add(id);
  }

  /** Claims all rewards that the account has earned, and returns them. */
  takeAll(): HuntSumRow['item'] {
    const due = this.rows.filter((row) => this.stateOf(row) === DUE);
    for (const { id } of due) this.claimed.add(id);
    return due.flatMap(({ item }) => item);
  }

  private stateOf({ id, count }: HuntSumRow): number {
    return this.claimed.has(id) ? CLAIMED : this.draws >= count ? DUE : LOCKED;
  }
}
