import { type FameEntry, FameState } from './hof-manager';

/**
 * Index of the row at which a list opens: the first with a reward to claim, or else the last record before the open
 * ones.
 */
export function initialRowIndex(rows: readonly FameEntry[]): number {
  const first = (state: number) => rows.findIndex(({ info }) => info.state === state);
  const [waiting, open] = [first(FameState.Claimable), first(FameState.Open)];
  if (waiting >= 0) return waiting;
  return Math.max(0, (open < 0 ? rows.length : open) - 1);
}
