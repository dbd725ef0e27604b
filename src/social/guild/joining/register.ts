/*
 * Loading this module registers the dialogs for joining a guild, each under its name with a
 * factory, and ties two server messages to the shared invitations.
 */
import { MsgId } from '../../../net/message-proto';
import { messages } from '../../../net/messages';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { GuildApplyListDlg } from './guild-apply-list-dlg';
import { GuildCreateDlg } from './guild-create-dlg';
import { GuildInviteListDlg } from './guild-invite-list-dlg';
import { GuildListView } from './guild-list-view';
import { GuildOtherInfoDlg } from './guild-other-info-dlg';
import { invitations } from './invitations';

dialogs.add(DialogName.GuildListView, () => new GuildListView());
dialogs.add(DialogName.GuildCreateDlg, () => new GuildCreateDlg());
dialogs.add(DialogName.GuildInviteListDlg, () => new GuildInviteListDlg());
dialogs.add(DialogName.GuildOtherInfoDlg, () => new GuildOtherInfoDlg());
dialogs.add(DialogName.GuildApplyListDlg, () => new GuildApplyListDlg());

messages.add(MsgId.S2C_255, 'invitations', ({ list }) => invitations.setList(list));
// An intValue of 0 means that the request wasn't refused, and the invitations are emptied; any
// other number leaves them as they are.
messages.add(MsgId.S2C_252, 'invitations', ({ intValue: isRefused }) => {
  if (!isRefused) invitations.setList([]);
});
