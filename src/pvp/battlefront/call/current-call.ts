import { ShortcutBtnType } from '../../../core/constants/const';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import type { Body } from '../../../net/bodies';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';

const { BattlefrontMatchDlg } = DialogName;
const { Fuben } = ShortcutBtnType;

let match: Body<'BattlefrontMatch'> | undefined;
let endsAt = 0;

const timeLeft = () => endsAt - SvrTimeUtils.svrCurTime;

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

  show: (): void => LayerManager.showDlgById(BattlefrontMatchDlg, { ...match, closeTime: timeLeft() }),

  /** Whoever has closed it finds the way back over the main screen. */
  remind(): void {
    if (currentCall.isRunning)
      LayerManager.instance?.addTipsByShortcutBtn(
        Fuben,
        currentCall.show,
        BattlefrontMatchDlg,
        0,
        false,
        BattlefrontMatchDlg,
      );
  },

  end(): void {
    match = undefined;
    LayerManager.instance?.removeTipsShortcutBtn(Fuben, BattlefrontMatchDlg);
  },
};
