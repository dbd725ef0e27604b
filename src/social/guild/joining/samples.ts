/*
 * Provides sample content for four guild dialogs. Each entry returns a list with the data for its
 * dialog; the dialogs that take their content from elsewhere get one undefined, after a server
 * message or a piece of state has been faked for them.
 */
import { VOCATION } from '../../../core/constants/codes';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { MsgId } from '../../../net/message-proto';
import { pretendPush, pretendState } from '../../../net/pretend';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { sampleLook } from '../../../ui/model/sample-look';
import type { GuildEntry } from './guild-entry';
import { invitations } from './invitations';

const sampleGuild: Partial<GuildEntry> = {
  id: 'g3',
  name: 'The Good Chairs',
  lv: 4,
  count: 20,
  maxCount: 56,
  limitLv: 1,
};
const sampleApplicants = () =>
  ['Perrin', 'Tamsin', 'Isolde'].map((name, i) => {
    // Gives vocations 1, 2 and 3, levels 52, 43 and 34, and zhanli 23100, 19100 and 15100.
    const vocation = 1 + i;
    const { touxiangId: touxiang } = sampleLook(1 + i, vocation);
    return { id: name, name: `s1.${name}`, lv: 52 - 9 * i, vocation, zhanli: 23_100 - 4000 * i, touxiang };
  });

samples.add(DialogName.GuildOtherInfoDlg, () => [sampleGuild]);
samples.add(DialogName.GuildApplyListDlg, () => {
  pretendPush(MsgId.S2C_250, { list: sampleApplicants() } as never);
  return [undefined];
});
samples.add(DialogName.GuildInviteListDlg, () => {
  // The inviter is also the leader unless the guild names one, as the spread comes after leader:
  // Maud leads the first guild, Isolde the second.
  const write = (guild: Partial<GuildEntry>, inviter: string, race: number, vocation: number) =>
    ({
      leader: `s1.${inviter}`,
      ...guild,
      inviter: `s1.${inviter}`,
      ...sampleLook(race, vocation),
    }) as unknown as GuildEntry;
  const list = [
    write({ ...sampleGuild, leader: 's1.Maud' }, 'Perrin', 6, VOCATION.ROGUE),
    write({ id: 'g4', name: 'Second Breakfast' }, 'Isolde', 2, VOCATION.PRIEST),
  ];
  pretendState(invitations, { list });
  return [undefined];
});
/** Shows the dialog as for a player without a guild. */
samples.add(DialogName.GuildCreateDlg, () => {
  const { netData } = GlobalData.playerData;
  // Must be taken before the replacement below, which would otherwise call itself; bind keeps
  // netData as its this.
  const read = netData.getString.bind(netData);
  pretendState(netData, { getString: (key) => (key === NET_ATT.net_guild_id ? '' : read(key)) });
  return [undefined];
});
