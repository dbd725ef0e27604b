import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { HOUR } from '../../core/time/time-display';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { AIManager } from './ai-manager';

/** After a night. */
samples.add(DialogName.TuoGuanInfo, () => {
  const list = [
    { type: 1, log: 'Amberfield' },
    { type: 11, log: '48' },
    { type: 7, log: 'Duke of Wasps' },
    { type: 9, log: 'Moonwatch Helm' },
  ];
  const statistics = { money: 14_280, moneyRate: 34, exp: 482_600, expRate: 1149, monsterNum: 1204, bossNum: 2 };
  const startTime = SvrTimeUtils.svrCurTime - 7 * HOUR;
  AIManager.getInstance().hearInfo({ startTime, log: { list }, statistics } as never);
  return [undefined];
});
