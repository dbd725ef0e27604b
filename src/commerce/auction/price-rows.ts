import type { Offer } from './auction-manager';

/** All offers at one price. */
export interface PriceRow {
  price: number;
  type: number;
  offers: readonly Offer[];
}

/**
 * Groups offers by price, the lowest first. At each price, offers that are on sale come first, then those whose sale
 * begins soonest.
 */
export function groupByPrice(offers: readonly Offer[]): PriceRow[] {
  const rows: (PriceRow & { offers: Offer[] })[] = [];
  for (const offer of offers.toSorted((a, b) => a.price - b.price || a.GSdate - b.GSdate)) {
    const { price, type } = offer;
    if (rows.at(-1)?.price !== price) rows.push({ price, type, offers: [] });
    rows.at(-1)!.offers.push(offer);
  }
  return rows;
}
