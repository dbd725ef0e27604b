import { fullLevelOf } from '../../../../src/items/model/piece.ts';
import type { GearRow } from '../../../../src/items/model/rows.ts';
import { fitsVocation, requiredLevel } from '../../../../src/items/model/wearing.ts';
import type { Requests } from '../../../../src/net/message-proto.ts';
import { pieceOf } from '../../items/item.ts';
import type { Offer } from './offer.ts';

/** All offers of the same item, at the same level and in the same currency. */
export interface OfferLine {
  readonly type: number;
  readonly level: number;
  readonly row: GearRow;
  /** Offers, the cheapest first. */
  readonly offers: Offer[];
}

/** Player who searches the auction. */
interface Viewer {
  vocation: number;
  lv: number;
}

const MAX_RESULTS = 600;
const ANY_KIND = -1;

/** Index of all offers for searches. Updated with each offer, so that a search needn't look at every offer. */
export class OfferIndex {
  private readonly lines = new Map<string, OfferLine>();

  get count(): number {
    return this.lines.size;
  }

  all = (): Iterable<OfferLine> => this.lines.values();

  add(offer: Offer): void {
    const { item, type } = offer;
    const key = keyOf(offer);
    const piece = pieceOf(item)!;
    const line = this.lines.get(key) ?? { type, level: fullLevelOf(piece), row: piece.row, offers: [] };
    this.lines.set(key, line);
    const next = line.offers.findIndex(({ price }) => price > offer.price);
    line.offers.splice(next < 0 ? line.offers.length : next, 0, offer);
  }

  remove(offer: Offer): void {
    const key = keyOf(offer);
    const { offers } = this.lines.get(key)!;
    offers.splice(offers.indexOf(offer), 1);
    if (!offers.length) this.lines.delete(key);
  }

  /** Returns the lines that match. Gear that the viewer can wear comes first, then the best gear. */
  search(wish: Requests[163], viewer: Viewer): OfferLine[] {
    const found = [...this.lines.values()].filter(matcherOf(wish));
    const ranks = new Map(found.map((line) => [line, rankOf(line, viewer)]));
    const byRank = (a: OfferLine, b: OfferLine) =>
      ranks.get(b)! - ranks.get(a)! || (a.row.tempId < b.row.tempId ? -1 : 1);
    return found.sort(byRank).slice(0, MAX_RESULTS);
  }
}

/** Pieces of the same item can have different levels. */
const keyOf = ({ item, type }: Offer): string => `${type} ${item.tempId} ${fullLevelOf(pieceOf(item)!)}`;

function matcherOf({ currencyType, quality, name, mainType, subType, lvs, itemId }: Requests[163]) {
  const words = name.trim().toLowerCase();
  const [low = 0, high = low] = lvs.split(',').map(Number);
  return ({ type, level, row }: OfferLine): boolean =>
    type === currencyType &&
    (quality === ANY_KIND || row.quality === quality) &&
    (!mainType.length || mainType.includes(row.mainType)) &&
    (subType === ANY_KIND || row.subType === subType) &&
    (!lvs || (level >= low && level <= high)) &&
    (!itemId || row.tempId === itemId) &&
    (!words || row.name.toLowerCase().includes(words));
}

function rankOf({ row, level }: OfferLine, { vocation, lv }: Viewer): number {
  const canWear = fitsVocation({ row }, vocation) && requiredLevel({ row }, 0) <= lv;
  return (canWear ? 10_000 : 0) + row.quality * 1000 + level;
}
