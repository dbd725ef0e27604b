import { ItemIndex } from '../../core/constants/codes';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { HOUR } from '../../core/time/time-display';
import { ItemStore } from '../../items/model/item-store';
import { pretendState } from '../../net/pretend';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { AIManager } from './ai-manager';

const sampleLoot = ['F0010002', 'E0010010', 'E0010002', 'I0020005', 'I0010001', 'I0030004', 'I0030002', 'I0010004'];

/** Puts sample items into the AFK backpack. */
const pretendLoot = () =>
  pretendState(ItemStore.getInstance().itemsInfo, {
    [ItemIndex.tuoguan]: sampleLoot.map((tempId) => ({ tempId, uuid: tempId, count: 1, zhanli: 0 })),
  } as never);

samples.add(DialogName.TuoGuanBagDlg, () => {
  pretendLoot();
  return [undefined];
});

/** Shows the report after a night of AFK hunting. */
samples.add(DialogName.TuoGuanInfo, () => {
  pretendLoot();
  const list = [
    { type: 1, log: 'Marshbrook' },
    { type: 11, log: '60' },
    { type: 7, log: 'Duke of Wasps' },
    { type: 9, log: 'Sunfold Ring' },
  ];
  const statistics = { money: 7140, moneyRate: 17, exp: 67_200, expRate: 160, monsterNum: 1204, bossNum: 2 };
  const startTime = SvrTimeUtils.svrCurTime - 7 * HOUR;
  AIManager.getInstance().handleInfo({ startTime, log: { list }, statistics } as never);
  return [undefined];
});
