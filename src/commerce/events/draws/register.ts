import { managerOf } from '../managers';
import { addKind } from '../tab-kinds';
import { BigPrizeDlg } from './big-prize-dlg';
import { chancesOf } from './board';
import { BoardState } from './board-state';
import { BoardView } from './board-view';
import { ChancesDlg } from './chances-dlg';

addKind('board', {
  State: BoardState,
  makeView: (feast, tab) => new BoardView(feast, tab),
  dialogs: (feast, tab) => [
    [tab.choice, () => new BigPrizeDlg(feast, tab)],
    [tab.odds, () => new ChancesDlg(() => chancesOf(tab, managerOf(feast).stateOf<BoardState>(tab).info))],
  ],
});
