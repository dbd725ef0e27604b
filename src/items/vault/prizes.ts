import type { Body } from '../../net/bodies';
import { isBetterNow } from '../model/compare-with-worn';
import { getCfgById, isEquipment } from '../model/item-rows';
import { ItemStore } from '../model/item-store';
import { findPiece, pieceOf } from '../model/owned-items';
import { type KnownItem, scoreOf } from '../model/piece';

/** Lowest quality of an item that is shown as a prize. */
const MIN_PRIZE_QUALITY = 3;
const MAX_PRIZES = 3;

const qualityOf = ({ tempId }: KnownItem): number => getCfgById(tempId)?.quality ?? 0;

function itemSortValues(item: KnownItem): number[] {
  const piece = pieceOf(item);
  return [Number(isBetterNow(item)), qualityOf(item), piece ? 1 : 0, piece ? scoreOf(piece) : (item.count ?? 1)];
}

/** Sorts the best items to the front: first what is better than the worn gear, then by quality. */
export function compareItemValue(a: KnownItem, b: KnownItem): number {
  const [one, other] = [itemSortValues(a), itemSortValues(b)];
  const place = one.findIndex((value, i) => value !== other[i]);
  return place < 0 ? 0 : other[place]! - one[place]!;
}

/** Lists gear piece by piece, with the level and the attributes that each piece has in the bag. */
function splitIntoPieces(tempId: string, count: number): KnownItem[] {
  if (!isEquipment(tempId)) return [{ tempId, count }];
  const news = [...ItemStore.getInstance().pteEquipNewItemsMap].flatMap((uuid) => findPiece(uuid) ?? []);
  const own = news.filter((item) => item.tempId === tempId).slice(-count);
  return Array.from({ length: count }, (_, i) => own[i] ?? { tempId, count: 1 });
}

/** Splits the items from chests into at most three prizes and the rest. */
export function splitIntoPrizesAndRest(rewards: Body<'BoxOpenResp'>['boxRewards']): {
  prizes: readonly KnownItem[];
  rest: readonly KnownItem[];
} {
  const all = rewards.flatMap(({ key, value }) => splitIntoPieces(key, value)).sort(compareItemValue);
  const prizes = all
    .filter((item) => isEquipment(item.tempId) || qualityOf(item) >= MIN_PRIZE_QUALITY)
    .slice(0, MAX_PRIZES);
  return { prizes, rest: all.filter((item) => !prizes.includes(item)) };
}
