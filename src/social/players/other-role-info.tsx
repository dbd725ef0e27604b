/*
 * Shows another player's profile as a frame with tabs, where each tab puts a separate dialog into
 * one shared panel. `refresh` unpacks the player and decides which tabs can be used; the handler
 * bound in `onLoad` then turns a tab index into a page. The player and the tabs' visibility are
 * the state that the pages' parameters are built from.
 */
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { Column } from '../../ui/kit/box';
import { DialogFrame } from '../../ui/kit/frame';
import { MsgManager } from '../../ui/messages/msg-manager';
import { Tab } from '../../ui/widgets/tab';
import type { GearPageParams, ViewedPlayer } from './other-role-equip-info-ui';

/** Player to show. The Hall of Fame passes him inside a record with `isHof`. */
type ProfileParams = ViewedPlayer | { isHof: true; playerInfo: ViewedPlayer };

/**
 * In the order of the tab captions, as `showPage` uses the tab index directly: 0 is Gear, 1 Skill,
 * 2 Account.
 */
const profilePages = [
  DialogName.OtherRoleEquipInfoUI,
  DialogName.VocationTalentForOtherView,
  DialogName.OtherAchievementUI,
];
const [TALENTS_TAB, ACCOUNT_TAB] = [1, 2];

const showHiddenNotice = () => MsgManager.showErrorText('Player hide profile');

/** Dialog with the profile of another player, as far as he allows it. */
export class OtherRoleInfoDlg extends BaseDialog<ProfileParams> {
  private player?: ViewedPlayer;
  private readonly tabs = make(Tab, { name: 'tabs', tabs: ['Gear', 'Skill', 'Account'] });
  private readonly panel = make(Column, { grow: 1 });
  private readonly frame = make(DialogFrame, {
    title: 'Player Info',
    tabs: this.tabs,
    onClose: this.onClickCloseBtn,
    children: this.panel,
  });

  view = () => this.frame;

  override onLoad(): void {
    super.onLoad();
    this.tabs.bindSelectHandler((index) => this.showPage(index));
  }

  override refresh(params?: ProfileParams): void {
    if (!params) {
      this.onClickCloseBtn();
      return;
    }
    const isHof = 'isHof' in params;
    // Has to be set before a page is shown, because `showPage` and `gear` read it, and `gear`
    // relies on it being there.
    this.player = isHof ? params.playerInfo : params;
    this.tabs.visible = this.frame.hasTabs = !isHof;
    // Gear, index 0, isn't in the list, so it stays open even for a player who hides his profile.
    this.tabs.setToggleEnbale([TALENTS_TAB, ACCOUNT_TAB], this.player.isLook === 1, showHiddenNotice);
    this.tabs.selectIndex = 0;
  }

  private showPage(index: number): void {
    // The gear page needs the player plus a way to the account tab; the other two take the bare
    // player.
    this.showSubView(profilePages[index]!, this.panel, 1, index ? this.player : this.gear);
  }

  private get gear(): GearPageParams {
    const { isLook } = this.player!;
    const showAccount = isLook === 1 ? () => this.tabs.selectIndexWithNotify(ACCOUNT_TAB) : showHiddenNotice;
    // Profiles that were opened from the Hall of Fame have no other pages.
    return { player: this.player!, showAccount: this.tabs.visible ? showAccount : undefined };
  }
}
