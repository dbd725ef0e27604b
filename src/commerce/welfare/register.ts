/*
 * Hooks the welfare pages and their managers into the program's shared registries as soon as the
 * module is loaded: startup steps, dialogs, services, messages, the main-screen button and red
 * dots. The managers are fetched inside callbacks, so importing the module doesn't create them.
 * Messages from the server go to the manager that keeps the state, and the checks of the red dots
 * read that state or the activity status later.
 */
import { HuoDongType } from '../../core/constants/codes';
import { provideServices } from '../../core/declare-services';
import { EventType } from '../../core/events/event-type';
import { services } from '../../core/services';
import { startup } from '../../core/start/main-manager';
import { SingletonManager } from '../../core/start/singleton';
import { giftTable, PackList, premiumTable } from '../../core/tables/packs';
import { PrivilegeDlg } from '../../dungeon/privileges/privilege-dlg';
import { gameState } from '../../engine/game-state';
import { itemServices } from '../../items/services';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { teamServices } from '../../team/services';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { showBoughtPacks } from '../purchase/on-bought';
import { RechargeManager } from '../purchase/recharge-manager';
import { AdManager } from './ad-manager';
import { GuangGaoFuLiView } from './guang-gao-fu-li-view';
import { canClaim, fundStates, HuoDongDlg, welfarePages } from './huo-dong-dlg';
import { JiJinView } from './ji-jin-view';
import { LiBaoView } from './li-bao-view';
import { QianDaoView } from './qian-dao-view';
import VipManager, { VipIds, VipState } from './vip-manager';
import { ZunXiangView } from './zun-xiang-view';

const privilegeManager = () => VipManager.getInstance();
const adManager = () => AdManager.getInstance();

startup.add('VipManager', { on: 'INIT_MANAGER', step: 12, start: privilegeManager });
startup.add('AdManager', { on: 'INIT_MANAGER', step: 13, start: adManager });

dialogs.add(DialogName.HuoDongDlg, () => new HuoDongDlg());
dialogs.add(DialogName.ZunXiangView, () => new ZunXiangView());
dialogs.add(DialogName.JiJinView, () => new JiJinView());
dialogs.add(DialogName.LiBaoView, () => new LiBaoView());
dialogs.add(DialogName.QianDaoView, () => new QianDaoView());
dialogs.add(DialogName.GuangGaoFuLiView, () => new GuangGaoFuLiView());
// The tables are read when the dialog is made, not when this module is loaded, so they have to be
// filled only by then.
dialogs.add(
  DialogName.ShengGuangTeQuanDlg,
  () =>
    new PrivilegeDlg({
      pack: Number(premiumTable.get(VipIds.BaiyinVIP)?.rechargeId),
      price: '',
      // A function, so the dialog can ask again after a purchase; the pack and the number of
      // diamonds are read once.
      isActive: () => privilegeManager().isActive(VipIds.BaiyinVIP),
      perks: [
        ['film', 'No video ads', 'Get the rewards without watching'],
        ['gate', 'Free teleports', 'As often as you like'],
        ['diamonds', 'Diamonds', `${premiumTable.get(VipIds.BaiyinVIP)?.gold ?? 0} right away`],
      ],
    }),
);

// Hands over functions instead of values: the level bonus is read from the manager at each call,
// so a privilege that has changed counts from the next call on.
provideServices(itemServices, {
  dulangEquipLv: () => privilegeManager().dulangEquipLv,
  showAd: (id, done) => adManager().showAd(id, done),
});
// Passes on the state itself, not a yes or no. ACTIVE is 0 and NONE is -1, so a plain truth test
// would misread both.
provideServices(teamServices, { silverPrivilege: () => privilegeManager().getVipStatus(VipIds.BaiyinVIP) });

// A message without zunxiangInfo gives an empty list, which clears the privileges kept so far.
messages.add(MsgId.S2C_4, 'VipManager', ({ zunxiangInfo }) =>
  privilegeManager().handleAllPrivileges(zunxiangInfo?.list ?? []),
);
// Merges instead of replacing: privileges that this list doesn't name keep their state.
messages.add(MsgId.S2C_494, 'VipManager', ({ list }) => privilegeManager().handlePrivileges(list));
// The first number is the privilege's id, the second its new state. The end time stored earlier is
// kept.
messages.add(MsgId.S2C_499, 'VipManager', ({ it1, it2 }) => privilegeManager().handleState(it1, it2));
messages.add(MsgId.S2C_811, 'AdManager', ({ list }) =>
  adManager().handleAdViews(list.map(({ intValue, intValue2 }) => [AdManager.adId(intValue), intValue2])),
);

// Shows the items of a bought pack, even if the player has closed the page of the packs already.
startup.add('LiBaoView', {
  on: 'INIT_MANAGER',
  step: 20.5,
  start: () => {
    // The wider type lets includes take the type of any gift row.
    const lists: readonly number[] = [PackList.DAY, PackList.WEEK];
    const packs = giftTable.all().filter(({ type }) => lists.includes(type));
    showBoughtPacks(
      RechargeManager.getInstance(),
      packs.map(({ id }) => id),
    );
  },
});

mainButtons.add('huoDongBtn', {
  order: 200,
  icon: 'chestOpen',
  text: 'Rewards',
  dialog: DialogName.HuoDongDlg,
  // One page whose system is open is enough to show the button, except during an Apple review,
  // when it stays hidden.
  isShown: () => !services.platform.isInAppleReview && welfarePages.some(({ system }) => services.isOpenById(system)),
  asks: [EventType.SYSTEM_OPEN],
  dots: [RedPointId.huodong],
});

/**
 * Pairs of an activity type and its red dot. The ids and the results below are both made from this
 * list, so they stay in the same order.
 */
const states = welfarePages.flatMap((page) => page.states);
redDots.add('checkHuoDongRed', {
  ids: states.map(([, dot]) => dot),
  on: [531],
  check: () => states.map(([type]) => canClaim(type)),
});
redDots.add('checkJijinRed', {
  ids: [RedPointId.jijin],
  on: [531],
  // Gives one result for one dot: a single fund with something to claim is enough.
  check: () => fundStates.some(([type]) => canClaim(type)),
});
redDots.add('checkHuodong', {
  ids: [RedPointId.huodong, RedPointId.fuli],
  on: [531],
  // Both dots share this result, which is true if at least one activity has the status '1'.
  check: () => RedPointManager.activityStatus.includes('1'),
});
redDots.add('checkLibaoFree', {
  ids: [RedPointId.libaoReceiveFree, RedPointId.qiandaoReward],
  on: [531],
  check: () => [canClaim(HuoDongType.LIBAO), canClaim(HuoDongType.QIANDAO)],
});
redDots.add('checkZunxiang', {
  ids: [RedPointId.zunxiangYinyi, RedPointId.zunxiangDulang, RedPointId.zunxiangBaiyin],
  on: [MsgId.S2C_4, MsgId.S2C_494, MsgId.S2C_498, MsgId.S2C_499],
  // The results follow the order of the ids above. Only DUE counts, because ACTIVE means that
  // there is nothing to claim at the moment.
  check: () =>
    [VipIds.YinyiVIP, VipIds.DulangVIP, VipIds.BaiyinVIP].map(
      (id) => privilegeManager().getVipStatus(id) === VipState.DUE,
    ),
});

/** For tests: rewards that can be claimed, and the player's privileges. */
gameState.set('welfare', () => ({
  waits: RedPointManager.activityStatus.flatMap((status, type) => (status === '1' ? [type] : [])),
  privileges: Object.values(VipIds).filter((id) => SingletonManager.find(VipManager)?.isActive(id)),
}));
