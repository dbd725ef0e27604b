/*
 * Connects the gift features to the rest of the game, all as effects of importing it: managers to
 * the startup, dialogs to their names and checks to the red dots. What is registered are
 * functions, so managers and dialogs are created when these are called and not on import. Hosts
 * share the dialog classes and differ in the club, pages or errand that is handed over.
 */
import { EventType } from '../../core/events/event-type';
import { startup } from '../../core/start/main-manager';
import { make } from '../../engine/make';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { messagesWithOwnTexts } from '../../net/refusals';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { firstLook } from '../../ui/red-dots/first-look';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { PagesDlg } from '../../ui/rewards/pages-dlg';
import { AlipayManager } from '../platform/alipay-manager';
import './icons';
import { ActManager } from './act-manager';
import { alipayClub, wechatClub } from './clubs';
import { DXActivitiesDlg } from './dx-activities-dlg';
import { ErrandDlg } from './errand-dlg';
import { computerErrand, desktopErrand, homePageErrand, revisitErrand } from './errands';
import { GameClubView } from './game-club-view';
import { GAME_CLUB } from './gift-buttons';
import { JoinGameClubView } from './join-game-club-view';
import { alipayPages, canClaimAny, wechatPages } from './pages';
import { WxHelpDlg } from './wx-help-dlg';
import { WXInviteView } from './wx-invite-view';
import { WXManager } from './wx-manager';
import { WXPublicView } from './wx-public-view';

startup.add('WXManager', { on: 'INIT_MANAGER', step: 2, start: () => WXManager.init() });
startup.add('AlipayManager', { on: 'INIT_MANAGER', step: 3, start: () => AlipayManager.init() });
// Getting the instance is all that the start needs, as it creates the manager if there is none
// yet.
startup.add('ActManager', { on: 'INIT_MANAGER', step: 15, start: () => ActManager.getInstance() });
inquiries.add('daily tasks', {
  shownIn: [DialogName.MeiRiRenWuDlg],
  on: [EventType.DAY_UPDATE],
  // No callback is passed, so the answer has to be handled elsewhere.
  ask: () => NetClient.sendMsg(MsgId.C2S_424),
});

// Refused claims show no message, as nothing has changed for the player.
for (const claim of [MsgId.S2C_771, MsgId.S2C_772, MsgId.S2C_778, MsgId.S2C_823, MsgId.S2C_827])
  messagesWithOwnTexts.add(claim);

const { WXACTIVITIES_UPDATE, ALIPAYACTIVITIES_UPDATE, ALIPAYPCREWARD_UPDATE } = EventType;

// The pages name their views by `DialogName`, so every view in `wechatPages` needs its own entry
// below. The same goes for `alipayPages`.
dialogs.add(DialogName.WXShareActivitiesDlg, () =>
  make(PagesDlg, { title: 'Club Gifts', pages: wechatPages, news: WXACTIVITIES_UPDATE }),
);
// The view is the same as for Alipay; `club` decides whose state it shows and where its claims go.
dialogs.add(DialogName.WXJoinGameClubView, () => make(JoinGameClubView, { club: wechatClub }));
dialogs.add(DialogName.WXGameClubView, () => make(GameClubView, { club: wechatClub }));
dialogs.add(DialogName.WXPublicView, () => new WXPublicView());
dialogs.add(DialogName.WXInviteView, () => new WXInviteView());
dialogs.add(DialogName.WxHelpDlg, () => new WxHelpDlg());

dialogs.add(DialogName.AlipayActivitiesDlg, () =>
  make(PagesDlg, { title: 'Club Gifts', pages: alipayPages, news: ALIPAYACTIVITIES_UPDATE }),
);
dialogs.add(DialogName.AlipayJoinGameClubView, () => make(JoinGameClubView, { club: alipayClub }));
dialogs.add(DialogName.AlipayGameClubView, () => make(GameClubView, { club: alipayClub }));
// The errand supplies the texts, the state and the actions, so a new errand needs an entry here
// but no dialog class of its own.
dialogs.add(DialogName.AlipaySheshouDlg, () => make(ErrandDlg, { errand: homePageErrand }));
dialogs.add(DialogName.AlipayFufangDlg, () => make(ErrandDlg, { errand: revisitErrand }));
dialogs.add(DialogName.AlipayPcRewardDlg, () => make(ErrandDlg, { errand: computerErrand }));

dialogs.add(DialogName.DXActivitiesDlg, () => new DXActivitiesDlg());
// Opened by the gifts button on hosts without a sidebar, while `DXActivitiesDlg` is for those that
// have one.
dialogs.add(DialogName.HWAddDesktopDlg, () => make(ErrandDlg, { errand: desktopErrand }));

// Runs the same `isLit` functions that belong to the single pages, so this dot is lit exactly when
// one of them answers true.
redDots.add('checkWXActivitiesRed', {
  ids: [RedPointId.wxActivitiesRed],
  on: [WXACTIVITIES_UPDATE],
  check: () => canClaimAny(wechatPages),
});

// The club button runs this check by its name right after the first look has ended, so the name
// has to be the same in both places.
redDots.add('checkAlipayActivitiesRed', {
  ids: [RedPointId.alipayGameClubRed],
  on: [ALIPAYACTIVITIES_UPDATE],
  // Also lit until the player has opened the club for the first time, even with nothing to claim.
  check: () => canClaimAny(alipayPages) || firstLook.isPending(GAME_CLUB),
});

redDots.add('checkIsShowAlipayPc', {
  ids: [RedPointId.alipaypcred],
  on: [ALIPAYPCREWARD_UPDATE],
  // Anything but 1 lights the dot, so it is also lit while the status is still unknown.
  check: () => ActManager.getInstance().apipayPcRewardStatus !== 1,
});
