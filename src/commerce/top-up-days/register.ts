import { EventType } from '../../core/events/event-type';
import { startup } from '../../core/start/main-manager';
import { TimeDisplay } from '../../core/time/time-display';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import './icons';
import { LeiChongDlg } from './lei-chong-dlg';
import { LeiChongManager, TOP_UP_DAYS_SYSTEM } from './lei-chong-manager';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The progress in the rewards for top-up days has changed. */
    LEICHONGINFO_UP: [];
  }
}

const manager = () => LeiChongManager.getInstance();

startup.add('LeiChongManager', { on: 'INIT_MANAGER', step: 31, start: manager });
// Each purchase may fill a chest, and every day the amount begins at 0.
inquiries.add('LeiChongManager', {
  shownIn: [DialogName.LeiChongDlg],
  gate: TOP_UP_DAYS_SYSTEM,
  on: [EventType.RECHARGE_SUCCESS, EventType.DAY_UPDATE],
  until: () => manager().endTime,
  ask: () => NetClient.sendMsg(MsgId.C2S_1091),
});
dialogs.add(DialogName.LeiChongDlg, () => new LeiChongDlg());
messages.add(MsgId.S2C_1091, 'LeiChongManager', (info) => manager().handleInfo(info));
redDots.add('checkLeiChong', {
  ids: [RedPointId.leichong_red],
  gate: TOP_UP_DAYS_SYSTEM,
  on: [EventType.LEICHONGINFO_UP],
  check: () => manager().canClaimAny,
});
mainButtons.add('leichongBtn', {
  order: 830,
  place: 'town',
  icon: 'savings',
  text: 'Savings',
  system: TOP_UP_DAYS_SYSTEM,
  dialog: DialogName.LeiChongDlg,
  isShown: () => manager().isOn,
  asks: [EventType.LEICHONGINFO_UP],
  dots: [RedPointId.leichong_red],
  countdown: { endsAt: () => manager().endTime, display: TimeDisplay.DISPLAY_SPECIAL_1, zero: '00:00:00' },
});
