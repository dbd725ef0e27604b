/*
 * Registers a factory for each dialog on import; `./icons` is imported just for its effect, the
 * picture names.
 */
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { GuildBossDlgUI } from './guild-boss-dlg-ui';
import { GuildBossHarmDlgUI } from './guild-boss-harm-dlg-ui';
import './icons';

dialogs.add(DialogName.GuildBossDlgUI, () => new GuildBossDlgUI());
dialogs.add(DialogName.GuildBossHarmDlgUI, () => new GuildBossHarmDlgUI());
