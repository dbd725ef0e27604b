import { MsgId } from '../../../net/message-proto';
import { pretend } from '../../../net/pretend';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { sampleLook } from '../../../ui/model/sample-look';
import type { GuildEntry } from './guild-entry';

const chairs: Partial<GuildEntry> = { id: 'g3', name: 'The Good Chairs', lv: 4, count: 20, maxCount: 56, limitLv: 1 };
const applicants = () =>
  ['Perrin', 'Tamsin', 'Isolde'].map((name, i) => {
    const vocation = 1 + i;
    const { touxiangId: touxiang } = sampleLook(1 + i, vocation);
    return { id: name, name: `s1.${name}`, lv: 52 - 9 * i, vocation, zhanli: 23_100 - 4000 * i, touxiang };
  });

samples.add(DialogName.GuildOtherInfoDlg, () => [chairs]);
samples.add(DialogName.GuildApplyListDlg, () => {
  pretend(MsgId.S2C_250, { list: applicants() } as never);
  return [undefined];
});
