import { ItemIndex } from '../../core/constants/codes';
import { getRealItems, pieceOf } from '../../items/model/holdings';
import { fullLevelOf, type ItemInfo, type OwnPiece } from '../../items/model/piece';

/** Rare and Legend. */
const [LOWEST, HIGHEST] = [2, 4];

export const canBeSold = ({ isBind, isLock }: Pick<ItemInfo, 'isBind' | 'isLock'>, quality: number): boolean =>
  isBind !== 1 && isLock !== 1 && quality >= LOWEST && quality <= HIGHEST;

/** What he could offer, the best first. */
export const piecesForSale = (): OwnPiece[] =>
  getRealItems(ItemIndex.pteEquipBag)
    .flatMap((item) => pieceOf(item) ?? [])
    .filter(({ item, row }) => canBeSold(item, row.quality))
    .sort((a, b) => b.row.quality - a.row.quality || fullLevelOf(b) - fullLevelOf(a));
