import { gameState } from '../../engine/game-state';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { currentRun } from './current-run';
import { FubenView } from './fuben-view';

dialogs.add(DialogName.FubenView, () => new FubenView());

/** Bosses, time left, floor and members of the current run. */
gameState.set('run', () => currentRun.describeRun());
