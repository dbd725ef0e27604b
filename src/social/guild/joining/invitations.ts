import { ShortcutBtnType } from '../../../core/constants/const';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import type { GuildEntry } from './guild-entry';

/** Guilds that would like to have the player. */
export const invitations = {
  list: [] as readonly GuildEntry[],

  keep(list: readonly GuildEntry[]): void {
    invitations.list = list;
    if (!list.length)
      LayerManager.instance?.removeTipsShortcutBtn(ShortcutBtnType.Guild, DialogName.GuildInviteListDlg);
  },

  drop(guildId: string): void {
    invitations.keep(invitations.list.filter(({ id }) => id !== guildId));
  },
};
