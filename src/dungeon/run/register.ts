import { gameState } from '../../engine/game-state';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { currentRun } from './current-run';
import { FubenView } from './fuben-view';

dialogs.add(DialogName.FubenView, () => new FubenView());

/** Who has fallen, how long it still goes on, and who is there. */
gameState.set('run', () => currentRun.describe());
