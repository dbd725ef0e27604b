import { keyboard } from '../../engine/touch/keyboard';
import type { ItemInfo } from '../../items/model/piece';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';

/** Emoji or item that the player has picked for the chat. Type 0 holds the number of the emoji. */
export type PickedEmojiOrItem = { type: 0; id: number } | { type: 1; id: ItemInfo; realId: string };

declare module '../../core/events/event-center' {
  interface EventArgs {
    CHAT_SEND_MSG: [picked: PickedEmojiOrItem];
  }
}

/** Pages of the picker for emojis and items. */
export const PickerPage = { none: -1, emoji: 0, items: 1 } as const;

/** State of the picker, for the views above it. */
export const picker = {
  /** Height of the picker in pixels. */
  height: 476,
  page: PickerPage.none as number,

  /** Pixels at the lower edge of the screen that the picker or the keyboard covers. */
  get coveredHeight(): number {
    return Math.max(keyboard.coveredHeight, picker.page === PickerPage.none ? 0 : picker.height);
  },

  close(): void {
    LayerManager.instance?.closeDlg(DialogName.ChatWupinDlg);
  },

  /** Opens a page of the picker, or closes the picker if that page is already open. */
  toggle(page: number): void {
    if (picker.page === page) picker.close();
    else LayerManager.showDlgById(DialogName.ChatWupinDlg, page);
  },
};
