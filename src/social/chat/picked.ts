import { keyboard } from '../../engine/touch/keyboard';
import type { ItemInfo } from '../../items/model/piece';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';

/** What the player has picked for his line: the number of a face, or a thing. */
export type Picked = { type: 0; id: number } | { type: 1; id: ItemInfo; realId: string };

declare module '../../core/events/event-center' {
  interface EventArgs {
    CHAT_SEND_MSG: [picked: Picked];
  }
}

/** The pages of the sheet on which he picks. */
export const PickerPage = { none: -1, emoji: 0, items: 1 } as const;

/** That sheet, as whatever lies above it has to know it. */
export const picker = {
  /** So much of the screen it takes. */
  height: 476,
  page: PickerPage.none as number,

  /** How much is covered from below, by the sheet or by the keyboard. */
  get covered(): number {
    return Math.max(keyboard.covered, picker.page === PickerPage.none ? 0 : picker.height);
  },

  close(): void {
    LayerManager.instance?.closeDlg(DialogName.ChatWupinDlg);
  },

  /** A second tap on the same button takes it away. */
  toggle(page: number): void {
    if (picker.page === page) picker.close();
    else LayerManager.showDlgById(DialogName.ChatWupinDlg, page);
  },
};
