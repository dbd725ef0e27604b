/*
 * Fills two registries when it is imported: `dialogs` gets a factory for each guild dialog, and
 * `soonWanted` a callback that lists the coat of arms of the player's own guild.
 */
import { soonWanted } from '../../../core/content/soon-wanted';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { coatOfArmsUrl } from '../coat-of-arms';
import { GuildDlg } from '../guild-dlg';
import { GuildDongTaiDlg } from './guild-dong-tai-dlg';
import { GuildInfoView } from './guild-info-view';
import { GuildRoleDlg } from './guild-role-dlg';

dialogs.add(DialogName.GuildDlg, () => new GuildDlg());
dialogs.add(DialogName.GuildInfoView, () => new GuildInfoView());
dialogs.add(DialogName.GuildRoleDlgUI, () => new GuildRoleDlg());
dialogs.add(DialogName.GuildDongTaiDlg, () => new GuildDongTaiDlg());
// The guild id is read when the callback runs, not at import. Without a guild the list is empty.
soonWanted.add('guild', () => {
  const own = GlobalData.playerData.getNetString(NET_ATT.net_guild_id);
  return own ? [coatOfArmsUrl(own)] : [];
});
