import { GlobalData } from '../../../core/record/global-data';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { HOUR } from '../../../core/time/time-display';
import { pretendState } from '../../../net/pretend';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import type { Summons } from './summons';

const sampleSummons = (): Summons[] =>
  ['Aldith', 'Perrin', 'Merrow'].map((name, i) => ({
    caller: `s1.${name}`,
    mapId: i ? 'm1004' : 'm1003',
    x: 20,
    y: 20,
    time: SvrTimeUtils.svrCurTime - i * HOUR,
  }));

samples.add(DialogName.GuildZhaoJi, () => sampleSummons().slice(0, 1));
samples.add(DialogName.GuildGather, () => {
  pretendState(GlobalData.playerData, { family_zhaoji_msglist: sampleSummons() });
  return [undefined];
});
