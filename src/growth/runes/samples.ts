import { create } from '@bufbuild/protobuf';
import { ItemInfoSchema } from '../../../proto/generated/index';
import { ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { ItemStore } from '../../items/model/item-store';
import type { ItemInfo } from '../../items/model/piece';
import { pretendThat } from '../../net/pretend';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { runeTable } from './rune-table';
import { isUseful, keepRunes, vocationOf } from './runes';

const ownRunes = () => runeTable.all().filter(({ id }) => vocationOf(id) === GlobalData.playerData.vocation);

/** As if the player's best rune had been raised so far. */
const raised = (lv: number, jie: number) => () => {
  const row = ownRunes().at(-1);
  if (row) keepRunes({ skillId: `${row.skill}`, list: [{ id: row.id, status: 1, qiYong: 1, lv, jie }] });
  return row ? [row.id] : [];
};

/** As if one that his skill could use had just come into his bag. */
const found = () => {
  const id = ownRunes().findLast(isUseful)?.id;
  if (!id) return [];
  const item = create(ItemInfoSchema, { tempId: id, count: 1 }) as unknown as ItemInfo;
  const store = ItemStore.getInstance();
  pretendThat(store, { itemsInfo: store.itemsInfo.with(ItemIndex.runePackage, [item]) });
  return [id];
};

samples.add(DialogName.FuwenItemInfoDlg, raised(14, 1));
samples.add(DialogName.FuwenItemUpDlg, raised(20, 1));
samples.add(DialogName.FuwenActivateDlg, found);
samples.add(DialogName.FuWenChooseSureDlg, () => [GlobalData.playerData.vocation]);
