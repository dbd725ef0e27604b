import { startup } from '../../../core/start/main-manager';
import { SingletonManager } from '../../../core/start/singleton';
import { gameState } from '../../../engine/game-state';
import { MsgId } from '../../../net/message-proto';
import { messages } from '../../../net/messages';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { GuiNaActiveView } from './gui-na-active-view';
import { GuiNaManager } from './gui-na-manager';

const MANAGER_NAME = 'GuiNaManager';
const manager = () => GuiNaManager.getInstance();

startup.add(MANAGER_NAME, { on: 'INIT_MANAGER', step: 19, start: manager });
messages.add(MsgId.S2C_661, MANAGER_NAME, (body) => manager().handleState(body));
dialogs.add(DialogName.GuiNaActiveView, () => new GuiNaActiveView());

gameState.set('cupboard', () => {
  const known = SingletonManager.find(GuiNaManager);
  if (!known) return undefined;
  const { attempt, free, best, passed } = known;
  return attempt
    ? { free, best, passed, board: attempt.board, shelves: attempt.shelves, held: attempt.held, moves: attempt.moves }
    : { free, best };
});
