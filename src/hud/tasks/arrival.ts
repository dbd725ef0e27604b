import { TimeManager } from '../../core/time/time-manager';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { PlayerControl } from '../../world/player/player-control';
import { checkNpcTask } from './npc-talk';

/** Seconds between two looks whether he has time. */
const LOOK = 0.3;
let waiting = 0;

/**
 * The character has come to somebody, perhaps while the player reads something else: then he isn't interrupted, and
 * hears it afterwards if he still stands there.
 */
export function arriveAt(npcId: string, command: unknown): void {
  TimeManager.clearTimer(waiting);
  if (!isReading()) {
    checkNpcTask(npcId, command);
    return;
  }
  const place = cell();
  waiting = TimeManager.doLoop(() => {
    if (isReading()) return;
    TimeManager.clearTimer(waiting);
    if (cell() === place) checkNpcTask(npcId, command);
  }, LOOK);
}

function isReading(): boolean {
  const top = LayerManager.instance?.topDialog;
  return !!top && top.dlgName !== DialogName.TaskNpcDlg;
}

/** Nothing while he walks. */
function cell(): string | undefined {
  const { player } = PlayerControl.getInstance();
  return player && !player.isMoving() ? `${player.logicX},${player.logicY}` : undefined;
}
