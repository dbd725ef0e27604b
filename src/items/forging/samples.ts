/*
 * Supplies parameters for opening three forge dialogs with a piece the player really has. Each
 * sample is a list of at most one entry, and it is empty if no piece fits.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { getAllEquipsToWear, getRealItems, pieceOf } from '../model/owned-items';
import { type Piece, scoreOf } from '../model/piece';

/** The player's strongest piece that `isRight` accepts, in a list. */
const strongestPieceWhere = (isRight: (piece: Piece) => boolean) =>
  [...getAllEquipsToWear(), ...getRealItems()]
    .map(pieceOf)
    .filter((piece) => piece !== undefined)
    .filter(isRight)
    .sort((a, b) => scoreOf(b) - scoreOf(a))
    .slice(0, 1)
    .map(({ item }) => item);

samples.add(DialogName.JingzaoDlg, () => strongestPieceWhere(({ row }) => row.jingZao === 1));
samples.add(DialogName.EquipYueShengView, () => strongestPieceWhere(({ row }) => row.tzupgrade === 1));
// This dialog expects an object around the piece, while JingzaoDlg takes the piece itself.
samples.add(DialogName.EquipUpgradeDlg, () =>
  strongestPieceWhere(({ row }) => row.upgrade === 1).map((tipsData) => ({ tipsData, isBlacksmith: false })),
);
