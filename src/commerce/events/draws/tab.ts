import type { DialogName } from '../../../ui/dialogs/dialog-name';
import type { Asking, TabBase, Table } from '../feast';

/** Tiles that lie face down, and a grand prize under one of them. */
export interface BoardTab extends TabBase {
  kind: 'board';
  state: Asking<'none', 'ZhuanPanInfo'>;
  /** How often he has had each grand prize. */
  had: Asking<'none', 'IntStrMsgList'>;
  choose: Asking<'IdMsg', 'IdMsg'>;
  reset: Asking<'none', 'IntMsg'>;
  turn: Asking<'IntMsg', 'IdMsg'>;
  tiles: Table;
  prizes: Table;
  choice: DialogName;
  /** How likely everything is, and what shows that. */
  chances?: Table;
  odds?: DialogName;
}

declare module '../feast' {
  interface Tabs {
    board: BoardTab;
  }
}
