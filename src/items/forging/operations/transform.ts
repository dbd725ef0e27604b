import { fullLevelOf, type OwnPiece } from '../../model/piece';
import { pricesOfAmounts } from '../../widgets/prices';
import type { GrowthOperation } from '../benches/growth-bench';
import { basicGroups } from '../growths';
import { transformPrice } from '../prices';
import { transformPriceTable } from '../tables';
import { Workshop } from '../workshop';

/** Operation that turns dungeon gear into abyss gear of the same level. */
export const transform: GrowthOperation = {
  text: 'Transform',
  button: 'button_zhuanhua',
  rule: 'mohe_zhuanhua',
  hint: '<outline color=black width=2>Tap <color=#00ff00>[+] </color><color=#ffffff>to choose 1 </color><color=#00ff00>DG Gear </color><color=#ffffff>to </color><color=#00ff00>Transform!</color></outline>',
  choice: { isZhuanHua: true },
  refusal: '\u200B\u200BPlease select Gear First\u200B\u200B',
  highest: '',
  notes: ['Dungeon (DG) Gear becomes Abyss Gear of the same level'],
  groups: [...basicGroups, 'additional'],
  heads(piece, next) {
    const lv = `${fullLevelOf(piece)}`;
    return { name: 'Gear Lv:', now: lv, next: next && lv };
  },
  /** `undefined` until the server has sent the preview. */
  next({ row, item }) {
    const preview = Workshop.getInstance().previews.get(previewKey(item));
    return preview && { row, item: { ...item, isRandomAttr: 1, source: 1, ...preview } };
  },
  prices: (piece) => pricesOfAmounts(transformPrice(piece, transformPriceTable.all())),
};

/** Key of a cached preview. It contains the attributes, as a changed piece gets another result. */
export const previewKey = ({ uuid, mainAttr, specificAttr, appAttr }: OwnPiece['item']): string =>
  JSON.stringify([uuid, mainAttr, specificAttr, appAttr]);
