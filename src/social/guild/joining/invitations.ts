/*
 * Holds the open guild invitations for all who show or answer them, and removes their shortcut
 * button when none is left.
 */
import { ShortcutBtnType } from '../../../core/constants/const';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import type { GuildEntry } from './guild-entry';

/** Guild invitations that the player hasn't answered yet. */
export const invitations = {
  list: [] as readonly GuildEntry[],

  setList(list: readonly GuildEntry[]): void {
    invitations.list = list;
    if (!list.length)
      LayerManager.instance?.removeTipsShortcutBtn(ShortcutBtnType.Guild, DialogName.GuildInviteListDlg);
  },

  // Goes through setList, so that removing the last invitation also removes the button. An unknown
  // id changes nothing.
  removeFrom(guildId: string): void {
    invitations.setList(invitations.list.filter(({ id }) => id !== guildId));
  },
};
