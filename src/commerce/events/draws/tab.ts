import type { DialogName } from '../../../ui/dialogs/dialog-name';
import type { MessageWith, TabBase, Table } from '../feast';

/** Tab with tiles that lie face down, and a grand prize under one of them. */
export interface BoardTab extends TabBase {
  kind: 'board';
  state: MessageWith<'none', 'ZhuanPanInfo'>;
  /** Requests how often the player has won each grand prize. */
  had: MessageWith<'none', 'IntStrMsgList'>;
  choose: MessageWith<'IdMsg', 'IdMsg'>;
  reset: MessageWith<'none', 'IntMsg'>;
  turn: MessageWith<'IntMsg', 'IdMsg'>;
  tiles: Table;
  prizes: Table;
  choice: DialogName;
  /** Table with the chance of each reward, and the dialog that shows it. */
  chances?: Table;
  odds?: DialogName;
}

declare module '../feast' {
  interface TabsByKind {
    board: BoardTab;
  }
}
