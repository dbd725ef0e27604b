import type { Offer } from './auction-manager';

/** All pieces for the same price. */
export interface PriceRow {
  price: number;
  type: number;
  offers: readonly Offer[];
}

/** The lowest price first; at one price what can be bought now, then what can be soonest. */
export function priceRows(offers: readonly Offer[]): PriceRow[] {
  const rows: (PriceRow & { offers: Offer[] })[] = [];
  for (const offer of offers.toSorted((a, b) => a.price - b.price || a.GSdate - b.GSdate)) {
    const { price, type } = offer;
    if (rows.at(-1)?.price !== price) rows.push({ price, type, offers: [] });
    rows.at(-1)!.offers.push(offer);
  }
  return rows;
}
