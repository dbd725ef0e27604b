import type { OfferRow, Pair } from './tables';

/** The `status` of what costs nothing and is still there. */
export const FREE = 2;

/** In this order they stand on their list: free ones that wait, what can be bought, what is used up. */
const order = [FREE, 1, 3];

/** An offer as the player finds it. */
export interface Offer<Row extends OfferRow = OfferRow> {
  row: Readonly<Row>;
  bought: number;
  /** 2: free and still there, 1: can be bought, 3: used up. */
  status: number;
}

export function statusOf({ buyNum, currPrice }: OfferRow, bought: number): number {
  if (buyNum >= 0 && bought >= buyNum) return 3;
  return currPrice || buyNum < 0 ? 1 : FREE;
}

/** What the server doesn't name isn't offered to him. */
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
    .sort((a, b) => order.indexOf(a.status) - order.indexOf(b.status) || Number(a.row.id) - Number(b.row.id));

/** What stands on the card of an article: the first of what it brings. */
export const thingOf = ([[itemId, count] = ['', '1']]: readonly Pair[]) => ({ itemId, itemCount: Number(count) });

/** By their rows, how often things were had. */
export const countsOf = (list: readonly { strValue: string; intValue: number }[]): ReadonlyMap<string, number> =>
  new Map(list.map(({ strValue, intValue }) => [strValue, intValue]));
