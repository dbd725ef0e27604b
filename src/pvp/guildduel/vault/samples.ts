import { GlobalData } from '../../../core/record/global-data';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { sampleFighters } from '../sample-people';
import { tierTable, vaultTable } from '../tables';

const openedBoxes = [2, 6, 7, 11, 13, 16, 18, 19, 23, 26, 28, 31, 34, 37];
const OWN_BOX = 18;

samples.add(DialogName.GuildPKBaokuDlg, () => {
  const finders = sampleFighters();
  const goods = vaultTable.all().flatMap(({ rewards }) => rewards);
  const boxList = Array.from({ length: 52 }, (_, i) => {
    const [tempId, count] = goods[i % goods.length] ?? ['20001', '5'];
    const { id, name } = i === OWN_BOX ? GlobalData.playerData : finders[i % finders.length]!;
    return openedBoxes.includes(i)
      ? { isOpen: 1, itemInfo: { tempId, count: Number(count) }, playerName: name, playerId: id }
      : { isOpen: 0, playerName: '', playerId: '' };
  });
  const guild = tierTable.get(4);
  const msg = { isBoxOpen: 1, surplusOpenTime: 1, allOpenTime: 2, openTime: 105_160, boxList };
  return [
    { guild, msg },
    { guild, msg: { ...msg, isBoxOpen: 0, surplusOpenTime: 0, allOpenTime: 0, openTime: 0 } },
  ];
});
