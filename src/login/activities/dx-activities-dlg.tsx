/*
 * Offers two gifts on two tabs and works out whether the gift of the shown tab is claimed,
 * claimable or still to be earned. A change of tab, a new gift report and a finished task lead to
 * `showTab`, which swaps instructions and items and ends in `redraw` for the button. What is
 * claimed comes from `ActManager`; what is earned is kept here, in one flag set from the host's
 * launch options and another set by asking the host about the shortcut.
 */
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Heading } from '../../ui/kit/panel';
import { Steps } from '../../ui/kit/steps';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { ClaimButton } from '../../ui/rewards/claim-button';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { Tab } from '../../ui/widgets/tab';
import { PlatformManager } from '../platform/platform-manager';
import { ActManager } from './act-manager';
import { claimShortcutGift } from './claims';
import { DESKTOP_GIFT, SIDEBAR_GIFT } from './errands';
import { shortcutGifts } from './tables';

interface LaunchOptions {
  launch_from?: string;
  location?: string;
}

/**
 * The position in this list is the tab's index, the index of its instructions in `howTo` and the
 * number accepted by `refresh`, so a new order changes which tab callers open.
 */
const tabs = [
  {
    text: 'Sidebar',
    gift: SIDEBAR_GIFT,
    title: 'Open the game from the sidebar',
    hostTitle: '如何添加到侧边栏',
    steps: ['Tap "Go" to open the sidebar of this app.', 'Tap Vellicorn there.', 'Claim your gift in the game.'],
  },
  {
    text: 'Desktop',
    gift: DESKTOP_GIFT,
    title: 'Add the game to your desktop',
    hostTitle: '如何添加到桌面',
    steps: ['Tap "Go" and agree.', 'Vellicorn appears on your desktop.', 'Claim your gift.'],
  },
] as const;

/** Dialog with gifts for opening the game from the host's sidebar, and for adding the game to the phone's desktop. */
export class DXActivitiesDlg extends BaseDialog<{ tab?: number } | number | string> {
  override kind = 'popup' as const;
  private readonly tab = make(Tab, { look: 'inner', tabs: tabs.map(({ text }) => text) });
  /**
   * Built once for both tabs; `showTab` switches their visibility instead of building them again.
   */
  private readonly howTo = tabs.map(({ title, hostTitle, steps }) => (
    <Column gap={16} style={{ alignSelf: 'stretch' }}>
      <Column gap={2}>
        <Heading text={title} />
        <Label look="small" color={textColor.vellum.muted} text={hostTitle} />
      </Column>
      <Steps texts={steps} />
    </Column>
  ));
  private readonly cells = new GiftCells();
  private readonly action = make(ClaimButton, {
    style: { width: 290 },
    onGo: () => this.startTask(),
    onClaim: (button) => claimShortcutGift(button, this.shownTab.gift),
  });
  /** Whether the player has come back through the sidebar since the dialog was opened. */
  private cameFromSideBar = false;
  /**
   * The host's last answer about the shortcut. It is false until the first check ends, so the
   * button offers the task in the meantime.
   */
  private hasShortcut = false;

  view = () => (
    <Popup title="Gifts" onClose={this.onClickCloseBtn}>
      {this.tab}
      {this.howTo}
      {this.cells}
      {this.action}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.tab.style = { alignSelf: 'stretch' };
    this.tab.bindSelectHandler(() => this.showTab());
    this.on.addEvent(EventType.DXACTIVITIES_UPDATE, this.showTab, this);
    this.on.addEvent(EventType.GAME_ENTER_BG_CHANGE, this.onBackgroundChange, this);
  }

  /**
   * Accepts `{ tab: 1 }`, 1 or '1' for the desktop tab. Without a parameter the text 'undefined'
   * is parsed to NaN, which matches no tab, so the current one stays.
   */
  override refresh(params?: { tab?: number } | number | string): void {
    const wanted = typeof params === 'object' ? params.tab || Number.NaN : Number.parseInt(`${params}`, 10);
    this.tab.selectIndex = tabs[wanted] ? wanted : this.tab.selectIndex;
  }

  private get shownTab() {
    return tabs[this.tab.selectIndex]!;
  }

  private showTab(): void {
    this.howTo.forEach((part, index) => {
      part.visible = index === this.tab.selectIndex;
    });
    this.cells.items = shortcutGifts.get(this.shownTab.gift)?.item ?? [];
    // Draws at once with what is known; the check below draws again when the host has answered.
    this.redraw();
    // Once the gift is claimed the shortcut no longer matters, so the host isn't asked.
    if (this.shownTab.gift === DESKTOP_GIFT && !isClaimed('it2')) void this.checkShortcut();
  }

  private redraw(): void {
    const [answer, isEarned] =
      this.shownTab.gift === SIDEBAR_GIFT
        ? (['it1', this.cameFromSideBar] as const)
        : (['it2', this.hasShortcut] as const);
    // Claimed comes before earned: with `it1` at 1 the button shows 'claimed' even after a return
    // through the sidebar, and with `it1` at 0 the same return gives 'claimable'.
    this.action.state = isClaimed(answer) ? 'claimed' : isEarned ? 'claimable' : 'open';
  }

  private onBackgroundChange(isInBackground: boolean, launchOptions: LaunchOptions = {}): void {
    const { launch_from, location } = launchOptions;
    if (isInBackground || launch_from !== 'homepage' || location !== 'sidebar_card') return;
    // Set but never cleared, so a later return from elsewhere doesn't take the earned gift away.
    this.cameFromSideBar = true;
    this.redraw();
  }

  private async checkShortcut(): Promise<void> {
    const { shortcut } = PlatformManager.host;
    if (!shortcut?.exists) {
      MsgManager.showText("Current app version doesn't support this feature - please update");
      return;
    }
    // A failed check counts as no shortcut, which leaves the task open to the player.
    this.hasShortcut = await shortcut.exists().catch((error) => {
      MyLog.log('failed to check the shortcut:', error);
      return false;
    });
    // The dialog may have been closed while the host was answering.
    if (this.isValid) this.redraw();
  }

  private async startTask(): Promise<void> {
    const { sideBar, shortcut } = PlatformManager.host;
    try {
      // If the host lacks the feature, nothing is called and the await passes at once. On the
      // desktop tab, the `showTab` that follows checks the shortcut again and so can make the gift
      // claimable.
      await (this.shownTab.gift === SIDEBAR_GIFT ? sideBar?.open() : shortcut?.add());
      if (this.isValid) this.showTab();
    } catch (error) {
      MyLog.log('the host refused the task:', error);
    }
  }
}

/**
 * Before the first report there are no data, and the gift counts as not claimed.
 */
const isClaimed = (gift: 'it1' | 'it2'): boolean => ActManager.getInstance().dxActivitiesData?.[gift] === 1;
