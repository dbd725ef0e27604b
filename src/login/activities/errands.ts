/*
 * Describes four gift errands as plain records, so that a single dialog can show any of them. The
 * functions of a record read `ActManager`, the host or the storage anew at each call, so the
 * records hold no state of their own. `update` names the event after which a listener has to call
 * them again. Gift rows are looked up in the tables under string ids, and three of the four claims
 * pass the same id on, so both uses must agree.
 */
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { storage } from '../../engine/storage';
import type { Button } from '../../ui/kit/button';
import type { IconName } from '../../ui/kit/icon-names';
import { MsgManager } from '../../ui/messages/msg-manager';
import { boxStateOf, type GiftState } from '../../ui/rewards/gift-state';
import { PlatformManager } from '../platform/platform-manager';
import { ActManager } from './act-manager';
import { AlipayGift, claimComputerGift, claimFromAlipay, claimShortcutGift } from './claims';
import { alipayGifts, type GiftRow, shortcutGifts } from './tables';

/** Something that the player does outside the game to get a gift. */
export interface Errand {
  title: string;
  icon: IconName;
  text: string;
  /** Text in the language of the host app. */
  hostText?: string;
  steps: readonly string[];
  /** Event after which `state` and `progress` return something new. */
  update: EventType;
  /**
   * The result is undefined when the table has no row under the gift's id, so callers have to cope
   * with a missing gift.
   */
  gift: () => GiftRow | undefined;
  state: () => GiftState;
  /** Text with the player's progress, for errands that have to be done several times. */
  progress?: () => string;
  goText?: string;
  go: () => void | Promise<void>;
  claim: (button: Button) => void;
}

/**
 * Can be undefined, so readers chain with `?.` and choose their own fallback.
 */
const alipayState = () => ActManager.getInstance().alipayActivitiesData;

const HOME_PAGE_GIFT = 'SheShouJiangLi';
const REVISIT_GIFT = 'FuFangJiangLi';
const COMPUTER_GIFT = 'DianNaoJiangLi';
export const SIDEBAR_GIFT = 'CeBianLanJiangLi';
export const DESKTOP_GIFT = 'ZhuoMianJiangLi';

export const homePageErrand: Errand = {
  title: 'Home Page Gift',
  icon: 'gifts',
  text: 'Add the game to your Alipay home page.',
  hostText: '完成添加首页任务，可领取奖励',
  steps: ['Tap "Go" and add the game to your home page.', 'Open the game from there and claim your gift.'],
  update: EventType.ALIPAYACTIVITIES_UPDATE,
  gift: () => alipayGifts.get(HOME_PAGE_GIFT),
  state: () => boxStateOf(alipayState()?.sheshouRewardStatus?.it1),
  // The errand is done outside the game, so going there means leaving the game.
  go: () => PlatformManager.host.exit(),
  claim: (button) => claimFromAlipay(button, AlipayGift.homePage, HOME_PAGE_GIFT),
};

/** State of the revisit gift: `it1` is 2 once the gift was claimed, `it2` is the number of visits so far. */
export const revisitState = () => alipayState()?.fufangRewardStatus ?? { it1: 0, it2: 0 };
/**
 * Without a table row this is 0, and then the number of visits holds nothing back, as `it2 >= 0`
 * is true from the start.
 */
export const revisitsNeeded = (): number => alipayGifts.get(REVISIT_GIFT)?.reTimes ?? 0;

export const revisitErrand: Errand = {
  title: 'Revisit Gift',
  icon: 'refresh',
  text: 'Open the game from your Alipay home page.',
  steps: ['Tap "Go" to open your Alipay home page.', 'Open the game from there.'],
  update: EventType.ALIPAYACTIVITIES_UPDATE,
  gift: () => alipayGifts.get(REVISIT_GIFT),
  state: () => {
    const { it1, it2 } = revisitState();
    // Claimed is checked first, whatever the visits. With 3 visits needed, `it1` 1 and `it2` 2
    // give 'open', 1 and 3 give 'claimable', and 0 and 5 are still 'open', because the status has
    // to be 1 as well.
    if (it1 === 2) return 'claimed';
    return it1 === 1 && it2 >= revisitsNeeded() ? 'claimable' : 'open';
  },
  progress: () => `Visits: ${revisitState().it2} / ${revisitsNeeded()}`,
  go: () => PlatformManager.host.exit(),
  claim: (button) => claimFromAlipay(button, AlipayGift.revisit, REVISIT_GIFT),
};

export const computerErrand: Errand = {
  title: 'Computer Gift',
  icon: 'computer',
  text: 'Get a daily gift on your computer.',
  hostText: '前往PC端进行游戏 每日可获得奖励',
  steps: ['Open the game in Alipay on your computer.', 'Claim your gift there every day.'],
  update: EventType.ALIPAYPCREWARD_UPDATE,
  gift: () => alipayGifts.get(COMPUTER_GIFT),
  state: () => {
    // The claim status only counts on a computer. Elsewhere, and on hosts without `isPc`, the
    // errand stays 'open' even if today's gift was claimed.
    if (!PlatformManager.host.isPc?.()) return 'open';
    return ActManager.getInstance().apipayPcRewardStatus === 1 ? 'claimed' : 'claimable';
  },
  go: () => MsgManager.showText('Open the game in Alipay on your computer'),
  claim: claimComputerGift,
};

/** Storage key that remembers an added shortcut, as some hosts can't tell whether there is one. */
const SHORTCUT_KEY = 'desktop_shortcut';

export const desktopErrand: Errand = {
  title: 'Desktop Gift',
  icon: 'gifts',
  text: 'Add the game to your desktop.',
  hostText: '完成添加桌面任务，可领取奖励',
  steps: ['Tap the button and agree.', 'Claim your gift.'],
  update: EventType.DXACTIVITIES_UPDATE,
  gift: () => shortcutGifts.get(DESKTOP_GIFT),
  state: () => {
    // The claimed flag wins over the stored key. The key stays after the claim, so in the other
    // order a claimed gift would look claimable again.
    if (ActManager.getInstance().dxActivitiesData?.it3) return 'claimed';
    return storage.get(SHORTCUT_KEY) ? 'claimable' : 'open';
  },
  goText: 'Add · 添加桌面',
  // The key is stored only after `add()` has succeeded. A failure is logged and goes no further,
  // so the promise still resolves and the errand stays 'open'. On hosts without `shortcut` nothing
  // happens and the result is undefined.
  go: () =>
    PlatformManager.host.shortcut?.add().then(
      () => void storage.set(SHORTCUT_KEY, 'true'),
      (error) => MyLog.log('failed to add the shortcut:', error),
    ),
  claim: (button) => claimShortcutGift(button, DESKTOP_GIFT),
};
