import type { Body } from '../../net/bodies';
import { isBetterNow } from '../model/beside-worn';
import { findPiece, pieceOf } from '../model/holdings';
import { getCfgById, isEquipment } from '../model/item-rows';
import { ItemStore } from '../model/item-store';
import { type KnownItem, scoreOf } from '../model/piece';

/** From this quality on a thing is worth a place of its own. */
const EPIC = 3;
const PRIZES = 3;

const qualityOf = ({ tempId }: KnownItem): number => getCfgById(tempId)?.quality ?? 0;

function worthOf(item: KnownItem): number[] {
  const piece = pieceOf(item);
  return [Number(isBetterNow(item)), qualityOf(item), piece ? 1 : 0, piece ? scoreOf(piece) : (item.count ?? 1)];
}

/** The best first: what is better than worn, then by quality. */
export function byWorth(a: KnownItem, b: KnownItem): number {
  const [one, other] = [worthOf(a), worthOf(b)];
  const place = one.findIndex((value, i) => value !== other[i]);
  return place < 0 ? 0 : other[place]! - one[place]!;
}

/** Gear as it has just come into the bag, piece by piece, with its own level and attributes. */
function toPieces(tempId: string, count: number): KnownItem[] {
  if (!isEquipment(tempId)) return [{ tempId, count }];
  const news = [...ItemStore.getInstance().pteEquipNewItemsMap].flatMap((uuid) => findPiece(uuid) ?? []);
  const own = news.filter((item) => item.tempId === tempId).slice(-count);
  return Array.from({ length: count }, (_, i) => own[i] ?? { tempId, count: 1 });
}

/** What chests have held: at most three things that are worth a look, and all the rest. */
export function sortFinds(rewards: Body<'BoxOpenResp'>['boxRewards']): {
  prizes: readonly KnownItem[];
  rest: readonly KnownItem[];
} {
  const all = rewards.flatMap(({ key, value }) => toPieces(key, value)).sort(byWorth);
  const prizes = all.filter((item) => isEquipment(item.tempId) || qualityOf(item) >= EPIC).slice(0, PRIZES);
  return { prizes, rest: all.filter((item) => !prizes.includes(item)) };
}
