import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';

/** Indexes of the tabs in the event dialog. */
export const EventPage = { SIGN: 0, SHELLS: 1, CRYSTALS: 2, RANK: 3, PACKS: 4 } as const;

export const openEventPage = (page: (typeof EventPage)[keyof typeof EventPage]): void =>
  LayerManager.showDlgById(DialogName.TBActivityDlg, page);
