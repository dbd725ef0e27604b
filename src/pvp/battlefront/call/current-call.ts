import { FloatingBtnType } from '../../../core/constants/const';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { TimeManager } from '../../../core/time/time-manager';
import type { Body } from '../../../net/bodies';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';

const { BattlefrontMatchDlg } = DialogName;
const { Fuben } = FloatingBtnType;

let currentMatch: Body<'BattlefrontMatch'> | undefined;
let endsAt = 0;

/** Timer of the countdown on the main screen, which runs while the call's dialog is closed. */
let countdownTimer = 0;

const timeLeft = () => endsAt - SvrTimeUtils.svrCurTime;
const secondsLeft = () => `${Math.max(0, Math.ceil(timeLeft() / 1000))}s`;

/**
 * Removes the call's button from the main screen. Without a countdown, the button there belongs to a dungeon and stays.
 */
function hideReminder(): void {
  if (!countdownTimer) return;
  TimeManager.clearTimer(countdownTimer);
  countdownTimer = 0;
  LayerManager.instance?.removeFloatingBtn(Fuben);
}

/** Call to a battle for which both sides are complete: the players have to confirm that they are ready. */
export const currentCall = {
  startCall(body: Body<'BattlefrontMatch'>): void {
    currentMatch = body;
    endsAt = SvrTimeUtils.svrCurTime + body.closeTime;
    currentCall.show();
  },

  get isRunning(): boolean {
    return !!currentMatch && timeLeft() > 0;
  },

  set ready(ids: string[]) {
    if (currentMatch) currentMatch.readyPlayers = ids;
  },

  show(): void {
    hideReminder();
    LayerManager.showDlgById(BattlefrontMatchDlg, { ...currentMatch, closeTime: timeLeft() });
  },

  /** Shows a button on the main screen that opens the closed dialog again. */
  showReminder(): void {
    if (!currentCall.isRunning) return;
    hideReminder();
    LayerManager.instance?.addFloatingBtn(Fuben, currentCall.show, true, secondsLeft(), true);
    countdownTimer = TimeManager.doLoop(
      () => LayerManager.instance?.updateFloatingBtn({ type: Fuben, rich: secondsLeft() }),
      1,
    );
  },

  endCall(): void {
    currentMatch = undefined;
    hideReminder();
  },
};
