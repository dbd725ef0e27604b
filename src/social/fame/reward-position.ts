import { type Fame, FameState } from './hof-manager';

/** Where a list opens: at the first reward that waits, else just before what is still to be done. */
export function rewardPosition(rows: readonly Fame[]): number {
  const first = (state: number) => rows.findIndex(({ info }) => info.state === state);
  const [waiting, open] = [first(FameState.Claimable), first(FameState.Open)];
  if (waiting >= 0) return waiting;
  return Math.max(0, (open < 0 ? rows.length : open) - 1);
}
