/*
 * Adds buttons to the main screen that lead to the gifts of the host apps. Importing the module is
 * enough, as the loop at the end registers them. Whether a button is shown follows from the host
 * and, for some, from the data in `ActManager`; a second function or a red dot id decides about
 * its dot, and a tap opens its dialog.
 */
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { MyLog } from '../../core/my-log';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { type MainButton, mainButtons } from '../../ui/main-screen/main-buttons';
import { firstLook } from '../../ui/red-dots/first-look';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { AlipayManager } from '../platform/alipay-manager';
import { PlatformManager } from '../platform/platform-manager';
import { ActManager } from './act-manager';
import { revisitState, revisitsNeeded } from './errands';

/** Name under which the game remembers that the player has opened the club. */
export const GAME_CLUB = 'alipayGameClubRed';

/**
 * Fetched at each use, so that no button holds on to an instance that has been destroyed.
 */
const actManager = () => ActManager.getInstance();
const hasHomeGifts = (): boolean =>
  AlipayManager.isShowSheShouFufang() && actManager().alipayActivitiesData?.systemOpen === 1 && !GameUtils.isQuietMap();

/** Reports to the host's statistics when a button is shown or tapped. */
const withStatistics = (name: string, dialog: DialogName, isShown: () => boolean) => ({
  dialog,
  // The report goes out at each call that answers true, so asking has an effect beyond the answer.
  isShown() {
    const shown = isShown();
    if (shown) PlatformManager.host.reportEvent?.(`${name}_icon_expo`);
    return shown;
  },
  onTap() {
    PlatformManager.host.reportEvent?.(`${name}_icon_click`);
    LayerManager.showDlgById(dialog);
  },
});

/** Whether the host shows a sidebar; `undefined` on hosts that never have one. */
const hasSideBar = (): Promise<boolean> | undefined =>
  PlatformManager.host.sideBar?.exists().catch((error) => {
    // A failed check counts as no sidebar. The promise then resolves to false, which hides the
    // button instead of rejecting.
    MyLog.warn('failed to check the sidebar:', error);
    return false;
  });

/**
 * Compares with 0 exactly, so missing data mean that no gift is waiting.
 */
const hasSideBarGifts = () => actManager().dxActivitiesData?.it1 === 0 || actManager().dxActivitiesData?.it2 === 0;

/** Buttons on the main screen for the gifts of host apps. Each button belongs to one host. */
const giftButtons: Readonly<Record<string, Omit<MainButton, 'order' | 'asks' | 'inDungeons'>>> = {
  btnWXPromote: {
    place: 'town',
    icon: 'gifts',
    text: 'Club',
    dialog: DialogName.WXShareActivitiesDlg,
    isShown: () => PlatformManager.host.id === 'wechat',
    dots: [RedPointId.wxActivitiesRed],
  },
  btnAlipayGameClub: {
    icon: 'gifts',
    text: 'Club',
    isShown: () => AlipayManager.isShowSheShouFufang(),
    dots: [RedPointId.alipayGameClubRed],
    // The first look has to end before the check runs, because the check lights the dot as long as
    // that look is pending. Afterwards the dot stays only if something can be claimed.
    onTap() {
      firstLook.end(GAME_CLUB);
      RedPointManager.run('checkAlipayActivitiesRed');
      LayerManager.showDlgById(DialogName.AlipayActivitiesDlg);
    },
  },
  btnAlipayPC: {
    icon: 'calendar',
    text: 'PC',
    dialog: DialogName.AlipayPcRewardDlg,
    isShown: () => PlatformManager.host.id === 'alipay',
    dots: [RedPointId.alipaypcred],
  },
  alipayShouBtn: {
    icon: 'city',
    text: 'Home',
    ...withStatistics('center_setappc', DialogName.AlipaySheshouDlg, () => {
      // A missing status counts as 0, so the button stays until the status reaches 2.
      return hasHomeGifts() && (actManager().alipayActivitiesData?.sheshouRewardStatus?.it1 ?? 0) < 2;
    }),
    dots: () => true,
  },
  alipayFufangBtn: {
    icon: 'refresh',
    text: 'Revisit',
    ...withStatistics('revisit', DialogName.AlipayFufangDlg, () => {
      const { it1, it2 } = revisitState();
      // With 3 visits needed, status 1 shows the button at any count, status 2 with 2 visits still
      // shows it, now without a dot, and status 2 with 3 visits hides it. Status 0 never shows it.
      return hasHomeGifts() && it1 > 0 && (it1 < 2 || it2 < revisitsNeeded());
    }),
    dots: () => revisitState().it1 < 2,
  },
  btnDyAct: {
    icon: 'gifts',
    text: 'Gifts',
    // `??` falls back to `it3` only if the host has no sidebar at all. A promise that resolves to
    // false is still an answer, so `it3` isn't looked at then.
    isShown: () => hasSideBar() ?? actManager().dxActivitiesData?.it3 === 0,
    dots: () => !PlatformManager.host.sideBar || hasSideBarGifts(),
    onTap: () =>
      LayerManager.showDlgById(PlatformManager.host.sideBar ? DialogName.DXActivitiesDlg : DialogName.HWAddDesktopDlg),
  },
};

const { ALIPAYACTIVITIES_UPDATE, DXACTIVITIES_UPDATE } = EventType;
// The order follows the position in the record: the first button gets 900, the second 910, the
// sixth 950. Moving an entry therefore moves its button.
for (const [i, [name, row]] of Object.entries(giftButtons).entries())
  mainButtons.add(name, { ...row, order: 900 + 10 * i, asks: [ALIPAYACTIVITIES_UPDATE, DXACTIVITIES_UPDATE] });
