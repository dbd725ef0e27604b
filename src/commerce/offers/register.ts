/*
 * Connects the limited-time offers and the newbie gift to the rest of the game as soon as it is
 * imported. Server messages go to `LimitTimeGiftManager`, whose events update the dialogs and the
 * red dot, and the main screen reaches the same manager through `hudServices`.
 */
import { provideServices } from '../../core/declare-services';
import { EventType } from '../../core/events/event-type';
import { startup } from '../../core/start/main-manager';
import { hudServices } from '../../hud/services';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { LimitGiftDlg } from './limit-gift-dlg';
import { LimitTimeGiftDlg } from './limit-time-gift-dlg';
import { LimitTimeGiftManager, NewbieGift } from './limit-time-gift-manager';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The state of the gift for new players has changed. */
    LimitTimeGift_UP: [];
  }
}

const MANAGER_NAME = 'LimitTimeGiftManager';
/**
 * A function, so that the import alone doesn't ask for the manager before its startup step.
 */
const giftManager = () => LimitTimeGiftManager.getInstance();

startup.add(MANAGER_NAME, { on: 'INIT_MANAGER', step: 21, start: giftManager });
inquiries.add('newbie gift', { ask: () => giftManager().requestNewbieGift() });
dialogs.add(DialogName.LimitTimeGiftDlg, () => new LimitTimeGiftDlg());
dialogs.add(DialogName.LimitGiftDlg, () => new LimitGiftDlg());

// This list replaces all stored offers, while the next message merges its offers into them by id.
messages.add(MsgId.S2C_601, MANAGER_NAME, (all) => giftManager().handleOffers(all));
messages.add(MsgId.S2C_602, MANAGER_NAME, (some) => giftManager().handleNewOffers(some));
// Both gift messages take the same path: the new state is stored, then announced.
messages.add(MsgId.S2C_603, MANAGER_NAME, (gift) => giftManager().handleNewbieGift(gift));
messages.add(MsgId.S2C_604, MANAGER_NAME, (gift) => giftManager().handleNewbieGift(gift));

provideServices(hudServices, {
  votLimitGiftInfo: () => giftManager().votLimitGiftInfo,
  onUpdateBtnStatus: () => giftManager().onUpdateBtnStatus(),
  endFirstLogin: () => {
    giftManager().isFirstLogin = false;
  },
});

redDots.add('checkNewbieGift', {
  ids: [RedPointId.xinshou_gift],
  on: [EventType.LimitTimeGift_UP],
  // The dot shows only while a bought gift waits to be claimed. Without a known state it stays
  // off.
  check: () => giftManager().votLimitGiftInfo?.intValue === NewbieGift.bought,
});
