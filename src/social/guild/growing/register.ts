/*
 * Registers the guild's growth dialogs and the handler of incoming summons as a side effect of
 * being imported. Each dialog is given as a function, so none is built at import.
 */
import { MsgId } from '../../../net/message-proto';
import { messages } from '../../../net/messages';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { GuildGatherDlg } from './guild-gather-dlg';
import { GuildJuanXianUI } from './guild-juan-xian-ui';
import { GuildSkillsViewUI } from './guild-skills-view-ui';
import { GuildUpLvUI } from './guild-up-lv-ui';
import { GuildZhaoJi } from './guild-zhao-ji';
import { handleSummons } from './summons';

dialogs.add(DialogName.GuildJuanXianUI, () => new GuildJuanXianUI());
dialogs.add(DialogName.GuildUpLvUI, () => new GuildUpLvUI());
dialogs.add(DialogName.GuildSkillsViewUI, () => new GuildSkillsViewUI());
dialogs.add(DialogName.GuildGather, () => new GuildGatherDlg());
dialogs.add(DialogName.GuildZhaoJi, () => new GuildZhaoJi());
// Doesn't depend on an open dialog: the handler stores the summons and may show a button.
messages.add(MsgId.S2C_244, 'summons', ({ str }) => handleSummons(str));
