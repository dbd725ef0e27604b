import { MyLog } from '../../core/my-log';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { IconName } from '../../ui/kit/icon-names';
import { firstLook } from '../../ui/red-dots/first-look';
import { type RedPoint, RedPointId } from '../../ui/red-dots/red-point-id';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { AlipayManager } from '../platform/alipay-manager';
import { PlatformManager } from '../platform/platform-manager';
import { ActManager } from './act-manager';
import { revisits, revisitsNeeded } from './errands';

/** The name under which the game remembers that the player has been there. */
export const GAME_CLUB = 'alipayGameClubRed';

/** A button of the main screen that leads to gifts of the host. */
export interface GiftButton {
  name: string;
  icon: IconName;
  text: string;
  isShown: () => boolean | Promise<boolean>;
  /** Its red dot, or whether it has one while it is shown. */
  dot: RedPoint | (() => boolean);
  onTap: () => void;
}

const opens = (name: DialogName) => () => LayerManager.showDlgById(name);
const acts = () => ActManager.getInstance();
const hasHomeGifts = (): boolean =>
  AlipayManager.isShowSheShouFufang() && acts().alipayActivitiesData?.systemOpen === 1;

const hasSideBar = (): Promise<boolean> | false =>
  PlatformManager.host.sideBar?.exists().catch((error) => {
    MyLog.warn('no news of the side bar:', error);
    return false;
  }) ?? false;

/** Most players see none of them: each belongs to one host. */
export const giftButtons: readonly GiftButton[] = [
  {
    name: 'btnWXPromote',
    icon: 'gifts',
    text: 'Club',
    isShown: () => PlatformManager.host.id === 'wechat',
    dot: RedPointId.wxActivitiesRed,
    onTap: opens(DialogName.WXShareActivitiesDlg),
  },
  {
    name: 'btnAlipayGameClub',
    icon: 'gifts',
    text: 'Club',
    isShown: () => AlipayManager.isShowSheShouFufang(),
    dot: RedPointId.alipayGameClubRed,
    onTap: () => {
      firstLook.end(GAME_CLUB);
      RedPointManager.run('checkAlipayActivitiesRed');
      LayerManager.showDlgById(DialogName.AlipayActivitiesDlg);
    },
  },
  {
    name: 'btnAlipayPC',
    icon: 'calendar',
    text: 'PC',
    isShown: () => PlatformManager.host.id === 'alipay',
    dot: RedPointId.alipaypcred,
    onTap: opens(DialogName.AlipayPcRewardDlg),
  },
  {
    name: 'alipayShouBtn',
    icon: 'city',
    text: 'Home',
    isShown: () => hasHomeGifts() && (acts().alipayActivitiesData?.sheshouRewardStatus?.it1 ?? 0) < 2,
    dot: () => true,
    onTap: opens(DialogName.AlipaySheshouDlg),
  },
  {
    name: 'alipayFufangBtn',
    icon: 'refresh',
    text: 'Revisit',
    isShown: () => {
      const { it1, it2 } = revisits();
      return hasHomeGifts() && it1 > 0 && (it1 < 2 || it2 < revisitsNeeded());
    },
    dot: () => revisits().it1 < 2,
    onTap: opens(DialogName.AlipayFufangDlg),
  },
  {
    name: 'btnDyAct',
    icon: 'gifts',
    text: 'Gifts',
    isShown: hasSideBar,
    dot: () => acts().dxActivitiesData?.it1 === 0 || acts().dxActivitiesData?.it2 === 0,
    onTap: opens(DialogName.DXActivitiesDlg),
  },
  {
    name: 'btnDyAct',
    icon: 'gifts',
    text: 'Desktop',
    isShown: () => !PlatformManager.host.sideBar && acts().dxActivitiesData?.it3 === 0,
    dot: () => true,
    onTap: opens(DialogName.HWAddDesktopDlg),
  },
];
