import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { GuildPKRankDlg } from './guild-pk-rank-dlg';
import { GuildPKRewardDlg } from './guild-pk-reward-dlg';
import { GuildRankRewardDlg } from './guild-rank-reward-dlg';

dialogs.add(DialogName.GuildPKRankDlg, () => new GuildPKRankDlg());
dialogs.add(DialogName.GuildPKRewardDlg, () => new GuildPKRewardDlg());
dialogs.add(DialogName.GuildRankRewardDlg, () => new GuildRankRewardDlg());
