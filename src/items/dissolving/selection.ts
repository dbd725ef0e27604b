import { testBetterWearEquip } from '../model/better';
import { getRealItems, pieceOf } from '../model/holdings';
import { fullLevelOf, scoreOf } from '../model/piece';
import { itemServices } from '../services';
import { type Filter, goes, type Held, type Opinion } from './filter';

const opinion: Opinion = {
  isBetter: ({ item }) => testBetterWearEquip(item)[0],
  hasNewLook: (tempId) => itemServices.lockHuanItemId(tempId),
};

/** What goes of the gear in his bag. */
export const selected = (filter: Filter): readonly Held[] =>
  getRealItems()
    .map((item) => pieceOf(item))
    .filter((piece) => piece !== undefined)
    .filter((piece) => goes(piece, filter, opinion));

/** The best ones first: of these he would be sorry. */
export const bestFirst = (pieces: readonly Held[]): readonly Held[] =>
  [...pieces].sort(
    (a, b) => b.row.quality - a.row.quality || fullLevelOf(b) - fullLevelOf(a) || scoreOf(b) - scoreOf(a),
  );
