/*
 * Connects the event with the rest of the game when it is imported: status inquiry, server
 * messages, HUD services, dialogs, red dots and the state of the bell. Messages go into the
 * manager, and the other entries read from it or from the reward checks. The manager is fetched
 * inside callbacks, not while the module loads, so registering doesn't need it yet.
 */
import { provideServices } from '../../core/declare-services';
import { EventType } from '../../core/events/event-type';
import { SingletonManager } from '../../core/start/singleton';
import { LanguageConst } from '../../core/texts/language-const';
import { gameState } from '../../engine/game-state';
import { make } from '../../engine/make';
import { hudServices } from '../../hud/services';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import {
  canReachNextLevel,
  hasFreePack,
  hasLevelReward,
  hasQuestReward,
  hasRankReward,
  hasSignInReward,
  rewardChecksByPage,
  rewardEvents,
} from './rewards';
import { eventTextOf, PackKind, Track } from './tables';
import { TBActivityDlg } from './tb-activity-dlg';
import { TBActivityManager } from './tb-activity-manager';
import { TBDescDlg } from './tb-desc-dlg';
import { TBJiaKeView } from './tb-jia-ke-view';
import { TBLiBaoView } from './tb-li-bao-view';
import { TBMainDlg } from './tb-main-dlg';
import { TBMingLuoView } from './tb-ming-luo-view';
import { TBOpenProgressDlg } from './tb-open-progress-dlg';
import { TBRankRewardDlg } from './tb-rank-reward-dlg';
import { TBSignView } from './tb-sign-view';
import { TBUnlockDlg } from './tb-unlock-dlg';

const manager = () => TBActivityManager.getInstance();

inquiries.add('TBActivityManager', {
  shownIn: [DialogName.TBMainDlg, DialogName.TBActivityDlg],
  on: [EventType.DAY_UPDATE],
  // A function, because the time moves on: once one raid has unlocked, the manager names the next
  // unlocking or the end of the event.
  until: () => manager().nextChangeTime,
  ask: () => manager().requestStatus(),
});

const managerName = 'TBActivityManager';
messages.add(MsgId.S2C_1201, managerName, (signIn) => manager().handleSignIn(signIn));
// Both messages bring a certificate and share one handler. `as const` limits the type of `id` to
// these two, from which the type of the message follows.
for (const id of [MsgId.S2C_1206, MsgId.S2C_1207] as const)
  messages.add(id, managerName, (certificate) => manager().handleCertificate(certificate));
// The percentage reaches the manager in two ways: by this message, and as `count` in the ranking
// below.
messages.add(MsgId.S2C_1209, managerName, (ranking) => manager().handleContributionPercent(ranking));
messages.add(MsgId.S2C_1215, managerName, (ranking) => manager().handleRanking(ranking));
messages.add(MsgId.S2C_1212, managerName, (packs) => manager().handlePacks(packs));
messages.add(MsgId.S2C_1216, managerName, (status) => manager().handleStatus(status));

// The HUD gets functions instead of values, so each call reads the present status.
provideServices(hudServices, {
  raidEventEnd: () => manager().activityEndTime,
  openRaid: () => manager().openRaidType,
});

const {
  TBSignView: SIGN,
  TBJiaKeView: SHELLS,
  TBJieJingView: CRYSTALS,
  TBMingLuoView: RANK,
  TBLiBaoView: PACKS,
} = DialogName;
dialogs.add(SIGN, () => new TBSignView());
// Shells and crystals share one view class, and only the track tells them apart.
dialogs.add(SHELLS, () => new TBJiaKeView(Track.Jiake));
dialogs.add(CRYSTALS, () => new TBJiaKeView(Track.JieJing));
dialogs.add(RANK, () => new TBMingLuoView());
dialogs.add(PACKS, () => new TBLiBaoView());
dialogs.add(DialogName.TBActivityDlg, () => {
  // The order must match `EventPage`, the titles in `TBHuoDongTitle` and `rewardChecksByPage`,
  // since all are used by index. Index 3, for example, has to be the ranking in each of them. A
  // page moved only here would get the title and the red dot of another.
  const views = [SIGN, SHELLS, CRYSTALS, RANK, PACKS];
  const pages = views.map((view, i) => ({
    text: LanguageConst.TBHuoDongTitle[i]!,
    view,
    isLit: rewardChecksByPage[i]!,
  }));
  // The title is looked up when the dialog is made, so the text table needn't be loaded at
  // registration.
  return make(TBActivityDlg, { title: eventTextOf('title'), pages, news: rewardEvents });
});
dialogs.add(DialogName.TBMainDlg, () => new TBMainDlg());
dialogs.add(DialogName.TBOpenProgressDlg, () => new TBOpenProgressDlg());
dialogs.add(DialogName.TBRankRewardDlg, () => new TBRankRewardDlg());
dialogs.add(DialogName.TBUnlockDlg, () => new TBUnlockDlg());
dialogs.add(DialogName.TBDescDlg, () => new TBDescDlg());

const { TB_QIANDAO_UPDATE, JUANXIAN_UPDATE, TBLI_BAO_UPDATE, TB_RANK_INFO_UPDATE, TB_OPEN_INFO_UPDATE, ITEM_CHANGE } =
  EventType;
/**
 * The checks below return one result per track in this order, so their `ids` must name the shells
 * first and the crystals second. `map` also passes the index, which a check with a second
 * parameter would receive.
 */
const tracks = [Track.Jiake, Track.JieJing];
redDots.add('checkTuanBenSignRed', { ids: [RedPointId.tb_sign], on: [TB_QIANDAO_UPDATE], check: hasSignInReward });
redDots.add('checkTuanBenZhanLingRed', {
  ids: [RedPointId.tb_zhanling, RedPointId.tb_zhanling_2],
  on: [JUANXIAN_UPDATE],
  check: () => tracks.map(hasLevelReward),
});
redDots.add('checkTuanBenActivityRed', {
  ids: [RedPointId.tb_task, RedPointId.tb_task_2],
  on: [JUANXIAN_UPDATE],
  check: () => tracks.map(hasQuestReward),
});
redDots.add('checkTuanBenGiftRed', {
  ids: [RedPointId.tb_recharge_gift, RedPointId.tb_money_gift],
  on: [TBLI_BAO_UPDATE, TB_OPEN_INFO_UPDATE],
  check: () => [PackKind.MONEY, PackKind.DIAMONDS].map(hasFreePack),
});
// Also runs on `ITEM_CHANGE`, so a change in the player's items is enough to check again, without
// news of the certificate.
redDots.add('checkTuanBenJuanXianRed', {
  ids: [RedPointId.tb_juanxian_jiake, RedPointId.tb_juanxian_jiejing],
  on: [JUANXIAN_UPDATE, ITEM_CHANGE],
  check: () => tracks.map(canReachNextLevel),
});
redDots.add('checkTuanBenMingluoRed', {
  ids: [RedPointId.tb_mingluo],
  on: [TB_RANK_INFO_UPDATE, TB_OPEN_INFO_UPDATE],
  check: hasRankReward,
});

/** Contributions of all players in percent, and whether the event is running. */
gameState.set('bell', () => {
  // `find` may come back empty, and then the state is undefined rather than a bell at 0. `percent`
  // runs to 100, unlike the `progress` of `BellState`, which runs to 1.
  const known = SingletonManager.find(TBActivityManager);
  return known && { percent: known.contributionPercent, isOn: known.isOn };
});
