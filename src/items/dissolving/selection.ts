import { testBetterWearEquip } from '../model/better';
import { getRealItems, pieceOf } from '../model/owned-items';
import { fullLevelOf, scoreOf } from '../model/piece';
import { itemServices } from '../services';
import { type BagPiece, type DissolveFilter, isSelectedForDissolving, type UsefulnessChecks } from './filter';

const usefulnessChecks: UsefulnessChecks = {
  isBetter: ({ item }) => testBetterWearEquip(item)[0],
  hasNewLook: (tempId) => itemServices.lockHuanItemId(tempId),
};

/** Gear in the bag that the filter selects. */
export const selectPieces = (filter: DissolveFilter): readonly BagPiece[] =>
  getRealItems()
    .map((item) => pieceOf(item))
    .filter((piece) => piece !== undefined)
    .filter((piece) => isSelectedForDissolving(piece, filter, usefulnessChecks));

/** Sorts the best pieces to the front: the player would miss them most. */
export const bestFirst = (pieces: readonly BagPiece[]): readonly BagPiece[] =>
  [...pieces].sort(
    (a, b) => b.row.quality - a.row.quality || fullLevelOf(b) - fullLevelOf(a) || scoreOf(b) - scoreOf(a),
  );
