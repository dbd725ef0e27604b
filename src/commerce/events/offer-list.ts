import type { OfferRow, Pair } from './tables';

/** Value of `status` for free offers that are still available. */
export const STATUS_FREE = 2;

/** Order of the statuses in a list: free offers, those that can be bought, and those that are used up. */
const statusOrder = [STATUS_FREE, 1, 3];

/** Offer with the number of the player's purchases. */
export interface Offer<Row extends OfferRow = OfferRow> {
  row: Readonly<Row>;
  bought: number;
  /** 2: free and still available, 1: can be bought, 3: used up. */
  status: number;
}

export function statusOf({ buyNum, currPrice }: OfferRow, bought: number): number {
  if (buyNum >= 0 && bought >= buyNum) return 3;
  return currPrice || buyNum < 0 ? 1 : STATUS_FREE;
}

/** Returns the offers in the order of their list. Rows that the server doesn't name aren't offered to the player. */
export const offersOf = <Row extends OfferRow>(
  rows: readonly Readonly<Row>[],
  counts: ReadonlyMap<string, number>,
): Offer<Row>[] =>
  rows
    .filter(({ id }) => counts.has(`${id}`))
    .map((row) => {
      const bought = counts.get(`${row.id}`)!;
      return { row, bought, status: statusOf(row, bought) };
    })
    .sort(
      (a, b) => statusOrder.indexOf(a.status) - statusOrder.indexOf(b.status) || Number(a.row.id) - Number(b.row.id),
    );

/** Returns the first item of an article, which stands for the article on its card. */
export const firstItemOf = ([[itemId, count] = ['', '1']]: readonly Pair[]) => ({ itemId, itemCount: Number(count) });

/** Returns the number of purchases by the rows' ids. */
export const countsOf = (list: readonly { strValue: string; intValue: number }[]): ReadonlyMap<string, number> =>
  new Map(list.map(({ strValue, intValue }) => [strValue, intValue]));
