import { FloatingBtnType } from '../../../core/constants/const';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { TimeManager } from '../../../core/time/time-manager';
import type { Body } from '../../../net/bodies';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';

const { BattlefrontMatchDlg } = DialogName;
const { Fuben } = FloatingBtnType;

let match: Body<'BattlefrontMatch'> | undefined;
let endsAt = 0;

/** Counts the seconds on the main screen, while the call waits there. */
let clock = 0;

const timeLeft = () => endsAt - SvrTimeUtils.svrCurTime;
const secondsLeft = () => `${Math.max(0, Math.ceil(timeLeft() / 1000))}s`;

/** A room's button in the same place stays. */
function hush(): void {
  if (!clock) return;
  TimeManager.clearTimer(clock);
  clock = 0;
  LayerManager.instance?.removeFloatingBtn(Fuben);
}

/** Both sides are complete: until the gates open, all say that they are ready. */
export const currentCall = {
  begin(body: Body<'BattlefrontMatch'>): void {
    match = body;
    endsAt = SvrTimeUtils.svrCurTime + body.closeTime;
    currentCall.show();
  },

  get isRunning(): boolean {
    return !!match && timeLeft() > 0;
  },

  set ready(ids: string[]) {
    if (match) match.readyPlayers = ids;
  },

  show(): void {
    hush();
    LayerManager.showDlgById(BattlefrontMatchDlg, { ...match, closeTime: timeLeft() });
  },

  /** Whoever has closed it finds the way back over the main screen. */
  remind(): void {
    if (!currentCall.isRunning) return;
    hush();
    LayerManager.instance?.addFloatingBtn(Fuben, currentCall.show, true, secondsLeft(), true);
    clock = TimeManager.doLoop(() => LayerManager.instance?.updateFloatingBtn({ type: Fuben, rich: secondsLeft() }), 1);
  },

  end(): void {
    match = undefined;
    hush();
  },
};
