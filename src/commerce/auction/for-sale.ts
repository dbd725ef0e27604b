import { ItemIndex } from '../../core/constants/codes';
import { getRealItems, pieceOf } from '../../items/model/owned-items';
import { fullLevelOf, type ItemInfo, type OwnPiece } from '../../items/model/piece';

/** Lowest and highest quality that can be sold: Rare and Legend. */
const [MIN_QUALITY, MAX_QUALITY] = [2, 4];

export const canBeSold = ({ isBind, isLock }: Pick<ItemInfo, 'isBind' | 'isLock'>, quality: number): boolean =>
  isBind !== 1 && isLock !== 1 && quality >= MIN_QUALITY && quality <= MAX_QUALITY;

/** Items in the player's bag that can be sold, the best first. */
export const sellableItems = (): OwnPiece[] =>
  getRealItems(ItemIndex.pteEquipBag)
    .flatMap((item) => pieceOf(item) ?? [])
    .filter(({ item, row }) => canBeSold(item, row.quality))
    .sort((a, b) => b.row.quality - a.row.quality || fullLevelOf(b) - fullLevelOf(a));
