import { create } from '@bufbuild/protobuf';
import { ItemInfoSchema } from '../../../proto/generated/index';
import { ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { ItemStore } from '../../items/model/item-store';
import type { ItemInfo } from '../../items/model/piece';
import { pretendState } from '../../net/pretend';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { runeTable } from './rune-table';
import { isRuneUseful, runeClassOf, setRunes } from './runes';

const ownRunes = () => runeTable.all().filter(({ id }) => runeClassOf(id) === GlobalData.playerData.vocation);

/** Sets the player's best rune to a level and a rank. */
const setBestRuneTo = (lv: number, jie: number) => () => {
  const row = ownRunes().at(-1);
  if (row) setRunes({ skillId: `${row.skill}`, list: [{ id: row.id, status: 1, qiYong: 1, lv, jie }] });
  return row ? [row.id] : [];
};

/** Puts a rune into the bag that a skill of the player could use. */
const addUsefulRune = () => {
  const id = ownRunes().findLast(isRuneUseful)?.id;
  if (!id) return [];
  const item = create(ItemInfoSchema, { tempId: id, count: 1 }) as unknown as ItemInfo;
  const store = ItemStore.getInstance();
  pretendState(store, { itemsInfo: store.itemsInfo.with(ItemIndex.runePackage, [item]) });
  return [id];
};

samples.add(DialogName.FuwenItemInfoDlg, setBestRuneTo(14, 1));
samples.add(DialogName.FuwenItemUpDlg, setBestRuneTo(20, 1));
samples.add(DialogName.FuwenActivateDlg, addUsefulRune);
samples.add(DialogName.FuWenChooseSureDlg, () => [GlobalData.playerData.vocation]);
